/*
 * Runs a Dear ImGui context in the game's window, from SDL's events to triangles for its renderer.
 * Take queues each event and answers by what the last ImGui frame wanted. Draw hears the queue,
 * makes as many ImGui frames as it needs and paints the last. Both first make their own context
 * current, as ImGui keeps that in a global. MakeLetters builds fonts, texture and style sizes
 * together, and again when the wanted letter size changes.
 */
#include "engine/console/immediate_gui.h"

#include "engine/drawing/font.h"
#include "engine/drawing/window.h"
#include "engine/tasks/time.h"

#include <SDL.h>
#include <imgui.h>
#include <imgui_internal.h>

#include <algorithm>
#include <cmath>
#include <exception>
#include <span>
#include <utility>

namespace engine
{
namespace
{
constexpr float LettersPerWidth = 30; // of a phone, at the window's narrowest
constexpr float PhoneShape = 9 / 16.f;
constexpr float SmallestLetterPixels = 14;
// ImGui demands that time moves on between frames, so zero won't do.
constexpr float ShortestFrameSeconds = 1e-4f;
// Pairs of first and last character, ended by 0. ImGui keeps the pointer and no copy, so the array
// has to outlive the fonts.
constexpr ImWchar LettersInUse[] = {0x20, 0x17F, 0x2013, 0x2026, 0x221E, 0x221E, 0}; // also "–", "…" and "∞"

// Serves twice: the constructor maps these for ImGui, and IsShortcut takes them as the keys that a
// field may use with Control.
constexpr std::pair<ImGuiKey, SDL_Scancode> Keys[] = {{ImGuiKey_Tab, SDL_SCANCODE_TAB},
                                                      {ImGuiKey_LeftArrow, SDL_SCANCODE_LEFT},
                                                      {ImGuiKey_RightArrow, SDL_SCANCODE_RIGHT},
                                                      {ImGuiKey_UpArrow, SDL_SCANCODE_UP},
                                                      {ImGuiKey_DownArrow, SDL_SCANCODE_DOWN},
                                                      {ImGuiKey_PageUp, SDL_SCANCODE_PAGEUP},
                                                      {ImGuiKey_PageDown, SDL_SCANCODE_PAGEDOWN},
                                                      {ImGuiKey_Home, SDL_SCANCODE_HOME},
                                                      {ImGuiKey_End, SDL_SCANCODE_END},
                                                      {ImGuiKey_Delete, SDL_SCANCODE_DELETE},
                                                      {ImGuiKey_Backspace, SDL_SCANCODE_BACKSPACE},
                                                      {ImGuiKey_Enter, SDL_SCANCODE_RETURN},
                                                      {ImGuiKey_KeyPadEnter, SDL_SCANCODE_KP_ENTER},
                                                      {ImGuiKey_Escape, SDL_SCANCODE_ESCAPE},
                                                      {ImGuiKey_A, SDL_SCANCODE_A},
                                                      {ImGuiKey_C, SDL_SCANCODE_C},
                                                      {ImGuiKey_V, SDL_SCANCODE_V},
                                                      {ImGuiKey_X, SDL_SCANCODE_X},
                                                      {ImGuiKey_Y, SDL_SCANCODE_Y},
                                                      {ImGuiKey_Z, SDL_SCANCODE_Z}};

// With Control, a field uses some keys alone. The others are the game's, also while somebody writes.
bool IsShortcut(const SDL_Keysym& key)
{
    // Control with S goes on to the game; Control with C stays with the field.
    return key.mod & KMOD_CTRL && std::ranges::none_of(Keys, [&](auto& used) { return used.second == key.scancode; });
}

// Or a release.
bool IsPress(const SDL_Event& event)
{
    if (event.type == SDL_MOUSEBUTTONDOWN || event.type == SDL_MOUSEBUTTONUP)
        return true;
    if ((event.type != SDL_KEYDOWN && event.type != SDL_KEYUP) || event.key.repeat)
        return false;
    auto& key = event.key.keysym;
    // SDL's codes for these keys are their characters. While a field takes text they need no frame
    // each, so "abc" can be heard in one.
    bool isLetter = key.sym >= SDLK_SPACE && key.sym < SDLK_DELETE && !(key.mod & KMOD_CTRL);
    return !isLetter || !ImGui::GetIO().WantTextInput; // else it comes as text besides
}

int ButtonOf(const SDL_MouseButtonEvent& event)
{
    // SDL counts the middle button as 2 and the right one as 3, ImGui the other way round from 0.
    // Side buttons count as the middle one.
    return event.button == SDL_BUTTON_LEFT ? 0 : event.button == SDL_BUTTON_RIGHT ? 1 : 2;
}
}

float ImmediateGui::ForPhones(Vec2 pixels)
{
    // 1080 by 1920 pixels give 1080 / 30 = 36. Turned on its side, the height decides: 1080 * 9 /
    // 16 = 607.5, so 20.25. Small windows stop at 14.
    return std::max(std::min(pixels.x, pixels.y * PhoneShape) / LettersPerWidth, SmallestLetterPixels);
}

ImmediateGui::ImmediateGui(Window& window, LetterSize letterSize)
    : _window(window)
    , _letterSize(letterSize)
    , _context(ImGui::CreateContext())
{
    // A new context becomes current by itself only if there was none.
    ImGui::SetCurrentContext(_context);
    ImGuiIO& io = ImGui::GetIO();
    // Keeps ImGui from storing the windows' places in a file.
    io.IniFilename = nullptr;
    // With 16-bit indices a list reaches 65536 vertices. This lets ImGui go beyond that in parts,
    // whose offset Paint adds.
    io.BackendFlags |= ImGuiBackendFlags_RendererHasVtxOffset;
    for (auto [key, code] : Keys)
        io.KeyMap[key] = code;
    io.GetClipboardTextFn = [](void*) -> const char*
    {
        // ImGui gets a bare pointer, so the text has to stay after the return: it lasts until the
        // next call.
        static std::string text;
        char* copied = SDL_GetClipboardText();
        text = copied;
        SDL_free(copied);
        return text.c_str();
    };
    io.SetClipboardTextFn = [](void*, const char* text) { SDL_SetClipboardText(text); };
    MakeLetters(_letterSize(_window.Pixels()));
}

// Must run between frames, as ImGui's fonts can't change within one.
void ImmediateGui::MakeLetters(float size)
{
    _letter = size;
    ImGuiIO& io = ImGui::GetIO();
    // Ends the old fonts, _evenLetters among them, which AddEvenLetters sets anew.
    io.Fonts->Clear();
    // The first font added is the one that ImGui uses unless told otherwise.
    io.Fonts->AddFontFromFileTTF(Font::File, size, nullptr, LettersInUse);
    AddEvenLetters(size);
    // Starts from fresh sizes, as scaling multiplies what is there: after letters of 28 pixels,
    // those of 14 would scale by 1 and leave everything twice as large. Colours are carried over.
    ImGuiStyle style;
    std::ranges::copy(ImGui::GetStyle().Colors, style.Colors);
    style.ScaleAllSizes(size / SmallestLetterPixels);
    ImGui::GetStyle() = style;
    unsigned char* pixels = nullptr;
    int width = 0, height = 0;
    // Builds the atlas from all fonts added so far. The pixels remain its own.
    io.Fonts->GetTexDataAsRGBA32(&pixels, &width, &height);
    if (_letters)
        SDL_DestroyTexture(_letters);
    _letters = SDL_CreateTexture(_window.Renderer(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, width, height);
    SDL_UpdateTexture(_letters, nullptr, pixels, width * 4);
    SDL_SetTextureBlendMode(_letters, SDL_BLENDMODE_BLEND);
    // Each draw command brings this back to Paint as its texture.
    io.Fonts->SetTexID(_letters);
}

// Dear ImGui brings some, made of dots, which are sharp in whole multiples of their size. Those that it lacks come from
// the other font.
void ImmediateGui::AddEvenLetters(float size)
{
    constexpr float Height = 13, Width = 7;
    // For 20 pixels, 20 / 13 rounds to 2: letters 26 high and 14 wide. Sizes below 6.5 would round
    // to 0, hence the 1.
    float multiple = std::max(std::round(size / Height), 1.f);
    ImFontConfig config;
    config.SizePixels = Height * multiple;
    config.OversampleH = config.OversampleV = 1;
    config.PixelSnapH = true;
    _evenLetters = ImGui::GetIO().Fonts->AddFontDefault(&config);
    // From here on, letters join the font just added, which keeps those it has. Equal least and
    // greatest advances make the newcomers as wide as the rest.
    config.MergeMode = true;
    config.GlyphMinAdvanceX = config.GlyphMaxAdvanceX = Width * multiple;
    ImGui::GetIO().Fonts->AddFontFromFileTTF(Font::File, config.SizePixels, &config, LettersInUse);
}

ImmediateGui::~ImmediateGui()
{
    // The texture isn't ImGui's, so it goes separately. It belongs to the window's renderer, so
    // the window has to outlive this object.
    ImGui::DestroyContext(_context);
    SDL_DestroyTexture(_letters);
}

// Who let go of something must hear it, wherever the finger is by then.
bool ImmediateGui::Take(const SDL_Event& event)
{
    ImGui::SetCurrentContext(_context);
    ImGuiIO& io = ImGui::GetIO();
    // Queued whatever the answer is, so ImGui also hears of events that go on to the game.
    _reported.push_back(std::make_shared<SDL_Event>(event));
    switch (event.type)
    {
    case SDL_MOUSEMOTION:
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEWHEEL:
        return io.WantCaptureMouse;
    case SDL_TEXTINPUT:
        return io.WantTextInput;
    case SDL_KEYDOWN:
        return io.WantCaptureKeyboard && !IsShortcut(event.key.keysym);
    }
    return false;
}

// Whatever is pressed or let go has a frame of its own. So it counts where the mouse was and for what was written by
// then, however long a frame of the game takes. That has as many of them as it needs: nothing is answered late.
void ImmediateGui::HearReported()
{
    // A motion, a press and a release take three calls: the first stops before the press, the
    // second hears it alone, the third the release.
    for (bool isFirst = true; !_reported.empty(); isFirst = false)
    {
        bool isPress = IsPress(*_reported.front());
        if (isPress && !isFirst)
            return;
        Hear(*_reported.front());
        _reported.pop_front();
        if (isPress)
            return;
    }
}

void ImmediateGui::Hear(const SDL_Event& event)
{
    ImGuiIO& io = ImGui::GetIO();
    auto move = [&](int x, int y)
    {
        Vec2 point = _window.ToScreen({static_cast<float>(x), static_cast<float>(y)});
        // ToScreen's y runs against ImGui's, which counts from the top: in a window 800 high, 700
        // becomes 100.
        io.MousePos = {point.x, _window.Pixels().y - point.y};
    };
    switch (event.type)
    {
    case SDL_MOUSEMOTION:
        return move(event.motion.x, event.motion.y);
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        // The event's own place comes first, as the last motion may have ended elsewhere.
        move(event.button.x, event.button.y);
        io.MouseDown[ButtonOf(event.button)] = event.type == SDL_MOUSEBUTTONDOWN;
        return;
    case SDL_WINDOWEVENT:
        // Nobody tells a window that was put away when the button is let go.
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST)
            std::ranges::fill(io.MouseDown, false);
        return;
    case SDL_MOUSEWHEEL:
        // Adds up, as several turns may share a frame; ImGui sets it back when the frame ends.
        io.MouseWheel += event.wheel.preciseY;
        return;
    case SDL_TEXTINPUT:
        return io.AddInputCharactersUTF8(event.text.text);
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        io.KeysDown[event.key.keysym.scancode] = event.type == SDL_KEYDOWN;
        // Read from the event, so that they fit this key even if it's heard later.
        io.KeyCtrl = event.key.keysym.mod & KMOD_CTRL;
        io.KeyShift = event.key.keysym.mod & KMOD_SHIFT;
        return;
    }
}

// May call makeWidgets several times, once for each ImGui frame, so it mustn't count on a single
// call.
void ImmediateGui::Draw(const std::function<void()>& makeWidgets)
{
    ImGui::SetCurrentContext(_context);
    ImGuiIO& io = ImGui::GetIO();
    Vec2 size = _window.Pixels();
    if (float letter = _letterSize(size); letter != _letter)
        MakeLetters(letter);
    io.DisplaySize = {size.x, size.y};
    io.DeltaTime = std::max(Time::RealDelta, ShortestFrameSeconds);
    std::exception_ptr error;
    // Runs at least once, as widgets are drawn without events too.
    do
    {
        HearReported();
        ImGui::NewFrame();
        try
        {
            makeWidgets();
        }
        catch (...)
        {
            // Windows that it had begun would end the program with the next frame.
            error = std::current_exception();
            ImGui::ErrorCheckEndFrameRecover(nullptr);
        }
        // Ends the frame. Its picture lasts until the next NewFrame, so only the last round's is
        // painted.
        ImGui::Render();
        // The first round carried the time that passed; the others add next to none, so ImGui's
        // clock keeps pace with the game.
        io.DeltaTime = ShortestFrameSeconds;
    } while (!_reported.empty() && !error);
    // Painted before the error goes on, so what was made by then is still seen. Events left over
    // wait for the next Draw.
    Paint();
    if (error)
        std::rethrow_exception(error);
}

void ImmediateGui::Paint()
{
    SDL_Renderer* renderer = _window.Renderer();
    const ImDrawData& picture = *ImGui::GetDrawData();
    for (const ImDrawList* list : std::span(picture.CmdLists, static_cast<std::size_t>(picture.CmdListsCount)))
        for (const ImDrawCmd& step : list->CmdBuffer)
        {
            // ImGui gives left, top, right and bottom, SDL wants a width and a height: 10, 20,
            // 110, 70 becomes 100 by 50 at 10, 20.
            SDL_Rect clip{static_cast<int>(step.ClipRect.x), static_cast<int>(step.ClipRect.y),
                          static_cast<int>(step.ClipRect.z - step.ClipRect.x),
                          static_cast<int>(step.ClipRect.w - step.ClipRect.y)};
            if (clip.w <= 0 || clip.h <= 0)
                continue;
            SDL_RenderSetClipRect(renderer, &clip);
            const ImDrawVert* vertices = list->VtxBuffer.Data + step.VtxOffset;
            // Place, colour and texture point lie together in each vertex, so all three strides
            // are its size. Of 70000 vertices with an offset of 65000, 5000 are passed on.
            SDL_RenderGeometryRaw(
                renderer, static_cast<SDL_Texture*>(step.GetTexID()), &vertices->pos.x, sizeof(ImDrawVert),
                reinterpret_cast<const SDL_Color*>(&vertices->col), sizeof(ImDrawVert), &vertices->uv.x,
                sizeof(ImDrawVert), list->VtxBuffer.Size - static_cast<int>(step.VtxOffset),
                list->IdxBuffer.Data + step.IdxOffset, static_cast<int>(step.ElemCount), sizeof(ImDrawIdx));
        }
    // Otherwise whatever is drawn next would be cut to the last step's rectangle.
    SDL_RenderSetClipRect(renderer, nullptr);
}
}
