#pragma once

#include "economy/lives/lives_model.h"
#include "engine/widgets/label.h"
#include "foundation/sound/sound_names.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Good news: lives are back, and the player can go on.
class LivesFullWindowView : public BaseWindow
{
public:
    static void Describe(Fields<LivesFullWindowView>& fields);
    void Show(int lives, const std::string& title);

private:
    Ref<Label> _maxLives;
    Ref<Label> _titleText;
};

class LivesFullWindowPresenter : public BaseWindowPresenter<LivesFullWindowView>
{
public:
    LivesFullWindowPresenter(UIFrame& frame, const ILivesModel& lives)
        : BaseWindowPresenter(frame, ScreenIds::LivesFullPopup)
        , _lives(lives)
    {
    }

    Event<> ConfirmButtonClick;
    Event<> CancelButtonClick;

    // A window that can't open counts as one that the player has closed.
    Task<> OpenAsync();
    std::string OpeningSound() const override { return SoundNames::LivesRefill; }

protected:
    void InitView() override;
    void OnContinueButtonClickApproved() override;
    void OnCloseButtonClickApproved() override;

private:
    const ILivesModel& _lives;
};
}
