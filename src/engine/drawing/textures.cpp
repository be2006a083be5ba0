#include "engine/drawing/textures.h"

#include "engine/drawing/picture.h"
#include "engine/drawing/render_texture.h"

#include <fmt/format.h>

#include <atomic>
#include <chrono>
#include <mutex>
#include <stdexcept>
#include <thread>
#include <utility>

namespace engine
{
namespace
{
// What is seen together lies in one page where possible: each change from one to another takes time. So does a new
// page, which some drivers wipe first. In a usual window the lobby and a level fill four fifths of one.
constexpr int PageWidth = 2048, PageHeight = 2560;
constexpr int LargestShared = 256;   // larger pictures get a texture of their own: they would waste a page
constexpr int LargestTexture = 4096; // more detail than any screen shows
constexpr int LargestSoft = 256;     // a halo over the whole screen would take too long to draw
constexpr int Column = 8;            // pixels, in which a page notes where it is filled
constexpr int Margin = 1;            // around each picture, so that neighbours don't shine through
constexpr std::size_t MostPixels = 64u << 20;
constexpr std::size_t MostSpareTargets = 6;
constexpr float SmallestCopy = -2; // halvings of a sprite's own size
constexpr std::chrono::milliseconds SendingTime{4};

// A background, say: it takes much room, may never be seen, and is shown at its own size when it is.
bool IsLarge(const Sprite& sprite)
{
    constexpr float WorldUnits = 4;
    return std::max(sprite.Size().x, sprite.Size().y) > WorldUnits;
}

// Copies the outermost pixels once more around the picture: scaling mixes a pixel with its neighbour.
SurfacePtr WithMargin(SDL_Surface& pixels)
{
    auto framed = NewSurface(pixels.w + 2 * Margin, pixels.h + 2 * Margin);
    auto row = [](SDL_Surface& s, int y)
    { return reinterpret_cast<Uint32*>(static_cast<Uint8*>(s.pixels) + y * s.pitch); };
    for (int y = 0; y < framed->h; y++)
    {
        const Uint32* from = row(pixels, std::clamp(y - Margin, 0, pixels.h - 1));
        Uint32* to = row(*framed, y);
        to[0] = from[0];
        std::copy(from, from + pixels.w, to + Margin);
        to[framed->w - 1] = from[pixels.w - 1];
    }
    return framed;
}
}

// What becomes of a sprite at one size. Whoever comes first turns it into pixels, on any thread.
class Textures::Drawing
{
public:
    Drawing(Sprite sprite, float pixelsPerUnit)
        : _sprite(std::move(sprite))
        , _pixelsPerUnit(pixelsPerUnit)
    {
    }
    SDL_Surface& Pixels()
    {
        std::call_once(_once, [this] { _pixels = _sprite._picture->Rasterise(_pixelsPerUnit); });
        _isDone = true;
        return *_pixels;
    }
    bool IsDone() const { return _isDone; }
    const Sprite& Of() const { return _sprite; }

private:
    Sprite _sprite;
    float _pixelsPerUnit;
    std::once_flag _once;
    SurfacePtr _pixels{nullptr, SDL_FreeSurface};
    std::atomic<bool> _isDone = false;
};

Textures::Textures(SDL_Renderer* renderer)
    : _renderer(renderer)
{
    Forget();
}

Textures::~Textures()
{
    for (const Spare& spare : *_spareTargets)
        SDL_DestroyTexture(spare.texture);
    for (const Page& page : _pages)
        SDL_DestroyTexture(page.texture);
    for (SDL_Texture* texture : _large)
        SDL_DestroyTexture(texture);
}

void Textures::Tidy()
{
    if (_pixels > MostPixels)
        Forget();
}

void Textures::Forget()
{
    for (const Page& page : _pages)
        SDL_DestroyTexture(page.texture);
    for (SDL_Texture* texture : _large)
        SDL_DestroyTexture(texture);
    _pages.clear();
    _large.clear();
    _sprites.clear();
    _ahead.clear();
    _glyphs.clear();
    _pixels = 0;

    auto white = NewSurface(4, 4);
    SDL_FillRect(white.get(), nullptr, 0xFFFFFFFF);
    _white = Add(*white);
    _white.from = _white.to = (_white.from + _white.to) / 2;
}

SDL_Texture* Textures::NewTexture(int width, int height)
{
    SDL_Texture* texture =
        SDL_CreateTexture(_renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, width, height);
    if (!texture)
        throw std::runtime_error(fmt::format("Making a texture of {} x {}: {}", width, height, SDL_GetError()));
    _pixels += static_cast<std::size_t>(width) * static_cast<std::size_t>(height);
    return texture;
}

Region Textures::Add(SDL_Surface& pixels)
{
    if (pixels.w > LargestShared || pixels.h > LargestShared)
    {
        SDL_Texture* texture = NewTexture(pixels.w, pixels.h);
        SDL_UpdateTexture(texture, nullptr, pixels.pixels, pixels.pitch);
        _large.push_back(texture);
        return {texture, {0, 0}, {1, 1}};
    }

    auto framed = WithMargin(pixels);
    Vec2Int size{framed->w, framed->h};
    auto at = _pages.empty() ? std::nullopt : TakePlace(_pages.back(), size);
    if (!at)
    {
        _pages.push_back({NewTexture(PageWidth, PageHeight), std::vector<int>(PageWidth / Column)});
        at = TakePlace(_pages.back(), size);
    }
    Page& page = _pages.back();
    SDL_Rect place{at->x, at->y, size.x, size.y};
    SDL_UpdateTexture(page.texture, &place, framed->pixels, framed->pitch);
    auto part = [](int x, int y)
    { return Vec2{static_cast<float>(x) / PageWidth, static_cast<float>(y) / PageHeight}; };
    return {page.texture, part(place.x + Margin, place.y + Margin),
            part(place.x + place.w - Margin, place.y + place.h - Margin)};
}

// As high up as it fits, so that little of the page stays empty.
std::optional<Vec2Int> Textures::TakePlace(Page& page, Vec2Int size)
{
    auto width = (size.x + Column - 1) / Column;
    auto best = page.filled.begin();
    int top = PageHeight;
    for (auto from = best; from + width <= page.filled.end(); ++from)
        if (int here = *std::max_element(from, from + width); here < top)
            best = from, top = here;
    if (top + size.y > PageHeight)
        return {};
    std::fill_n(best, width, top + size.y);
    return Vec2Int{static_cast<int>(best - page.filled.begin()) * Column, top};
}

void Textures::Prepare(float natural)
{
    std::vector<std::shared_ptr<Drawing>> drawings;
    auto loaded = std::exchange(Sprite::Picture::Loaded, {});
    // The smaller ones last: pictures of one height share a row of their page with less waste.
    for (float step = 0; step >= SmallestCopy; step--)
        for (const Sprite& sprite : loaded)
        {
            if (IsLarge(sprite) && step < 0)
                continue;
            if (Copy& copy = FindCopy(sprite, natural * std::exp2(step), natural); copy.drawing)
            {
                drawings.push_back(copy.drawing);
                _ahead.push_back(&copy);
            }
        }
    if (!drawings.empty())
        DrawElsewhere(std::move(drawings));

    auto end = std::chrono::steady_clock::now() + SendingTime;
    for (; !_ahead.empty() && std::chrono::steady_clock::now() < end; _ahead.pop_front())
    {
        Copy& next = *_ahead.front();
        if (!next.drawing)
            continue;
        if (!next.drawing->IsDone())
            break;
        if (IsLarge(next.drawing->Of()))
            next.drawing.reset(); // nobody wanted it
        else
            Finish(next);
    }
}

void Textures::DrawElsewhere(std::vector<std::shared_ptr<Drawing>> drawings)
{
    std::erase_if(_threads,
                  [](auto& thread) { return thread.wait_for(std::chrono::seconds(0)) == std::future_status::ready; });
    auto count = std::min<std::size_t>(std::max(std::thread::hardware_concurrency(), 2u) - 1, drawings.size());
    auto next = std::make_shared<std::atomic<std::size_t>>(0);
    auto all = std::make_shared<const std::vector<std::shared_ptr<Drawing>>>(std::move(drawings));
    for (std::size_t i = 0; i < count; i++)
        _threads.push_back(std::async(std::launch::async,
                                      [all, next]
                                      {
                                          for (std::size_t at; (at = (*next)++) < all->size();)
                                              (*all)[at]->Pixels();
                                      }));
}

Textures::Copy& Textures::FindCopy(const Sprite& sprite, float pixelsPerUnit, float natural)
{
    const Sprite::Picture& picture = *sprite._picture;
    auto largestSide = static_cast<float>(picture.isSoft ? LargestSoft : LargestTexture);
    float largest = largestSide / std::max(picture.size.x, picture.size.y);
    // Nobody sees a little less detail, nor that something tiny has too much. What grows or shrinks needs few sizes so.
    float step = std::max(std::ceil(std::log2(pixelsPerUnit / natural) - 0.2f), SmallestCopy);
    float chosen = std::min(natural * std::exp2(step), largest);
    // A picture made of pixels has them once; only drawings gain from being drawn again.
    Copy& copy = _sprites[{&picture, picture.svg.empty() ? 0 : static_cast<int>(std::lround(chosen * 8))}];
    if (!copy.region.texture && !copy.drawing)
    {
        copy.sprite = sprite;
        copy.drawing = std::make_shared<Drawing>(sprite, chosen);
    }
    return copy;
}

const Region& Textures::Finish(Copy& copy)
{
    if (auto drawing = std::exchange(copy.drawing, {}))
        copy.region = Add(drawing->Pixels());
    return copy.region;
}

Region Textures::Find(const Sprite& sprite, float pixelsPerUnit, float natural)
{
    if (auto& drawn = sprite._picture->drawn)
        return {drawn->texture.get(), {0, 0}, {1, 1}};
    return Finish(FindCopy(sprite, pixelsPerUnit, natural));
}

Region Textures::Find(const GlyphKey& glyph, GlyphPlace& place)
{
    auto [entry, isNew] = _glyphs.try_emplace(glyph);
    if (isNew)
        entry->second.first = Add(*Font::Rasterise(glyph, entry->second.second));
    place = entry->second.second;
    return entry->second.first;
}

std::shared_ptr<SDL_Texture> Textures::TakeTarget(Vec2Int size)
{
    auto& spares = *_spareTargets;
    auto spare = std::ranges::find(spares, size, &Spare::size);
    SDL_Texture* texture = nullptr;
    if (spare != spares.end())
    {
        texture = spare->texture;
        spares.erase(spare);
    }
    else
        texture = SDL_CreateTexture(_renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, size.x, size.y);
    if (!texture)
        throw std::runtime_error(fmt::format("Making a texture of {} x {}: {}", size.x, size.y, SDL_GetError()));

    // Whoever outlives the window has nothing to give back: its textures went with it.
    return {texture, [home = std::weak_ptr(_spareTargets), size](SDL_Texture* returned)
            {
                auto list = home.lock();
                if (!list)
                    return;
                list->push_back({returned, size});
                if (list->size() > MostSpareTargets)
                {
                    SDL_DestroyTexture(list->front().texture);
                    list->erase(list->begin());
                }
            }};
}
}
