#pragma once

#include "engine/data/json.h"
#include "engine/drawing/text.h"

#include <string_view>

namespace engine
{
// The game's few kinds of text by name, from assets/text_styles.json: "title", "body", "button" ...
const TextStyle& NamedTextStyle(std::string_view name);

// "title", or what differs from it: {"like": "title", "size": 60, "horizontal": "Left"}.
void FromJson(const Json& json, TextStyle& style);
}
