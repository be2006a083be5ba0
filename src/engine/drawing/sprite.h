#pragma once

#include "engine/base/math.h"

#include <memory>
#include <string>
#include <string_view>

struct SDL_Surface;

namespace engine
{
struct RenderTexture;

// The parts of a picture that keep their size when it is stretched: a panel's corners and edges.
struct Borders
{
    float left = 0, bottom = 0, right = 0, top = 0;
    constexpr bool operator==(const Borders&) const = default;
};

// One picture of the game, by its name: "bubbles/blue" is assets/sprites/bubbles/blue.svg (or .png). Copies are
// cheap and equal. A picture that doesn't exist shows a loud placeholder.
//
// An SVG may use shapes, paths, strokes, transforms, opacity and gradients; filters, masks, <use> and texts aren't
// drawn. Its colours can be names from assets/palette.json: fill="$blue". One that comes in several colours names them
// "$tone", "$tone-light" and so on, and is asked for as "ui/button:green". Its root can give the borders, in its own
// units, as CSS orders them: data-borders="top right bottom left". Halos and shades, which are often stretched over the
// whole screen, say data-soft="true": they are drawn small and fast.
class Sprite
{
public:
    // 100 units of an SVG, or pixels of a PNG, are one unit of the world.
    static constexpr float PixelsPerUnit = 100;

    Sprite() = default; // no picture: nothing is drawn
    explicit Sprite(std::string_view name);
    static bool Exists(std::string_view name);
    // Shows what is drawn into the texture.
    explicit Sprite(std::shared_ptr<RenderTexture> texture);

    explicit operator bool() const { return _picture != nullptr; }
    bool operator==(const Sprite&) const = default;

    const std::string& Name() const;
    // In world units.
    Vec2 Size() const;
    Borders Border() const;

private:
    friend class Textures;
    friend class Window;
    struct Picture;
    std::shared_ptr<const Picture> _picture;
};
}
