#pragma once

#include "animation/projectiles/particle_attractor.h"
#include "animation/projectiles/particle_lifetime_tracker.h"
#include "engine/scene/template.h"
#include "round/success/level_succeed_sequence_controller.h"
#include "round/top_panel/level_top_panel_view.h"

namespace velmora
{
// The coins that the last shots turn into.
class AttractingCoins : public Component
{
public:
    static void Describe(Fields<AttractingCoins>& fields);
    ParticleAttractor& Attractor() const { return *_attractor; }
    ParticleLifetimeTracker& LifetimeTracker() const { return *_lifetimeTracker; }
    ParticleSystem& Coins() const { return *_coins; }

private:
    Ref<ParticleAttractor> _attractor;
    Ref<ParticleLifetimeTracker> _lifetimeTracker;
    Ref<ParticleSystem> _coins;
};

// Every rocket over a won level leaves a coin, which flies to the top panel.
class CoinsParticleController : public IInitializable
{
public:
    CoinsParticleController(ILevelSucceedSequenceExecutor& celebration, LevelTopPanelView& topPanel)
        : _celebration(celebration)
        , _topPanel(topPanel)
    {
    }

    Event<> CoinTargetReached; // once for each coin

    void Initialize() override;

private:
    void OnAnimationSpawned(LevelCompleteAnimation& animation);
    void OnCoinArrived() { CoinTargetReached(); }

    ILevelSucceedSequenceExecutor& _celebration;
    LevelTopPanelView& _topPanel;
    Template<AttractingCoins> _template{"AttractingCoins"};
    Ref<AttractingCoins> _coins;
};
}
