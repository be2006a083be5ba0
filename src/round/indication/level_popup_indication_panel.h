#pragma once

#include "engine/container/container.h"
#include "engine/widgets/label.h"
#include "round/level_failed/level_failed_window_controller.h"
#include "round/level_intro/level_intro_presenter.h"
#include "ui/panels/base_panel_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Something special that winning a level brings: a pack of cards, a ticket. Who gives it binds this in the lobby and in
// the level; they are shown in the order in which they are bound.
class ILevelWinBadge
{
public:
    virtual ~ILevelWinBadge() = default;
    // Nothing when this try doesn't bring it. `tries` are those before.
    virtual std::optional<Template<>> FindBadge(LevelDifficulty difficulty, int tries) const = 0;
};

// Tells whether this is the first try at a level, and what else a win brings.
class LevelPopupIndicationPanel : public BasePanel
{
public:
    static void Describe(Fields<LevelPopupIndicationPanel>& fields);

    Label& LabelTextField() const { return *_labelTextField; }
    void SetIsFirstTry(bool isFirstTry);
    // As many as there are places for.
    void ShowBadges(const std::vector<Template<>>& badges);
    // Somebody looks over the window: the ribbon stands on one side of them, the badges on the other.
    void MakeRoomForCharacter();

private:
    Ref<Label> _labelTextField;
    Ref<SceneObject> _badgeContent;
    Ref<SceneObject> _firstTryRibbon;
    Ref<SceneObject> _notFirstTryRibbon;
    std::vector<Ref<SceneObject>> _badgePlaceHolders;
};

// It comes with the window before a level, and with the one that tells of a loss, when a win brings something special.
class LevelPopupIndicationPanelPresenter : public BasePanelPresenter<LevelPopupIndicationPanel>, public IInitializable
{
public:
    // The lobby has the one window, a level the other.
    LevelPopupIndicationPanelPresenter(UIFrame& frame, const LevelsModel& record, All<ILevelWinBadge> badges,
                                       LevelIntroPresenter* levelIntro, LevelFailedWindowController* levelFailed)
        : BasePanelPresenter(frame, ScreenIds::LevelPopupIndicationPanel)
        , _record(record)
        , _badges(std::move(badges))
        , _levelIntro(levelIntro)
        , _levelFailed(levelFailed)
    {
    }
    void Initialize() override;

protected:
    void InitView() override;

private:
    std::vector<Template<>> FindBadges() const;
    Task<> ShowOnAsync(IUIFrameWindowPresenter* window);

    const LevelsModel& _record;
    All<ILevelWinBadge> _badges;
    LevelIntroPresenter* _levelIntro;
    LevelFailedWindowController* _levelFailed;
};
}
