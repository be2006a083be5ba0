#pragma once

#include "engine/container/lifecycle.h"
#include "level/records/levels_model.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/top_panel/level_top_panel_view.h"

namespace velmora
{
class LevelTopPanelPresenter : public IInitializable, public ILevelInitializable
{
public:
    LevelTopPanelPresenter(LevelTopPanelView& view, LevelsModel& record)
        : _view(view)
        , _record(record)
    {
    }

    void Initialize() override { _view.CharactersContainer().SetActive(false); }
    // A helper character takes its place on the panel.
    void AddCharacterView(SceneObject& character)
    {
        character.SetParent(&_view.CharactersContainer(), false);
        _view.CharactersContainer().SetActive(true);
    }
    // Makes room for them above it, and in its middle: what is shown there goes into the corner.
    void ChangePanelPosition()
    {
        auto& elements = _view.ElementsRectTransform();
        elements.SetAnchoredPosition(elements.AnchoredPosition() - Vec2{0, _view.CharactersOffsetY()});
        _view.RootTransform().SetAnchoredPosition(FromMiddleToCorner);
    }

    void InitializeLevel() override { _view.SetLevel(_record.LevelId); }

private:
    static constexpr Vec2 FromMiddleToCorner{-390, 30};

    LevelTopPanelView& _view;
    LevelsModel& _record;
};
}
