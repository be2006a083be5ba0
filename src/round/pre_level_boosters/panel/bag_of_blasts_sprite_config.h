#pragma once

#include "engine/drawing/sprite.h"
#include "engine/scene/fields.h"
#include "level/file/bubble_level_vo.h"

namespace velmora
{
// The bag of blasts looks like what it holds in the level: assets/settings/bag_of_blasts.json.
struct BagOfBlastsSpriteConfig
{
    Sprite CircleBlastSprite;
    Sprite RowBlastSprite;

    static void Describe(Fields<BagOfBlastsSpriteConfig>& fields)
    {
        fields("circleBlastSprite", &BagOfBlastsSpriteConfig::CircleBlastSprite);
        fields("rowBlastSprite", &BagOfBlastsSpriteConfig::RowBlastSprite);
    }

    Sprite GetSpriteForSpawnedBoosterType(BagOfBlastsSpawnedBoosterType type) const
    {
        if (type == BagOfBlastsSpawnedBoosterType::RowBlast)
            return RowBlastSprite;
        return type == BagOfBlastsSpawnedBoosterType::CircleBlast ? CircleBlastSprite : Sprite();
    }
    // As long as nobody says what is in it, it is the usual.
    Sprite GetSpriteFor(const BubbleLevelVo* level) const
    {
        auto type =
            level ? level->BagOfBlastsPreLevelBoosterConfig.SpawnedBoosterType : BagOfBlastsSpawnedBoosterType::None;
        return type == BagOfBlastsSpawnedBoosterType::None ? CircleBlastSprite : GetSpriteForSpawnedBoosterType(type);
    }
};
}
