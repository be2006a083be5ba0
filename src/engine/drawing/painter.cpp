/*
 * Records sprites, shapes, lines and text as triangles between Begin and End, then sorts and
 * paints them in batches. A draw call turns positions into pixels, appends vertices and indices
 * and calls Finish, which makes an item of whatever was appended since the last Finish. An item
 * remembers its clip and mask by index, so both can be closed long before it is painted; the tint
 * is worked into its vertices at once. End requires that everything opened was closed, flattens
 * the tree of groups into one list and paints it in runs that share a mask.
 */
#include "engine/drawing/painter.h"

#include "engine/drawing/font.h"
#include "engine/drawing/render_texture.h"
#include "engine/drawing/window.h"

#include <SDL.h>

#include <stdexcept>
#include <utility>

namespace engine
{
namespace
{
constexpr float SmallestScale = 1e-3f; // pixels to a unit: less shows nothing
constexpr int SmallestLetters = 16;    // letters are kept in steps from this height in pixels
constexpr int LargestLetters = 362;
constexpr float LetterDetail = 1.4f;  // pixels kept for each pixel shown, so letters stay sharp wherever they stand
constexpr int FramesUntilSteady = 10; // after the window got another size

// Colours come multiplied by their alpha, in textures and vertices alike. So light needs no mode of its own: it
// adds colour and covers nothing.
SDL_BlendMode Mode(SDL_BlendFactor source, SDL_BlendFactor target)
{
    // Alpha is blended by the same factors as colour, so what is painted on a transparent sheet
    // stays multiplied by its alpha and can be laid on the picture later.
    return SDL_ComposeCustomBlendMode(source, target, SDL_BLENDOPERATION_ADD, source, target, SDL_BLENDOPERATION_ADD);
}
const SDL_BlendMode Over = Mode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA);
// Leaves target * (colour * alpha + 1 - alpha): a grey of 0.5 at alpha 0.5 keeps 0.75 of what was
// there.
const SDL_BlendMode Shade = Mode(SDL_BLENDFACTOR_DST_COLOR, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA);
// These two take nothing from the source's colour; its alpha only scales what the target already
// holds.
const SDL_BlendMode KeepInside = Mode(SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_SRC_ALPHA);
const SDL_BlendMode KeepOutside = Mode(SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA);

SDL_Color ToVertexColor(const Color& color)
{
    auto part = [](float value) { return static_cast<Uint8>(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f); };
    float alpha = std::clamp(color.a, 0.0f, 1.0f);
    return {part(color.r * alpha), part(color.g * alpha), part(color.b * alpha), part(alpha)};
}

// The height in which the letters are kept that are shown so high.
int KeptHeight(float shown)
{
    // Each step is half a doubling, so a text that grows smoothly needs few sets of letters. Shown
    // 30 high: 30 * 1.4 / 16 = 2.6, which rounds up to step 3 and gives 45 pixels. Anything small
    // ends at step 0, so 16, and the largest height is step 9.
    float step = std::ceil(std::log2(shown * LetterDetail / SmallestLetters) * 2);
    auto pixels = std::lround(SmallestLetters * std::exp2(std::max(step, 0.0f) / 2));
    return std::min(static_cast<int>(pixels), LargestLetters);
}

Uint8 Times(Uint8 a, Uint8 b)
{
    // Rounds to the nearest, and 255 changes nothing: (200 * 255 + 127) / 255 = 200. The product
    // is an int, so it can't overflow.
    return static_cast<Uint8>((a * b + 127) / 255);
}

float LengthOf(Vec2 direction)
{
    return std::sqrt(direction.SquaredLength());
}
}

Painter::PixelBox Painter::RoundedBox(Vec2 a, Vec2 b)
{
    // Clamped first, since a huge coordinate wouldn't fit into an int. Sorting the corners below
    // matters because y points down in pixels, so a box's lower corner arrives with the larger y.
    auto round = [](float value) { return static_cast<int>(std::lround(std::clamp(value, -1e6f, 1e6f))); };
    return {round(std::min(a.x, b.x)), round(std::min(a.y, b.y)), round(std::max(a.x, b.x)), round(std::max(a.y, b.y))};
}

Painter::Painter(Window& window)
    : _window(window)
    , _textures(window.Renderer())
{
}

Painter::~Painter() = default;

void Painter::Begin(const View& view, std::optional<Color> background, RenderTexture* target)
{
    // A pass that ended in an exception, as End can throw one, has left its own target set.
    SetTarget(nullptr);
    _textures.Tidy();
    _view = view;
    _view.pixels =
        target ? Vec2{static_cast<float>(target->size.x), static_cast<float>(target->size.y)} : _window.Pixels();
    ChooseDetail();
    _textures.Prepare(_detail);
    // The left matrix turns y into height - y, as SDL counts pixels from the top.
    _toPixels = Matrix{1, 0, 0, -1, 0, _view.pixels.y} * _view.WorldToScreen();
    if (target && !target->texture)
        target->texture = _textures.TakeTarget(target->size);
    _target = target ? target->texture : nullptr;

    _vertices.clear(), _indices.clear(), _items.clear();
    _firstVertex = _firstIndex = 0;
    _groupCount = 0;
    // An error may have left some.
    _openGroups.clear(), _openClips.clear(), _openMasks.clear(), _outerLooks.clear();
    _tint = {};
    // Clip 0 is the whole picture and holds where no clip is open. Mask 0, made below, gathers the
    // shapes drawn while no mask is open. Finish and the painting rely on both indices.
    _clips = {{0, 0, static_cast<int>(_view.pixels.x), static_cast<int>(_view.pixels.y)}};
    _masks.clear();
    _masks.push_back({None});
    // Group 0 is the root. With no group open yet it gets no entry anywhere, and it stays open
    // until End.
    BeginGroup();

    SetTarget(_target.get());
    if (background)
    {
        SDL_Color color = ToVertexColor(*background);
        SDL_SetRenderDrawColor(_window.Renderer(), color.r, color.g, color.b, color.a);
        SDL_RenderClear(_window.Renderer());
    }
}

// While the window is being resized, sprites are only stretched: making all of them anew takes longer than a frame.
void Painter::ChooseDetail()
{
    float natural = View{.pixels = _window.Pixels()}.PixelsPerUnit();
    // Counts the calls in a row that found the same window scale. A change sets the count to 0,
    // and the tenth unchanged call after it takes over the new detail. The very first call can't
    // wait, as there is no detail yet.
    _steadyFrames = std::exchange(_natural, natural) == natural ? _steadyFrames + 1 : 0;
    if (_detail == 0 || _steadyFrames == FramesUntilSteady)
        _detail = natural;
}

void Painter::End()
{
    if (_openGroups.size() != 1 || !_openClips.empty() || !_openMasks.empty() || !_outerLooks.empty())
        throw std::logic_error("Painter::End: a group, a look, a clip or a mask wasn't ended");
    _openGroups.clear();
    _sorted.clear();
    Sort(0);

    // The sorted list points into the items, so none may be added from here on. Runs only join
    // neighbours, which keeps the order. What shows outside a mask can't be had by cutting to a
    // rectangle, so it takes the way over a sheet even for a plain mask.
    std::span<const Item* const> rest(_sorted);
    while (!rest.empty())
    {
        const Item& first = *rest.front();
        auto end = std::ranges::find_if(rest, [&](const Item* item)
                                        { return item->mask != first.mask || item->outside != first.outside; });
        auto run = rest.first(static_cast<std::size_t>(end - rest.begin()));
        auto box = first.outside ? std::nullopt : PlainMask(first.mask);
        if (box)
            PaintItems(run, *box);
        else
            PaintMasked(run);
        rest = rest.subspan(run.size());
    }
    _masks.clear();
    // The renderer leaves the texture before the reference to it is dropped.
    SetTarget(nullptr);
    _target = nullptr;
}

void Painter::BeginGroup(int layer, int order)
{
    // Groups are used again in later passes, so their entries keep their memory.
    if (_groupCount == _groups.size())
        _groups.emplace_back();
    _groups[_groupCount].entries.clear();
    // Must come before the new group is pushed, because the entry belongs to the parent. There the
    // whole group counts as one entry, so nothing from outside can sort in between its items.
    if (!_openGroups.empty())
        AddEntry(layer, order, _groupCount, true);
    _openGroups.push_back(_groupCount++);
}

void Painter::EndGroup()
{
    _openGroups.pop_back();
}

void Painter::AddEntry(int layer, int order, std::uint32_t index, bool isGroup)
{
    auto& entries = _groups[_openGroups.back()].entries;
    // The key has the layer in the top 16 bits, the order in the next 16 and the running number
    // below. The shift by 32768 makes negative values sort first: -1 becomes 32767, 0 becomes
    // 32768. Equal layer and order thus keep the order of drawing.
    auto bits = [](int value) { return static_cast<std::uint64_t>(std::clamp(value, -32768, 32767) + 32768); };
    entries.push_back({bits(layer) << 48 | bits(order) << 32 | entries.size(), index, isGroup});
}

void Painter::BeginLook(const Matrix& move, const Color& tint)
{
    _outerLooks.push_back({_toPixels, _tint});
    // The new move acts first and the outer look after it, so nested looks add up. EndLook
    // restores the saved values instead of calculating back, which would gather rounding errors.
    _toPixels = _toPixels * move;
    _tint = _tint * tint;
}

void Painter::EndLook()
{
    _toPixels = _outerLooks.back().toPixels;
    _tint = _outerLooks.back().tint;
    _outerLooks.pop_back();
}

void Painter::BeginClip(const Matrix& place, Rect box)
{
    Matrix toPixels = _toPixels * place;
    Vec2 a = toPixels.Point({box.x, box.y}), b = toPixels.Point({box.Right(), box.Top()});
    // Cut to the clip already in force, so an inner clip can't show more than its outer one.
    // EndClip takes only the index away; the box stays in the list for the items that refer to it.
    auto clip = RoundedBox(a, b).Within(CurrentClip());
    _openClips.push_back(_clips.size());
    _clips.push_back(clip);
}

void Painter::EndClip()
{
    _openClips.pop_back();
}

void Painter::BeginMask()
{
    // A nested mask shows only what its parent shows too. Parents have smaller indices than their
    // children, so following them ends at None.
    int parent = _openMasks.empty() ? None : _openMasks.back();
    _openMasks.push_back(static_cast<int>(_masks.size()));
    _masks.push_back({parent});
}

void Painter::EndMask()
{
    _openMasks.pop_back();
}

void Painter::AddVertex(Vec2 pixel, Vec2 uv, const Color& color)
{
    _vertices.push_back({{pixel.x, pixel.y}, ToVertexColor(color), {uv.x, uv.y}});
}

void Painter::AddQuad(const Matrix& toPixels, Rect box, Vec2 from, Vec2 to, const Color& color)
{
    // Indices count from the item's own first vertex, and PaintItems adds the place in the batch.
    // Corners go round from the lower left, an order PlainMask relies on. The picture's y runs
    // down, so the lower corners take to.y.
    int first = static_cast<int>(_vertices.size() - _firstVertex);
    SDL_Color vertexColor = ToVertexColor(color);
    Vec2 origin = toPixels.Point({box.x, box.y});
    Vec2 across = toPixels.Direction({box.width, 0}), up = toPixels.Direction({0, box.height});
    auto corner = [&](Vec2 pixel, float u, float v) { return SDL_Vertex{{pixel.x, pixel.y}, vertexColor, {u, v}}; };
    _vertices.insert(_vertices.end(),
                     {corner(origin, from.x, to.y), corner(origin + across, to.x, to.y),
                      corner(origin + across + up, to.x, from.y), corner(origin + up, from.x, from.y)});
    _indices.insert(_indices.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
}

void Painter::Finish(SDL_Texture* texture, const Paint& paint)
{
    auto vertexCount = static_cast<std::uint32_t>(_vertices.size()) - _firstVertex;
    auto indexCount = static_cast<std::uint32_t>(_indices.size()) - _firstIndex;
    // Shapes are left out because a faded tint would lower their alpha and with it what the mask
    // lets through. Vertex colour and tint are both multiplied by their alpha, so the product of
    // each part is again.
    if (_tint != Color{} && paint.masking != Masking::Shape)
    {
        SDL_Color tint = ToVertexColor(_tint);
        for (std::uint32_t i = 0; i < vertexCount; i++)
        {
            SDL_Color& color = _vertices[_firstVertex + i].color;
            color = {Times(color.r, tint.r), Times(color.g, tint.g), Times(color.b, tint.b), Times(color.a, tint.a)};
        }
    }
    // With alpha 0 the usual mode covers nothing and only adds, so light can share a batch with
    // ordinary items. This must follow the tinting, which works on the colour already multiplied
    // by the old alpha.
    if (paint.blend == Blend::Additive)
        for (std::uint32_t i = 0; i < vertexCount; i++)
            _vertices[_firstVertex + i].color.a = 0;

    // An open mask applies to whatever is drawn, whether the paint asks for it or not. Without
    // one, shapes go into mask 0 and items that ask for masking are tested against it.
    int mask = !_openMasks.empty() ? _openMasks.back() : paint.masking == Masking::None ? None : 0;
    Item item{texture,     _firstVertex,
              vertexCount, _firstIndex,
              indexCount,  _openClips.empty() ? 0 : _openClips.back(),
              mask,        paint.masking == Masking::VisibleOutside,
              paint.blend};
    _firstVertex += vertexCount;
    _firstIndex += indexCount;
    // Shapes belong to their mask and get no entry in a group, so they aren't painted by
    // themselves and their layer and order don't matter.
    if (paint.masking == Masking::Shape)
    {
        _masks[static_cast<std::size_t>(mask)].shapes.push_back(item);
        return;
    }
    AddEntry(paint.layer, paint.order, static_cast<std::uint32_t>(_items.size()), false);
    _items.push_back(item);
}

bool Painter::IsSeen(const Matrix& toPixels, Rect box) const
{
    Vec2 middle = toPixels.Point(box.Center());
    Vec2 across = toPixels.Direction({box.width / 2, 0}), up = toPixels.Direction({0, box.height / 2});
    // Half the size of the upright box around the turned one: a square reaching 10 pixels each
    // way, turned by 45 degrees, reaches 14.1. So a turned box may pass though just its
    // surroundings are in the clip, but none in view is dropped.
    float x = std::abs(across.x) + std::abs(up.x), y = std::abs(across.y) + std::abs(up.y);
    const PixelBox& seen = CurrentClip();
    return middle.x + x > static_cast<float>(seen.left) && middle.x - x < static_cast<float>(seen.right) &&
           middle.y + y > static_cast<float>(seen.top) && middle.y - y < static_cast<float>(seen.bottom);
}

Region Painter::FindSprite(const Sprite& sprite, const Matrix& toPixels, Vec2 scale)
{
    float pixels = std::max(LengthOf(toPixels.Direction({scale.x, 0})), LengthOf(toPixels.Direction({0, scale.y})));
    // Written this way round so that NaN, as from a size of 0 / 0, is turned away too. Callers
    // take a region without texture as nothing to draw.
    if (!(pixels > SmallestScale))
        return {};
    // Takes the window's change out of the size while the detail lags behind: with detail 100 and
    // a scale now at 120, a sprite 240 pixels wide is still asked for at 200.
    return _textures.Find(sprite, pixels * _detail / _natural, _detail);
}

void Painter::DrawSprite(const Sprite& sprite, const Matrix& place, Rect box, const Paint& paint)
{
    Matrix toPixels = _toPixels * place;
    if (!sprite || !IsSeen(toPixels, box))
        return;
    Vec2 size = sprite.Size();
    Region region = FindSprite(sprite, toPixels, {box.width / size.x, box.height / size.y});
    if (!region.texture)
        return;
    AddQuad(toPixels, box, region.from, region.to, paint.color);
    Finish(region.texture, paint);
}

void Painter::DrawSliced(const Sprite& sprite, const Matrix& place, Rect box, const Paint& paint, float unit)
{
    Matrix toPixels = _toPixels * place;
    if (!sprite || !IsSeen(toPixels, box))
        return;
    // The size follows from the borders, which are drawn at this scale, and not from the stretched
    // middle.
    Region region = FindSprite(sprite, toPixels, {unit, unit});
    if (!region.texture)
        return;

    // Positions and parts of the picture at the four lines that cut it, for one direction.
    struct Cuts
    {
        std::array<float, 4> position, part;
    };
    auto cut = [&](float start, float length, float low, float high, float size)
    {
        // Where the borders alone don't fit, they share the room.
        float room = std::min(unit, length / std::max(low + high, 1e-6f));
        return Cuts{{start, start + low * room, start + length - high * room, start + length},
                    {0, low / size, 1 - high / size, 1}};
    };
    Vec2 size = sprite.Size();
    Borders borders = sprite.Border();
    Cuts x = cut(box.x, box.width, borders.left, borders.right, size.x);
    Cuts y = cut(box.y, box.height, borders.bottom, borders.top, size.y);
    for (std::size_t row = 0; row < 4; row++)
        for (std::size_t column = 0; column < 4; column++)
            AddVertex(toPixels.Point({x.position[column], y.position[row]}),
                      {Lerp(region.from.x, region.to.x, x.part[column]), Lerp(region.to.y, region.from.y, y.part[row])},
                      paint.color);
    // Nine cells over sixteen vertices, stored row by row from the bottom: + 1 is the next column,
    // + 4 the next row, + 5 the corner across.
    for (int row = 0; row < 3; row++)
        for (int column = 0; column < 3; column++)
            for (int corner : {0, 1, 5, 0, 5, 4})
                _indices.push_back(row * 4 + column + corner);
    Finish(region.texture, paint);
}

void Painter::DrawFilled(const Sprite& sprite, const Matrix& place, Rect box, Fill fill, const Paint& paint)
{
    DrawMesh(sprite, FillMesh(box, fill), place, paint);
}

void Painter::DrawRectangle(const Matrix& place, Rect box, const Paint& paint)
{
    Region white = _textures.White();
    AddQuad(_toPixels * place, box, white.from, white.to, paint.color);
    Finish(white.texture, paint);
}

void Painter::DrawLine(std::span<const LinePoint> points, const Matrix& place, const Paint& paint)
{
    // One shown pixel is 1 / scale in the line's own units, so its soft edge is equally wide at
    // any zoom. The check below also keeps that division from 0.
    float scale = LengthOf((_toPixels * place).Direction({0, 1}));
    if (scale > SmallestScale)
        DrawMesh({}, LineMesh(points, 1 / scale), place, paint);
}

void Painter::DrawMesh(const Sprite& sprite, const Mesh& mesh, const Matrix& place, const Paint& paint)
{
    if (mesh.indices.empty())
        return;
    Matrix toPixels = _toPixels * place;
    Region region = _textures.White();
    if (sprite)
    {
        auto [left, right] = std::ranges::minmax(mesh.vertices, {}, [](const auto& v) { return v.position.x; });
        auto [low, high] = std::ranges::minmax(mesh.vertices, {}, [](const auto& v) { return v.position.y; });
        Vec2 size = sprite.Size();
        region =
            FindSprite(sprite, toPixels,
                       {(right.position.x - left.position.x) / size.x, (high.position.y - low.position.y) / size.y});
    }
    if (!region.texture)
        return;
    for (const Mesh::Vertex& vertex : mesh.vertices)
        AddVertex(
            toPixels.Point(vertex.position),
            {Lerp(region.from.x, region.to.x, vertex.picture.x), Lerp(region.to.y, region.from.y, vertex.picture.y)},
            vertex.color * paint.color);
    _indices.insert(_indices.end(), mesh.indices.begin(), mesh.indices.end());
    Finish(region.texture, paint);
}

void Painter::DrawText(const TextLayout& text, const Matrix& place, const Paint& paint)
{
    const TextStyle& style = text.Style();
    Matrix toPixels = _toPixels * place;
    if (!IsSeen(toPixels, text.Bounds()))
        return;
    // The shadow is as wide as the outlined letters and lies beneath everything. The calls share
    // layer and order, so they are painted in the order made here.
    if (style.shadow != Vec2{} && style.shadowColor.a > 0)
        AddLetters(text, toPixels, style.outline, style.shadow, &style.shadowColor, paint);
    // All outlines first: none may cover the letter before it.
    if (style.outline > 0 && style.outlineColor.a > 0)
        AddLetters(text, toPixels, style.outline, {}, &style.outlineColor, paint);
    AddLetters(text, toPixels, 0, {}, nullptr, paint);
}

void Painter::AddLetters(const TextLayout& text, const Matrix& toPixels, float outline, Vec2 shift, const Color* color,
                         const Paint& paint)
{
    float scale = LengthOf(toPixels.Direction({0, 1}));
    SDL_Texture* texture = nullptr;
    float size = 0;
    int pixels = 0; // in which letters of this size are kept
    for (const TextLayout::Letter& letter : text.Letters())
    {
        float shown = letter.size * scale;
        if (letter.character <= ' ' || !(shown > 0.5f))
            continue;
        Region region;
        Rect box;
        if (letter.sprite)
        {
            // Sprites in a text have neither shadow nor outline; they appear in the last call,
            // which passes no colour.
            if (color)
                continue;
            box = {letter.pen.x, letter.pen.y - Font::Descent / 2 * letter.size, letter.width, letter.size};
            region = FindSprite(letter.sprite, toPixels, Vec2{1, 1} * (letter.size / letter.sprite.Size().y));
        }
        else
        {
            if (letter.size != size)
                size = letter.size, pixels = KeptHeight(shown);
            float unit = letter.size / static_cast<float>(pixels); // of one kept pixel
            // The outline in kept pixels, at least one so that a thin one doesn't vanish. At size
            // 1 kept in 45 pixels, a width of 0.05 is 2.25 pixels and becomes 2.
            int grown = outline > 0 ? std::max(1, static_cast<int>(std::lround(outline * text.Shrink() / unit))) : 0;
            GlyphPlace around;
            region = _textures.Find(GlyphKey{letter.character, pixels, grown}, around);
            box = {letter.pen.x + around.x * unit, letter.pen.y + around.y * unit, around.width * unit,
                   around.height * unit};
        }
        if (!region.texture)
            continue;
        // An item has one texture, so the letters so far are finished before the first quad on
        // another one is added.
        if (texture && texture != region.texture)
            Finish(texture, paint);
        texture = region.texture;
        box.x += shift.x, box.y += shift.y;
        Color own = letter.sprite ? Color{1, 1, 1, letter.color.a} : letter.color;
        // Shadow and outline take over the letter's alpha, so they fade along with it.
        AddQuad(toPixels, box, region.from, region.to,
                (color ? color->WithAlpha(color->a * own.a) : own) * paint.color);
    }
    if (texture)
        Finish(texture, paint);
}

void Painter::Sort(std::uint32_t group)
{
    auto& entries = _groups[group].entries;
    // The keys in a group are all different, so the result doesn't depend on the sort being
    // stable. A subgroup is unfolded right where its entry stands.
    std::ranges::sort(entries, {}, &Entry::key);
    for (const Entry& entry : entries)
        if (entry.isGroup)
            Sort(entry.item);
        else
            _sorted.push_back(&_items[entry.item]);
}

void Painter::PaintItems(std::span<const Item* const> items, const PixelBox& within)
{
    SDL_Renderer* renderer = _window.Renderer();
    for (std::size_t i = 0; i < items.size();)
    {
        const Item& first = *items[i];
        PixelBox clip = _clips[first.clip].Within(within);
        _batchVertices.clear();
        _batchIndices.clear();
        for (; i < items.size(); i++)
        {
            const Item& item = *items[i];
            // Ordinary and additive items share one mode, so only a change from or to multiplying
            // splits the batch, besides texture and clip.
            bool isShade = item.blend == Blend::Multiply, wasShade = first.blend == Blend::Multiply;
            if (item.texture != first.texture || item.clip != first.clip || isShade != wasShade)
                break;
            // One corner outside the picture, and drivers cut each triangle of the batch.
            if (Bounds(items.subspan(i, 1)).Within(clip).IsEmpty())
                continue;
            int base = static_cast<int>(_batchVertices.size());
            auto vertices = _vertices.begin() + item.firstVertex;
            _batchVertices.insert(_batchVertices.end(), vertices, vertices + item.vertexCount);
            for (std::uint32_t k = 0; k < item.indexCount; k++)
                _batchIndices.push_back(base + _indices[item.firstIndex + k]);
        }

        // Every item of the batch lay outside the clip. The index has already moved past them, so
        // the loop goes on.
        if (_batchVertices.empty())
            continue;
        SDL_Rect box{clip.left, clip.top, clip.right - clip.left, clip.bottom - clip.top};
        SDL_RenderSetClipRect(renderer, &box);
        // The mode is kept in the texture, which other batches use with another one, so it is set
        // each time.
        SDL_SetTextureBlendMode(first.texture, first.blend == Blend::Multiply ? Shade : Over);
        SDL_RenderGeometry(renderer, first.texture, _batchVertices.data(), static_cast<int>(_batchVertices.size()),
                           _batchIndices.data(), static_cast<int>(_batchIndices.size()));
    }
    // The clip would otherwise also cut the copies that PaintMasked and MaskTexture make next.
    SDL_RenderSetClipRect(renderer, nullptr);
}

Painter::PixelBox Painter::Bounds(std::span<const Item* const> items) const
{
    // Starts inside out, so that no vertices give an empty box. The result is cut to the picture
    // and widened to whole pixels: 10.3 to 20.2 becomes 10 to 21.
    float left = _view.pixels.x, top = _view.pixels.y, right = 0, bottom = 0;
    for (const Item* item : items)
        for (std::uint32_t i = 0; i < item->vertexCount; i++)
        {
            SDL_FPoint point = _vertices[item->firstVertex + i].position;
            left = std::min(left, point.x), right = std::max(right, point.x);
            top = std::min(top, point.y), bottom = std::max(bottom, point.y);
        }
    return {static_cast<int>(std::max(left, 0.0f)), static_cast<int>(std::max(top, 0.0f)),
            static_cast<int>(std::ceil(std::min(right, _view.pixels.x))),
            static_cast<int>(std::ceil(std::min(bottom, _view.pixels.y)))};
}

// Paints them on a sheet of their own, wipes away what the mask hides, and lays the sheet on the picture.
void Painter::PaintMasked(std::span<const Item* const> items)
{
    PixelBox bounds = Bounds(items);
    if (bounds.IsEmpty())
        return;
    SDL_Renderer* renderer = _window.Renderer();
    SDL_Rect box{bounds.left, bounds.top, bounds.right - bounds.left, bounds.bottom - bounds.top};
    // Fetched before the sheet becomes the target, because making a mask texture switches the
    // target itself.
    SDL_Texture* mask = MaskTexture(items.front()->mask);
    auto sheet = _textures.TakeTarget({static_cast<int>(_view.pixels.x), static_cast<int>(_view.pixels.y)});

    SetTarget(sheet.get());
    // Without blending the fill really writes zeros. Only the part within the bounds is wiped, and
    // no other part is copied later.
    SDL_SetRenderDrawBlendMode(renderer, SDL_BLENDMODE_NONE);
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 0);
    SDL_RenderFillRect(renderer, &box);
    PaintItems(items, _clips[0]);
    SDL_SetTextureBlendMode(mask, items.front()->outside ? KeepOutside : KeepInside);
    SDL_RenderCopy(renderer, mask, &box, &box);

    SetTarget(_target.get());
    SDL_SetTextureBlendMode(sheet.get(), Over);
    SDL_RenderCopy(renderer, sheet.get(), &box, &box);
}

// Masks that are one upright rectangle, which most are, take no more than cutting off what lies outside.
std::optional<Painter::PixelBox> Painter::PlainMask(int index) const
{
    if (index == None)
        return _clips[0];
    const Mask& mask = _masks[static_cast<std::size_t>(index)];
    auto outer = PlainMask(mask.parent);
    // A mask without shapes isn't plain either: its texture stays clear and hides all that should
    // show inside.
    if (!outer || mask.shapes.size() != 1)
        return {};
    const Item& shape = mask.shapes.front();
    const SDL_Vertex* corners = &_vertices[shape.firstVertex];
    SDL_FPoint low = corners[0].position, high = corners[2].position;
    Region white = _textures.White();
    // The shape must be a fully opaque quad on the white piece. The texture coordinates tell it
    // from a picture that shares the texture. In the order of AddQuad, corner 1 is level with
    // corner 0 and corner 3 straight above it just when the box isn't turned.
    bool isPlain = shape.vertexCount == 4 && shape.texture == white.texture && corners[0].color.a == 255 &&
                   corners[0].tex_coord.x == white.from.x && corners[2].tex_coord.y == white.from.y;
    bool isUpright = corners[1].position.y == low.y && corners[3].position.x == low.x;
    if (!isPlain || !isUpright)
        return {};
    return RoundedBox({low.x, low.y}, {high.x, high.y}).Within(*outer).Within(_clips[shape.clip]);
}

SDL_Texture* Painter::MaskTexture(int index)
{
    Mask& mask = _masks[static_cast<std::size_t>(index)];
    // Made once and kept until End clears the masks, however many runs use it. The parent comes
    // first, as making it changes the target.
    if (mask.texture)
        return mask.texture.get();
    SDL_Texture* parent = mask.parent == None ? nullptr : MaskTexture(mask.parent);
    mask.texture = _textures.TakeTarget({static_cast<int>(_view.pixels.x), static_cast<int>(_view.pixels.y)});

    SDL_Renderer* renderer = _window.Renderer();
    SetTarget(mask.texture.get());
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 0);
    SDL_RenderClear(renderer);
    std::vector<const Item*> shapes;
    for (const Item& shape : mask.shapes)
        shapes.push_back(&shape);
    PaintItems(shapes, _clips[0]);
    // Scales the alpha painted so far by the parent's, which leaves what both masks show. The
    // target stays on this texture, so the caller has to set its own again.
    if (parent)
    {
        SDL_SetTextureBlendMode(parent, KeepInside);
        SDL_RenderCopy(renderer, parent, nullptr, nullptr);
    }
    return mask.texture.get();
}

void Painter::SetTarget(SDL_Texture* target)
{
    SDL_SetRenderTarget(_window.Renderer(), target);
}
}
