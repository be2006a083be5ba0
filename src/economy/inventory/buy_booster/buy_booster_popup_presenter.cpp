#include "economy/inventory/buy_booster/buy_booster_popup_presenter.h"

#include "engine/text/numbers.h"

namespace velmora
{
namespace
{
const RegisterComponent<BuyBoosterPopupView> BuyBoosterPopupViewRegistered;
}

void BuyBoosterPopupView::Describe(Fields<BuyBoosterPopupView>& fields)
{
    fields.Of<BaseWindow>();
    fields("title", &BuyBoosterPopupView::_title)("description", &BuyBoosterPopupView::_description);
    fields("price", &BuyBoosterPopupView::_price)("amount", &BuyBoosterPopupView::_amount);
    fields("icon", &BuyBoosterPopupView::_icon);
}

void BuyBoosterPopupView::OnPropertiesSet()
{
    BaseWindow::OnPropertiesSet();
    auto* pack = WindowProperties<BuyBoosterPopupProperties>();
    if (!pack)
        return;
    _title->SetText(pack->Title);
    _description->SetText(pack->Description);
    _price->SetText(WithThousands(pack->Price));
    _amount->SetText("X" + std::to_string(pack->Amount));
    _icon->SetSprite(pack->Icon);
}

Task<bool> BuyBoosterPopupPresenter::OfferAsync(GridItemType gridItemType, CancellationToken token)
{
    _isAccepted = false;
    co_await ShowAsync(_config.GetProperties(gridItemType), {}, std::move(token));
    co_return _isAccepted&& co_await _controller.TryBuyBooster(gridItemType);
}

void BuyBoosterPopupPresenter::OnContinueButtonClickApproved()
{
    _isAccepted = true;
    BaseWindowPresenter::OnContinueButtonClickApproved();
}
}
