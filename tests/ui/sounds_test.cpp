#include "foundation/sound/sound_signals.h"
#include "tests/ui/stage.h"
#include "ui/sounds/common_ui_sound_controller.h"
#include "ui/windows/base_window_presenter.h"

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

using CommonSounds = Stage;

TEST_F(CommonSounds, WindowsAreHeardAsTheyComeAndWhenTheyAreTouched)
{
    auto container = Container::Create("Test");
    SignalBus signals(*container);
    signals.Declare<SoundTriggeredSignal>();
    auto heard = signals.Subscribe<SoundTriggeredSignal>(
        [&](const SoundTriggeredSignal& signal)
        { diary += signal.SoundPayload.ChannelName + " " + signal.SoundPayload.SoundName + ", "; });
    auto lives = Make<LivesPresenter>(*frame);
    auto sounds = Make<CommonUISoundController>(signals, All<IUIFrameWindowPresenter>{lives.get()});
    sounds->Initialize();
    auto touchOk = [&]
    {
        Forget(lives->InstantiateAndOpenWindowAsync());
        FrameLoop::Play(1);
        Touch(lives->View()->OkButton()->Object());
        FrameLoop::Play(1);
    };
    for (int i = 0; i < 2; i++)
    {
        touchOk();
        EXPECT_EQ(Written(), "UI balance_refill_lives, UI button_tap, ");
    }
    sounds->Dispose();
    touchOk();
    EXPECT_EQ(Written(), "");
}
}
}
