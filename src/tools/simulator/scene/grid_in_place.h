/*
 * Puts the grid, and what hangs above it, in place without any movement. The container controller
 * listens to the events that the target provider names and sets the container to the target's
 * height each time; the intro presenter uses the same method for the first view. RoomAboveGrid
 * shifts the top panel's elements once, when it is initialized. The lead-up presenters take their
 * calls and do nothing, so whoever awaits them goes on at once.
 */
#pragma once

#include "engine/container/container.h"
#include "engine/container/lifecycle.h"
#include "engine/events/message_dispatcher.h"
#include "engine/scene/template.h"
#include "grid/bubble_level.h"
#include "level/characters/level_character_model.h"
#include "level/file/bubble_level_vo.h"
#include "level/session/bubble_level_intro_presenter.h"
#include "round/animations/bubble_level_container_controller.h"
#include "round/lead_up/lead_up_pop_zone_presenter.h"
#include "round/lead_up/lead_up_presenter.h"
#include "round/score/score_model.h"
#include "round/top_panel/level_top_panel_view.h"

namespace velmora::BubbleSimulator
{
// The grid jumps to the rows that matter.
class BubbleLevelContainerController : public IBubbleLevelContainerController, public IInitializable, public IDisposable
{
public:
    BubbleLevelContainerController(IGirdTargetProvider& target, BubbleLevel& level)
        : _target(target)
        , _level(level)
    {
    }

    void Initialize() override { SetTargetEventHandlerActive(true); }
    void Dispose() override { SetTargetEventHandlerActive(false); }
    void SetTargetEventHandlerActive(bool isActive) override
    {
        // The names are asked for anew each time. The provider has to give the same ones for
        // removing as for adding, or a listener would stay behind after Dispose.
        for (auto& name : _target.GetEventNames())
            if (isActive)
                MessageDispatcher::AddListener(name, this, &BubbleLevelContainerController::OnTargetChanged);
            else
                MessageDispatcher::RemoveListener(name, this, &BubbleLevelContainerController::OnTargetChanged);
    }
    Task<> TryAnimateAsync(bool) override
    {
        // The flag is raised and lowered within the call, so it is down again when the finished
        // task is returned.
        SetIsAnimating(true);
        auto& container = _level.BubbleContainer();
        // Only the height follows the target; x stays as it was.
        container.SetLocalPosition({container.LocalPosition().x, _target.GetTargetY()});
        SetIsAnimating(false);
        return DoneTask();
    }

private:
    void OnTargetChanged() { Forget(TryAnimateAsync(true)); }

    IGirdTargetProvider& _target;
    BubbleLevel& _level;
};

// Characters and the score's bar need room above the grid, which hangs lower then. They themselves aren't seen.
class RoomAboveGrid : public IInitializable
{
public:
    // The score is null in a level that has none. With a score but no star costs there is no bar
    // either, and no room is kept for one.
    RoomAboveGrid(LevelTopPanelView& topPanel, All<LevelCharacterModel> characters, const BubbleLevelVo& level,
                  const ScoreModel* score)
        : _topPanel(topPanel)
        , _characters(std::move(characters))
        , _hasScoreBar(score && !level.ScoreStarCosts.empty())
    {
    }
    void Initialize() override
    {
        auto& elements = _topPanel.ElementsRectTransform();
        // The two heights add up: characters that need 100 and a bar of 40 move the elements down
        // by 140. With neither of them the height is 0 and nothing moves.
        float height = _characters.empty() ? 0 : _topPanel.CharactersOffsetY();
        if (_hasScoreBar)
            height += Instantiate("ScoreProgressBarPanel", &elements).Size().y;
        elements.SetAnchoredPosition(elements.AnchoredPosition() - Vec2{0, height});
    }

private:
    LevelTopPanelView& _topPanel;
    All<LevelCharacterModel> _characters;
    bool _hasScoreBar;
};

// The grid is there at once, with its last rows in view.
class BubbleLevelIntroPresenter : public IBubbleLevelIntroPresenter
{
public:
    explicit BubbleLevelIntroPresenter(IBubbleLevelContainerController& container)
        : _container(container)
    {
    }
    void Init() override {}
    Task<> Show() override { return _container.TryAnimateAsync(true); }

private:
    IBubbleLevelContainerController& _container;
};

// Who is led up isn't seen, and arrives at once.
class LeadUpPresenter : public ILeadUpPresenter
{
public:
    void SetPosition(Vec2) override {}
    // The path is ignored, and the returned task is already done.
    Task<> MoveToAsync(std::vector<Vec2Int>) override { return DoneTask(); }
};

class LeadUpPopZonePresenter : public ILeadUpPopZonePresenter
{
public:
    void SetTopYPosition(float) override {}
};
}
