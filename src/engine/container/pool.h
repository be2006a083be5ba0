#pragma once

#include "engine/container/container.h"
#include "engine/events/tell.h"
#include "engine/scene/scene_object.h"

#include <algorithm>
#include <concepts>
#include <functional>
#include <memory>
#include <vector>

namespace engine
{
// How many to make ahead, and how: by constructing a plain T, unless it is a scene object's component.
template <class T>
struct PoolSetup
{
    int size = 0;
    std::function<Ref<T>(Container&)> make = nullptr;
};

// Objects that are used again and again, such as the effects of falling bubbles. When all are in use, one more is
// made. T may have OnSpawned(args..., pool) and OnDespawned(). Scene objects are hidden while nobody uses them, and
// go back to where they were made.
//
//     class RaceLine { public: using Pool = engine::Pool<RaceLine, RaceLineView&>; ... };
//     container.Bind<RaceLine::Pool>().With(PoolSetup<RaceLine>{5});
//     RaceLine& line = _lines.Create(view);
//     _lines.Despawn(line);
template <class T, class... Args>
class Pool
{
public:
    Pool(Container& container, PoolSetup<T> setup)
        : _container(container)
        , _setup(std::move(setup))
    {
        // What can't be made ahead isn't missed before somebody wants it.
        Tell("Filling a pool",
             [this]
             {
                 for (int i = 0; i < _setup.size; i++)
                     _free.push_back(MakeOne());
             });
    }

    T& Create(Args... args)
    {
        std::erase_if(_free, [](auto& item) { return !item; }); // scene objects end with what they were put under
        if (_free.empty())
            _free.push_back(MakeOne());
        T& item = *_free.back();
        _free.pop_back();
        if constexpr (std::derived_from<T, Component>)
            item.Object().SetActive(true);
        if constexpr (requires { item.OnSpawned(std::forward<Args>(args)..., *this); })
            item.OnSpawned(std::forward<Args>(args)..., *this);
        return item;
    }

    void Despawn(T& item)
    {
        if (std::ranges::find(_free, &item) != _free.end())
            throw std::logic_error(std::string(TypeName<T>()) + " was given back to its pool twice");
        if constexpr (requires { item.OnDespawned(); })
            item.OnDespawned();
        if constexpr (std::derived_from<T, Component>)
        {
            item.Object().SetActive(false);
            item.Object().SetParent(_group.Get());
        }
        _free.push_back(item);
    }

private:
    Ref<T> MakeOne()
    {
        if constexpr (std::derived_from<T, Component>)
        {
            Ref<T> item = _setup.make(_container);
            item->Object().SetActive(false);
            _group = item->Object().Parent();
            return item;
        }
        else
            return *_items.emplace_back(_container.Instantiate<T>());
    }

    Container& _container;
    PoolSetup<T> _setup;
    Ref<SceneObject> _group;
    std::vector<std::shared_ptr<T>> _items;
    std::vector<Ref<T>> _free;
};
}
