/*
 * Tick compares the touch count with that of the tick before to notice a lifted finger, and keeps
 * the first unanswered tap. If nothing calls Reset in time, the tap is reported to the server log.
 * The resetter class calls Reset for tracked records other than ScreenTap ones.
 */
#include "analytics/activity/user_activity_tracker.h"

#include "analytics/activity/screen_cell.h"
#include "engine/console/console.h"
#include "engine/screens/window_layer.h"
#include "engine/tasks/time.h"
#include "engine/widgets/pointer.h"
#include "foundation/input/game_input.h"
#include "foundation/objects/scene_object_extensions.h"
#include "foundation/time/date_time_provider.h"

namespace velmora
{
namespace
{
const auto TimeToAnswer = TimeSpan::FromMilliseconds(700);
constexpr int AssetNameDepth = 4;
}

void UserActivityTracker::Tick()
{
    if (!_features.IsFeatureEnabled(FeatureType::TrackUserActivity))
        return;
    int touches = GameInput::Instance->TouchCount();
    // The count is stored before any of the returns below, so that the next tick compares with the
    // right one.
    int previousTouches = std::exchange(_touchCount, touches);
    auto now = DateTimeProvider::Instance->Now();
    if (previousTouches > 0 && touches == 0)
        _end = now;
    // Each further lift moves _end. With lifts at 0 and 500 ms, the report comes in the first tick
    // after 1200 ms, with the place of the first tap and the time since it.
    if (_start && _end && now - *_end > TimeToAnswer)
        return ReportWhenNothingAnswered();
    // Widgets hear that the finger is lifted a frame before it is gone.
    if (Time::Frame - _answeredFrame <= 1)
        return;
    Vec2 point = GameInput::Instance->MousePosition();
    // Lifting two fingers in one tick is not a tap, but going from 2 to 1 and then to 0 is.
    if (Console::IsVisible() || previousTouches != 1 || touches != 0 || !ScreenCell::IsOnScreen(point))
        return;
    if (!_firstTap)
        _firstTap = TapAt(point);
    if (!_start)
        _start = now;
}

void UserActivityTracker::ReportWhenNothingAnswered()
{
    auto tap = _firstTap.value_or(Tap());
    auto duration = DateTimeProvider::Instance->Now() - *_start;
    AnalyticsEventParametersBuilder report;
    report.SetCoordinate(tap.cell)
        .SetAssetName(tap.assetName)
        .AddOrSetParameter(ServerLogFields::PopupName, tap.screenId.transform(CamelCaseToUnderscore))
        .SetDuration(static_cast<std::int64_t>(RoundToEven(duration.TotalMilliseconds())));
    _serverLog.SendClientLog("No event sent but user made activity", std::move(report));
    Reset();
}

UserActivityTracker::Tap UserActivityTracker::TapAt(Vec2 point) const
{
    Tap tap{.cell = ScreenCell::At(point)};
    auto hits = Pointer::Hits(point);
    auto widget = std::ranges::find(hits, true, &PointerHit::isWidget);
    if (widget != hits.end())
        tap.assetName = HierarchyPath(*widget->object, AssetNameDepth);
    if (auto* window = _frame ? _frame->Windows().CurrentWindow() : nullptr)
        tap.screenId = window->ScreenId();
    return tap;
}

void UserActivityTracker::Reset()
{
    _firstTap.reset();
    _start.reset();
    _end.reset();
    // An answer in frame 100 makes Tick ignore taps in frames 100 and 101; from 102 they count
    // again.
    _answeredFrame = Time::Frame;
}

void UserActivityTrackProjectResetter::OnEventTracking(const AnalyticsRecord& record)
{
    auto* name = record.Find(ServerLogFields::Message);
    // A record with no message counts as an answer. ScreenTap must not, or the report of a tap
    // would wipe out the very tap being watched.
    if (!name || name->ToText() != EnumName(AnalyticsEvent::ScreenTap))
        _tracker.Reset();
}
}
