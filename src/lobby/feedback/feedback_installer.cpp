#include "engine/scene/scene_manager.h"
#include "foundation/features/feature_switches.h"
#include "lobby/feedback/contact_us_popup_presenter.h"
#include "lobby/feedback/enter_name_popup.h"
#include "lobby/feedback/rate_us_popup_controller.h"

namespace velmora
{
namespace
{
// Brings into the project what must reach those who run the game, however long it takes.
class FeedbackProjectInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override { container.Bind<PersonalDataDeletion>(); }
};

// Brings into the lobby the windows in which players tell something: their name, what is wrong, how they like the game.
class FeedbackInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<EnterNamePopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<ContactUsConfig>().IfFree();
        container.Bind<ContactUsPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<DeletePersonalDataPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        if (!container.Resolve<IFeatureSwitches>().IsFeatureEnabled(FeatureType::RateUs))
            return;
        container.Bind<StorePageAppReviewHandler>().As<IAppReviewHandler>().IfFree();
        container.Bind<ConsecutiveLevelWinsDuringSessionConfig>().IfFree();
        container.Bind<RateUsModel>().IfFree();
        container.Bind<RateUsPopupController>().As<IUIFrameWindowPresenter>().AsSelf();
    }
};
const RegisterNamed<IInstaller, FeedbackProjectInstaller> FeedbackProjectInstallerRegistered;
const RegisterNamed<IInstaller, FeedbackInstaller> FeedbackInstallerRegistered;
}
}
