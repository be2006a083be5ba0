/*
 * Plays the game through its own screens, session after session, and writes down what came up and
 * what was left. PlaySession sets the clock, starts the game and alternates between BeginLevel and
 * PlayLevel until the tries are used up or no level can be had. Between levels GoOn looks at the
 * screen again and again: Look notes what is new, Act presses whatever is in the way, until a
 * level, an invitation or a quiet lobby is reached. Look, TryPress and PlayLevel write to the last
 * entry of _sessions, so a session has to be added before any of them runs.
 */
#include "tests/play/weeks.h"

#include "account/user_model.h"
#include "albums/collection/album_collections_event_model.h"
#include "economy/inventory/user_inventory_model.h"
#include "economy/lives/lives_config.h"
#include "economy/lives/lives_model.h"
#include "economy/rewards/gift_window.h"
#include "economy/tickets/tournament_tickets_inventory_model.h"
#include "engine/drawing/screen.h"
#include "engine/input/input.h"
#include "engine/loop/frame_loop.h"
#include "engine/screens/ui_frame.h"
#include "engine/screens/window_layer.h"
#include "engine/tasks/time.h"
#include "engine/widgets/canvas.h"
#include "engine/widgets/pointer.h"
#include "foundation/loading/loading_controller.h"
#include "foundation/random/random_number_generator.h"
#include "foundation/time/date_time_provider.h"
#include "grid/views/bubble_views_repository.h"
#include "grid/views/i_bubble_fall_animation.h"
#include "level/lead_up/i_lead_up_controller.h"
#include "level/records/levels_model.h"
#include "level/session/bubble_level_model.h"
#include "level/session/i_bubble_level_controller.h"
#include "lobby/bottom_panel/lobby_bottom_panel_presenter.h"
#include "lobby/screens/lobby_screens_presenter.h"
#include "rooms/model/room_model.h"
#include "rooms/tasks/tasks_window.h"
#include "round/level_intro/level_intro_presenter.h"
#include "services/ads/ad_screen.h"
#include "tests/engine/own_time.h"
#include "tournaments/leaderboard/leaderboard_payload_service.h"
#include "tutorials/tutorial_view.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"

#include <algorithm>
#include <chrono>

namespace velmora
{
namespace
{
// What they don't want: it costs money, coins or time.
constexpr std::string_view Declined[]{"PaymentPageWindow",    "PurchaseFirstTimeOfferId", "PurchaseSpecialOfferId",
                                      "PiggyBankMainWindow",  "PiggyBankBreakingWindow",  "RateUsPopup",
                                      "RefillLivesPopup",     "OutOfMovesWindow",         "RemoveAdsPopupWindow",
                                      "NotEnoughStarsWindow", "TournamentPreviewWindow",  "HourlyBonusMainPopup",
                                      "RoomsNavigationWindow"};
constexpr double Glance = 0.2; // seconds between two looks at the screen
// From first noticing a thing to answering it.
constexpr double Arrival = 0.5;
// A state has to last longer than this to count. With a look every 0.2 seconds, five in a row make
// exactly 1, so it takes the sixth.
constexpr double EnoughToBeSure = 1;
constexpr double Patience = 2; // until they try again

bool IsDeclined(std::string_view window)
{
    return std::ranges::count(Declined, window) > 0;
}

// Invitations are neither noted by Look nor answered by Decide; BeginLevel accepts them.
bool IsInvitation(const engine::WindowController& window)
{
    return window.ScreenId().contains("LevelIntroPopup");
}

// Null elsewhere.
LobbyScreensPresenter* Lobby()
{
    auto* container = Scene::Newest().GetContainer();
    return container ? container->TryResolve<LobbyScreensPresenter>() : nullptr;
}

// As people read it.
std::string WordsOf(const Label& label)
{
    auto words = label.Text();
    std::ranges::replace(words, '\n', ' ');
    return '"' + words + '"';
}

// Searches all scenes, not just the newest. The pointers are plain ones and may dangle once frames
// go by, so whoever waits in between needs a Ref, as in Answer.
template <class T>
std::vector<T*> FindAll()
{
    std::vector<T*> found;
    for (auto* scene : Scene::All())
        for (auto* root : scene->Roots())
            for (auto* one : root->GetAllInChildren<T>())
                found.push_back(one);
    return found;
}

// One that nothing else can be done before: not a hand that only points.
TutorialView* FindLesson()
{
    for (auto* lesson : FindAll<TutorialView>())
        if (auto* dark = lesson->Object().Find("Darkness"); dark && dark->IsActive())
            return lesson;
    return nullptr;
}

// The widget's centre on the screen. It needs a canvas with a camera, which CanPress makes sure of
// before it asks.
Vec2 PlaceOf(const SceneObject& widget)
{
    return Canvas::Of(widget)->GetCamera()->WorldToScreen(widget.ToWorld(widget.LocalRect().Center()));
}

// An active widget passed in here must have a Control, which is used without a check for null.
bool CanPress(const SceneObject& widget)
{
    auto* control = widget.Get<Control>();
    auto* canvas = Canvas::Of(widget);
    if (!widget.IsActive() || !control->IsUsable() || !canvas || !canvas->GetCamera())
        return false;
    Vec2 place = PlaceOf(widget);
    if (!Rect{0, 0, Screen::Size.x, Screen::Size.y}.Contains(place)) // the lobby's screens stand beside each other
        return false;
    // The foremost thing at its centre has to belong to the widget, so a button under a window or
    // a lesson can't be pressed.
    auto hits = Pointer::Hits(place);
    return !hits.empty() && hits.front().object->IsChildOf(widget);
}
}

Weeks::Weeks(Habits habits, unsigned seed)
    : _habits(std::move(habits))
    , _seed(seed)
    , _chances(seed)
{
    // A seed of its own keeps the draws for spending apart from those for winning.
    if (_habits.SavedCoins)
        _spending.emplace(*_habits.SavedCoins, seed + 1);
    // Shared by all Players, so it is set before PlaySession makes one, and the destructor clears
    // it.
    Player::Events = {FeatureType::RaceEvent,        FeatureType::CollectionEvent, FeatureType::PersonalOffer,
                      FeatureType::AlbumCollections, FeatureType::PiggyBank,       FeatureType::Tutorials};
}

Weeks::~Weeks()
{
    // The player goes first, while the clock and the events it ran with are still in place.
    player.reset();
    Player::Events.clear();
    Clock::Instance = _machine;
}

void Weeks::Live(int days)
{
    // With the usual two hours a day, Live(28) makes 56 sessions. A second call goes on where the
    // calendar stopped, since _comings is kept.
    for (std::size_t i = 0; i < days * _habits.Hours.size(); i++)
        PlaySession();
}

void Weeks::PlaySession()
{
    int times = static_cast<int>(_habits.Hours.size());
    // With hours 8 and 19.5, the fourth coming has _comings at 3: 3 / 2 is one day on and 3 % 2
    // picks 19.5, so it begins at 19:30 on the second day.
    auto began = _habits.FirstDay + TimeSpan::FromDays(_comings / times) +
                 TimeSpan::FromHours(_habits.Hours[static_cast<std::size_t>(_comings % times)]);
    _comings++;
    // Has to be set before the game starts below, so that it starts at the new hour.
    Clock::Instance = std::make_shared<FrameClock>(began);
    _sessions.push_back({.Began = began});
    // Not at home yet, so the first look at the lobby opens a new Visit in this session.
    _isAtHome = _isTired = false;
    if (player)
        player->RestartGame();
    else
        player.emplace(0, _seed);
    // Each has its own luck: with cards, rivals, and whatever else is drawn.
    RandomNumberGeneratorProvider::Instance = MakeSystemRandom(_seed * 1000 + static_cast<unsigned>(_comings));

    for (int tries = 1; tries <= _habits.Tries && BeginLevel(); tries++)
    {
        // Also clears a tiredness that Decide noted on the way here, as long as tries are left: a
        // level was found after all.
        _isTired = tries == _habits.Tries;
        PlayLevel();
    }
    // From now on GoOn stops at a quiet lobby instead of pressing for the next level.
    _isTired = true;
    while (GoOn() == Place::Level) // a lesson led to one
        PlayLevel();
    if (_spending)
        PlayTournaments();
    // Comes last, so that tournaments are in the count too.
    CountGoods();
}

// ---- A level

// False when there is none, or no life for it.
bool Weeks::BeginLevel()
{
    // GoOn may land in a level without any invitation. Without a life, Decide makes them tired
    // when it meets the window for refilling, so GoOn ends at home and this returns false.
    auto place = GoOn();
    if (place == Place::Invited)
    {
        Tap(player->Get<LevelIntroPresenter>().View()->OkButton()->Object());
        place = GoOn();
    }
    return place == Place::Level;
}

void Weeks::PlayLevel()
{
    auto& record = player->Get<LevelsModel>();
    int level = record.LevelId;
    // Where shots never run out, they always win.
    bool wins = std::uniform_real_distribution<>(0, 1)(_chances) < _habits.ChanceToWin(level) ||
                std::ranges::none_of(
                    record.LevelFailConditionPayloads, [](auto& condition)
                    { return condition.LevelFailConditionType == LevelFailConditionType::OutOfShots; });
    // Booked before it is played, so that Look has a try to note things under. Whether it was won
    // is corrected at the end, since boosters and bought moves can change it.
    _sessions.back().Tries.push_back({.Level = level, .IsWon = wins});
    // While this part of the scene exists, GoOn doesn't take the finished level for a new one.
    _playedLevel = Scene::Newest().Roots().front();
    player->Wait(0.5);
    Look();
    bool isTournament = record.LevelType == LevelType::Tournaments;
    // A loss on level 15 passes 1 + 1 = 2, a win on level 12 passes 0. Boosters can turn a loss
    // into a win, but not the other way round.
    if (_spending && !isTournament && level > 10)
        wins |= _spending->TryBoosters(*player, (level % 5 == 0) + !wins);
    bool hasShot = false;
    // The first call shoots, and each later one settles the level. After a loss with moves bought,
    // a coin decides anew, and the next call wins or loses by it.
    player->PlayUntilTheEnd(
        [&]
        {
            // The first shot makes it a try, which costs a life unless it is won.
            if (!std::exchange(hasShot, true))
                return player->ShootWell();
            wins ? Win() : Lose();
            if (_spending && isTournament)
                _spending->MakePoints(*player);
            else if (_spending && !wins && _spending->BuyMoves(*player))
                wins = _spending->TossCoin();
        });
    _sessions.back().Tries.back().IsWon = wins;
}

// The results of the last one first, which are shown where tournaments are.
void Weeks::PlayTournaments()
{
    // The service may be missing, and without any boards there are no results to see.
    auto* boards = Scene::Newest().GetContainer()->TryResolve<LeaderboardPayloadService>();
    if (boards && !boards->LeaderboardPayloads().empty() &&
        TryPress(Lobby()->View()->Toggles().at(LobbyScreenIds::Tournaments)->Object()))
    {
        player->Wait(Patience);
        GoOn();
    }
    if (!_spending->EnterTournament(*player))
        return;
    // They are tired by now, so GoOn comes back with a level only if something other than the
    // lobby's level button led there.
    while (GoOn() == Place::Level)
        PlayLevel();
}

// Half of what is there pops, the rest falls, and some shots are left.
void Weeks::Win()
{
    auto& model = player->Get<BubbleLevelModel>();
    // With 20 shots left and 5 drawn, 15 are taken away. If fewer than the number drawn are left,
    // none are.
    for (int left = std::uniform_int_distribution(2, 8)(_chances); model.ShotsLeft() > left;)
        model.DecrementShotsLeft();
    // Flipped before each use, so the first bubble falls, the second pops, and so on in turns. The
    // ceiling is left out.
    bool falls = false;
    for (auto& cell : player->Get<BubbleViewsRepository>().GlobalStorage())
        for (auto* view : cell.Views)
            if (view->Type() != GridItemType::Ceiling)
            {
                falls = !falls;
                if (falls)
                    IBubbleFallAnimation::FallingBubbles({view});
                view->Pop(true, falls);
            }
    if (auto* character = Scene::Newest().GetContainer()->TryResolve<ILeadUpController>())
        Forget(character->ExecuteAsync({}));
    // Comes after the shots and the bubbles are dealt with, so that the verdict is about what is
    // left of them.
    Judge();
}

// Takes only the shots and leaves the bubbles alone, so the level is lost for want of shots.
void Weeks::Lose()
{
    auto& model = player->Get<BubbleLevelModel>();
    while (model.ShotsLeft() > 0)
        model.DecrementShotsLeft();
    Judge();
}

// Leaves the verdict to the game, then waits until the turn is over or a window has come up, such
// as the offer of more moves.
void Weeks::Judge()
{
    Forget(player->Get<IBubbleLevelController>().InvalidateStateAsync());
    player->WaitFor([this] { return !player->IsTurn() || player->Get<UIFrame>().Windows().CurrentWindow(); });
}

// ---- What lies in the way

// Takes it as people do.
Weeks::Place Weeks::GoOn()
{
    // What comes from outside takes its own time, however fast the frames go by.
    auto patience = OwnTime::now() + std::chrono::seconds(10);
    // Seconds for which each state has held without a break; one look that finds otherwise sets it
    // back to 0.
    double invited = 0, quiet = 0;
    // Gives up only when both are used up: 60 seconds of looks, which is about 300 of them, and
    // the ten seconds of patience.
    for (double waited = 0; waited < 60 || OwnTime::now() < patience; waited += Glance)
    {
        player->Wait(Glance);
        Look();
        if (player->IsInLevel() && !_playedLevel)
        {
            // Ends the visit: what is noted from here on goes to a try, and the next lobby opens a
            // new visit.
            _isAtHome = false;
            player->WaitForTurn();
            return Place::Level;
        }
        invited = IsInvited() ? invited + Glance : 0;
        quiet = IsQuiet() ? quiet + Glance : 0;
        if (invited > EnoughToBeSure)
            return Place::Invited;
        if (_isTired && quiet > EnoughToBeSure)
            return Place::Home;
        // IsQuiet has just found the button and no frame has passed since, so it can't be null
        // here. Tap doesn't count this press among those of the visit.
        if (quiet > EnoughToBeSure)
            Tap(LevelButton()->Object());
        else if (invited == 0 && quiet == 0)
            Act();
    }
    player->KeepPicture("stuck");
    throw std::runtime_error("There is no way on; see build/stuck.png");
}

// Notes what is new on the screen.
void Weeks::Look()
{
    auto& session = _sessions.back();
    // Coming into the lobby opens a visit, once, until a level or a new session resets the flag.
    if (!_isAtHome && Lobby())
    {
        _isAtHome = true;
        session.Visits.push_back({.Level = player->Get<IUserModel>().UserLevel()});
    }
    auto note = [&](const SceneObject& thing, std::string name)
    {
        // What is still open from an earlier look isn't noted twice.
        if (std::ranges::find(_seen, &thing, &Ref<SceneObject>::Get) != _seen.end())
            return;
        // Remembered even if there is neither a visit nor a try to note it under; it won't be
        // noted later then.
        _seen.emplace_back(const_cast<SceneObject*>(&thing));
        if (_isAtHome)
            session.Visits.back().Shown.push_back(std::move(name));
        else if (!session.Tries.empty())
            session.Tries.back().Shown.push_back(std::move(name));
    };
    // Forgets what is gone or hidden, so a window that opens again is noted again. It has to run
    // before the search below.
    std::erase_if(_seen, [](auto& thing) { return !thing || !thing->IsActive(); });
    for (auto* frame : FindAll<UIFrame>())
        for (auto* window : frame->Windows().OpenWindows())
            if (!IsInvitation(*window))
                note(window->Object(), window->ScreenId());
    // Lessons go by the words of their first label; one without a label isn't noted.
    for (auto* lesson : FindAll<BaseTutorialView>())
        if (auto* words = lesson->Object().GetInChildren<Label>())
            note(lesson->Object(), WordsOf(*words));
    for (auto* ad : FindAll<services::AdCard>())
        note(ad->Object(), "an ad");
}

bool Weeks::IsInLobby()
{
    auto* lobby = Lobby();
    return lobby && lobby->IsScreensSet() && !player->Get<LoadingController>().IsLoading();
}

bool Weeks::IsInvited()
{
    if (!IsInLobby())
        return false;
    auto popup = player->Get<LevelIntroPresenter>().View();
    return popup && CanPress(popup->OkButton()->Object());
}

// Nothing is shown in the lobby, nor about to be.
bool Weeks::IsQuiet()
{
    // An empty screen isn't enough: the queue of things to show on arrival must have run, or a
    // window could still open over the button.
    return IsInLobby() && player->Get<LobbyInitializedActionsQueue>().HasInitializeQueueExecuted() &&
           !player->Get<UIFrame>().Windows().CurrentWindow() && LevelButton();
}

// Null while it can't be pressed.
Button* Weeks::LevelButton()
{
    // Tries the launch button first and the bonus one only if that can't be pressed. Without a
    // panel both are null.
    auto panel = player->Get<LobbyBottomPanelPresenter>().View();
    for (auto* button : {panel ? &panel->LaunchLevelButton() : nullptr, panel ? &panel->BonusLevelButton() : nullptr})
        if (button && CanPress(button->Object()))
            return button;
    return nullptr;
}

// Deals with what is in front.
void Weeks::Act()
{
    // Does one thing per look, and the first that applies wins: an ad, a lesson, a window, then
    // the way back to the room screen. Ads are looked for before the container is checked, so they
    // are answered even while something loads.
    auto* container = Scene::Newest().GetContainer();
    auto* screens = Lobby();
    if (auto ads = FindAll<services::AdCard>(); !ads.empty())
        Answer(ads.front()->Object(), [this, ad = ads.front()] { PressAnyIn(ad->Object()); });
    else if (!container || container->Resolve<LoadingController>().IsLoading())
        return;
    else if (auto* lesson = FindLesson())
        Answer(lesson->Object(), [this, lesson] { Follow(*lesson); });
    else if (auto* window = dynamic_cast<BaseWindow*>(player->Get<UIFrame>().Windows().CurrentWindow()))
        Answer(window->Object(), [this, window] { Decide(*window); });
    else if (screens && screens->IsScreensSet() && screens->CurrentIndex() != LobbyScreenIds::Room)
        TryPress(screens->View()->Toggles().at(LobbyScreenIds::Room)->Object());
}

// Once it has arrived, and not twice in a hurry.
void Weeks::Answer(SceneObject& thing, const std::function<void()>& answer)
{
    // The same thing gets another answer only after two seconds: answered at 10, it is left alone
    // until 12. Something else is answered without that pause.
    if (_answered == &thing && Time::Now < _answeredAt + Patience)
        return;
    // The wait lets frames pass, in which the thing may be destroyed; the Ref tells, and the
    // answer, which holds a plain pointer, is then dropped.
    Ref there = thing;
    player->Wait(Arrival);
    if (!there)
        return;
    answer();
    _answered = there;
    _answeredAt = Time::Now;
}

// Through the hole, or else on the dark.
void Weeks::Follow(const TutorialView& lesson)
{
    // CanPress turns down whatever is covered, so the first control that takes the press is one
    // the lesson leaves open.
    for (auto* control : FindAll<Control>())
        if (TryPress(control->Object()))
            return;
    Tap(lesson.Object());
}

void Weeks::Decide(const BaseWindow& window)
{
    auto& id = window.ScreenId();
    if (IsInvitation(window))
        return;
    // Takes the first task they have the stars for and whose button can be pressed; if there is
    // none, the window is treated like any other.
    if (auto* tasks = dynamic_cast<const TasksWindow*>(&window))
        for (auto& item : tasks->Items())
            if (item && item->Task()->StarPrice <= player->Get<IUserModel>().UserStars() &&
                TryPress(item->DoItButton().Object()))
                return;
    // Even those who spend refill only if the coin says so and the price can be paid. Otherwise
    // they are done for today, as they are when no more levels exist.
    if (id == "RefillLivesPopup" && _spending && _spending->TossCoin() &&
        _spending->CanPay(*player, player->Get<ILivesConfig>().RefillPrice()) && TryPress(window.OkButton()->Object()))
        return;
    if (id == "RefillLivesPopup" || id == "ComingSoonLevelsPopup")
        _isTired = true;
    // Normally OK is tried first and Close second. For what they decline, and for the end of a
    // level once they are tired, the two change places, so OK is pressed only if Close can't be.
    bool isEnd = id.starts_with("LevelComplete") || id.starts_with("LevelFailed");
    auto *yes = window.OkButton(), *no = window.CloseButton();
    if (IsDeclined(id) || (isEnd && _isTired))
        std::swap(yes, no);
    // A gift has none that says so.
    if (dynamic_cast<const GiftWindow*>(&window) ||
        !((yes && TryPress(yes->Object())) || (no && TryPress(no->Object()))))
        PressAnyIn(window.Object());
}

// What lies in front first, and better than to close it.
void Weeks::PressAnyIn(const SceneObject& thing)
{
    // Later children are taken to lie in front, hence the reversal. Then Close goes to the end
    // while the others keep their order: A, Close, B becomes B, A, Close.
    auto buttons = thing.GetAllInChildren<Button>();
    std::ranges::reverse(buttons);
    std::ranges::stable_partition(buttons, [](auto* button) { return button->Object().Name() != "Close"; });
    for (auto* button : buttons)
        if (TryPress(button->Object()))
            return;
}

bool Weeks::TryPress(const SceneObject& widget)
{
    if (!CanPress(widget))
        return false;
    // Only presses in the lobby count. Look sets the flag together with adding a visit, so there
    // is one to count in.
    if (_isAtHome)
        _sessions.back().Visits.back().Presses++;
    Tap(widget);
    return true;
}

// Pressing and releasing take a frame each, so the game sees both. Nothing is checked here:
// whatever lies in front at that place gets the press.
void Weeks::Tap(const SceneObject& place)
{
    Input::Press(PlaceOf(place));
    FrameLoop::Step();
    Input::Release();
    FrameLoop::Step();
}

// ---- The diary

void Weeks::CountGoods()
{
    auto& now = _sessions.back();
    now.CoinsFor = _coins.Read();
    auto& user = player->Get<IUserModel>();
    auto& lives = player->Get<ILivesModel>();
    now.Level = user.UserLevel();
    now.Coins = user.UserCoins();
    now.Stars = user.UserStars();
    now.Lives = lives.UserLives();
    // Empty unless unlimited lives are running; what is kept is the time left, by the game's own
    // clock.
    if (auto end = lives.LivesUnlimitedTillTime())
        now.UnlimitedLives = *end - DateTimeProvider::Instance->Now();
    now.Tickets = player->Get<TournamentTicketsInventoryModel>().UserTickets();
    // There may be no album, and then the cards stay at 0.
    if (auto* album = Scene::Newest().GetContainer()->TryResolve<AlbumCollectionsEventModel>())
        now.Cards = static_cast<int>(album->CollectedTotalCardsIds().size());
    // The index starts at 0, the areas in the diary at 1.
    now.Area = player->Get<RoomModel>().ActiveRoomIndex() + 1;
    now.TasksDone = player->Get<RoomModel>().CompletedTasksCount();
    for (auto& item : player->Get<IUserInventoryModel>().Items())
        now.Boosters[std::string(EnumName(item.GridItemType))] = item.Amount;
}

std::string Weeks::Diary() const
{
    std::string diary;
    for (auto& session : _sessions)
    {
        // Compares dates without the hours: 19:30 on the first day is still day 1, and 8:00 the
        // next morning is day 2.
        int day = static_cast<int>((session.Began.Date() - _habits.FirstDay.Date()).TotalDays()) + 1;
        diary += fmt::format("Day {}, {}\n", day, session.Began.Format("HH:mm"));
        for (auto& visit : session.Visits)
            diary += fmt::format("  at home before level {}, {} presses: {}\n", visit.Level, visit.Presses,
                                 fmt::join(visit.Shown, ", "));
        for (auto& level : session.Tries)
            diary +=
                fmt::format("  {} {}: {}\n", level.IsWon ? "won" : "lost", level.Level, fmt::join(level.Shown, ", "));
        diary += fmt::format("  has {} coins, {} lives (unlimited for {:.0f} min), {} stars, {} tickets, {} cards, {} "
                             "tasks done in area {}",
                             session.Coins, session.Lives, session.UnlimitedLives.TotalMinutes(), session.Stars,
                             session.Tickets, session.Cards, session.TasksDone, session.Area);
        for (auto& [booster, amount] : session.Boosters)
            diary += fmt::format(", {} {}", amount, booster);
        // The sign is always written, so what brought coins shows a plus and what took some a
        // minus.
        for (auto& [what, coins] : session.CoinsFor)
            diary += fmt::format(", {:+} coins for {}", coins, what);
        diary += '\n';
    }
    return diary;
}
}
