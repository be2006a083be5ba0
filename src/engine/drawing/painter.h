#pragma once

#include "engine/drawing/mesh.h"
#include "engine/drawing/sprite.h"
#include "engine/drawing/text.h"
#include "engine/drawing/textures.h"
#include "engine/drawing/view.h"

#include <cstdint>
#include <optional>
#include <span>
#include <vector>

struct SDL_Vertex;

namespace engine
{
class Window;

enum class Blend : std::uint8_t
{
    Normal,
    Additive, // light: sparks, glows
    Multiply  // shade
};

// How something takes part in masks. The shapes of all masks of a picture count together.
enum class Masking : std::uint8_t
{
    None,
    VisibleInside,
    VisibleOutside,
    Shape // isn't shown: what others are visible inside or outside of
};

// How a thing is drawn, whatever it is. A higher layer covers a lower one, then a higher order a lower one, then
// what is drawn later covers what was drawn before.
struct Paint
{
    Color color;
    int layer = 0;
    int order = 0;
    Blend blend = Blend::Normal;
    Masking masking = Masking::None;
};

// Draws what a camera sees. Everything is collected first, with the placement of its coordinates in the world, then
// painted in order and in as few steps as possible.
//
//     painter.Begin(view, background);
//     painter.DrawSprite(bubble, place, Rect::Around({}, bubble.Size()), {.color = tint, .order = 3});
//     painter.End();
class Painter
{
public:
    explicit Painter(Window& window);
    ~Painter();

    // Draws on the window, or into `target`. Without a background, on what is there already.
    void Begin(const View& view, std::optional<Color> background = {}, RenderTexture* target = nullptr);
    void End();
    const View& CurrentView() const { return _view; }

    void DrawSprite(const Sprite& sprite, const Matrix& place, Rect box, const Paint& paint = {});
    // Stretches the middle and keeps the borders as wide as they are. `unit` is the length of a world unit in the
    // box's own units: 100 on a canvas.
    void DrawSliced(const Sprite& sprite, const Matrix& place, Rect box, const Paint& paint = {}, float unit = 1);
    void DrawFilled(const Sprite& sprite, const Matrix& place, Rect box, Fill fill, const Paint& paint = {});
    void DrawRectangle(const Matrix& place, Rect box, const Paint& paint = {});
    // Round where it bends and at its ends.
    void DrawLine(std::span<const LinePoint> points, const Matrix& place, const Paint& paint = {});
    void DrawText(const TextLayout& text, const Matrix& place, const Paint& paint = {});
    // Whether anything of the box could be seen now. What costs something to prepare asks first.
    bool Sees(const Matrix& place, Rect box) const { return IsSeen(_toPixels * place, box); }
    // Otherwise a clip lies outside the view, and nothing that is drawn in it would show.
    bool SeesAnything() const { return !CurrentClip().IsEmpty(); }
    // Without a sprite the mesh has its colours only.
    void DrawMesh(const Sprite& sprite, const Mesh& mesh, const Matrix& place, const Paint& paint = {});

    // What is drawn between the two keeps together: its layers and orders count among themselves only.
    void BeginGroup(int layer = 0, int order = 0);
    void EndGroup();

    // What is drawn between the two is moved and tinted as a whole, on top of its own place and colours: a button
    // that sinks under the finger, a window that fades.
    void BeginLook(const Matrix& move, const Color& tint);
    void EndLook();

    // What is drawn between the two shows only inside the box, which stands upright on the screen.
    void BeginClip(const Matrix& place, Rect box);
    void EndClip();

    // What is drawn between the two shows only inside the shapes drawn between them with Masking::Shape.
    void BeginMask();
    void EndMask();

private:
    static constexpr int None = -1;

    struct Item
    {
        SDL_Texture* texture;
        std::uint32_t firstVertex, vertexCount;
        std::uint32_t firstIndex, indexCount;
        std::size_t clip;
        int mask;
        bool outside; // of the mask
        Blend blend;
    };
    struct Entry
    {
        std::uint64_t key;
        std::uint32_t item; // or the group
        bool isGroup;
    };
    struct Group
    {
        std::vector<Entry> entries;
    };
    struct Mask
    {
        int parent;
        std::vector<Item> shapes;
        std::shared_ptr<SDL_Texture> texture;
    };
    struct Look
    {
        Matrix toPixels;
        Color tint;
    };
    struct PixelBox
    {
        int left, top, right, bottom;
        bool IsEmpty() const { return right <= left || bottom <= top; }
        PixelBox Within(const PixelBox& o) const
        {
            return {std::max(left, o.left), std::max(top, o.top), std::min(right, o.right), std::min(bottom, o.bottom)};
        }
    };

    static PixelBox RoundedBox(Vec2 a, Vec2 b);
    const PixelBox& CurrentClip() const { return _clips[_openClips.empty() ? 0 : _openClips.back()]; }
    // A thing's vertices are written behind those there are, then Finish() makes an item of them.
    void AddVertex(Vec2 pixel, Vec2 uv, const Color& color);
    void AddQuad(const Matrix& toPixels, Rect box, Vec2 from, Vec2 to, const Color& color);
    void AddLetters(const TextLayout& text, const Matrix& toPixels, float outline, Vec2 shift, const Color* color,
                    const Paint& paint);
    void Finish(SDL_Texture* texture, const Paint& paint);
    void AddEntry(int layer, int order, std::uint32_t index, bool isGroup);
    bool IsSeen(const Matrix& toPixels, Rect box) const;
    void ChooseDetail();
    Region FindSprite(const Sprite& sprite, const Matrix& toPixels, Vec2 scale);

    void Sort(std::uint32_t group);
    void PaintItems(std::span<const Item* const> items, const PixelBox& within);
    void PaintMasked(std::span<const Item* const> items);
    SDL_Texture* MaskTexture(int mask);
    std::optional<PixelBox> PlainMask(int mask) const;
    PixelBox Bounds(std::span<const Item* const> items) const;
    void SetTarget(SDL_Texture* target);

    Window& _window;
    Textures _textures;
    View _view;
    Matrix _toPixels;
    float _natural = 0; // pixels to a unit for a camera of the usual size on this screen
    float _detail = 0;  // the same, as sprites are made for
    int _steadyFrames = 0;
    Color _tint;
    std::vector<Look> _outerLooks;
    std::shared_ptr<SDL_Texture> _target; // none for the window

    std::vector<SDL_Vertex> _vertices;
    std::vector<int> _indices;
    std::uint32_t _firstVertex = 0, _firstIndex = 0; // of the item being made
    std::vector<Item> _items;
    std::vector<Group> _groups; // the first holds everything; kept from frame to frame for their memory
    std::uint32_t _groupCount = 0;
    std::vector<std::uint32_t> _openGroups;
    std::vector<PixelBox> _clips; // the first is the whole picture
    std::vector<std::size_t> _openClips;
    std::vector<Mask> _masks; // the first is that of Masking::VisibleInside and VisibleOutside
    std::vector<int> _openMasks;
    std::vector<const Item*> _sorted;
    std::vector<SDL_Vertex> _batchVertices;
    std::vector<int> _batchIndices;
};
}
