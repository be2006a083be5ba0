#pragma once

#include "engine/scene/asset_handle.h"
#include "engine/scene/component_type.h"
#include "level/features/features_model.h"
#include "level/records/level_vo.h"

namespace velmora
{
// Somebody who invites the player into a level, or whom they will meet there.
class LevelCharacterView : public Component
{
public:
    static void Describe(Fields<LevelCharacterView>&) {}
    class Factory;
};

class LevelCharacterView::Factory
{
public:
    explicit Factory(const IFeaturesModel& features)
        : _features(features)
    {
    }
    // On its way, or not valid when nobody is there.
    AssetHandle<Ref<SceneObject>> Create(LevelDifficulty difficulty, const BubbleLevelVo& level) const;

private:
    const IFeaturesModel& _features;
};
}
