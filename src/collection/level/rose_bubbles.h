#pragma once

#include "collection/level/collection_event_runtime_model.h"
#include "grid/views/bubble_creator.h"
#include "grid/views/sprite_color_bubble.h"

namespace velmora
{
// While Veze's roses are collected, the red bubbles of the grid hold one.
class RoseColorBubble : public SpriteColorBubble
{
public:
    static void Describe(Fields<RoseColorBubble>& fields);

protected:
    void ChangeColorFromType(const Colors& colors) override;

private:
    Ref<SceneObject> _rose;
};

// Any single colour may turn red later.
class RedCollectionEventProvider : public ICustomizedProvider
{
public:
    RedCollectionEventProvider(const IBubbleGameSettings& settings, const CollectionEventRuntimeModel& collected)
        : _settings(settings)
        , _collected(collected)
    {
    }
    std::optional<BubbleSettings> TryGetCustomizedTemplate(GridItemType type) override;

private:
    const IBubbleGameSettings& _settings;
    const CollectionEventRuntimeModel& _collected;
};
}
