/*
 * Joins the row of boosters in a window to the inventory, the player's level and the model that
 * keeps the choice. The parent presenter tells when the window opens and closes and which level it
 * is for, and the two popup presenters are opened by presses in the row. All of them are held by
 * reference, so they have to outlive this controller. Only the view changes, from one window to
 * the next.
 */
#pragma once

#include "account/user_model.h"
#include "economy/pre_level_boosters/pre_level_booster_model.h"
#include "economy/pre_level_boosters/pre_level_boosters_config_service.h"
#include "economy/pre_level_boosters/pre_level_boosters_inventory_model.h"
#include "level/features/features_model.h"
#include "round/pre_level_boosters/i_pre_level_booster_panel_parent_presenter.h"
#include "round/pre_level_boosters/panel/bag_of_blasts_sprite_config.h"
#include "round/pre_level_boosters/panel/buy_pre_level_booster_popup_presenter.h"
#include "round/pre_level_boosters/panel/pre_level_booster_info_presenter.h"
#include "round/pre_level_boosters/panel/pre_level_boosters_bottom_panel_view.h"

namespace velmora
{
// Lets the player choose boosters in the window before a level, or after a lost one. Each time it opens, none is
// chosen.
class PreLevelBoostersBottomPanelController : public IInitializable
{
public:
    PreLevelBoostersBottomPanelController(PreLevelBoostersInventoryModel& inventory, PreLevelBoosterModel& model,
                                          const IUserModel& user, const PreLevelBoostersConfigService& configuration,
                                          IPreLevelBoosterPanelParentPresenter& parent,
                                          BuyPreLevelBoosterPopupPresenter& purchase,
                                          PreLevelBoosterInfoPresenter& info, const IFeaturesModel& features,
                                          const BagOfBlastsSpriteConfig& bagOfBlasts)
        : _inventory(inventory)
        , _model(model)
        , _user(user)
        , _configuration(configuration)
        , _parent(parent)
        , _purchase(purchase)
        , _info(info)
        , _features(features)
        , _bagOfBlasts(bagOfBlasts)
    {
    }

    // Only subscribes to the parent, so it has to run before the window opens for the row to be
    // filled.
    void Initialize() override;

private:
    void OnWindowOpening();
    // Also called at the start of an opening, so it has to cope with having no view.
    void OnWindowClosed();
    bool IsOfUse(PreLevelBooster booster) const;
    void ShowItem(PreLevelBoostersPanelItemView& item);
    void OnAmountChanged(PreLevelBooster booster, int amount);
    void OnItemClicked(PreLevelBoostersPanelItemView& item);
    void OnInfoClicked() { Forget(_info.TryInstantiateAndOpenWindowAsync(BagOfBlastsSprite())); }
    // Asked anew at each call, so the picture follows the level that the parent names at that
    // moment.
    Sprite BagOfBlastsSprite() const { return _bagOfBlasts.GetSpriteFor(_parent.BubbleLevelVo()); }

    PreLevelBoostersInventoryModel& _inventory;
    // Takes the choice; PreLevelBoostersController starts the boosters that it finds selected in
    // such a model.
    PreLevelBoosterModel& _model;
    const IUserModel& _user;
    const PreLevelBoostersConfigService& _configuration;
    IPreLevelBoosterPanelParentPresenter& _parent;
    BuyPreLevelBoosterPopupPresenter& _purchase;
    PreLevelBoosterInfoPresenter& _info;
    const IFeaturesModel& _features;
    const BagOfBlastsSpriteConfig& _bagOfBlasts;
    // Null between windows, and also when the open window has no such row.
    Ref<PreLevelBoostersBottomPanelView> _view; // in the open window
};
}
