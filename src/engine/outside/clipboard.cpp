/*
 * Passes a text to SDL's clipboard; a refusal is logged, not thrown.
 */
#include "engine/outside/clipboard.h"

#include "engine/base/log.h"

#include <SDL.h>

namespace engine
{
void CopyToClipboard(const std::string& text)
{
    if (SDL_SetClipboardText(text.c_str()) != 0)
        LogWarning("Can't copy a text: {}", SDL_GetError());
}
}
