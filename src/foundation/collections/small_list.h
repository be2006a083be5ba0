#pragma once

#include "game.h"

#include <algorithm>
#include <array>
#include <type_traits>
#include <vector>

namespace velmora
{
// A list that is mostly short: up to Room elements lie in the list itself, so making, copying and handing it
// around asks for no memory. A longer one works like any other list.
template <class T, int Room>
    requires std::is_trivially_copyable_v<T>
class SmallList
{
public:
    SmallList() = default;
    SmallList(std::initializer_list<T> elements)
    {
        for (const T& element : elements)
            Add(element);
    }

    void Add(const T& element)
    {
        if (_size < Room)
            _few[_size] = element;
        else
        {
            if (_size == Room)
                _many.assign(_few.begin(), _few.end());
            _many.push_back(element);
        }
        _size++;
    }

    void RemoveAt(int index)
    {
        std::copy(begin() + index + 1, end(), begin() + index);
        _size--;
        if (_size < Room)
            return;
        _many.pop_back();
        if (_size == Room)
            std::copy(_many.begin(), _many.end(), _few.begin());
    }

    T* begin() { return _size <= Room ? _few.data() : _many.data(); }
    T* end() { return begin() + _size; }
    const T* begin() const { return _size <= Room ? _few.data() : _many.data(); }
    const T* end() const { return begin() + _size; }
    T& operator[](int index) { return begin()[index]; }
    const T& operator[](int index) const { return begin()[index]; }
    const T& back() const { return end()[-1]; }
    int size() const { return _size; }
    bool empty() const { return _size == 0; }

private:
    std::array<T, Room> _few{};
    std::vector<T> _many;
    int _size = 0;
};
}
