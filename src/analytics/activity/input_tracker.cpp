/*
 * Each tick looks at the first touch alone and sends a ScreenTap event when that touch begins or
 * ends on the screen.
 */
#include "analytics/activity/input_tracker.h"

#include "analytics/activity/screen_cell.h"
#include "foundation/input/game_input.h"

namespace velmora
{
void InputTracker::Tick()
{
    auto& input = *GameInput::Instance;
    // The count is tested before GetTouch(0), which needs at least one touch. Phases other than
    // Began and Ended send nothing, so holding a finger still adds no reports.
    if (!_features.IsFeatureEnabled(FeatureType::TrackInput) || input.TouchCount() == 0)
        return;
    auto phase = input.GetTouch(0).phase;
    Vec2 point = input.MousePosition();
    if ((phase == TouchPhase::Began || phase == TouchPhase::Ended) && ScreenCell::IsOnScreen(point))
        _sendAnalyticsController.TrackEvent(AnalyticsEvent::ScreenTap, AnalyticsEventParametersBuilder()
                                                                           .SetCoordinate(ScreenCell::At(point))
                                                                           .SetState(std::string(EnumName(phase))));
}
}
