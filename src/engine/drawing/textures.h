#pragma once

#include "engine/drawing/font.h"
#include "engine/drawing/sprite.h"

#include <deque>
#include <future>
#include <optional>
#include <unordered_map>
#include <vector>

struct SDL_Renderer;
struct SDL_Texture;

namespace engine
{
// Where a picture lies on the graphics card: a texture and the part of it, from 0 to 1, y down.
struct Region
{
    SDL_Texture* texture = nullptr;
    Vec2 from;
    Vec2 to;
};

// What the graphics card holds: sprites and letters at the sizes in which they are shown, packed into a few large
// textures so that most of a frame is drawn in one go.
class Textures
{
public:
    explicit Textures(SDL_Renderer* renderer);
    ~Textures();
    Textures(const Textures&) = delete;
    Textures& operator=(const Textures&) = delete;

    // Once a frame, before anything is asked for: forgets everything when too much has piled up.
    void Tidy();

    // Once a frame: makes the sprites ready that were loaded lately. Otherwise a burst, a window or a room would hold
    // up the game when it is first seen. Other threads turn them into pixels; the card gets a few of them a frame.
    void Prepare(float natural);

    Region White() const { return _white; }
    // The sprite with at least so many pixels to a world unit, where `natural` is what sprites have that are shown
    // at their own size: those get exactly what they need, and others the next of a few steps.
    Region Find(const Sprite& sprite, float pixelsPerUnit, float natural);
    // A letter as `font` draws it; `place` tells where its pixels lie around the pen.
    Region Find(const GlyphKey& glyph, GlyphPlace& place);

    // A texture to draw into, at least for a while; it comes back here when its last owner lets go.
    std::shared_ptr<SDL_Texture> TakeTarget(Vec2Int size);

private:
    class Drawing;
    // A sprite at one of the sizes at which it is shown.
    struct CopyKey
    {
        const void* picture;
        int size;
        bool operator==(const CopyKey&) const = default;
    };
    struct CopyHash
    {
        std::size_t operator()(const CopyKey& key) const
        {
            return std::hash<const void*>()(key.picture) + static_cast<std::size_t>(key.size) * 31;
        }
    };
    struct Copy
    {
        Sprite sprite; // keeps the picture whose address is in the key
        Region region;
        std::shared_ptr<Drawing> drawing; // until the card has it
    };
    struct Page
    {
        SDL_Texture* texture;
        std::vector<int> filled; // for each column of some pixels: how far down pictures lie there
    };
    struct Spare
    {
        SDL_Texture* texture;
        Vec2Int size;
    };

    Copy& FindCopy(const Sprite& sprite, float pixelsPerUnit, float natural);
    const Region& Finish(Copy& copy);
    void DrawElsewhere(std::vector<std::shared_ptr<Drawing>> drawings);
    Region Add(SDL_Surface& pixels);
    static std::optional<Vec2Int> TakePlace(Page& page, Vec2Int size);
    SDL_Texture* NewTexture(int width, int height);
    void Forget();

    SDL_Renderer* _renderer;
    std::vector<Page> _pages;
    std::vector<SDL_Texture*> _large;
    std::size_t _pixels = 0;
    Region _white;
    std::unordered_map<CopyKey, Copy, CopyHash> _sprites;
    std::deque<Copy*> _ahead; // that the card doesn't have yet
    std::vector<std::future<void>> _threads;
    std::unordered_map<GlyphKey, std::pair<Region, GlyphPlace>> _glyphs;
    std::shared_ptr<std::vector<Spare>> _spareTargets = std::make_shared<std::vector<Spare>>();
};
}
