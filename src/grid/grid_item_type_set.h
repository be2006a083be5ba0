/*
 * Keeps sets of item types that work at compile time, with a quick membership test and a fixed
 * order. GridItemTypeSet pairs an array, which holds the order, with a GridItemTypeMask, which
 * tells whether a type is in already. Its Add changes both together, and the list constructor and
 * the union go through it.
 */
#pragma once

#include "grid/grid_item_type.h"

#include <array>
#include <cstdint>
#include <initializer_list>

namespace velmora
{
// Answers whether it holds a type without a search.
class GridItemTypeMask
{
public:
    constexpr bool Contains(GridItemType type) const
    {
        auto bit = Bit(type);
        return bit < 128 && (_bits[bit / 64] >> (bit % 64) & 1);
    }
    constexpr void Add(GridItemType type)
    {
        if (auto bit = Bit(type); bit < 128)
            _bits[bit / 64] |= std::uint64_t{1} << (bit % 64);
    }
    constexpr GridItemTypeMask& operator|=(const GridItemTypeMask& more)
    {
        _bits[0] |= more._bits[0], _bits[1] |= more._bits[1];
        return *this;
    }

private:
    // Counts from Empty, so Empty itself is bit 0. A code below Empty wraps to a huge unsigned
    // number, so the callers' test against 128 rejects it along with codes that are too high. The
    // type 70 above Empty lands in word 1, bit 6.
    static constexpr unsigned Bit(GridItemType type)
    {
        return static_cast<unsigned>(type) - static_cast<unsigned>(GridItemType::Empty);
    }
    std::array<std::uint64_t, 2> _bits{};
};

// A set of types that lists them in the order in which they were named.
class GridItemTypeSet
{
public:
    constexpr GridItemTypeSet() = default;
    constexpr GridItemTypeSet(std::initializer_list<GridItemType> types)
    {
        for (auto type : types)
            Add(type);
    }

    constexpr void Add(GridItemType type)
    {
        if (_mask.Contains(type))
            return;
        _mask.Add(type);
        _types[_size++] = type;
    }
    // Keeps the left order and appends what is new: {Blue, Red} | {Red, Pink} lists Blue, Red,
    // Pink.
    constexpr GridItemTypeSet operator|(const GridItemTypeSet& more) const
    {
        auto all = *this;
        for (auto type : more)
            all.Add(type);
        return all;
    }

    constexpr bool Contains(GridItemType type) const { return _mask.Contains(type); }
    constexpr const GridItemTypeMask& Mask() const { return _mask; }
    constexpr const GridItemType* begin() const { return _types.data(); }
    constexpr const GridItemType* end() const { return _types.data() + _size; }
    constexpr GridItemType operator[](int index) const { return _types[index]; }
    constexpr int size() const { return _size; }
    constexpr bool empty() const { return _size == 0; }

private:
    std::array<GridItemType, EnumValues<GridItemType>().size()> _types{};
    int _size = 0;
    GridItemTypeMask _mask;
};
}
