/*
 * Plays the real game through a Player, from the lobby into levels and back, and checks how card
 * packs and completed sets are offered, claimed and stored. The fixture starts each test in the
 * lobby with two gold packs waiting; helpers press buttons and let game time pass, and tests look
 * at the models afterwards. Popups take turns, so a helper that expects a pack works only while
 * one is waiting or on its way. Many tests kill the game halfway to see what was already stored.
 * Pictures are kept for people to look at, while the expectations decide.
 */
#include "albums/collection/album_collections_next_album.h"
#include "albums/completion/album_collections_completed_controllers.h"
#include "albums/packs/album_collections_pack_sources.h"
#include "albums/reveal/album_collections_tournaments_screen_cards_reveal_controller.h"
#include "engine/screens/window_layer.h"
#include "foundation/scenes/i_lobby_scene_loader.h"
#include "lobby/screens/lobby_screens_presenter.h"
#include "rooms/completion/room_completer.h"
#include "rooms/gift/tasks_progression_checkpoint_reached_popup_presenter.h"
#include "round/indication/level_popup_indication_panel.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

#include <fstream>

namespace velmora
{
namespace
{
using testing::IsEmpty;
using Pack = AlbumCollectionsCardsPackType;

// Somebody who comes home from a hard level while there is an album to fill. Some templates may be spoilt.
class AlbumPlay : public testing::Test
{
protected:
    explicit AlbumPlay(const std::vector<std::string>& spoiltTemplates = {})
    {
        // Player::Events and Player::Features are static and have to be set before the player is
        // made below. Tests that change them later restart the game afterwards.
        Player::Events = {FeatureType::AlbumCollections};
        Player::Features = {FeatureType::AlbumCollections, FeatureType::Tournaments, FeatureType::PreLevelBoosters};
        // A file stream creates no folders, so this comes before the spoilt templates are written.
        // A name such as "AlbumCard" becomes templates/AlbumCard.json, with a component in it that
        // doesn't exist.
        std::filesystem::create_directories(content.Path() / "templates");
        for (auto& name : spoiltTemplates)
            std::ofstream(content.Path() / "templates" / (name + ".json")) << R"({"NoSuchComponent": {}})";
        // The player is made here and not in the list of members, because it needs the static
        // features and the files in the content folder first. It starts at level 16.
        player.emplace(16, 7, content.Path());
        player->WaitForTurn();
        // Whatever day it is.
        player->Get<IPlayerPrefsRepository>().SetInt("AlbumCollections.ForceEventActive", 1);
        player->Get<IPlayerPrefsRepository>().Save();
        player->GoHome();
    }
    // The static sets outlive the fixture, so they are emptied for the tests that follow.
    ~AlbumPlay() override { Player::Features = Player::Events = {}; }

    // This and the accessors below ask the player anew on each call. So they can still be used
    // after a restart, where a reference taken before it belongs to the earlier run.
    AlbumCollectionsEventModel& Collection() { return player->Get<AlbumCollectionsEventModel>(); }
    AlbumCollectionsCardsPackInventoryModel& Packs() { return player->Get<AlbumCollectionsCardsPackInventoryModel>(); }
    const std::vector<AlbumCollectionsAlbumSetPayload>& Sets()
    {
        return player->Get<AlbumCollectionsActiveEventModel>().Album().Sets;
    }
    AlbumCollectionsCardsRevealPopupPresenter& Reveal()
    {
        return player->Get<AlbumCollectionsCardsRevealPopupPresenter>();
    }
    // Needs the icon to be there: without a view this goes through a null pointer. A test that
    // makes the icon vanish checks the view first.
    Button& Icon() { return player->Get<AlbumCollectionsEventStatusPanelPresenter>().View()->Button(); }

    void WaitForCards()
    {
        // The view is asked for first, as there may be none between two packs. A usable button
        // means that the cards can be collected, though nothing is collected here.
        player->WaitFor([&] { return Reveal().View() && Reveal().View()->CollectButton().IsUsable(); });
        player->Wait(0.5);
    }
    void OpenPack()
    {
        WaitForCards();
        player->Press("Collect");
        // Gives the cards time to fly off and the next popup a chance to come, so that calls can
        // follow one another directly.
        player->Wait(1.5);
    }
    // Until nothing wants to be shown any more.
    void LookAround()
    {
        // The level's window opens by itself when the lobby has nothing else to show, so it gets a
        // second to come. If it isn't there, nothing is pressed, for pressing what can't be seen
        // throws.
        player->Wait(1);
        if (player->Get<LevelIntroPresenter>().IsWindowOpen())
            player->Press("Close"), player->Wait(1);
    }
    // Until its gift is there.
    void FinishRoom()
    {
        // The two packs of the start go first, or they would stand before the gift.
        OpenPack();
        OpenPack();
        LookAround();
        auto& room = player->Get<RoomModel>();
        // Stops with one task left. With 5 tasks the loop ends at 4 completed, and the last one
        // goes the way of the presenter below.
        while (room.CompletedTasksCount() < room.RoomTasksCount() - 1)
            room.SetTaskCompleted(room.ActiveTasks().front());
        // Taken before it is completed, because the presenter needs the same task after it has
        // left the active ones.
        auto task = room.ActiveTasks().front();
        room.SetTaskCompleted(task);
        // Not awaited: the gift appears while this is still running, and the test has to press it.
        Forget(player->Get<RoomPresenter>().ActivateAsync(task, {}));
        player->WaitFor([&] { return player->Sees("Box"); });
    }
    void TakeGift(int packs)
    {
        player->Wait(1);
        player->Press("Box");
        player->Wait(1.5);
        auto& gift = player->Get<TasksProgressionCheckpointReachedPopupPresenter>();
        // Adds a known number of packs at the moment the gift is collected, so the test doesn't
        // depend on what the gift holds. The number is captured by value, for the handler outlives
        // this call.
        gift.CollectClicked.Add(this, [=, this] { Packs().TryChangeAmount(Pack::Gold, packs); });
        player->Press("Collect");
    }
    void ComeBackAfterAKill()
    {
        // What wasn't stored by now is lost, and that is what the tests want to see. They return
        // to the lobby, not to the window that was open.
        player->KillAndRestartGame();
        player->WaitForLobby();
    }

    // Read from the game's own table, so the tests keep up when the number of cards in a gold pack
    // is changed there.
    const std::size_t CardsInAPack = std::stoul(CellOf("album_cards_packs", "Gold", "cards_amount"));
    // Declared before the player, so the folder exists before the game starts and goes away after
    // the game has ended.
    TemporaryFolder content;
    std::optional<Player> player;
};

// build/album_pack_*.png
TEST_F(AlbumPlay, PacksOpenOneAfterTheOther)
{
    EXPECT_EQ(Packs().GetAmount(Pack::Gold), 2) << "the first one of all, and that for level 15";
    // Nine pictures, 0.3 seconds apart, cover the first 2.7 seconds of the opening.
    for (int i = 0; i < 9; i++)
        player->Wait(0.3), player->KeepPicture("album_pack_" + std::to_string(i));
    OpenPack();
    auto cards = Collection().CollectedTotalCardsIds().size();
    EXPECT_EQ(cards, CardsInAPack);
    EXPECT_EQ(Packs().GetAmount(Pack::Gold), 1);
    // One that comes while another waits isn't opened twice.
    Packs().TryChangeAmount(Pack::Gold, 1);
    // One pack was left and one was added, so exactly two are opened here. Were either opened
    // twice, the checks below would find a window or miss a pack.
    OpenPack();
    OpenPack();
    LookAround();
    EXPECT_FALSE(Packs().HasAvailablePacks());
    EXPECT_FALSE(Reveal().IsWindowOpenOrOpening());
    player->KeepPicture("album_icon");

    Packs().TryChangeAmount(Pack::LegendaryJumbo, 1);
    player->WaitFor([&] { return Reveal().IsWindowOpen(); });
    player->Wait(0.3);
    // Presses the button before the cards have all come. A second later it has to be usable, so
    // impatience must neither collect too early nor block the popup.
    player->Hammer(Reveal().View()->CollectButton().Object(), 2, 0.4);
    player->Wait(1);
    EXPECT_TRUE(Reveal().View()->CollectButton().IsUsable()) << "they are in a hurry";
    player->KeepPicture("album_pack_jumbo");
    player->Press("Collect");
    player->Wait(2);
    EXPECT_THAT(player->errors, IsEmpty());
}

TEST_F(AlbumPlay, HardLevelsTellWhichPackTheyAreWorth)
{
    // The level's window comes after the packs, so both are opened first.
    OpenPack();
    OpenPack();
    auto& panel = player->Get<LevelPopupIndicationPanelPresenter>();
    // Looks for the view on each call, since it comes and goes with the window. No view counts as
    // no pack.
    auto hasPack = [&]
    { return panel.View() && panel.View()->Object().GetInChildren<AlbumCollectionsCardsPackView>(); };
    // Without this wait the next check would also pass when the window had simply not opened yet.
    player->WaitFor([&] { return player->Get<LevelIntroPresenter>().IsWindowOpen(); });
    EXPECT_FALSE(hasPack()) << "level 16 is an ordinary one";
    player->Wait(1);
    player->KeepPicture("album_ordinary_level");
    LookAround();
    // The level is set directly, so nobody has to win four levels to reach a hard one.
    player->Get<IUserModel>().SetUserLevel(20);
    player->Press("LEVEL 20");
    player->Wait(1);
    EXPECT_TRUE(hasPack());
    player->KeepPicture("album_hard_level");
    player->Press("Play");
    player->WaitForTurn();
    // The same shot again and again, until the level is over.
    player->PlayUntilTheEnd([&] { player->Shoot({4.8f, -4}); });
    player->Wait(1);
    // Asked for again, because the panel from above belongs to the lobby. The next line stops the
    // test if it has no view, as the one after it goes through that view.
    auto& inLevel = player->Get<LevelPopupIndicationPanelPresenter>();
    ASSERT_TRUE(inLevel.View());
    EXPECT_TRUE(inLevel.View()->Object().GetInChildren<AlbumCollectionsCardsPackView>());
    player->KeepPicture("album_hard_level_lost");
    EXPECT_THAT(player->errors, IsEmpty());
}

TEST_F(AlbumPlay, APackIsOpenedOnceWhateverHappens)
{
    player->WaitFor([&] { return Reveal().IsWindowOpen(); });
    // Three kills, at 0.2, 0.8 and 1.6 seconds after the window opened. The wait at the end of
    // each round makes the next moment count from a new opening.
    for (double moment : {0.2, 0.8, 1.6})
    {
        player->Wait(moment);
        ComeBackAfterAKill();
        // Nothing was collected yet, so both packs are still there and no card was stored.
        EXPECT_EQ(Packs().GetAmount(Pack::Gold), 2);
        EXPECT_THAT(Collection().CollectedTotalCardsIds(), IsEmpty());
        player->WaitFor([&] { return Reveal().IsWindowOpen(); });
    }
    // Whoever fails when cards come: the pack is gone, and the next one is opened.
    Collection().CollectedTotalCardsIdsChanged.Add(this, [](auto&) { throw std::runtime_error("oops"); });
    WaitForCards();
    player->Press("Collect");
    // There is no wait after the press: the pack is taken and the cards are added within it, not
    // at the end of the flight, and even though a listener throws.
    EXPECT_EQ(Packs().GetAmount(Pack::Gold), 1);
    auto cards = Collection().CollectedTotalCardsIds();
    EXPECT_EQ(cards.size(), CardsInAPack);
    player->Wait(0.05); // they are still flying
    ComeBackAfterAKill();
    // Pack and cards agree after the restart too: neither is the pack back, nor were the cards
    // added again.
    EXPECT_EQ(Packs().GetAmount(Pack::Gold), 1);
    EXPECT_EQ(Collection().CollectedTotalCardsIds().size(), CardsInAPack);
    OpenPack();
    LookAround();
    EXPECT_FALSE(Packs().HasAvailablePacks());
    // Exactly one error. The restart has dropped the throwing listener, or the second pack would
    // have brought another "oops".
    EXPECT_THAT(player->errors, testing::ElementsAre(testing::HasSubstr("oops")));
}

TEST_F(AlbumPlay, ASetIsClaimedOnceWhateverHappens)
{
    // Takes away both packs of the start, 2 - 2 = 0, so that the popup of the set is the one to
    // come. The restart lets the lobby begin without them.
    Packs().TryChangeAmount(Pack::Gold, -2);
    player->Wait(0.1);
    ComeBackAfterAKill();
    LookAround();
    auto& user = player->Get<IUserModel>();
    // Kept as a number, so it can be compared with the user model of later runs.
    int coins = user.UserCoins();
    Collection().CollectCards(Sets()[0].Cards);
    Collection().CollectCards(Sets()[0].Cards); // it joins the line twice
    player->WaitFor([&] { return player->Sees("Collect"); });
    player->Wait(1);
    player->KeepPicture("album_set_completed");
    ComeBackAfterAKill();
    LookAround();
    // The popup was seen but its button wasn't pressed, so the set is unclaimed and the coins are
    // unchanged.
    EXPECT_THAT(Collection().CollectedSetsIds(), IsEmpty());
    EXPECT_EQ(player->Get<IUserModel>().UserCoins(), coins);

    // An unclaimed set isn't lost with the popup: opening the album offers it again.
    player->Press(Icon().Object());
    player->WaitFor([&] { return player->Sees("Collect"); });
    player->Wait(1);
    player->Press("Collect");
    // Too short for the popup to finish. The claim and its coins have to be stored by the press
    // itself.
    player->Wait(0.05);
    ComeBackAfterAKill();
    LookAround();
    EXPECT_THAT(Collection().CollectedSetsIds(), testing::ElementsAre("1"));
    // Paid once. The set was announced twice and the game was killed twice, and a second payment
    // would show as 1000 more.
    EXPECT_EQ(player->Get<IUserModel>().UserCoins(), coins + 500);
    player->Press(Icon().Object());
    player->Wait(2);
    EXPECT_FALSE(player->Sees("Collect"));
    EXPECT_THAT(player->errors, IsEmpty());
}

TEST_F(AlbumPlay, APopupOfTheLastAlbumAddsNothingToTheNext)
{
    WaitForCards();
    // The album changes while the cards of the old one are on the screen. Collecting them then
    // does nothing: no cards are added and the pack isn't used up, so there are still 2.
    Collection().BeginAlbum("next.csv");
    player->Press("Collect");
    EXPECT_THAT(Collection().CollectedTotalCardsIds(), IsEmpty());
    EXPECT_EQ(Packs().GetAmount(Pack::Gold), 2);
    Packs().TryChangeAmount(Pack::Gold, -2);
    player->Wait(2);
    LookAround();

    int coins = player->Get<IUserModel>().UserCoins();
    // Back to the album of the running event, as the cards of Sets()[0] belong to that one.
    Collection().BeginAlbum(player->Get<AlbumCollectionsActiveEventModel>().AlbumFile());
    Collection().CollectCards(Sets()[0].Cards);
    player->WaitFor([&] { return player->Sees("Collect"); });
    player->Wait(1);
    // This time a completed set is waiting when the album changes. Unlike the cards above, its
    // reward is still paid, but the set isn't noted in the new album.
    player->Get<AlbumCollectionsNextAlbum>().Begin("next.csv", "");
    player->Press("Collect");
    EXPECT_THAT(Collection().CollectedSetsIds(), IsEmpty());
    EXPECT_EQ(player->Get<IUserModel>().UserCoins(), coins + 500) << "it was theirs";
    EXPECT_THAT(player->errors, IsEmpty());
}

// build/album_page_*.png
TEST_F(AlbumPlay, TheAlbumShowsWhatIsMissing)
{
    OpenPack();
    OpenPack();
    LookAround();
    auto& album = player->Get<AlbumCollectionsMainPopupPresenter>();
    player->Press(Icon().Object());
    player->Wait(1);
    player->KeepPicture("album_page_all");
    player->Press("Info");
    player->Wait(0.5);
    player->KeepPicture("album_page_info");
    player->Press("Got it!");
    player->Wait(0.5);
    player->Press(album.View()->Sets()[0]->Object());
    // Seven pages need six presses of "Next", and on the last page the button has to be gone.
    for (int page = 1; page <= 7; page++)
    {
        player->Wait(0.8);
        player->KeepPicture("album_page_" + std::to_string(page));
        if (page < 7)
            player->Press("Next");
    }
    EXPECT_FALSE(player->Sees("Next"));
    // Who turns the pages quickly sees how far the last one is.
    album.View()->ShowSet("Quick", 1, 4);
    // The second set is shown long before the numbers of the first could settle. The label has to
    // end at "3/4" and not at what the first call asked for.
    player->Wait(0.05);
    album.View()->ShowSet("Quicker", 3, 4);
    player->Wait(1);
    EXPECT_TRUE(std::ranges::any_of(album.View()->Object().GetAllInChildren<Label>(),
                                    [](auto* label) { return label->Text() == "3/4"; }));
    // Turning all the pages has marked each collected card as seen.
    EXPECT_EQ(Collection().CollectedSeenCardsIds().size(), Collection().CollectedTotalCardsIds().size());
    // Closed twice: first the page of a set, then the album around it.
    player->Press("Close");
    player->Wait(0.5);
    player->Press("Close");
    player->Wait(1);

    for (auto& set : Sets())
        Collection().CollectCards(set.Cards);
    // Eight popups: one for each of the seven sets, and at claimed == 7 the one for the whole
    // album.
    for (int claimed = 0; claimed < 8; claimed++)
    {
        player->WaitFor([&] { return player->Sees("Collect"); });
        player->Wait(1.2);
        if (claimed == 7)
            player->KeepPicture("album_completed");
        player->Press("Collect");
        player->Wait(2);
    }
    EXPECT_TRUE(Collection().FullyCollected());
    player->Press(Icon().Object());
    player->Wait(1);
    player->KeepPicture("album_page_full");
    player->Press("Close");
    player->Wait(1);
    EXPECT_THAT(player->errors, IsEmpty());
}

TEST_F(AlbumPlay, LessonsWaitUntilThePlayerLooksWhereTheyPoint)
{
    Player::Events.insert(FeatureType::Tutorials);
    // Makes the lesson one that hasn't been given yet. Both this and the feature above are changed
    // before the restart, so the game comes up with them.
    player->Get<IPlayerPrefsRepository>().SetInt("Tutorials.Album.Executed", 0);
    player->Wait(0.1);
    ComeBackAfterAKill();
    OpenPack();
    WaitForCards();
    Ref<LobbyScreensView> screens = player->Get<LobbyScreensPresenter>().View();
    // The screen changes while the second pack is still open, so when it is collected the player
    // is at the tournaments and the album's icon is out of sight.
    screens->Toggles().at(LobbyScreenIds::Tournaments)->SetOn(true);
    OpenPack();
    player->Wait(2);
    player->Press(screens->Toggles().at(LobbyScreenIds::Room)->Object());
    LookAround();
    player->Wait(2);
    // A press throws when something covers the button, so this tells that the lesson began after
    // the return to the room, and not unseen before it. The icon pressed next is what it leaves
    // within reach.
    EXPECT_THROW(player->Press("LEVEL 16"), std::runtime_error) << "it lies in the dark";
    player->Press(Icon().Object());
}

TEST_F(AlbumPlay, NewcomersAreLedToTheAlbum)
{
    Player::Events.insert(FeatureType::Tutorials);
    for (auto* name : {"Album", "AlbumRules"})
        player->Get<IPlayerPrefsRepository>().SetInt("Tutorials." + std::string(name) + ".Executed", 0);
    player->Wait(0.1);
    ComeBackAfterAKill();
    OpenPack();
    OpenPack();
    LookAround();
    player->Wait(2);
    player->KeepPicture("album_lesson");
    EXPECT_THROW(player->Press("LEVEL 16"), std::runtime_error) << "it lies in the dark";
    player->Press(Icon().Object());
    player->Wait(3);
    player->KeepPicture("album_lesson_rules");
    player->Press("Info");
    player->Wait(1);
    player->Press("Got it!");
    player->Wait(1);
    player->Press("Close");
    player->Wait(1);
    ComeBackAfterAKill();
    LookAround();
    player->Wait(2);
    // This press is a check as well: it would throw if the lessons, done before the restart, came
    // back and covered the button.
    player->Press("LEVEL 16");
    EXPECT_THAT(player->errors, IsEmpty());
}

TEST_F(AlbumPlay, ItsIconGoesWithOneEventAndComesWithTheNext)
{
    auto& event = player->Get<AlbumCollectionsActiveEventModel>();
    auto& icon = player->Get<AlbumCollectionsEventStatusPanelPresenter>();
    auto id = event.ActiveEventId();
    player->WaitFor([&] { return Reveal().IsWindowOpen(); });
    // It ends while a pack is open and another waits. The schedule has no other until the next one.
    auto& schedule = player->Get<AlbumCollectionsConfigService>();
    // A copy, put back below when the next event begins. The id above is kept for the same reason.
    auto events = schedule.RawConfigs();
    schedule.SetConfigurations({});
    event.SetActiveEventId({});
    WaitForCards();
    player->Press("Collect");
    player->Wait(2);
    // The open pack is still collected, 2 - 1 = 1, but the one behind it stays closed, as there is
    // no event to open it for.
    EXPECT_EQ(Packs().GetAmount(Pack::Gold), 1);
    EXPECT_FALSE(Reveal().IsWindowOpenOrOpening());
    LookAround();
    player->KeepPicture("album_icon_finished");
    player->Press(Icon().Object());
    player->Wait(1);
    player->KeepPicture("album_finished");
    player->Press("See you!");
    player->Wait(1);
    EXPECT_FALSE(icon.View());
    schedule.SetConfigurations(events);
    event.SetActiveEventId(id);
    player->Wait(1);
    // The lines below go through this view, so the test stops here if the icon hasn't returned.
    ASSERT_TRUE(icon.View());
    player->Press(Icon().Object());
    player->Wait(1);
    EXPECT_TRUE(player->Get<AlbumCollectionsMainPopupPresenter>().IsWindowOpen());
    EXPECT_THAT(player->errors, IsEmpty());
}

TEST_F(AlbumPlay, AFinishedRoomIsCelebratedAfterThePacksOfItsGift)
{
    FinishRoom();
    // They come back to the gift, which has its turn in the lobby's line then.
    ComeBackAfterAKill();
    player->WaitFor([&] { return player->Sees("Box"); });
    // The gift was shown again after the kill, and its two packs must both be opened before the
    // room is celebrated.
    TakeGift(2);
    OpenPack();
    OpenPack();
    player->WaitFor([&] { return player->Sees("And now?"); }, 10);
    EXPECT_FALSE(Packs().HasAvailablePacks());
    EXPECT_THAT(player->errors, IsEmpty());
}

TEST_F(AlbumPlay, AFinishedRoomIsCelebratedAfterTheSetsThatItsGiftFinishes)
{
    FinishRoom();
    TakeGift(1);
    WaitForCards();
    // Completed while the pack of the gift is open, so two popups of sets line up behind it.
    for (int set : {0, 1})
        Collection().CollectCards(Sets()[set].Cards);
    bool isRoomShown = false;
    player->Get<RoomCompleter>().Completing.Add(this, [&](auto&) { isRoomShown = true; });
    for (int popup = 0; popup < 3; popup++)
    {
        player->Press("Collect");
        player->Wait(3);
        // The popups are the pack, the first set and the second set. The room may come after the
        // third: false, false, true.
        EXPECT_EQ(isRoomShown, popup == 2);
    }
    EXPECT_THAT(player->errors, IsEmpty());
}

TEST_F(AlbumPlay, PacksAreOpenedAtTheTournamentsToo)
{
    OpenPack();
    OpenPack();
    LookAround();
    player->Press(player->Get<LobbyScreensPresenter>().View()->Toggles().at(LobbyScreenIds::Tournaments)->Object());
    player->Wait(1);
    Packs().TryChangeAmount(Pack::Gold, 2); // won there
    WaitForCards();
    player->KeepPicture("album_pack_at_tournaments");
    // The first completes a set.
    Collection().CollectedTotalCardsIdsChanged.Add(this,
                                                   [&](auto&)
                                                   {
                                                       // Removed first, because collecting the set changes
                                                       // the same ids and would call this handler again.
                                                       Collection().CollectedTotalCardsIdsChanged.Remove(this);
                                                       Collection().CollectCards(Sets()[0].Cards);
                                                   });
    player->Press("Collect");
    player->Wait(0.3);
    auto& set = player->Get<AlbumCollectionsSetCompletedPopupPresenter>();
    EXPECT_FALSE(set.IsWindowOpenOrOpening()) << "the cards are still flying";
    // The completed set goes before the second pack, which opens after the set is claimed.
    player->WaitFor([&] { return set.IsWindowOpen(); });
    EXPECT_FALSE(Reveal().IsWindowOpenOrOpening()) << "the next one waits";
    player->Wait(1.5);
    player->Press("Collect");
    player->Wait(1.5);
    OpenPack();
    EXPECT_FALSE(Packs().HasAvailablePacks());

    // One that waits is opened before a level begins, also when the line there is long.
    player->Get<TournamentsLobbyActionsQueue>().Enqueue(
        [](CancellationToken token) { return Delay(10, std::move(token)); }, TournamentsLobbyActionsQueue::Tutorial);
    // The pack comes while the delay holds the line. Starting a level must still have it opened
    // first, so "Free" leads to the pack and then to the level.
    Packs().TryChangeAmount(Pack::Silver, 1);
    player->Press("Free");
    OpenPack();
    player->WaitFor([&] { return player->IsInLevel(); });
    EXPECT_FALSE(Packs().HasAvailablePacks());
    EXPECT_THAT(player->errors, IsEmpty());
}

// Plays with one broken template at a time; the parameter is its name without the ending.
class SpoiltAlbum : public AlbumPlay, public testing::WithParamInterface<const char*>
{
protected:
    SpoiltAlbum()
        : AlbumPlay({GetParam()})
    {
    }
};

TEST_P(SpoiltAlbum, KeepsNobodyFromPlaying)
{
    // Adds a completed set to the waiting packs, so that both kinds of popups are tried with the
    // broken template.
    Collection().CollectCards(Sets()[0].Cards);
    AwaitableDeferredInvocation completing([] {}, false);
    // Asks everybody who may delay the completion of a room, without finishing one. A popup that
    // can't be shown mustn't hold it forever.
    completing.Announce(player->Get<RoomCompleter>().BeforeCompleting);
    // Ten rounds of at least 5 seconds. What can be collected is collected, and otherwise the
    // level's window is closed.
    for (int i = 0; i < 10; i++)
    {
        player->Wait(5);
        if (player->Sees("Collect"))
            player->Press("Collect");
        else
            LookAround();
    }
    EXPECT_TRUE(completing.WaitForInvocationAsync().IsDone()) << "the room";
    // The errors aren't compared here, as a broken template may well report some. Reaching a turn
    // is what counts.
    player->Press("LEVEL 16");
    player->Press("Play");
    player->WaitForTurn();
}
INSTANTIATE_TEST_SUITE_P(Without, SpoiltAlbum,
                         testing::Values("AlbumCollectionsEventStatusPanel", "AlbumCollectionsCardsRevealPopup",
                                         "GoldCardsPack", "AlbumCard", "AlbumCollectionsSetCompletedPopup"));

TEST_F(AlbumPlay, ARoomWaitsForThePacksOfItsGift)
{
    // Announces a completion as a finished room would, and returns the task that ends when nobody
    // holds it up any more.
    auto complete = [&]
    {
        AwaitableDeferredInvocation completing([] {}, false);
        completing.Announce(player->Get<RoomCompleter>().BeforeCompleting);
        return completing.WaitForInvocationAsync();
    };
    auto waiting = complete();
    OpenPack();
    // One of the two packs is still closed, and the room waits for both.
    EXPECT_FALSE(waiting.IsDone());
    OpenPack();
    EXPECT_TRUE(waiting.IsDone());
    LookAround();
    EXPECT_TRUE(complete().IsDone()) << "there is no pack";
    // One that nobody can open is no reason to wait.
    Packs().TryChangeAmount(Pack::None, 1);
    EXPECT_TRUE(complete().IsDone());
    // Holds for each error there is, and also when there are none.
    EXPECT_THAT(player->errors, testing::Each(testing::HasSubstr("Nobody knows what is in a pack")));
}
}
}
