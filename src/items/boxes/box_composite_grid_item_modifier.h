#pragma once

#include "grid/dynamic_bubble_game_settings.h"
#include "items/boxes/box_view.h"
#include "items/stacks/composite_grid_item_modifier.h"

#include <unordered_map>

namespace velmora
{
// Puts what lies under a box into it: a little smaller, between its back and its front, and hidden as long as the
// lid is on.
class BoxCompositeGridItemModifier : public CompositeGridItemModifier
{
public:
    BoxCompositeGridItemModifier(const velmora::BubbleViewsRepository& views, IBubblePopController& popController,
                                 const IDynamicBubbleGameSettings& settings)
        : CompositeGridItemModifier(views, popController)
        , _settings(settings)
    {
    }

protected:
    void InitCompositeGridItems() override;
    void OnPopped(IBubbleView& view, bool isForced) override;

private:
    struct BoxPayload
    {
        Ref<IBubbleView> ClosedBox; // if there is one
        Ref<IBubbleView> OpenBox;
        std::vector<Ref<IBubbleView>> Content; // also on its way to another cell
    };
    void InitBox(const velmora::BubbleViewsRepository::Views& cell, int openBox);
    void Configure(IBubbleView& box, const velmora::BubbleViewsRepository::Views& cell, int openBox);
    void OnBoxOpening(BoxView& lid) { ShowBelow(lid.BubbleView()); }
    void ShowBelow(const IBubbleView& lid);

    const IDynamicBubbleGameSettings& _settings;
    std::unordered_map<GridItemId, BoxPayload> _boxEntries; // by the open box
};
}
