#pragma once

#include "economy/inventory/buy_booster/buy_booster_controller.h"
#include "engine/widgets/image.h"
#include "engine/widgets/label.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
class BuyBoosterPopupView : public BaseWindow
{
public:
    static void Describe(Fields<BuyBoosterPopupView>& fields);

protected:
    void OnPropertiesSet() override;

private:
    Ref<Label> _title;
    Ref<Label> _description;
    Ref<Label> _price;
    Ref<Label> _amount;
    Ref<Image> _icon;
};

// Offers boosters to somebody who wants to use one and has none.
class BuyBoosterPopupPresenter : public BaseWindowPresenter<BuyBoosterPopupView, BuyBoosterPopupProperties>
{
public:
    BuyBoosterPopupPresenter(UIFrame& frame, const BuyBoosterConfig& config, BuyBoosterController& controller)
        : BaseWindowPresenter(frame, ScreenIds::BuyBoosterPopup)
        , _config(config)
        , _controller(controller)
    {
    }

    // Whether the player has bought some. It ends when the popup has, whatever closes it.
    Task<bool> OfferAsync(GridItemType gridItemType, CancellationToken token);

protected:
    void OnContinueButtonClickApproved() override;

private:
    const BuyBoosterConfig& _config;
    BuyBoosterController& _controller;
    bool _isAccepted = false;
};
}
