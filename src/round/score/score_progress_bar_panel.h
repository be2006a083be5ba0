#pragma once

#include "animation/tweens/vector3_effect.h"

#include <utility>

namespace velmora
{
// A star on the bar: it lights up when the score has come so far.
class ScoreProgressBarCheckpointView : public Component
{
public:
    static void Describe(Fields<ScoreProgressBarCheckpointView>& fields);

    Task<> AppearAsync(CancellationToken token) { return _appearEffect->PlayAsync(std::move(token)); }
    // After so many seconds.
    Task<> PlayCheckpointReachedEffectAsync(float delay, CancellationToken token);

private:
    Ref<Effect> _appearEffect;
    Ref<Effect> _checkpointReachedEffect;
};

// A bar that fills up with the score. The last star is at its end.
class ScoreProgressBarPanel : public Component
{
public:
    static void Describe(Fields<ScoreProgressBarPanel>& fields);

    // What the stars cost: as many as the bar has.
    void Init(const std::vector<int>& checkpoints);
    Task<> ShowCheckpointsAsync();
    // Until the bar shows it. A full one stays as it is.
    Task<> UpdateProgressAsync(int to);

private:
    void SetCheckpointsMap(const std::vector<int>& checkpoints);
    void SetCheckpointViewPositions();
    void CheckAnyCheckpointsReached(float from, float to);

    Ref<Vector3Effect> _progressEffect;
    Ref<SceneObject> _startProgressAnchor;
    Ref<SceneObject> _endProgressAnchor;
    std::vector<Ref<ScoreProgressBarCheckpointView>> _checkpointViews;

    std::vector<std::pair<float, Ref<ScoreProgressBarCheckpointView>>> _checkpointsMap; // by their part of the bar
    int _current = 0;
    int _max = 0;
};
}
