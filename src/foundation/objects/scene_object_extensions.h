#pragma once

#include "engine/scene/scene.h"
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"
#include "game.h"

#include <string>

namespace velmora
{
// The first object that is shown and has a T, also when it comes only later. Nothing when the time, the game's, is
// over first.
template <class T>
Task<Ref<T>> FindObjectOfTypeAsync(double timeoutSeconds)
{
    for (double end = Time::Now + timeoutSeconds;; co_await NextFrame())
    {
        for (Scene* scene : Scene::All())
            if (T* found = scene->FindFirst<T>())
                co_return found;
        if (Time::Now >= end)
            co_return nullptr;
    }
}

// The first of this name that has a T, among the parent and all below it, hidden ones too. Null when there is none.
template <class T>
SceneObject* GetChildSceneObjectWithComponent(const SceneObject& parent, std::string_view childName)
{
    for (T* component : parent.GetAllInChildren<T>(true))
        if (auto& object = dynamic_cast<Component&>(*component).Object(); object.Name() == childName)
            return &object;
    return nullptr;
}

// It comes to lie exactly at the parent, as large as before and turned as before.
inline void SetParentZeroOffset(SceneObject& object, SceneObject& parent)
{
    object.SetParent(&parent);
    object.SetLocalPosition({});
}

// Of a widget.
inline Vec2 GetCenterWorld(const SceneObject& rect)
{
    return rect.ToWorld(rect.LocalRect().Center());
}

// The object's name behind those of the objects above it, `depth` names at most: "Root_Panel_Button".
std::string HierarchyPath(const SceneObject& object, int depth);
}
