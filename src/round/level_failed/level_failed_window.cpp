/*
 * Fills the window of a lost level from its properties: the goal view, a text coloured by the
 * cause of the loss, the missed reward and a bar that grows to the part of the goal reached. The
 * properties may be set more than once, so each pass replaces the earlier goal view and starts the
 * bar again from zero.
 */
#include "round/level_failed/level_failed_window.h"

#include "engine/tweens/tweens.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<LevelFailedWindow> LevelFailedWindowRegistered;
constexpr float ProgressDelay = 0.4f; // the window has come
constexpr float ProgressSeconds = 0.9f;
constexpr float Close = 0.7f; // this much of the goal was reached
}

void LevelFailedWindow::Describe(Fields<LevelFailedWindow>& fields)
{
    fields.Of<BaseWindow>()("title", &LevelFailedWindow::_title)("text", &LevelFailedWindow::_text);
    fields("infoPanelParent", &LevelFailedWindow::_infoPanelParent)("livesIcon", &LevelFailedWindow::_livesIcon);
    fields("charactersParent", &LevelFailedWindow::_charactersParent)("pinkWater", &LevelFailedWindow::_pinkWater);
    fields("levelFloatTextColor", &LevelFailedWindow::_levelFloatTextColor);
    fields("outOfShotsTextColor", &LevelFailedWindow::_outOfShotsTextColor);
    fields("difficultyRewardBadge", &LevelFailedWindow::_difficultyRewardBadge);
    fields("coinsReward", &LevelFailedWindow::_coinsReward);
    fields("setMrecLayoutEffect", &LevelFailedWindow::_setMrecLayoutEffect);
    fields("progress", &LevelFailedWindow::_progress)("progressText", &LevelFailedWindow::_progressText);
}

void LevelFailedWindow::OnPropertiesSet()
{
    BaseWindow::OnPropertiesSet();
    auto* properties = WindowProperties<LevelFailedWindowProps>();
    // Without a goal view everything below is skipped, the title and the progress included.
    if (!properties || !properties->LevelInfoView)
        return;
    // The badge and the reward label are optional in the layout.
    if (_difficultyRewardBadge)
        _difficultyRewardBadge->SetActive(properties->CoinsReward > 0);
    if (_coinsReward)
        _coinsReward->SetText(std::to_string(properties->CoinsReward));
    // The window owns the view it shows and destroys the earlier one. The comparison matters when
    // the same view is passed again: it would otherwise be destroyed just before it is used.
    if (_levelInfoView && _levelInfoView != properties->LevelInfoView)
        _levelInfoView->Object().Destroy();
    _levelInfoView = properties->LevelInfoView;
    _levelInfoView->Object().SetParent(_infoPanelParent.Get(), false);
    _text->SetColor(properties->IsLevelFloat ? _levelFloatTextColor : _outOfShotsTextColor);
    _text->SetText(_levelInfoView->Text());
    _charactersParent->SetActive(properties->IsLevelFloat);
    _pinkWater->SetActive(properties->IsLevelFloat);
    // The controller hands the view over switched off, so it appears only once it has its parent
    // and the texts around it are set.
    _levelInfoView->Object().SetActive(true);
    ShowProgress(*properties);
}

void LevelFailedWindow::ShowProgress(const LevelFailedWindowProps& properties)
{
    // A GoalReached of 0.75 gives "So close!", 0.65 gives "Not this time!".
    _title->SetText(properties.GoalReached >= Close ? "So close!" : "Not this time!");
    _progressText->SetText(fmt::format("{} to go", properties.GoalItemsLeft));
    // The tween starts only after its delay, so without this the bar would show its old value for
    // 0.4 s. It is full to GoalReached after about 1.3 s.
    _progress->SetValue(0);
    Number(*_progress, 0, properties.GoalReached, ProgressSeconds,
           [this](float reached) { _progress->SetValue(reached); })
        .Delay(ProgressDelay);
}
}
