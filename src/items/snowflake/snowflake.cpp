/*
 * Breaks a snowflake, one arm at a time or the middle with whatever arms are left. Sections and
 * break effects are matched by index, so both lists need the same order.
 */
#include "items/snowflake/snowflake.h"

#include "engine/tasks/waits.h"
#include "foundation/sound/play_sound.h"

namespace velmora
{
namespace
{
const RegisterComponent<Snowflake> SnowflakeRegistered;
}

void Snowflake::Describe(Fields<Snowflake>& fields)
{
    fields("sections", &Snowflake::_sections)("sectionBreakEffects", &Snowflake::_sectionBreakEffects);
    fields("centerPopEffect", &Snowflake::_centerPopEffect);
}

Task<> Snowflake::StartSectionBreakEffectAsync(int sectionIndex)
{
    auto effect = _sectionBreakEffects.at(sectionIndex);
    // An arm can be asked to break twice, by its emptied cell and by the middle; while the first
    // break plays, the second makes no sound.
    if (effect->IsPlaying())
        co_return;
    PlaySound(*_signalBus, SnowflakeSoundName, MixerGroups::FX);
    co_await effect->PlayAsync(Token());
}

Task<> Snowflake::PlayCenterPopEffectAsync()
{
    std::vector<AnyTask> effects{_centerPopEffect->PlayAsync(Token())};
    for (std::size_t i = 0; i < _sections.size(); i++)
        if (_sections[i]->IsActive())
            effects.push_back(StartSectionBreakEffectAsync(static_cast<int>(i)));
    co_await WhenAll(std::move(effects));
}
}
