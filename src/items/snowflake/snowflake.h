#pragma once

#include "animation/effect.h"
#include "engine/events/signal_bus.h"

namespace velmora
{
// A snowflake: its middle, and an arm towards each of the cells around it, in the order of NeighborsGridCoordinates.
// What the arms hold doesn't fall.
class Snowflake : public Component
{
public:
    static constexpr const char* SnowflakeSoundName = "snowflake";

    static void Describe(Fields<Snowflake>& fields);
    void Construct(SignalBus& signalBus) { _signalBus = &signalBus; }

    const std::vector<Ref<SceneObject>>& Sections() const { return _sections; }
    const std::vector<Ref<Effect>>& SectionBreakEffects() const { return _sectionBreakEffects; }

    void SetActiveSection(int sectionIndex, bool value) { _sections.at(sectionIndex)->SetActive(value); }
    // Over at once when the arm breaks already.
    Task<> StartSectionBreakEffectAsync(int sectionIndex);
    // The middle breaks, and every arm that is left.
    Task<> PlayCenterPopEffectAsync();

private:
    std::vector<Ref<SceneObject>> _sections;
    std::vector<Ref<Effect>> _sectionBreakEffects;
    Ref<Effect> _centerPopEffect;
    SignalBus* _signalBus = nullptr;
};
}
