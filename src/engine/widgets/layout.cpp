/*
 * Gives objects the size of their contents and sets children in rows. LateUpdate starts LayOut at
 * an object whose parent has no layout, and LayOut goes down from there through the children that
 * have one. On each object the group works first, then the children, then ContentSize, and then
 * the group again if anything has changed. A group remembers the room, children and sizes it last
 * worked from, and moves nothing while they stay the same.
 */
#include "engine/widgets/layout.h"

#include "engine/widgets/canvas.h"
#include "engine/widgets/image.h"
#include "engine/widgets/label.h"

namespace engine
{
namespace
{
const RegisterComponent<ContentSize> ContentSizeRegistered;
const RegisterComponent<OutsideLayout> OutsideLayoutRegistered;
const RegisterComponent<HorizontalLayout> HorizontalLayoutRegistered;
const RegisterComponent<VerticalLayout> VerticalLayoutRegistered;
const RegisterComponent<GridLayout> GridLayoutRegistered;

// How much of the spare room lies before what is aligned.
float Before(HorizontalAlign align)
{
    return align == HorizontalAlign::Left ? 0 : align == HorizontalAlign::Center ? 0.5f : 1;
}
float Before(VerticalAlign align)
{
    return align == VerticalAlign::Top ? 0 : align == VerticalAlign::Middle ? 0.5f : 1;
}

// Puts a child's pivot so far from the upper left corner.
void Place(SceneObject& child, Vec2 place, Vec2 size, Vec2 room)
{
    RectPlacement now = child.Placement();
    // An axis whose anchors lie apart goes on filling the parent; the other one is pinned to the
    // upper left corner.
    Vec2 filled{now.anchorMin.x < now.anchorMax.x ? 1.0f : 0, now.anchorMin.y < now.anchorMax.y ? 1.0f : 0};
    Vec2 anchorMin{0, 1 - filled.y}, anchorMax{filled.x, 1};
    Vec2 anchor{filled.x * now.pivot.x, 1 - filled.y * (1 - now.pivot.y)};
    // Size and position are kept relative to the anchors. On a filled axis in a room of 200, a
    // width of 50 is stored as 50 - 200 = -150, and a pivot of 0.5 that belongs at 55 as 55 - 100
    // = -45.
    child.SetPlacement({.anchorMin = anchorMin,
                        .anchorMax = anchorMax,
                        .pivot = now.pivot,
                        .position = place - Scaled(room, anchor - Vec2{0, 1}),
                        .size = size - Scaled(room, filled)});
}

// No wider than `width`, if that is more than 0.
Vec2 SizeOfContent(const SceneObject& object, float width)
{
    // The order matters where an object has several of these: a group's children count before a
    // text, and a text before a picture. An image without a sprite falls through to the object's
    // own size.
    if (auto* group = object.Get<LayoutGroup>())
        return group->PreferredSize();
    if (auto* label = object.Get<Label>())
        return label->PreferredSize(width);
    if (auto* image = object.Get<Image>(); image && image->GetSprite())
        return image->GetSprite().Size() * Canvas::UnitsPerWorldUnit;
    return object.Size();
}
}

// One number for all sides, or four from the top on, clockwise.
static void FromJson(const Json& json, Borders& borders)
{
    if (json.IsNumber())
    {
        auto all = json.As<float>();
        borders = {all, all, all, all};
        return;
    }
    auto sides = json.As<std::vector<float>>();
    if (sides.size() != 4)
        throw JsonError("expected one number or four");
    // JSON begins at the top, Borders at the left: [1, 2, 3, 4] becomes top 1, right 2, bottom 3,
    // left 4.
    borders = {.left = sides[3], .bottom = sides[2], .right = sides[1], .top = sides[0]};
}

bool LayOut(SceneObject& object)
{
    auto* group = object.Get<LayoutGroup>();
    // First round: children get the room that the layout gives them, then their own content decides.
    bool isChanged = group && group->Apply();
    // A child without a layout ends the way down; layouts below it start by themselves in their
    // LateUpdate.
    for (int i = 0; i < object.ChildCount(); i++)
        if (SceneObject& child = object.Child(i); child.IsActive() && child.Get<Layout>())
            isChanged |= LayOut(child);
    // Comes after the children, because their new sizes count for what this object holds.
    if (auto* size = object.Get<ContentSize>())
        isChanged |= size->Apply();
    // Second round: children or the object itself may have another size by now, so the places of
    // the first round may be out of date.
    if (group && isChanged)
        group->Apply();
    return isChanged;
}

void Layout::LateUpdate()
{
    // An object may have both a group and a ContentSize. Only the first of its layouts starts the
    // work, and only if the parent's pass won't come here anyway.
    bool isFirst = Object().Get<Layout>() == this;
    bool isLaidOutByParent = Object().Parent() && Object().Parent()->Get<Layout>();
    if (isFirst && !isLaidOutByParent)
        LayOut(Object());
}

void ContentSize::Describe(Fields<ContentSize>& fields)
{
    fields("horizontal", &ContentSize::_horizontal)("vertical", &ContentSize::_vertical);
    fields("mostWidth", &ContentSize::_mostWidth);
}

bool ContentSize::Apply()
{
    // With -20 in a parent 300 wide the most is 280, and it never falls below 1. Without a parent
    // the negative number stays and sets no bound, just like 0.
    bool leavesRoom = _mostWidth < 0 && Object().Parent();
    float most = leavesRoom ? std::max(Object().Parent()->Size().x + _mostWidth, 1.0f) : _mostWidth;
    // Where the width isn't ours to choose, the text is measured at the width it has, so that the
    // height fits its lines.
    Vec2 size = Object().Size(), wanted = SizeOfContent(Object(), _horizontal ? most : size.x);
    if (most > 0)
        wanted.x = std::min(wanted.x, most);
    Vec2 result{_horizontal ? wanted.x : size.x, _vertical ? wanted.y : size.y};
    if (result == size)
        return false;
    Object().SetSize(result);
    return true;
}

void LayoutGroup::Describe(Fields<LayoutGroup>& fields)
{
    fields("padding", &LayoutGroup::_padding)("spacing", &LayoutGroup::_spacing);
    fields("rowSpacing", &LayoutGroup::_rowSpacing);
    fields("horizontal", &LayoutGroup::_horizontal)("vertical", &LayoutGroup::_vertical);
}

void LayoutGroup::SetSpacing(float spacing)
{
    _spacing = spacing;
    // The spacing isn't among the things Apply compares, so what was seen is forgotten to have the
    // children placed anew.
    _seen.clear();
}

LayoutGroup::Children LayoutGroup::VisibleChildren() const
{
    Children children;
    for (int i = 0; i < Object().ChildCount(); i++)
        if (SceneObject& child = Object().Child(i);
            child.IsActiveSelf() && child.HasRect() && !child.Get<OutsideLayout>())
            children.push_back(&child);
    return children;
}

Vec2 LayoutGroup::Room() const
{
    return Object().Size() - Vec2{_padding.left + _padding.right, _padding.top + _padding.bottom};
}

std::vector<LayoutGroup::Row> LayoutGroup::Rows(const Children& children) const
{
    std::vector<Row> rows;
    // A grid narrower than one cell gives 0, by which the remainder below can't be taken.
    std::size_t length = std::max<std::size_t>(RowLength(children), 1);
    for (std::size_t i = 0; i < children.size(); i++)
    {
        if (i % length == 0)
            rows.emplace_back();
        Row& row = rows.back();
        Vec2 size = children[i]->Size();
        // Spacing lies only between children: widths of 30 and 50 with a spacing of 10 make 90.
        row.size.x += size.x + (row.children.empty() ? 0 : _spacing);
        row.size.y = std::max(row.size.y, size.y);
        row.children.push_back(children[i]);
    }
    return rows;
}

Vec2 LayoutGroup::SizeOf(const std::vector<Row>& rows) const
{
    // No rows must be caught first, since the unsigned 0 - 1 would become a huge number of gaps.
    Vec2 size{0, rows.empty() ? 0 : static_cast<float>(rows.size() - 1) * _rowSpacing.value_or(_spacing)};
    for (const Row& row : rows)
        size = {std::max(size.x, row.size.x), size.y + row.size.y};
    return size;
}

Vec2 LayoutGroup::PreferredSize() const
{
    // The object's size less its room is just the padding of both sides.
    return SizeOf(Rows(VisibleChildren())) + Object().Size() - Room();
}

bool LayoutGroup::Apply()
{
    auto children = VisibleChildren();
    Vec2 room = Room();
    bool isPlaced = room == _seenRoom && children.size() == _seen.size();
    for (std::size_t i = 0; i < children.size(); i++)
    {
        Vec2 size = SizeFor(*children[i]);
        // Sizes are set right on each call, even when the places are then left alone.
        if (size != children[i]->Size())
            children[i]->SetSize(size);
        // The counts were compared first and && stops at the first false, so _seen[i] isn't read
        // past its end.
        isPlaced = isPlaced && _seen[i].child == children[i] && _seen[i].size == size;
    }
    if (isPlaced)
        return false;
    _seenRoom = room;
    _seen.clear();
    for (SceneObject* child : children)
        _seen.push_back({child, SizeFor(*child)});

    auto rows = Rows(children);
    // Heights count downwards from the upper edge and so are negative: a padding of 10 and rows of
    // 60 in the middle of a room of 100 give -10 - 40 * 0.5 = -30.
    float top = -_padding.top - (room.y - SizeOf(rows).y) * Before(_vertical);
    for (const Row& row : rows)
    {
        float left = _padding.left + (room.x - row.size.x) * Before(_horizontal);
        for (SceneObject* child : row.children)
        {
            Vec2 size = child->Size(), pivot = child->Placement().pivot;
            float above = (row.size.y - size.y) * Before(_vertical);
            // Place wants the pivot, not the corner: a child 40 high with a pivot of 0.5 has it 20
            // below its upper edge. Anchors refer to the whole object, padding included, hence its
            // full size and not the room.
            Place(*child, {left + size.x * pivot.x, top - above - size.y * (1 - pivot.y)}, size, Object().Size());
            left += size.x + _spacing;
        }
        top -= row.size.y + _rowSpacing.value_or(_spacing);
    }
    return true;
}

void HorizontalLayout::Describe(Fields<HorizontalLayout>& fields)
{
    fields.Of<LayoutGroup>();
    fields("stretchesChildren", &HorizontalLayout::_stretchesChildren);
}

Vec2 HorizontalLayout::SizeFor(const SceneObject& child) const
{
    return _stretchesChildren ? Vec2{child.Size().x, Room().y} : child.Size();
}

void VerticalLayout::Describe(Fields<VerticalLayout>& fields)
{
    fields.Of<LayoutGroup>();
    fields("stretchesChildren", &VerticalLayout::_stretchesChildren);
}

Vec2 VerticalLayout::SizeFor(const SceneObject& child) const
{
    return _stretchesChildren ? Vec2{Room().x, child.Size().y} : child.Size();
}

void GridLayout::Describe(Fields<GridLayout>& fields)
{
    fields.Of<LayoutGroup>();
    fields("cell", &GridLayout::_cell)("columns", &GridLayout::_columns);
}

std::size_t GridLayout::RowLength(const Children&) const
{
    // A row of n cells has n - 1 gaps, so one more gap is added to the room: 320 with cells of 100
    // and a spacing of 10 gives 330 / 110 = 3.
    return _columns ? _columns : static_cast<std::size_t>((Room().x + Spacing()) / (_cell.x + Spacing()));
}
}
