/*
 * Reads the named text styles from the asset at the first lookup and keeps them for all later
 * ones. Loading and lookup call each other: a style that is like another asks NamedTextStyle for
 * it while the map is still being filled, so it finds only those entered before it.
 */
#include "engine/widgets/text_styles.h"

#include "engine/base/assets.h"
#include "engine/base/log.h"

namespace engine
{
namespace
{
using Styles = OrderedMap<std::string, TextStyle>;

void Load(Styles& styles)
{
    try
    {
        // One by one, as a style may be like an earlier one.
        auto json = Json::Parse(ReadAsset("text_styles.json").value_or("{}"), "text_styles.json");
        for (auto& [name, style] : json.Members())
            styles[name] = json.Get<TextStyle>(name);
    }
    catch (const JsonError& error)
    {
        // The styles read before the error stay in the map. Loading isn't tried again, so a lookup
        // of the others logs an error and gets the plain style.
        LogError("Reading the kinds of text: {}", error.what());
    }
}
}

const TextStyle& NamedTextStyle(std::string_view name)
{
    static Styles styles;
    static bool isLoaded = false;
    // The flag is set before Load runs, because Load comes back here for each "like"; set
    // afterwards, it would start the loading again without end.
    if (!std::exchange(isLoaded, true))
        Load(styles);
    if (const TextStyle* style = styles.Find(name))
        return *style;
    static const TextStyle plain;
    LogError("text_styles.json has no \"{}\"", name);
    return plain;
}

void FromJson(const Json& json, TextStyle& style)
{
    if (json.IsString())
    {
        style = NamedTextStyle(json.As<std::string>());
        return;
    }
    // This replaces the whole style, so it has to come before the single fields, which then fall
    // back on the values copied here.
    if (json.Find("like"))
        style = NamedTextStyle(json.Get<std::string>("like"));
    style.size = json.Get("size", style.size);
    style.minSize = json.Get("minSize", style.minSize);
    style.color = json.Get("color", style.color);
    style.horizontal = json.Get("horizontal", style.horizontal);
    style.vertical = json.Get("vertical", style.vertical);
    style.wrap = json.Get("wrap", style.wrap);
    style.tags = json.Get("tags", style.tags);
    style.lineSpacing = json.Get("lineSpacing", style.lineSpacing);
    style.outline = json.Get("outline", style.outline);
    style.outlineColor = json.Get("outlineColor", style.outlineColor);
    style.shadow = json.Get("shadow", style.shadow);
    style.shadowColor = json.Get("shadowColor", style.shadowColor);
}
}
