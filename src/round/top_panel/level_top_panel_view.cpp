/*
 * Links the panel's fields to their names and changes its layout while a level is set up. Panels
 * for the middle and room below are both worked out from the placements found at the time of the
 * call, so earlier calls count: a second panel lands elsewhere than the first, and added heights
 * sum up.
 */
#include "round/top_panel/level_top_panel_view.h"

namespace velmora
{
namespace
{
const RegisterComponent<LevelTopPanelView> LevelTopPanelViewRegistered;
}

void LevelTopPanelView::Describe(Fields<LevelTopPanelView>& fields)
{
    fields("charactersContainer", &LevelTopPanelView::_charactersContainer);
    fields("goalsContainer", &LevelTopPanelView::_goalsContainer);
    fields("goalsContainerLeft", &LevelTopPanelView::_goalsContainerLeft);
    fields("goalsContainerBottomCenter", &LevelTopPanelView::_goalsContainerBottomCenter);
    fields("backgroundRectTransform", &LevelTopPanelView::_backgroundRectTransform);
    fields("rootTransform", &LevelTopPanelView::_rootTransform);
    fields("regularBackground", &LevelTopPanelView::_regularBackground);
    fields("scoreBackground", &LevelTopPanelView::_scoreBackground);
    fields("labels", &LevelTopPanelView::_labels);
    fields("elementsRectTransform", &LevelTopPanelView::_elementsRectTransform);
    fields("charactersOffsetY", &LevelTopPanelView::_charactersOffsetY);
    fields("levelLabel", &LevelTopPanelView::_levelLabel);
}

void LevelTopPanelView::AddToMiddle(SceneObject& panel)
{
    // Asked before the panel gets its parent, or it would count itself.
    bool isTaken = _rootTransform->ChildCount() > 0;
    auto& title = *_levelLabel->Object().Parent();
    panel.SetParent(isTaken ? title.Parent() : _rootTransform.Get(), false);
    if (!isTaken)
        return;
    // The title is hidden, not removed, so its placement can still be read for a later panel.
    panel.SetPlacement(title.Placement());
    title.SetActive(false);
}

void LevelTopPanelView::MakeRoomBelow(float height)
{
    for (auto& part : {_backgroundRectTransform, _regularBackground, _scoreBackground})
    {
        auto place = part->Placement();
        // With height 100 and a pivot of 0.5 the position drops by 50; with a pivot of 1 it stays.
        place.size.y += height;
        // The upper edge stays where it is.
        place.position.y -= height * (1 - place.pivot.y);
        part->SetPlacement(place);
    }
}
}
