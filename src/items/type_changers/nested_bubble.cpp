#include "items/type_changers/nested_bubble.h"

#include "engine/physics/collider.h"
#include "engine/tasks/waits.h"
#include "engine/tweens/tweens.h"
#include "engine/visuals/sprite_renderer.h"

namespace velmora
{
namespace
{
struct OldLook
{
    std::vector<Ref<SceneObject>> Parts;
    std::vector<Ref<SpriteRenderer>> OwnPictures;
};

Task<> DestroyLaterAsync(OldLook old, float seconds, CancellationToken token)
{
    if (seconds > 0)
        co_await Delay(seconds, std::move(token));
    for (auto& part : old.Parts)
        if (part)
            part->Destroy();
    for (auto& picture : old.OwnPictures)
        if (picture)
            picture->Destroy();
}
}

void ReplaceLook(IBubbleView& item, IBubbleView& newLook, PopEffectPool& popEffectPool, float fadeSeconds)
{
    SceneObject& object = item.Object();
    OldLook old;
    for (auto* part : object.Children())
        old.Parts.emplace_back(part);
    if (auto* picture = object.Get<SpriteRenderer>())
        old.OwnPictures.emplace_back(picture);
    Forget(DestroyLaterAsync(std::move(old), fadeSeconds, object.Token()));

    popEffectPool.ReplaceWithNew(item.Id(), newLook.Id());
    SceneObject& look = newLook.Object();
    look.SetParent(&object, false);
    look.SetLocalPosition({});
    look.SetLocalScale(1);
    look.Require<Collider>().SetEnabled(false);
    newLook.SetContainer(item);
    for (auto* picture : look.GetAllInChildren<SpriteRenderer>(true))
    {
        picture->SetMaskInteraction(Masking::VisibleInside);
        if (fadeSeconds <= 0)
            continue;
        float alpha = picture->Tint().a;
        picture->SetAlpha(0);
        Fade(*picture, alpha, fadeSeconds);
    }
}
}
