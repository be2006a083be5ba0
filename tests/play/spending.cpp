/*
 * Decides how a simulated player spends boosters, coins and tickets, and sums up from the game's
 * report file what coins came and went. What is left to chance draws from the one seeded
 * generator, so the same calls in the same order, with the same seed and game, choose alike;
 * another draw in between shifts those that follow. Purchases are measured with CanPay, which
 * leaves the savings alone.
 */
#include "tests/play/spending.h"

#include "account/user_model.h"
#include "economy/inventory/buy_booster/buy_booster_controller.h"
#include "economy/tickets/tournament_tickets_inventory_model.h"
#include "engine/outside/files.h"
#include "engine/text/text.h"
#include "level/features/features_model.h"
#include "level/file/bubble_level_vo.h"
#include "round/level_failed/level_failed_window_controller.h"
#include "round/max_score_finished/max_score_time_limited_level_finished_presenter.h"
#include "round/more_moves/out_of_moves_window_presenter.h"
#include "round/score/score_model.h"
#include "tournaments/screen/tournaments_panel_presenter.h"

#include <algorithm>

namespace velmora
{
bool Spending::CanPay(Player& player, int coins)
{
    // With 1000 coins and 300 saved, 700 can be paid and 701 can't. Below the savings not even a
    // price of 0 passes.
    return player.Get<IUserModel>().UserCoins() - _savedCoins >= coins;
}

bool Spending::TryBoosters(Player& player, int most)
{
    if (_savedCoins == 0)
        most++;
    // The booster is gone before the coin says whether it helped. With `most` at 1 and no savings
    // there are two tries, so with enough boosters three players in four are helped.
    for (int i = 0; i < most; i++)
        if (UseBooster(player) && TossCoin())
            return true;
    return false;
}

bool Spending::UseBooster(Player& player)
{
    auto& inventory = player.Get<IUserInventoryModel>();
    auto kinds = inventory.Items();
    if (kinds.empty())
        return false;
    // The first after shuffling is the one wanted; the others are what they fall back on, in
    // chance order.
    std::ranges::shuffle(kinds, _chances);
    auto wanted = kinds.front().GridItemType;
    if (kinds.front().Amount == 0 && CanPay(player, player.Get<BuyBoosterConfig>().GetProperties(wanted)->Price))
        Forget(player.Get<BuyBoosterController>().TryBuyBooster(wanted));
    // Amounts are asked anew, since the list was copied before the purchase. The wanted kind comes
    // first, so it is taken if the purchase has come through.
    for (auto& kind : kinds)
        if (inventory.GetAmount(kind.GridItemType) > 0)
        {
            // Only the inventory changes here; the board is left as it is.
            inventory.AddItem(kind.GridItemType, -1);
            return true;
        }
    return false;
}

bool Spending::BuyMoves(Player& player)
{
    auto& offer = player.Get<OutOfMovesWindowPresenter>();
    // A level can end in any of three windows, and only the first sells moves. Waiting for that
    // one alone would hang when another comes.
    player.WaitFor(
        [&]
        {
            return offer.IsWindowOpen() || player.Get<LevelFailedWindowController>().IsWindowOpen() ||
                   player.Get<MaxScoreTimeLimitedLevelFinishedPresenter>().IsWindowOpen();
        });
    // Nobody pays for a level with much left to do.
    if (!offer.IsWindowOpen() || !TossCoin() || !CanPay(player, offer.Properties()->MoreMovesConfig.CostAmount))
        return false;
    player.Wait(1);
    player.Press(offer.View()->OkButton()->Object());
    player.WaitForTurn();
    return true;
}

bool Spending::EnterTournament(Player& player)
{
    if (!player.Get<IFeaturesModel>().IsFeatureEnabled(FeatureType::Tournaments))
        return false;
    int tickets = player.Get<TournamentTicketsInventoryModel>().UserTickets();
    const TournamentPayload* dearest = nullptr;
    for (auto& card : player.Get<TournamentsModel>().Payloads())
    {
        auto& tournament = *card.TournamentConfiguration;
        // Tickets weigh more than coins, as pairs compare their first part first: 2 tickets and no
        // coins are dearer than 1 ticket and 500 coins. Among equals the first card stays.
        auto price = [](auto& one) { return std::pair(one.CostTickets, one.CostCoins); };
        if (!card.Guid && tournament.CostTickets <= tickets && CanPay(player, tournament.CostCoins) &&
            (!dearest || price(tournament) > price(*dearest->TournamentConfiguration)))
            dearest = &card;
    }
    // The button gets a copy, so it doesn't depend on the list that the card came from.
    if (dearest)
        player.Get<TournamentsPanelPresenter>().TournamentButtonClicked(TournamentPayload(*dearest));
    return dearest;
}

void Spending::MakePoints(Player& player)
{
    auto& stars = player.Get<BubbleLevelVo>().ScoreStarCosts;
    auto& score = player.Get<ScoreModel>();
    int points = std::uniform_int_distribution(stars.front(), stars.back())(_chances);
    // Add takes a difference: a draw of 1234 is cut to 1230, and with 200 points there already
    // 1030 are added.
    score.Add(points / 5 * 5 - score.FinalScore()); // whatever is counted comes in fives
}

std::map<std::string, int> CoinsBook::Read()
{
    std::map<std::string, int> coins;
    auto text = ReadText(DataFolder() / "reports.jsonl");
    // The file only grows until it is begun anew, so a shorter one than last time is read from its
    // start.
    if (text.size() < _read) // a new one was begun
        _read = 0;
    // Goes on where the last call ended and remembers the new end: after 1000 bytes, a file of
    // 1500 gives only its last 500.
    for (auto line : Split(std::string_view(text).substr(std::exchange(_read, text.size())), '\n'))
    {
        bool isSpent = line.contains("\"GoodsSpent\"");
        // The plain text is searched first, so that only lines that count are parsed.
        if (!line.contains("\"to\":\"logs\"") || !(isSpent || line.contains("\"GoodsEarned\"")))
            continue;
        auto record = Json::Parse(line)["record"];
        int amount = record.Get("coins", 0);
        if (amount == 0)
            continue;
        auto what = record.Get<std::string>("sub_reason");
        // Spending counts as negative: 50 earned and 80 spent for the same reason make -30.
        coins[what == "none" ? "boosters and moves" : what] += isSpent ? -amount : amount;
    }
    return coins;
}
}
