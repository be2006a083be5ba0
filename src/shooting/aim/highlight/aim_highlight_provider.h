/*
 * Gives the aim highlight its strategy, chosen afresh at each request from the current bubble
 * type.
 */
#pragma once

#include "engine/container/container.h"
#include "engine/events/message_dispatcher.h"
#include "level/session/i_bubble_level_controller.h"
#include "shooting/aim/highlight/aim_highlighter.h"

namespace velmora
{
// Follows the bubble in front of the shooter.
class AimHighlightProvider : public IAimHighlighterProvider, public ILevelInitializable
{
public:
    // The order of the highlighters does not matter, as exactly one may accept a type.
    explicit AimHighlightProvider(All<IAimHighlighter> highlighters)
        : _highlighters(std::move(highlighters))
    {
    }

    void InitializeLevel() override;
    IAimHighlighter& GetAimHighlighter() override;
    GridItemType CurrentGridItemType() const override { return _currentType; }
    void ChangeType(GridItemType type) { _currentType = type; }

private:
    void OnChangedShooterBubble(const Message& message);

    All<IAimHighlighter> _highlighters;
    // Holds the enum's zero value until a message or ChangeType sets it.
    GridItemType _currentType{};
};
}
