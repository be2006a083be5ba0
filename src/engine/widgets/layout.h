#pragma once

#include "engine/drawing/sprite.h"
#include "engine/drawing/text.h"
#include "engine/scene/component_type.h"

#include <vector>

namespace engine
{
// Lays an object with a layout out now, with all below it that has one too, instead of at the end of the frame: for
// who has just added a row and needs its place.
// Tells whether anything changed.
bool LayOut(SceneObject& object);

// What a layout works from; it leaves its children alone while this stays the same, so that they can be animated.
class Layout : public Component
{
public:
    virtual bool Apply() = 0; // whether it changed anything

protected:
    void LateUpdate() override;
};

// Makes its object as large as what it holds: a text, a picture or a layout's children.
class ContentSize : public Layout
{
public:
    static void Describe(Fields<ContentSize>& fields);
    bool Apply() override;

private:
    bool _horizontal = false;
    bool _vertical = false;
    // Longer texts go on below. Less than 0: the parent's width without that much; 0: any width.
    float _mostWidth = 0;
};

// Keeps its object out of its parent's layout: a close button at a corner of a stack, a glow behind it.
class OutsideLayout : public Component
{
};

// Puts its object's visible children in rows, from the upper left to the lower right. One that is anchored to the whole
// width or height goes on filling it.
class LayoutGroup : public Layout
{
public:
    static void Describe(Fields<LayoutGroup>& fields);

    const Borders& Padding() const { return _padding; }
    float Spacing() const { return _spacing; }
    void SetSpacing(float spacing);
    Vec2 PreferredSize() const;
    bool Apply() override;

protected:
    using Children = std::vector<SceneObject*>;
    // How many stand beside each other.
    virtual std::size_t RowLength(const Children& children) const = 0;
    // The size that the layout gives a child.
    virtual Vec2 SizeFor(const SceneObject& child) const { return child.Size(); }
    Vec2 Room() const;

private:
    struct Row
    {
        Children children;
        Vec2 size;
    };
    Children VisibleChildren() const;
    std::vector<Row> Rows(const Children& children) const;
    Vec2 SizeOf(const std::vector<Row>& rows) const;

    Borders _padding;
    float _spacing = 0;
    std::optional<float> _rowSpacing; // otherwise the same
    HorizontalAlign _horizontal = HorizontalAlign::Center;
    VerticalAlign _vertical = VerticalAlign::Middle;

    // What the children were placed for.
    struct Seen
    {
        Ref<SceneObject> child;
        Vec2 size;
    };
    std::vector<Seen> _seen;
    Vec2 _seenRoom;
};

class HorizontalLayout : public LayoutGroup
{
public:
    static void Describe(Fields<HorizontalLayout>& fields);

protected:
    std::size_t RowLength(const Children& children) const override { return children.size(); }
    Vec2 SizeFor(const SceneObject& child) const override;

private:
    bool _stretchesChildren = false; // to the layout's height
};

class VerticalLayout : public LayoutGroup
{
public:
    static void Describe(Fields<VerticalLayout>& fields);

protected:
    std::size_t RowLength(const Children&) const override { return 1; }
    Vec2 SizeFor(const SceneObject& child) const override;

private:
    bool _stretchesChildren = false; // to the layout's width
};

// All children get the same size.
class GridLayout : public LayoutGroup
{
public:
    static void Describe(Fields<GridLayout>& fields);

protected:
    std::size_t RowLength(const Children& children) const override;
    Vec2 SizeFor(const SceneObject&) const override { return _cell; }

private:
    Vec2 _cell{100, 100};
    std::size_t _columns = 0; // 0: as many as there is room for
};
}
