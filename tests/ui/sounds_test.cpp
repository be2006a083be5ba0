/*
 * Checks which sounds the interface asks for when windows open and buttons are touched, and that
 * no template has a silent button. The fixture writes each SoundTriggeredSignal into the diary as
 * channel and name, so a test touches something and compares what Written() hands back. The search
 * through the templates needs no stage: it reads the blueprints and looks for buttons without a
 * TapSound part.
 */
#include "engine/scene/blueprint.h"
#include "engine/widgets/button.h"
#include "foundation/sound/sound_signals.h"
#include "tests/ui/stage.h"
#include "ui/sounds/common_ui_sound_controller.h"
#include "ui/windows/base_window_presenter.h"

#include <filesystem>

namespace velmora
{
namespace
{
class LivesPresenter : public BaseWindowPresenter<>
{
public:
    explicit LivesPresenter(UIFrame& frame)
        : BaseWindowPresenter(frame, "ComingSoonLevelsPopup")
    {
    }
    std::string OpeningSound() const override { return "balance_refill_lives"; }
};

class CommonSounds : public Stage
{
protected:
    CommonSounds()
    {
        // Bound by reference, so what gets its bus from the container signals on the one this
        // fixture listens to.
        container->BindInstance(std::ref(signals));
        signals.Declare<SoundTriggeredSignal>();
        heard = signals.Subscribe<SoundTriggeredSignal>(
            [&](const SoundTriggeredSignal& signal)
            { diary += signal.SoundPayload.ChannelName + " " + signal.SoundPayload.SoundName + ", "; });
    }

    // The bus is built from the container and the subscription from the bus, so the order of these
    // fields matters. They are destroyed in reverse, the subscription first.
    std::shared_ptr<Container> container = Container::Create("Test");
    SignalBus signals{*container};
    Disposable heard;
};

TEST_F(CommonSounds, WindowsAreHeardAsTheyComeAndWhenTheyAreTouched)
{
    auto lives = Make<LivesPresenter>(*frame);
    auto sounds = Make<CommonUISoundController>(signals, All<IUIFrameWindowPresenter>{lives.get()});
    sounds->Initialize();
    auto touchOk = [&]
    {
        Forget(lives->InstantiateAndOpenWindowAsync());
        FrameLoop::Play(1);
        Touch(lives->View()->OkButton()->Object());
        // Gives the window time to close after its button was touched, so that it can be opened
        // again.
        FrameLoop::Play(1);
    };
    // The second round shows that opening a window again doesn't make its sounds come twice.
    for (int i = 0; i < 2; i++)
    {
        touchOk();
        EXPECT_EQ(Written(), "UI balance_refill_lives, UI button_tap, ");
    }
    // Without the controller the same opening and the same touch must be silent.
    sounds.reset();
    touchOk();
    EXPECT_EQ(Written(), "");
}

TEST_F(CommonSounds, AButtonTapsOnceAndLeavesItToWhoeverAnswersWithASound)
{
    // No controller is made here: the button gets the container, and its tap is heard through the
    // bus bound there.
    auto& button = Instantiate("RoundButton", &frame->Object(), container.get()).Require<Button>();
    Touch(button.Object());
    EXPECT_EQ(Written(), "UI button_tap, ");
    // An answer replaces the usual tap sound and is not added to it. That has to hold even if it
    // has the same name, where a mistake would show as "UI button_tap" twice.
    for (auto* answer : {"button_tap", "task_pop_do_it_button"})
    {
        button.Clicked.Add(this, [this, answer] { PlayUISound(signals, answer); });
        Touch(button.Object());
        EXPECT_EQ(Written(), fmt::format("UI {}, ", answer));
        button.Clicked.Remove(this);
    }
    button.SetInteractable(false);
    Touch(button.Object());
    EXPECT_EQ(Written(), "");
}

// Goes down the tree and adds the path of each button without a TapSound, such as
// "Window/Frame/Button". The children are searched whether or not their parent was added.
void FindSilentButtons(const Blueprint& object, const std::string& path, std::vector<std::string>& silent)
{
    auto has = [&](std::string_view part)
    { return std::ranges::find(object.parts, part, &Blueprint::Part::name) != object.parts.end(); };
    if (has("Button") && !has("TapSound"))
        silent.push_back(path);
    for (auto& child : object.children)
        FindSilentButtons(child, path + "/" + child.name, silent);
}

// Whatever can be pressed is heard, by its own sound if it has one.
TEST(Templates, HaveNoSilentButtons)
{
    SetAssetsFolder(VELMORA_ASSETS);
    std::vector<std::string> silent;
    // The file's name without its extension serves as the template's name, whatever folder it lies
    // in. Entries that don't end in .json are passed over.
    for (auto& file : std::filesystem::recursive_directory_iterator(VELMORA_ASSETS "/templates"))
        if (auto name = file.path().stem().string(); file.path().extension() == ".json")
            FindSilentButtons(*FindTemplate(name), name, silent);
    // Most exceptions are compared by the end of the path, so they hold in whichever template has
    // such an ending; the last one must match as a whole.
    std::erase_if(silent,
                  [](auto& path)
                  {
                      return path.ends_with("/Gift/Box") || path.ends_with("BreakingWindow/Jar") ||
                             path.ends_with("Canvas/Swap") || path.ends_with("BoosterJar/Jar") ||
                             // taps anywhere, to go on
                             path.ends_with("/Tint") || path.ends_with("/Anywhere") || path == "RewardTooltip/Content";
                  });
    EXPECT_THAT(silent, testing::IsEmpty()) << "give them a TapSound";
}
}
}
