/*
 * Checks that everything waiting for a returning player comes in a fixed order and is given
 * exactly once, even if the game is killed in front of each window. BeginWithEverything builds a
 * state in which all of it is due and restarts the game. Arrive then looks at the current window
 * again and again, notes its id and answers it until the lobby is quiet. One run without kills
 * gives the expected order and belongings, and a second run with kills has to end with the same
 * belongings.
 */
#include "account/user_model.h"
#include "collection/model/collection_event_model.h"
#include "economy/cards_packs/album_collections_cards_pack_inventory_model.h"
#include "economy/inventory/user_inventory_model.h"
#include "engine/screens/ui_frame.h"
#include "engine/screens/window_layer.h"
#include "foundation/time/date_time_provider.h"
#include "lobby/levels_milestone/levels_milestone_configuration.h"
#include "lobby/levels_milestone/levels_milestone_model.h"
#include "race/model/race_event_model.h"
#include "rooms/model/room_model.h"
#include "tests/foundation/hand_clock.h"
#include "tests/play/player.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"
#include "ui/windows/base_window.h"

#include <fmt/ranges.h>
#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// The position in this list is the rank used when the order is checked, so a new lobby window has
// to be entered at its right place.
const std::vector<std::string> Order{"LobbyIntroPopup",
                                     "DailyBonusPopup",
                                     "PurchaseFirstTimeOfferId",
                                     "LevelsMilestoneRewardsPopup",
                                     "TasksProgressionCheckpointReachedPopup",
                                     "AreaCompletePopup_SunnyTerrace",
                                     "NewAreaPopup",
                                     "CollectionEventRewardPopup",
                                     "RaceEventMainPopup",
                                     "RaceEventWinPopup",
                                     "RaceEventIntroPopup",
                                     "CollectionEventIntroPopup",
                                     "PiggyBankMainWindow"};

// Somebody for whom everything waits when they come home.
class Homecoming : public testing::Test
{
protected:
    // The events are shared by all players of the process, so they have to be set before the first
    // player is made.
    Homecoming()
    {
        Player::Events = {FeatureType::RaceEvent, FeatureType::CollectionEvent, FeatureType::PersonalOffer,
                          FeatureType::AlbumCollections, FeatureType::PiggyBank};
    }
    // The player goes first, as it was started with these events. They are cleared so that later
    // tests begin without them.
    ~Homecoming() override
    {
        player.reset();
        Player::Events.clear();
    }

    void BeginWithEverything()
    {
        // Called twice in one test: the old player has to be gone before a new one is built.
        player.reset();
        player.emplace(71);
        player->WaitForTurn();
        player->GoHome();
        GoToBusyDay();
        // The lobby is entered again so that it sees the new date and the events that are active
        // on it.
        player->GoHome();
        player->Wait(1);
        player->Get<RaceEventModel>().JoinEvent(*player->Get<ActiveRaceEventModel>().ActiveEventId());
        player->Wait(0.1);
        // Raises the level by as many as the race demands, so that the race is won at the next
        // start.
        player->Get<IUserModel>().SetUserLevel(71 + player->Get<RaceEventModel>().LevelsToBeat());
        player->Get<LevelsMilestoneModel>().UnlockMilestone(
            player->Get<ILevelsMilestoneConfigurationService>().GetPrevMilestoneConfig(71)->Level);
        player->Get<CollectionEventModel>().SetCollectedFromLevel(100);
        player->Get<AlbumCollectionsCardsPackInventoryModel>().TryChangeAmount(AlbumCollectionsCardsPackType::Gold, 1);
        auto& room = player->Get<RoomModel>();
        // With all tasks of the room done, the area is complete and a new one can follow.
        for (auto& task : TaskConfigs(room.Tasks()))
            room.SetTaskCompleted(task);
        // Without a date of the last gift, the daily bonus is due again.
        player->Get<IPlayerPrefsRepository>().DeleteKey("DailyBonus.LastCollectedDate");
        player->Wait(0.1);
        player->KillAndRestartGame();
    }
    // With a race while bubbles are collected.
    void GoToBusyDay()
    {
        auto& races = player->Get<IRaceEventConfigurationService>();
        auto& collections = player->Get<ICollectionEventConfigurationService>();
        auto isOn = [](const auto& event) { return event && event->IsActive(); };
        // Starts from a fixed day instead of the current one, so both runs of the test find the
        // same day and their gifts can be compared.
        clock.GoTo({2026, 1, 5, 12});
        // Tries day after day for a year. The return leaves the clock on the day that was found.
        for (int day = 0; day < 365; day++, clock.Pass(TimeSpan::FromDays(1)))
            if (auto collection = collections.GetActiveConfig();
                isOn(races.GetActiveConfig()) && isOn(collection) &&
                collection->EventType == CollectionEventType::AllBubbles)
                return;
        throw std::runtime_error("There is no such day");
    }
    BaseWindow* Window()
    {
        // Null while a scene has no container or no frame yet, and also for a window that is not a
        // BaseWindow. Callers take all of these as "no window now".
        auto* container = Scene::Newest().GetContainer();
        auto* frame = container ? container->TryResolve<UIFrame>() : nullptr;
        return frame ? dynamic_cast<BaseWindow*>(frame->Windows().CurrentWindow()) : nullptr;
    }
    // As soon as it lets them.
    void Answer(BaseWindow& window)
    {
        // Tried in this order. A press that is refused throws and the next button gets its turn,
        // for example Box while Collect cannot be used yet. If none works, the caller comes back
        // in its next round.
        for (auto* button : {"Collect", "Box", "Close"})
            if (player->Sees(button))
                try
                {
                    return player->Press(button);
                }
                catch (const std::exception&)
                {
                }
        if (window.OkButton() && window.OkButton()->IsUsable())
            player->Press(window.OkButton()->Object());
    }
    // Takes all that comes. The game is killed in front of each window once, after so long.
    std::vector<std::string> Arrive(std::optional<double> secondsToKill = {})
    {
        std::vector<std::string> shown;
        std::set<std::string> killed;
        Ref<BaseWindow> last;
        while (!IsQuiet())
        {
            player->Wait(0.25);
            auto* window = Window();
            if (!window)
                continue;
            auto id = window->ScreenId();
            // The lobby has led on to a level, so nothing more is to come. It leaves before the id
            // is noted, since this window does not belong to the order.
            if (id.contains("LevelIntroPopup"))
                break;
            // Compared by window and not by id, so one that stays open for several rounds is noted
            // once.
            if (window != last.Get())
            {
                last = window;
                shown.push_back(id);
            }
            // The insertion succeeds only the first time an id is seen. When the window comes back
            // after the restart, it is answered like any other, so the loop comes to an end.
            if (secondsToKill && killed.insert(id).second)
            {
                player->Wait(*secondsToKill);
                player->KillAndRestartGame();
                // Forgets the window of the killed game, so that the one that comes back is noted
                // again.
                last = nullptr;
                continue;
            }
            player->Wait(1);
            if (!secondsToKill)
                player->KeepPicture(fmt::format("home_{}", shown.size()));
            // The window may have closed during the second of waiting, so it is checked before it
            // is answered.
            if (last && last->IsWindowOpen())
                Answer(*last);
        }
        return shown;
    }
    // Nothing comes any more.
    bool IsQuiet()
    {
        auto isQuiet = [this]
        {
            auto* container = Scene::Newest().GetContainer();
            auto* line = container ? container->TryResolve<LobbyInitializedActionsQueue>() : nullptr;
            return line && line->HasInitializeQueueExecuted() && !Window();
        };
        // Eight looks, a quarter of a second apart, all have to find the queue done and no window.
        // One look could fall into the gap between two windows.
        for (int i = 0; i < 8; i++, player->Wait(0.25))
            if (!isQuiet())
                return false;
        return true;
    }
    // Everything that the windows can give, in one text, so that a gift lost or given twice shows
    // up as a difference.
    std::string Owned()
    {
        auto text = fmt::format("{} coins, {} bubbles, races: {}", player->Get<IUserModel>().UserCoins(),
                                player->Get<CollectionEventModel>().CollectedTotal(),
                                player->Get<RaceEventModel>().IsJoinedRaceEvent());
        for (auto& item : player->Get<IUserInventoryModel>().Items())
            text += fmt::format(", {} {}", item.Amount, EnumName(item.GridItemType));
        return text;
    }

    MovedClock clock;
    std::optional<Player> player;
};

// build/home_*.png
TEST_F(Homecoming, BringsEverythingInItsOrderAndOnceWhateverKillsTheGame)
{
    BeginWithEverything();
    auto all = Arrive();
    std::erase(all, "AlbumCollectionsCardsRevealPopup"); // gifts bring more of them
    EXPECT_THAT(all, testing::IsSupersetOf(Order));
    // An id that is not in the list gets rank 13, behind the piggy bank's 12, so an unknown window
    // in between breaks the order. Equal neighbours are allowed.
    EXPECT_TRUE(std::ranges::is_sorted(all, {}, [](auto& id) { return std::ranges::find(Order, id) - Order.begin(); }))
        << fmt::format("{}", fmt::join(all, " "));
    auto owned = Owned();
    BeginWithEverything();
    // More windows than before, because those that were killed come back and are noted a second
    // time.
    EXPECT_GT(Arrive(0.4).size(), all.size());
    EXPECT_EQ(Owned(), owned);
    EXPECT_THAT(player->errors, testing::IsEmpty());
}
}
}
