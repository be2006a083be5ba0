/*
 * Shows the player where bubbles drop off. LeadUpPopZoneController hands the height of the line to
 * the interface; the presenter passes it on to a marker made from a template.
 */
#pragma once

#include "engine/scene/template.h"
#include "engine/visuals/sprite_renderer.h"
#include "grid/bubble_level.h"
#include "level/session/i_bubble_level_controller.h"

namespace velmora
{
// Marks where bubbles drop off that the character has left behind.
class LeadUpFallMarkerView : public Component
{
public:
    static void Describe(Fields<LeadUpFallMarkerView>& fields);
    // In the world.
    void SetTopYPosition(float y);

private:
    Ref<SpriteRenderer> _area;
};

// Keeps the controller apart from the scene, so the rules can run with a presenter that shows
// nothing.
class ILeadUpPopZonePresenter
{
public:
    virtual ~ILeadUpPopZonePresenter() = default;
    virtual void SetTopYPosition(float value) = 0;
};

class LeadUpPopZonePresenter : public ILeadUpPopZonePresenter, public ILevelInitializable
{
public:
    explicit LeadUpPopZonePresenter(BubbleLevel& level)
        : _level(level)
    {
    }
    // The marker hangs below the level's fall line object and exists only from here on.
    void InitializeLevel() override { _marker = _template.Create(&_level.BubblesFallLine()); }
    void SetTopYPosition(float value) override
    {
        // A height that arrives without a marker is dropped, not kept for later.
        if (_marker)
            _marker->SetTopYPosition(value);
    }

private:
    BubbleLevel& _level;
    Template<LeadUpFallMarkerView> _template{"LeadUpFallMarkerView"};
    Ref<LeadUpFallMarkerView> _marker;
};
}
