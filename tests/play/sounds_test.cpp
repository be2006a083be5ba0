/*
 * Plays the game while listening to which clips are playing and how loud their mix is. Ear gathers
 * names and Microphone adds up power, both at FrameLoop::Ended, and Take hands over what has
 * gathered and starts afresh. A test that cares about one step therefore takes and drops what came
 * before it, acts, waits a little and takes again. Both listeners are tied to the loop by their
 * address and leave it in their destructors.
 */
#include "tests/play/player.h"

#include "economy/lives/lives_full_window_presenter.h"
#include "engine/loop/frame_loop.h"
#include "engine/sound/audio_source.h"
#include "engine/sound/voice.h"
#include "lobby/screens/lobby_screens_presenter.h"

#include <gmock/gmock.h>

#include <cmath>
#include <set>
#include <vector>

namespace velmora
{
namespace
{
using testing::Contains;
using testing::StartsWith;

std::vector<AudioSource*> PlayingSources()
{
    // Searched anew at each call, as sources come and go with their scenes. The pointers are meant
    // for use at once, not for keeping.
    std::vector<AudioSource*> playing;
    for (auto* scene : Scene::All())
        for (auto& root : scene->Roots())
            for (auto* source : root->GetAllInChildren<AudioSource>())
                if (source->IsPlaying())
                    playing.push_back(source);
    return playing;
}

// Notes every clip that is played.
class Ear
{
public:
    Ear() { FrameLoop::Ended.Add(this, &Ear::Listen); }
    ~Ear() { FrameLoop::Ended.Remove(this, &Ear::Listen); }

    std::set<std::string> Take() { return std::exchange(_heard, {}); }

private:
    void Listen()
    {
        // A look once per frame: a clip that plays for many frames is noted once, as the names are
        // a set, and one that has stopped before the look is missed.
        for (auto* source : PlayingSources())
            _heard.insert(source->Clip().Name());
    }

    std::set<std::string> _heard;
};

// Measures how loud the game is.
class Microphone
{
public:
    Microphone()
    {
        // A switch for the whole process, on only while a microphone lives.
        Voice::AreHeard = true;
        FrameLoop::Ended.Add(this, &Microphone::Listen);
    }
    ~Microphone()
    {
        Voice::AreHeard = false;
        FrameLoop::Ended.Remove(this, &Microphone::Listen);
    }

    // On average since it was last asked, in decibels; 0 is the loudest that a speaker can play.
    double Take()
    {
        // The mean over frames of both speakers' power: 0.1 on each gives 0.01 + 0.01 = 0.02,
        // about -17 decibels. Silence gives minus infinity. At least one frame has to have passed
        // since the last call, as the count is the divisor.
        double power = std::exchange(_power, 0) / static_cast<double>(std::exchange(_count, 0));
        return 10 * std::log10(power);
    }

private:
    void Listen()
    {
        // However busy the machine is, a tune is there when it begins.
        for (auto* source : PlayingSources())
            source->Clip().Content().wait();
        // One round of the loop counts as a sixtieth of a second, which at a rate of 48000 would
        // be 800 frames.
        std::vector<AudioFrame> frames(SampleRate / 60);
        Voice::MixAll(frames);
        for (auto [left, right] : frames)
            _power += left * left + right * right;
        _count += frames.size();
    }

    double _power = 0;
    std::size_t _count = 0;
};

TEST(Hearing, AShotIsHeardAllTheWayAndMusicUntilTheEnd)
{
    Player player(1);
    Ear ear;
    player.WaitForTurn();
    EXPECT_THAT(ear.Take(), Contains(StartsWith("music/level_")));
    player.Tap({0.9f, -6.9f});
    player.WaitForTurn();
    EXPECT_THAT(ear.Take(), Contains("switching_bubbles"));

    player.Shoot({-5, 0});
    player.PlayUntilTheEnd([&] { player.ShootWell(); });
    // Nothing was taken since the switch of bubbles, so this covers the whole level and needs no
    // order among the sounds.
    EXPECT_THAT(ear.Take(),
                testing::IsSupersetOf({"bubble_shoot", "gift_reward_box_opens", "bubble_bounce", "bubble_pop_1",
                                       "bubble_fall", "bubble_land", "rocket_starts", "rocket_bursts"}));
    player.Press("Continue");
    player.WaitForTurn();
    EXPECT_THAT(ear.Take(), testing::IsSupersetOf({"button_tap", "coin_lands"}));
    player.PlayUntilTheEnd([&] { player.Shoot({4.8f, -4}); });
    player.Wait(0.5);
    EXPECT_THAT(ear.Take(), Contains("level_lose"));
    player.Wait(0.5);
    // The ear was emptied half a second ago, so music is allowed to fade out before that but not
    // to go on after it.
    EXPECT_THAT(ear.Take(), testing::Not(Contains(StartsWith("music/"))));
    EXPECT_THAT(player.errors, testing::ElementsAre());
}

TEST(Hearing, TheLobbyHasMusicAndItsButtonsTaps)
{
    Player player(2);
    player.WaitForTurn();
    // Made only now, so that what sounded in the level's beginning isn't held against the way
    // home.
    Ear ear;
    player.GoHome();
    EXPECT_THAT(ear.Take(), testing::Not(Contains("button_tap"))) << "nobody has touched anything";
    player.Press("Settings");
    player.Press("Close");
    player.Wait(0.2);
    EXPECT_THAT(ear.Take(), testing::IsSupersetOf({"music/lobby", "button_tap"}));
    player.Wait(1);
    for (int tab : {LobbyScreenIds::Areas, LobbyScreenIds::Room})
    {
        ear.Take();
        player.Press(player.Get<LobbyScreensPresenter>().View()->Toggles()[tab]->Object());
        player.Wait(1);
        EXPECT_THAT(ear.Take(), Contains("button_tap")) << tab;
    }
    player.Press("LEVEL 2");
    player.Press("Play");
    player.WaitForTurn();
    // Drops what was heard on the way from the lobby; only the next second in the level counts.
    ear.Take();
    player.Wait(1);
    EXPECT_THAT(ear.Take(), testing::Not(Contains("music/lobby")));
    EXPECT_THAT(player.errors, testing::ElementsAre());
}

TEST(Hearing, TheShopTapsAndWhatWasBoughtRingsIn)
{
    Player player(5);
    player.WaitForTurn();
    player.GoHome();
    Ear ear;
    for (auto* button : {"Plus", "1.99 USD"})
    {
        player.Wait(1);
        // Emptied right before the press, or the tap of the button before would satisfy the check.
        ear.Take();
        player.Press(button);
        player.Wait(0.2);
        EXPECT_THAT(ear.Take(), Contains("button_tap")) << button;
    }
    player.Press("Approve");
    player.Wait(1);
    EXPECT_THAT(ear.Take(), Contains("balance_refill_coins"));
    player.Press("Great!");
    // Nobody waits for the window to be closed; the game runs on under the next Wait.
    Forget(player.Get<LivesFullWindowPresenter>().ShowAsync());
    player.Wait(1);
    EXPECT_THAT(ear.Take(), Contains("balance_refill_lives"));
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST(Hearing, PlayIsAsLoudAsOtherGamesAndItsMusicStaysBehind)
{
    // Made before the player, so sound is already mixed when the game starts and until it has
    // ended.
    Microphone microphone;
    Player player(2);
    player.WaitForTurn();
    // The loudest stretch of ten seconds so far. A silent one measures minus infinity, and
    // std::max then keeps the old value.
    double music = -99; // while no pause is between two tunes
    auto isHeard = [&]
    {
        player.Wait(10);
        music = std::max(music, microphone.Take());
        return music > -40;
    };
    player.WaitFor(isHeard);
    // Two more stretches, so that one with a pause in it doesn't decide. They also empty the
    // microphone, so that what is measured next is play alone.
    isHeard();
    isHeard();
    player.PlayUntilTheEnd([&] { player.ShootWell(); });
    double play = microphone.Take();
    // Play may lie between -21.5 and -15.5, music between -27.5 and -21.5. The two ranges only
    // touch, which keeps the music from being louder than the play.
    EXPECT_NEAR(play, -18.5, 3);
    EXPECT_NEAR(music, -24.5, 3);
}
}
}
