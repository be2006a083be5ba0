/*
 * Writes coins with separators between the thousands and reads such text back.
 */
#pragma once

#include "engine/text/numbers.h"
#include "game.h"

#include <stdexcept>

namespace velmora
{
// Coins as players read them everywhere: "12,500".
struct CoinsFormatter
{
    static std::string Format(int value) { return WithThousands(value); }
    static int Parse(std::string_view text)
    {
        // Commas are dropped wherever they stand, so "12,500" and "1,2500" both give 12500.
        auto value = ParseNumber<int>(ReplaceAll(text, ",", ""));
        if (!value)
            throw std::invalid_argument("\"" + std::string(text) + "\" is no number of coins");
        return *value;
    }
};
}
