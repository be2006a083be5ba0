/*
 * Offers a pack of one pre-level booster for coins and carries out the purchase. Texts and picture
 * come from the popup config, price and amount from the prices; if either has nothing usable for
 * the booster, no window opens. Approval closes the window first and pays afterwards, and the
 * goods are added only when the coins have been spent.
 */
#include "round/pre_level_boosters/panel/buy_pre_level_booster_popup_presenter.h"

#include <algorithm>

namespace velmora
{
void BuyPreLevelBoosterPopupConfigEntry::Describe(Fields<BuyPreLevelBoosterPopupConfigEntry>& fields)
{
    using Entry = BuyPreLevelBoosterPopupConfigEntry;
    fields("booster", &Entry::Booster)("title", &Entry::Title);
    fields("description", &Entry::Description)("sprite", &Entry::Sprite);
}

void BuyPreLevelBoosterPopupConfig::Describe(Fields<BuyPreLevelBoosterPopupConfig>& fields)
{
    fields("entries", &BuyPreLevelBoosterPopupConfig::Entries);
}

// The pointer leads into Entries and holds only as long as that list is unchanged. If a booster is
// listed twice, the first entry counts.
const BuyPreLevelBoosterPopupConfigEntry* BuyPreLevelBoosterPopupConfig::GetBoosterEntry(PreLevelBooster booster) const
{
    auto found = std::ranges::find(Entries, booster, &BuyPreLevelBoosterPopupConfigEntry::Booster);
    return found == Entries.end() ? nullptr : &*found;
}

Task<bool> BuyPreLevelBoosterPopupPresenter::TryInstantiateAndOpenWindowAsync(PreLevelBooster booster,
                                                                              Sprite bagOfBlastsSprite)
{
    auto* entry = _popups.GetBoosterEntry(booster);
    auto pack = _prices.GetBoosterEntry(booster);
    if (!entry || pack.Price <= 0 || pack.Amount <= 0)
        co_return false;
    auto properties = std::make_shared<BuyPreLevelBoosterPopupWindowProperties>();
    properties->Booster = booster;
    properties->Title = entry->Title;
    properties->Description = entry->Description;
    // The sprite passed in replaces the configured one only for the bag of blasts, and only if it
    // isn't empty.
    properties->Icon = booster == PreLevelBooster::BagOfBlasts && bagOfBlastsSprite ? bagOfBlastsSprite : entry->Sprite;
    properties->Price = pack.Price;
    properties->Amount = pack.Amount;
    co_return co_await BaseWindowPresenter::TryInstantiateAndOpenWindowAsync(std::move(properties));
}

void BuyPreLevelBoosterPopupPresenter::OnContinueButtonClickApproved()
{
    // Read before the window closes, so that the purchase doesn't depend on its properties.
    auto booster = Properties()->Booster;
    CloseWindow(false);
    Forget(BuyAsync(booster));
}

// At the price of this moment.
Task<> BuyPreLevelBoosterPopupPresenter::BuyAsync(PreLevelBooster booster)
{
    // If the window showed 100 and the price is now 120, then 120 is spent and reported. A pack no
    // longer on sale costs nothing and brings nothing.
    auto pack = _prices.GetBoosterEntry(booster);
    if (pack.Price <= 0 || pack.Amount <= 0)
        co_return;
    constexpr auto Reason = GoodsChangeReason::CurrencyConvert;
    constexpr auto SubReason = GoodsChangeSubReason::PreLevelBoosters;
    // Both sides carry the same reason and sub-reason, and the goods are booked with the price
    // just paid.
    if (co_await _coins.TrySpend(pack.Price, PopupOpeningTrigger::BuyPreLevelBoosterPopup, Reason, SubReason))
        _goods.AddGoods({std::make_shared<PreLevelBoosterGoodsPayload>(pack.Amount, booster)}, Reason, SubReason,
                        CurrencyType::Soft, pack.Price);
}
}
