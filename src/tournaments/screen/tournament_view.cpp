/*
 * Fills a tournament's card and passes its three buttons on as the card's own events. Init,
 * SetEntryCost and SetPrizePool put in the name, the price and the prizes, while UpdateStatus sets
 * the play button's text, the frame and whether the price is seen. SetEntryCost has to come before
 * UpdateStatus, which reads _isFree to choose the text for a tournament that can be entered.
 * AllowOnlyPlay turns the other two buttons off until the Disposable it returns is released.
 */
#include "tournaments/screen/tournament_view.h"

#include "economy/goods/coins_formatter.h"
#include "ui/parts/countdown.h"

namespace velmora
{
namespace
{
const RegisterComponent<TournamentCostView> TournamentCostViewRegistered;
const RegisterComponent<TournamentView> TournamentViewRegistered;
}

void TournamentCostView::Describe(Fields<TournamentCostView>& fields)
{
    fields("coinsPanel", &TournamentCostView::_coinsPanel)("costCoinsText", &TournamentCostView::_costCoinsText);
    fields("ticketsPanel", &TournamentCostView::_ticketsPanel);
    fields("costTicketsText", &TournamentCostView::_costTicketsText);
}

void TournamentCostView::Show(int coins, int tickets)
{
    // With neither price the coins are still shown, so a free tournament isn't left with an empty
    // price. 0 coins and 2 tickets show the tickets alone; 100 coins and 2 tickets show both.
    _coinsPanel->SetActive(coins > 0 || tickets < 1);
    _costCoinsText->SetText(CoinsFormatter::Format(coins));
    _ticketsPanel->SetActive(tickets > 0);
    _costTicketsText->SetText(std::to_string(tickets));
}

void TournamentView::Describe(Fields<TournamentView>& fields)
{
    fields("playButton", &TournamentView::_playButton)("infoButton", &TournamentView::_infoButton);
    fields("panelButton", &TournamentView::_panelButton)("tournamentNameText", &TournamentView::_tournamentNameText);
    fields("timeText", &TournamentView::_timeText)("playerCountText", &TournamentView::_playerCountText);
    fields("cost", &TournamentView::_cost)("playButtonText", &TournamentView::_playButtonText);
    fields("frameImage", &TournamentView::_frameImage)("frameVariants", &TournamentView::_frameVariants);
    fields("prizePoolText", &TournamentView::_prizePoolText);
    fields("coinsPrizePoolContainer", &TournamentView::_coinsPrizePoolContainer);
    fields("chestsPrizePoolContainer", &TournamentView::_chestsPrizePoolContainer);
    fields("maxChestsCount", &TournamentView::_maxChestsCount);
}

void TournamentView::Awake()
{
    _playButton->Clicked.Add(this, [this] { PlayButtonClicked(); });
    _infoButton->Clicked.Add(this, [this] { InfoButtonClicked(); });
    _panelButton->Clicked.Add(this, [this] { PanelButtonClicked(); });
}

void TournamentView::Init(const std::string& tournamentName, int playerCount, TimeSpan duration)
{
    _tournamentNameText->SetText(tournamentName);
    _playerCountText->SetText(std::to_string(playerCount));
    _timeText->SetText(TimeText(duration, TimeForm::Clock));
}

void TournamentView::SetEntryCost(int costCoins, int costTickets)
{
    _isFree = costCoins == 0 && costTickets == 0;
    _cost->Show(costCoins, costTickets);
}

void TournamentView::SetPrizePool(const TournamentConfiguration& tournament, const TournamentRewardViews& views)
{
    _coinsPrizePoolContainer->SetActive(tournament.IsCoinsOnly());
    _chestsPrizePoolContainer->SetActive(!tournament.IsCoinsOnly());
    _prizePoolText->SetText(CoinsFormatter::Format(tournament.PrizePool()));
    if (tournament.IsCoinsOnly())
        return;
    int chests = 0;
    // Rewards without a skin are passed over and use up no room: with a limit of 3 and skins on
    // the 1st, 3rd, 4th and 5th reward, the 5th is left out. Chests are added to what the
    // container already holds, so call this once for a card.
    for (auto& reward : tournament.TournamentRewards)
        if (!reward.RewardSkinId.empty() && chests < _maxChestsCount)
        {
            views.CreateChest(reward.RewardSkinId, _chestsPrizePoolContainer.Get());
            chests++;
        }
    // A pool that isn't coins only still shows one chest when no reward names a skin.
    if (chests == 0)
        views.CreateChest("", _chestsPrizePoolContainer.Get());
}

void TournamentView::UpdateStatus(TournamentStatus status)
{
    bool canBeEntered = status == TournamentStatus::Available;
    _playButtonText->SetText(canBeEntered                           ? (_isFree ? "Free" : "Play")
                             : status == TournamentStatus::Finished ? "Results"
                                                                    : "Pending...");
    // The bool is the index: false takes entry 0 and true entry 1. Both variants have to be there,
    // since at() throws for a missing one.
    _frameImage->SetSprite(Sprite(_frameVariants.at(canBeEntered)));
    // It was paid for.
    _cost->Object().SetActive(canBeEntered);
}

Disposable TournamentView::AllowOnlyPlay()
{
    // The Disposable may outlive the card, so the card is held as a Ref and looked at before use.
    auto allowOthers = [card = Ref(this)](bool areAllowed)
    {
        if (!card)
            return;
        card->_infoButton->SetInteractable(areAllowed);
        card->_panelButton->SetInteractable(areAllowed);
    };
    allowOthers(false);
    // Both buttons are turned on again, whatever they were before.
    return Disposable([allowOthers] { allowOthers(true); });
}
}
