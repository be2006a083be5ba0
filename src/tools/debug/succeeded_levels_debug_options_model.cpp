/*
 * Shows and moves the completion date saved for one level. Level() picks that level for reading
 * and writing alike, so the steps change the date that is shown.
 */
#include "tools/debug/succeeded_levels_debug_options_model.h"

#include "foundation/time/date_time_provider.h"
#include "level/records/succeeded_levels_model.h"

namespace velmora
{
std::vector<ConsoleOption> SucceededLevelsModelDebugOptionsModel::ConsoleOptions()
{
    constexpr auto Label = "SucceededLevelsData";
    auto step = [this](std::string name, TimeSpan span)
    { return Button(Label, std::move(name), [this, span] { Shift(span); }); };
    const auto day = TimeSpan::FromDays(1), hour = TimeSpan::FromHours(1);
    return {Number(
                Label, "Level", [this] { return Level(); }, [this](int level) { _level = level; }),
            ReadOnly(Label, "CompletionDate", [this] { return CompletionDate().Format("MM/dd/yyyy HH:mm:ss"); }),
            step("+1d", day),
            step("-1d", -day),
            step("+1h", hour),
            step("-1h", -hour)};
}

DateTime SucceededLevelsModelDebugOptionsModel::CompletionDate() const
{
    // With nothing saved, the game's own clock gives the date, so a shift of that clock shows here
    // too.
    return _preferences.TryGetDateTime(SucceededLevelsModelPrefsKeys::GetCompletionDate(Level()))
        .value_or(DateTimeProvider::Instance->Now().Date());
}

void SucceededLevelsModelDebugOptionsModel::Shift(TimeSpan step)
{
    // Saves a date even if there was none: the first "+1d" stores the day after the fallback date.
    _preferences.SetDateTime(SucceededLevelsModelPrefsKeys::GetCompletionDate(Level()), CompletionDate() + step);
}
}
