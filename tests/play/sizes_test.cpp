/*
 * Plays through one eventful session and, at many stops on the way, draws the game at four other
 * window sizes, keeps a picture of each and checks that usable controls can be pressed and that
 * texts fit. Look does this: it sets Screen::Size to a window's pixels, lets the game run a
 * little, then hands the controls and labels under the visible roots to ExpectFree and
 * ExpectWhole. Screen::Size is shared with the rest of the game, so whoever changes it puts the
 * usual value back. Join clears windows away between stops, so that the next press finds its
 * button.
 */
#include "account/user_model.h"
#include "collection/level/collection_event_runtime_model.h"
#include "economy/cards_packs/album_collections_cards_pack_inventory_model.h"
#include "economy/shop/payment_page/payment_page_window.h"
#include "engine/drawing/screen.h"
#include "engine/screens/ui_frame.h"
#include "engine/screens/window_layer.h"
#include "engine/visuals/camera.h"
#include "engine/widgets/canvas.h"
#include "engine/widgets/label.h"
#include "engine/widgets/pointer.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/toggle.h"
#include "foundation/time/date_time_provider.h"
#include "level/records/win_streak_model.h"
#include "level/session/bubble_level_model.h"
#include "lobby/screens/lobby_screens_presenter.h"
#include "race/lobby/race_event_top_panel.h"
#include "round/level_intro/level_intro_presenter.h"
#include "tests/ads/ad_viewer.h"
#include "tests/engine/test_window.h"
#include "tests/foundation/hand_clock.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// A window of another size, beside the one that tests play in.
class OtherWindow
{
public:
    explicit OtherWindow(Vec2Int size)
        : _window("Tests", size)
        , _painter(_window)
    {
    }

    void KeepPicture(const std::string& name)
    {
        // Draws the scenes as they are now, so Screen::Size has to fit this window beforehand. The
        // name of the picture comes from the pixels: "lobby" at 540 by 960 becomes
        // lobby_540x960.png, and a later run writes over it.
        DrawScenes(_painter);
        Vec2 size = _window.Pixels();
        auto folder = std::filesystem::path(VELMORA_TESTS).parent_path() / "build/sizes";
        std::filesystem::create_directories(folder);
        _window.SaveScreenshot(folder / fmt::format("{}_{:.0f}x{:.0f}.png", name, size.x, size.y));
    }
    Vec2 Pixels() const { return _window.Pixels(); }

private:
    engine::Window _window;
    Painter _painter;
};

// Like the tests' own window they stay open to the end.
std::vector<OtherWindow*> OtherWindows()
{
    // Made at the first call and never destroyed, so later calls get the same windows and no
    // destructor runs at exit.
    static auto& windows = *new std::vector<OtherWindow*>;
    if (windows.empty())
    {
        // Kept and put back, so that opening these windows leaves no mark on the size in which the
        // tests play.
        Vec2 usual = Screen::Size;
        for (Vec2Int size : {Vec2Int{540, 960}, {640, 480}, {1920, 800}, {480, 1040}})
            windows.push_back(new OtherWindow(size));
        Screen::Size = usual;
    }
    return windows;
}

// Somebody on a day on which everything there is goes on at once.
class EverythingAtOnce : public testing::Test
{
protected:
    EverythingAtOnce()
    {
        // The events are set before the game starts, which is why the player is an optional filled
        // in here and not a plain member made earlier.
        Player::Events = {FeatureType::RaceEvent,     FeatureType::CollectionEvent,
                          FeatureType::PersonalOffer, FeatureType::CollectionEventIndication,
                          FeatureType::PiggyBank,     FeatureType::AlbumCollections};
        player.emplace(LevelFrom("remove_ads", "no_ads_7") + 5); // the last that comes
        player->WaitForTurn();
    }
    ~EverythingAtOnce() override
    {
        // Members would only be destroyed after this body, so the player goes by hand while the
        // events still stand.
        player.reset();
        Player::Events.clear();
    }

    // In every size, and whether all that can be pressed and read there can.
    void Look(const std::string& name)
    {
        // Runs with the usual size again at the end, and waits once more, so that the next press
        // meets the usual layout. A failed check doesn't stop the round; the trace tells which
        // stop and size it belongs to.
        Vec2 usual = Screen::Size;
        for (auto* window : OtherWindows())
        {
            SCOPED_TRACE(fmt::format("{} at {:.0f} x {:.0f}", name, window->Pixels().x, window->Pixels().y));
            Screen::Size = window->Pixels();
            // The layout needs some frames to follow the new size; without them the picture and
            // the checks would still show the old one.
            player->Wait(0.3);
            window->KeepPicture(name);
            for (auto* root : VisibleRoots())
            {
                for (auto* control : root->GetAllInChildren<Control>())
                    ExpectFree(*control);
                for (auto* label : root->GetAllInChildren<Label>())
                    ExpectWhole(*label);
            }
        }
        Screen::Size = usual;
        player->Wait(0.3);
    }
    // What lies below a window doesn't matter.
    std::vector<SceneObject*> VisibleRoots()
    {
        // With a window open only its own tree is checked, else the roots of all scenes.
        if (auto* window = player->Get<UIFrame>().Windows().CurrentWindow())
            return {&window->Object()};
        std::vector<SceneObject*> roots;
        for (auto* scene : Scene::All())
            std::ranges::copy(scene->Roots(), std::back_inserter(roots));
        return roots;
    }

    static Rect OnScreen(const SceneObject& widget)
    {
        // Needs a canvas with a camera, which IsElsewhere finds out for the checks. Two opposite
        // corners are projected, and the box on the screen spans them.
        auto* camera = Canvas::Of(widget)->GetCamera();
        Rect box = widget.LocalRect();
        Vec2 from = camera->WorldToScreen(widget.ToWorld(Vec2{box.x, box.y}));
        Vec2 to = camera->WorldToScreen(widget.ToWorld(Vec2{box.Right(), box.Top()}));
        return {from.x, from.y, to.x - from.x, to.y - from.y};
    }
    // Another screen of the lobby, or further down in a list.
    static bool IsElsewhere(const SceneObject& widget)
    {
        // Only the middle's x decides: on a screen 540 wide, a widget centred at 700 is on another
        // screen, one centred at 530 is still checked though part of it may hang out. Too high or
        // too low is no excuse, so such a widget goes on to the checks.
        auto* canvas = Canvas::Of(widget);
        if (!canvas || !canvas->GetCamera() || widget.GetInParents<ScrollView>())
            return true;
        float x = OnScreen(widget).Center().x;
        return x < 0 || x > Screen::Size.x;
    }
    static bool IsOnTop(const SceneObject& widget, Vec2 point)
    {
        // The foremost hit has to belong to the widget. No hit at all counts as covered too.
        auto hits = Pointer::Hits(point);
        return !hits.empty() && hits.front().object->IsChildOf(widget);
    }
    void ExpectFree(const Control& control)
    {
        auto& widget = control.Object();
        if (!control.IsUsable() || IsElsewhere(widget))
            return;
        Rect box = OnScreen(widget);
        // The middle and four points 35 percent of the size away from it: in a box 100 wide they
        // lie at 15, 50 and 85. What covers less than the outer 15 percent goes unnoticed.
        for (Vec2 part : {Vec2{0, 0}, {-0.35f, -0.35f}, {0.35f, -0.35f}, {-0.35f, 0.35f}, {0.35f, 0.35f}})
            EXPECT_TRUE(IsOnTop(widget, box.Center() + Scaled(part, box.Size()))) << widget.Path() << " is covered";
    }
    void ExpectWhole(const Label& label)
    {
        if (IsElsewhere(label.Object()) || label.Text().empty() || label.Tint().a == 0)
            return;
        // A little overhang is allowed, 5 percent in width and 10 in height: a label of 200 by 40
        // may hold a text of 210 by 44.
        Vec2 room = label.Object().Size(), text = label.Layout().Size();
        EXPECT_TRUE(text.x <= room.x * 1.05f && text.y <= room.y * 1.1f)
            << label.Object().Path() << ": \"" << label.Text() << "\" has no room";
        Rect box = OnScreen(label.Object());
        // The text is measured in the label's own units and has to be turned into pixels: if 200
        // units take 100 pixels, a text 210 wide takes 105, and half of it is 52.5. It is taken to
        // lie in the middle of the label.
        Vec2 half = Scaled(text, {box.width / room.x, box.height / room.y}) / 2;
        // One pixel more on each side, so that rounding doesn't count as cut off.
        Rect screen = Rect::Around(Screen::Size / 2, Screen::Size + Vec2{2, 2});
        EXPECT_TRUE(screen.Contains(box.Center() - half) && screen.Contains(box.Center() + half))
            << label.Object().Path() << ": \"" << label.Text() << "\" is cut off";
    }

    // Takes part in all that the lobby tells of, until there is nothing more or a level to play.
    void Join()
    {
        // Ends after four rounds of half a second without a window to deal with. A window sets the
        // count back to 0, which the loop raises to 1, so three more quiet rounds have to follow
        // it. The window before a level counts as quiet and stays open. One that has no button to
        // go on with yet is looked at again in the next round.
        for (int quiet = 0; quiet < 4; quiet++)
        {
            player->Wait(0.5);
            auto* window = player->Get<UIFrame>().Windows().CurrentWindow();
            if (!window || player->Get<LevelIntroPresenter>().IsWindowOpen())
                continue;
            quiet = 0;
            if (auto* button = FindWayOn(window->Object()))
                player->Press(*button);
        }
    }
    static SceneObject* FindWayOn(const SceneObject& window)
    {
        // The order is a preference: all buttons are searched for the first words before the next
        // are tried, so a window with both is joined and not closed.
        for (std::string_view way : {"Join the race!", "Collect", "Close"})
            for (auto* button : window.GetAllInChildren<Button>())
            {
                // A button without a label, such as a mere cross, is known by the name of its
                // object. One that is covered is passed over, as a press on it would hit something
                // else.
                auto* label = button->Object().GetInChildren<Label>();
                if ((label ? label->Text() : button->Object().Name()) == way && button->IsUsable() &&
                    IsOnTop(button->Object(), OnScreen(button->Object()).Center()))
                    return &button->Object();
            }
        return nullptr;
    }

    // Declared before the player, so the clock is moved before the game starts and is put away
    // after it.
    MovedClock clock{{2026, 1, 20, 12}};
    std::optional<AdViewer> player;
};

// build/sizes has the pictures.
TEST_F(EverythingAtOnce, LeavesRoomForWhatPlayersNeed)
{
    player->Get<WinStreakModel>().SetStreak(2);
    player->GoHome();
    player->RestartGame();
    player->WaitForLobby();
    player->WaitForAd(AdFormat::Banner);
    player->WaitForAd(AdFormat::Mrec);
    Join();
    // If no window offered the race by itself, its panel in the lobby leads there.
    if (!player->Get<RaceEventModel>().IsJoinedRaceEvent())
    {
        player->Press(player->Get<RaceEventTopPanelPresenter>().View()->Button().Object());
        Join();
    }
    Look("lobby");
    // The room comes last and has no name: it is only the way back, as it was looked at before as
    // "lobby".
    for (auto [screen, name] : {std::pair{LobbyScreenIds::Tournaments, "tournaments"},
                                {LobbyScreenIds::Areas, "areas"},
                                {LobbyScreenIds::Room, ""}})
    {
        player->Press(player->Get<LobbyScreensPresenter>().View()->Toggles().at(screen)->Object());
        player->Wait(1);
        if (*name)
            Look(name);
    }
    player->Press(fmt::format("LEVEL {}", player->Get<IUserModel>().UserLevel()));
    // Join also returns when things are merely quiet, so it is repeated until the level's own
    // window is there.
    while (!player->Sees("Play")) // an offer comes before it
        Join();
    Look("level_popup");
    player->Press("Play");
    player->WaitFor([this] { return player->IsInLevel(); });
    player->WaitForTurn();
    player->Wait(1);
    Look("level");
    // Something has to be collected first, or there would be nothing to lose and no warning about
    // it.
    while (player->Get<CollectionEventRuntimeModel>().Collected() == 0)
    {
        player->ShootWell();
        player->WaitForTurn();
    }
    player->Press("LevelSettingsButton(Clone)");
    player->Press("Leave level");
    // Each "Leave" brings the next warning. The last one isn't confirmed, so that "Play on" leads
    // back into the level.
    for (auto* warning : {"leave", "leave_collection", "leave_race", "leave_streak"})
    {
        player->Wait(0.5);
        Look(warning);
        // Compared as a string, since two char pointers would compare their addresses.
        if (warning != std::string("leave_streak"))
            player->Press("Leave");
    }
    player->Press("Play on");
    player->Wait(0.5);
    // One shot is left over, so that the next one runs the level out of moves.
    while (player->ShotsLeft() > 1)
        player->Get<BubbleLevelModel>().DecrementShotsLeft();
    player->WaitFor(
        [this]
        {
            if (player->IsTurn()) // again, if it was the booster's
                player->Shoot({4.8f, -4});
            return player->Sees("Play on");
        });
    // Closing one warning brings the next, and closing the last gives the level up.
    for (auto* warning : {"no_moves", "no_moves_collection", "no_moves_race", "no_moves_streak"})
    {
        player->Wait(0.5);
        Look(warning);
        player->Press("Close");
    }
    player->WaitFor([this] { return player->Get<IMrecAdsProvider>().IsShown(); });
    player->Wait(2);
    Look("lost");
    // A level of four bubbles of one kind, so that the single shot below wins it.
    player->BeginLevel(R"({"shotsCount": 12, "IsRecolorEnabled": false, "bubbles": "2,2,2,2",
        "buckets": [{"shotsCount": -1, "weights": [0, 0, 1]}], "goals": [{"LevelGoalType": "CleaAllBubbles"}]})");
    player->Shoot({-3.5f, 6});
    player->WaitFor([this] { return player->Sees("Continue"); });
    player->Wait(4);
    Look("won");
    auto& packs = player->Get<AlbumCollectionsCardsPackInventoryModel>(); // their cards would come first
    // Taking off the whole amount leaves none: 3 packs change by -3.
    for (auto type : packs.AvailableTypes())
        packs.TryChangeAmount(type, -packs.GetAmount(type));
    player->Press("Continue");
    player->WaitForLobby();
    player->WaitFor([this] { return player->Sees("Close"); });
    player->Wait(1);
    Look("tasks");
    EXPECT_THAT(player->errors, testing::IsEmpty());
}
}
}
