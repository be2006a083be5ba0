#pragma once

#include "grid/pop_effects/pop_effect.h"

namespace velmora
{
// Shows itself: it is over when all its particles are.
class ParticlesPopEffect : public PopEffect
{
public:
    static void Describe(Fields<ParticlesPopEffect>& fields) { fields.Of<PopEffect>(); }

protected:
    Task<> PlayAsyncImplementation(GridItemId id) override;
};
}
