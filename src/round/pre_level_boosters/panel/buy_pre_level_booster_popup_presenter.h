#pragma once

#include "economy/goods/goods_service.h"
#include "economy/inventory/buy_booster/buy_booster_popup_presenter.h"
#include "economy/pre_level_boosters/buy_pre_level_booster_config.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
struct BuyPreLevelBoosterPopupConfigEntry
{
    PreLevelBooster Booster{};
    std::string Title;
    std::string Description;
    velmora::Sprite Sprite;

    static void Describe(Fields<BuyPreLevelBoosterPopupConfigEntry>& fields);
};

// What the popup says of each booster: assets/settings/buy_pre_level_boosters.json. The price is the common settings'.
struct BuyPreLevelBoosterPopupConfig
{
    std::vector<BuyPreLevelBoosterPopupConfigEntry> Entries;

    static void Describe(Fields<BuyPreLevelBoosterPopupConfig>& fields);
    // Null when there is none.
    const BuyPreLevelBoosterPopupConfigEntry* GetBoosterEntry(PreLevelBooster booster) const;
};

struct BuyPreLevelBoosterPopupWindowProperties : BuyBoosterPopupProperties
{
    PreLevelBooster Booster{};
};

// Sells boosters to begin a level with. It is gone before the player pays, so that the shop can come for who is short
// of coins.
class BuyPreLevelBoosterPopupPresenter
    : public BaseWindowPresenter<BuyBoosterPopupView, BuyPreLevelBoosterPopupWindowProperties>
{
public:
    BuyPreLevelBoosterPopupPresenter(UIFrame& frame, const BuyPreLevelBoosterPopupConfig& popups,
                                     const BuyPreLevelBoosterConfig& prices, CoinsProvider& coins, GoodsService& goods)
        : BaseWindowPresenter(frame, ScreenIds::BuyPreLevelBoosterPopup)
        , _popups(popups)
        , _prices(prices)
        , _coins(coins)
        , _goods(goods)
    {
    }

    // Whether it opened. A booster without a price or an amount isn't sold.
    Task<bool> TryInstantiateAndOpenWindowAsync(PreLevelBooster booster, Sprite bagOfBlastsSprite);

protected:
    void OnContinueButtonClickApproved() override;

private:
    Task<> BuyAsync(PreLevelBooster booster);

    const BuyPreLevelBoosterPopupConfig& _popups;
    const BuyPreLevelBoosterConfig& _prices;
    CoinsProvider& _coins;
    GoodsService& _goods;
};
}
