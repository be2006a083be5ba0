/*
 * Lists the kinds of window and declares the lookup from a window's id to its kind.
 */
#pragma once

#include "game.h"

#include <cstdint>
#include <string_view>

namespace velmora
{
struct ScreenTypes
{
    // What a window is there for.
    enum class ScreenType : std::int32_t
    {
        // Popup reports send the enumerator's name, so renaming one changes the reported value.
        None = 0,
        Internal = 1,
        Panel = 2,
        Info = 3,
        Offer = 4,
        Challenge = 5,
        Bonus = 6
    };
    static ScreenType GetPopupType(std::string_view screenId);
};
}
