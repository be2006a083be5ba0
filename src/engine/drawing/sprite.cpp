/*
 * Turns names into shared pictures, and pictures into pixels. The constructor looks a name up in a
 * table that lasts as long as the program and reads the SVG or PNG just the first time, so sprites
 * of one name share a picture and compare equal. An SVG stays text, with its colours filled in,
 * and is drawn anew at the scale that Draw() is given; a PNG is decoded at once and copied on
 * demand. Rasterise() multiplies the result by alpha. A name without a usable file gets the
 * placeholder and an error in the log.
 */
#include "engine/drawing/sprite.h"

#include "engine/base/assets.h"
#include "engine/base/log.h"
#include "engine/drawing/picture.h"
#include "engine/drawing/render_texture.h"
#include "engine/text/palette.h"

#include <SDL_image.h>

#include <sstream>
#include <unordered_map>

namespace engine
{
namespace
{
bool IsNameCharacter(char c)
{
    // Where char is signed, bytes above 0x7F are negative, for which std::isalnum is undefined;
    // hence the cast.
    return std::isalnum(static_cast<unsigned char>(c)) || c == '-' || c == '_';
}

// $name becomes that colour, and $tone-dark the dark shade of the tone that the sprite was asked for in.
std::string FillInColors(std::string_view svg, const std::string& file, std::string_view tone)
{
    std::string result;
    result.reserve(svg.size());
    for (std::size_t at = 0; at < svg.size(); at++)
    {
        if (svg[at] != '$')
        {
            result += svg[at];
            continue;
        }
        std::size_t end = at + 1;
        while (end < svg.size() && IsNameCharacter(svg[end]))
            end++;
        std::string name(svg.substr(at + 1, end - at - 1));
        // What follows the word stays: asked for as "ui/button:green", $tone-dark is looked up as
        // green-dark.
        if (name.starts_with("tone"))
            name.replace(0, 4, tone);
        const std::string* color = PaletteColor(name);
        if (!color)
            LogError("Sprite {}: palette.json has no colour \"{}\"", file, name);
        result += color ? *color : "#ff00ff";
        // The loop adds one, which leads to the first character behind the name.
        at = end - 1;
    }
    return result;
}

// An attribute of the outermost element.
std::string_view RootAttribute(std::string_view svg, std::string_view name)
{
    auto root = svg.find("<svg");
    auto tag = root == svg.npos ? "" : svg.substr(root, svg.find('>', root) - root);
    // The blank in front keeps "width" from being found inside "stroke-width". The value has to
    // follow in double quotes, with no blanks around the equals sign.
    std::string key = fmt::format(" {}=\"", name);
    auto at = tag.find(key);
    if (at == tag.npos)
        return {};
    auto value = tag.substr(at + key.size());
    return value.substr(0, value.find('"'));
}

// The numbers of an attribute, or none when it doesn't hold as many as expected.
template <std::size_t N>
bool ReadNumbers(std::string_view text, std::array<float, N>& numbers)
{
    // Numbers are parted by blanks: "0,0,64,64" fails at the first comma. What stands behind the
    // last expected number is ignored.
    std::istringstream in{std::string(text)};
    for (float& number : numbers)
        if (!(in >> number))
            return false;
    return true;
}

// Pink and black squares that nobody overlooks.
SurfacePtr Placeholder()
{
    auto surface = NewSurface(64, 64);
    SDL_FillRect(surface.get(), nullptr, SDL_MapRGBA(surface->format, 255, 0, 255, 255));
    for (int i = 0; i < 8; i++)
    {
        // Two black squares to a row, shifted by one in every other row: i = 5 gives x = 16 and y
        // = (2 + 1) * 16 = 48.
        SDL_Rect square{i % 4 * 16, (i / 4 * 2 + i % 2) * 16, 16, 16};
        SDL_FillRect(surface.get(), &square, SDL_MapRGBA(surface->format, 0, 0, 0, 255));
    }
    return surface;
}
}

SurfacePtr NewSurface(int width, int height)
{
    return {SDL_CreateRGBSurfaceWithFormat(0, std::max(width, 1), std::max(height, 1), 32, SDL_PIXELFORMAT_RGBA32),
            SDL_FreeSurface};
}

// Takes the surface over and changes it in place unless it needs converting. Its colours mustn't
// be multiplied yet, or they would be darkened twice.
SurfacePtr Premultiplied(SurfacePtr surface)
{
    if (surface->format->format != SDL_PIXELFORMAT_RGBA32)
        surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0));
    for (int y = 0; y < surface->h; y++)
    {
        auto* pixel = static_cast<Uint8*>(surface->pixels) + y * surface->pitch;
        // The bytes are red, green, blue, alpha. Adding 127 rounds to the nearest: 3 at alpha 128
        // gives 511 / 255 = 2, where plain division would give 1.
        for (int x = 0; x < surface->w; x++, pixel += 4)
            for (int i = 0; i < 3; i++)
                pixel[i] = static_cast<Uint8>((pixel[i] * pixel[3] + 127) / 255);
    }
    return surface;
}

SurfacePtr Sprite::Picture::Draw(float pixelsPerUnit) const
{
    SurfacePtr surface(nullptr, SDL_FreeSurface);
    if (!svg.empty())
    {
        // The stream reads straight from the string without a copy, and the loader leaves it open,
        // so it is closed here. A size of 0.64 at 50 pixels to a unit makes 32 pixels.
        auto* text = SDL_RWFromConstMem(svg.data(), static_cast<int>(svg.size()));
        surface.reset(IMG_LoadSizedSVG_RW(text, std::max(1, static_cast<int>(std::lround(size.x * pixelsPerUnit))),
                                          std::max(1, static_cast<int>(std::lround(size.y * pixelsPerUnit)))));
        SDL_RWclose(text);
    }
    if (surface)
        return surface;
    if (!svg.empty())
        LogError("Drawing sprite {}: {}", name, SDL_GetError());
    // The caller gets a copy, as Rasterise() multiplies in place and would otherwise spoil the
    // stored pixels. These keep their own size whatever the scale.
    return pixels ? SurfacePtr(SDL_DuplicateSurface(pixels.get()), SDL_FreeSurface) : Placeholder();
}

SurfacePtr Sprite::Picture::Rasterise(float pixelsPerUnit) const
{
    return Premultiplied(Draw(pixelsPerUnit));
}

bool Sprite::Exists(std::string_view name)
{
    // The tone is cut off, so "ui/button:green" asks for the file of "ui/button".
    name = name.substr(0, name.find(':'));
    return ReadAsset(fmt::format("sprites/{}.svg", name)) || ReadAsset(fmt::format("sprites/{}.png", name));
}

Sprite::Sprite(std::string_view name)
{
    if (name.empty())
        return;
    static std::unordered_map<std::string, std::shared_ptr<const Picture>> known;
    // The key includes the tone: each tone is a picture of its own. Failed names are kept too, so
    // their error is logged once.
    auto& entry = known[std::string(name)];
    if (!entry)
    {
        auto picture = std::make_shared<Picture>();
        picture->name = name;
        // Without a colon this is the name's length, which makes the file the whole name and the
        // tone empty.
        auto colon = std::min(name.find(':'), name.size());
        auto file = fmt::format("sprites/{}.svg", name.substr(0, colon));
        if (auto svg = ReadAsset(file))
        {
            picture->svg = FillInColors(*svg, file, name.substr(std::min(colon + 1, name.size())));
            std::array<float, 4> box{}, borders{};
            if (ReadNumbers(RootAttribute(*svg, "viewBox"), box) && box[2] > 0 && box[3] > 0)
                picture->size = Vec2{box[2], box[3]} / PixelsPerUnit;
            else
                LogError("Sprite {}: the viewBox is missing or wrong", file);
            picture->isSoft = RootAttribute(*svg, "data-soft") == "true";
            // CSS counts from the top clockwise, Borders from the left anticlockwise: "10 20 30
            // 40" becomes left 0.4, bottom 0.3, right 0.2, top 0.1.
            if (ReadNumbers(RootAttribute(*svg, "data-borders"), borders))
                picture->borders = {borders[3] / PixelsPerUnit, borders[2] / PixelsPerUnit, borders[1] / PixelsPerUnit,
                                    borders[0] / PixelsPerUnit};
        }
        else if (auto png = ReadAsset(fmt::format("sprites/{}.png", name)))
            picture->pixels.reset(IMG_Load_RW(SDL_RWFromConstMem(png->data(), static_cast<int>(png->size())), 1));

        if (picture->svg.empty() && !picture->pixels)
        {
            LogError("There is no sprite \"{}\"", name);
            picture->pixels = Placeholder();
            picture->size = {1, 1};
        }
        else if (picture->pixels)
            picture->size =
                Vec2{static_cast<float>(picture->pixels->w), static_cast<float>(picture->pixels->h)} / PixelsPerUnit;
        _picture = entry = std::move(picture);
        // The copy shares _picture, which therefore has to be set before.
        Picture::Loaded.push_back(*this);
    }
    _picture = entry;
}

// Makes a new picture every time, outside the table: two sprites made from the same texture aren't
// equal. The texture mustn't be null, and its size is read before it is moved away.
Sprite::Sprite(std::shared_ptr<RenderTexture> texture)
{
    auto picture = std::make_shared<Picture>();
    picture->size = Vec2{static_cast<float>(texture->size.x), static_cast<float>(texture->size.y)} / PixelsPerUnit;
    picture->drawn = std::move(texture);
    _picture = std::move(picture);
}

const std::string& Sprite::Name() const
{
    // Static because a reference to it is returned.
    static const std::string none;
    return _picture ? _picture->name : none;
}

Vec2 Sprite::Size() const
{
    return _picture ? _picture->size : Vec2{};
}
Borders Sprite::Border() const
{
    return _picture ? _picture->borders : Borders{};
}
}
