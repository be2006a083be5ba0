#pragma once

#include "engine/container/container.h"
#include "engine/widgets/label.h"
#include "round/level_intro/level_intro_presenter.h"
#include "ui/panels/base_panel_presenter.h"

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

private:
    Ref<Label> _labelTextField;
    Ref<SceneObject> _badgeContent;
    Ref<SceneObject> _firstTryRibbon;
    Ref<SceneObject> _notFirstTryRibbon;
    std::vector<Ref<SceneObject>> _badgePlaceHolders;
};

// Who gives something special opens it in the window before a level, and in the one that tells of a loss.
class LevelPopupIndicationPanelPresenter : public BasePanelPresenter<LevelPopupIndicationPanel>
{
public:
    // In a level there is no introduction any more.
    LevelPopupIndicationPanelPresenter(UIFrame& frame, const LevelsModel& record, All<ILevelWinBadge> badges,
                                       const LevelIntroPresenter* levelIntro)
        : BasePanelPresenter(frame, "LevelPopupIndicationPanel")
        , _record(record)
        , _badges(std::move(badges))
        , _levelIntro(levelIntro)
    {
    }

protected:
    void InitView() override;

private:
    const LevelsModel& _record;
    All<ILevelWinBadge> _badges;
    const LevelIntroPresenter* _levelIntro;
};
}
