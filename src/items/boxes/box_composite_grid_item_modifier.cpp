/*
 * Finds the cells that hold an open box and sets up what shares the cell with it. The items before
 * the open box are its content, and a closed box in the cell is its lid. The entries made here
 * drive the rest: a lid that opens or pops shows the box and its content, and the open box's own
 * pop takes its entry out and lets the content grow.
 */
#include "items/boxes/box_composite_grid_item_modifier.h"

#include "engine/tweens/tweens.h"
#include "grid/grid_item_types.h"

#include <algorithm>

namespace velmora
{
namespace
{
// With a bubble size of 1 the content is shown at 0.88 and grows to 1 when the box has popped.
constexpr float ContentScale = 0.88f; // of a bubble outside
constexpr float GrowSeconds = 0.3f;

auto FindFirst(const BubbleViewsRepository::Views& cell, const GridItemTypeSet& types)
{
    return std::ranges::find_if(cell, [&](auto* view) { return types.Contains(view->Type()); });
}

int OrderOf(const IBubbleView& view)
{
    auto* renderer = view.Object().GetInChildren<SpriteRenderer>(true);
    return renderer ? renderer->Order() : 0;
}
}

void BoxCompositeGridItemModifier::InitCompositeGridItems()
{
    for (auto& [coordinate, cell] : BubbleViewsRepository.GlobalStorage())
        if (auto box = FindFirst(cell, GridItemTypes::OpenBoxes); box != cell.end())
            InitBox(cell, static_cast<int>(box - cell.begin()));
}

void BoxCompositeGridItemModifier::InitBox(const velmora::BubbleViewsRepository::Views& cell, int openBox)
{
    auto& box = *cell[openBox];
    auto lid = FindFirst(cell, GridItemTypes::ClosedBoxes);
    bool isOpen = lid == cell.end();
    BoxPayload payload{.OpenBox = box};
    if (!isOpen)
    {
        payload.ClosedBox = **lid;
        Configure(**lid, cell, openBox);
        (*lid)->Object().Require<BoxView>().BoxOpening.Add(this, &BoxCompositeGridItemModifier::OnBoxOpening);
    }
    Configure(box, cell, openBox);
    box.Object().SetActive(isOpen);
    // From the item next to the box down to the first: with openBox 2, cell[1] and then cell[0].
    for (int i = openBox - 1; i >= 0; i--)
    {
        cell[i]->Object().SetActive(isOpen);
        cell[i]->Object().SetLocalScale(_settings.BubbleSize() * ContentScale);
        payload.Content.emplace_back(*cell[i]);
    }
    _boxEntries[box.Id()] = std::move(payload);
}

// Its back lies behind all that is in the cell, its front over what is in it.
void BoxCompositeGridItemModifier::Configure(IBubbleView& box, const velmora::BubbleViewsRepository::Views& cell,
                                             int openBox)
{
    auto& view = box.Object().Require<BoxView>();
    // If the first item has order 3 and the last before the box has 5, the back gets 2 and the
    // front 6. With openBox 0 nothing is inside, and only the back is set.
    int back = OrderOf(*cell[0]) - 1, front = openBox > 0 ? OrderOf(*cell[openBox - 1]) + 1 : 0;
    view.Inside().SetOrder(back);
    if (openBox == 0)
        return;
    view.Outside().SetOrder(front);
    view.Wings().SetOrder(front);
}

void BoxCompositeGridItemModifier::ShowBelow(const IBubbleView& lid)
{
    for (auto& [id, box] : _boxEntries)
    {
        if (box.ClosedBox.Get() != &lid)
            continue;
        auto items = box.Content;
        items.push_back(box.OpenBox);
        for (auto& item : items)
            if (item)
                item->Object().SetActive(true);
    }
}

void BoxCompositeGridItemModifier::OnPopped(IBubbleView& view, bool)
{
    ShowBelow(view); // also when the lid went without a show
    // A popped view that isn't an open box, such as a lid, has no entry and ends here.
    auto box = _boxEntries.extract(view.Id());
    if (!box)
        return;
    for (auto& content : box.mapped().Content)
        if (content)
            Scale(content->Object(), _settings.BubbleSize(), GrowSeconds);
}
}
