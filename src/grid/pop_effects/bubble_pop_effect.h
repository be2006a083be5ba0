#pragma once

#include "engine/visuals/particle_system.h"
#include "grid/bubble_game_settings.h"
#include "grid/pop_effects/particles_pop_effect.h"
#include "grid/views/bubble_views_repository.h"

namespace velmora
{
// An ordinary bubble bursts: it swells for a moment, then drops in its own colours fly.
class BubblePopEffect : public ParticlesPopEffect
{
public:
    static void Describe(Fields<BubblePopEffect>& fields);
    void Construct(const BubbleViewsRepository& views, const IBubbleGameSettings& settings);

protected:
    Task<> PlayAsyncImplementation(GridItemId id) override;

private:
    void Color(GridItemType type);

    std::vector<Ref<ParticleSystem>> _drops; // of a bubble with two colours, every other one gets the second
    Vec2 _swelling{1.15f, 1.15f};

    const BubbleViewsRepository* _views = nullptr;
    const IBubbleGameSettings* _settings = nullptr;
};
}
