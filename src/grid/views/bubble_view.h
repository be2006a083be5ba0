/*
 * Declares the scene component behind a grid item, together with the factory that makes it.
 * Construct supplies type and id, Awake connects the collision, and afterwards the view reports
 * through the events of its interface. Its type can change during its life, by a direct call or
 * through the root it follows, but its id is set only in Construct.
 */
#pragma once

#include "engine/physics/collider.h"
#include "grid/bubble_game_settings.h"
#include "grid/dynamic_bubble_game_settings.h"
#include "grid/views/i_bubble_view.h"

#include <optional>

namespace velmora
{
class BubbleView : public Component, public IBubbleView
{
public:
    // What falls out of the grid ends here.
    static constexpr const char* BottomBorderName = "BottomTrigger";

    void Construct(const BubbleSettings& settings, GridItemId id);

    GridItemId Id() const override { return _id; }
    GridItemType Type() const override { return _type; }
    SceneObject& Object() const override { return Component::Object(); }

    void Pop(bool destroy, bool isForced) override;
    // Takes over later type changes of the root, not the type it has now. Roots must not form a
    // ring, since a change is passed on without asking whether the type really differs.
    void SetContainer(IBubbleView& root) override;
    void ChangeGridItemType(GridItemType type) override;

    // Makes views from the templates of their types, as large as the level's bubbles are.
    class Factory
    {
    public:
        Factory(const IBubbleGameSettings& gameSettings, const IDynamicBubbleGameSettings& dynamicSettings,
                Container& container)
            : _gameSettings(gameSettings)
            , _dynamicSettings(dynamicSettings)
            , _container(container)
        {
        }
        // The item gets a new id when there is none.
        BubbleView& Create(GridItemType type, std::optional<GridItemId> id = {}) const;
        // For settings that don't come from the game settings, such as an event's own look for a
        // type.
        BubbleView& Create(const BubbleSettings& settings, std::optional<GridItemId> id) const;

    private:
        // All three are held by reference and must outlive the factory.
        const IBubbleGameSettings& _gameSettings;
        const IDynamicBubbleGameSettings& _dynamicSettings;
        Container& _container;
    };

protected:
    void Awake() override;
    void OnDestroy() override;

private:
    void OnTriggerEntered(Collider& trigger);
    // Goes through ChangeGridItemType so that this view's own listeners, and views that follow it
    // in turn, hear of the change too.
    void OnRootTypeChanged(GridItemType, GridItemType current) { ChangeGridItemType(current); }

    GridItemId _id;
    GridItemType _type = GridItemType::Empty;
    // A Ref rather than a pointer, because the root can be destroyed first.
    Ref<IBubbleView> _root;
    // True only while listeners of Popping run.
    bool _isPopping = false;
    // Stays true once set, so a view lands once in its life.
    bool _collisionEntered = false;
};
}
