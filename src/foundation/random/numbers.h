#pragma once

#include "game.h"

#include <functional>
#include <stdexcept>
#include <string>

namespace velmora
{
struct IntExtensions
{
    static void Times(int count, const std::function<void()>& action)
    {
        if (count < 0)
            throw std::invalid_argument("count: Negative value");
        while (count-- > 0)
            action();
    }

    // "1st", "2nd", "3rd", "11th"
    static std::string ToOrdinal(int number)
    {
        std::string text = std::to_string(number);
        if (text.ends_with("11") || text.ends_with("12") || text.ends_with("13"))
            return text + "th";
        switch (text.back())
        {
        case '1':
            return text + "st";
        case '2':
            return text + "nd";
        case '3':
            return text + "rd";
        default:
            return text + "th";
        }
    }
};

struct MathUtils
{
    // What a thousand views of an ad would bring, from what one brought.
    static float ToEcpm(double revenue) { return static_cast<float>(revenue) * 1000; }
};
}
