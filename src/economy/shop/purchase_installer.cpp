/*
 * Tells the container what the shop is made of. One installer brings the store itself; the other
 * brings the products, the payment page, the result popups and the classes that lead a purchase
 * from request to end. The second one asks the features model first and binds nothing at all when
 * payments are off.
 */
#include "economy/shop/development/store_approval.h"
#include "economy/shop/game_store_analytics_tracker.h"
#include "economy/shop/payment_page/payment_page_window_analytics_tracker.h"
#include "economy/shop/purchase_request_invoker.h"
#include "engine/outside/files.h"
#include "engine/scene/scene_manager.h"
#include "engine/scene/settings.h"
#include "level/features/features_model.h"

namespace velmora
{
namespace
{
// Brings into the project the store that takes the money.
class StoreProjectInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.BindInstance(Make<services::Store>(DataFolder() / "store.json"));
    }
};

// Whether the stand-in may sell: assets/settings/store.json. There is no other store yet.
struct StoreSettings
{
    // Off unless the settings turn it on.
    bool IsStandInAllowed = false;
    static void Describe(Fields<StoreSettings>& fields)
    {
        fields("isStandInAllowed", &StoreSettings::IsStandInAllowed);
    }
};

// Brings the shop into a scene.
class PurchaseInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // The features model has to be bound before this installer runs.
        if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::Payments))
            return;
        InstallStore(container);
        InstallPaymentPage(container);
    }

private:
    static void InstallStore(Container& container)
    {
        container.Bind<MobileProductService>().As<IMobileProductService>().IfFree();
        container.Bind<MobileProductConfigInitializer>().Order(-2);
        container.Bind<GameStore>().As<IGameStore, IGameStoreNotifier>();
        container.Bind<GameStoreAnalyticsTracker>();
        container.Bind<DravoFakeStorePurchaseApprovalWindowPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        // Only the controller depends on the setting; the approval window above is bound either
        // way.
        if (FindSettings<StoreSettings>("store")->IsStandInAllowed)
            container.Bind<DravoFakeStoreController>();
    }
    static void InstallPaymentPage(Container& container)
    {
        // The page and the success popup both pick their icons with it, so an amount of coins
        // looks the same in both.
        container.BindInstance(FindSettings<PaymentPageItemViewConfig>("payment_page"));
        container.Bind<PaymentPageItemService>().As<IPaymentPageItemService>().IfFree();
        container.Bind<PaymentPageConfigInitializer>();
        container.Bind<PaymentPagePurchaseProcessor>().As<IPurchaseProcessor>();
        // Bound as itself too, because the purchase request invoker takes this very class and not
        // the interface. The same holds for the two result popups, which the controller of the
        // coin counter takes.
        container.Bind<PaymentPageWindowPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<PaymentPageWindowAnalyticsTracker>().As<IWindowAnalyticsTracker>();
        container.Bind<PurchaseSuccessPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<PurchaseFailPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        // Requests, result popups and the coin counter all go by the end of the flow that this one
        // reports.
        container.Bind<PaymentPageFlowEndNotifier>();
        container.Bind<PopupTurns>();
        container.Bind<PaymentResultPresenterProvider>();
        container.Bind<PurchaseRequestInvoker>().As<IPurchaseRequestInvoker>();
        container.Bind<CoinsTopPanelActivityPaymentsController>();
    }
};
// Nothing uses these two objects by name: constructing them is what registers the installers.
const RegisterNamed<IInstaller, StoreProjectInstaller> StoreProjectInstallerRegistered;
const RegisterNamed<IInstaller, PurchaseInstaller> PurchaseInstallerRegistered;
}
}
