/*
 * Keeps pages of options and the latest log lines and draws them over the game. Pages and pins
 * live in function statics, so they may come before a Console and outlast it. FrameLoop::Drawn
 * calls Draw, which handles F1 and then draws either the pinned options or the window with its
 * tabs. An option passes through DrawOption to DrawValue; what is typed waits in the option's
 * written until IsComplete lets it go to set. Closing therefore waits until the options were drawn
 * once more.
 */
#include "engine/console/console.h"

#include "engine/base/enum_names.h"
#include "engine/base/life.h"
#include "engine/base/log.h"
#include "engine/base/ordered_map.h"
#include "engine/data/json.h"
#include "engine/loop/application.h"
#include "engine/loop/frame_loop.h"

#include <SDL.h>
#include <imgui.h>
#include <imgui_internal.h>
#include <imgui_stdlib.h>

#include <algorithm>
#include <set>

namespace engine
{
namespace
{
// Shared, so that a loop that is drawing can keep the options alive while one of them removes
// their page.
struct AddedPage
{
    // Not owned. Once the page is added, this is compared but never followed.
    IConsolePage* page;
    // May be null; such a page stays until RemovePage is called.
    std::shared_ptr<Life> life;
    // An option's address is its ImGui ID in DrawOptions, so it has to stay the same from frame to
    // frame.
    std::vector<std::unique_ptr<ConsoleOption>> options;
};

std::vector<std::shared_ptr<AddedPage>>& Pages()
{
    static std::vector<std::shared_ptr<AddedPage>> pages;
    return pages;
}

// Pairs of category and name. A pin needs no option yet: it shows once a page brings one that
// matches.
std::set<std::pair<std::string, std::string>>& Pinned()
{
    static std::set<std::pair<std::string, std::string>> pinned;
    return pinned;
}

// Those of a scene that was left. Most people never open the console.
void ForgetEndedPages()
{
    std::erase_if(Pages(), [](auto& added) { return added->life && !added->life->alive; });
}

ImVec4 ColorOf(Severity severity)
{
    return severity >= Severity::Error     ? ImVec4{1, 0.45f, 0.4f, 1}
           : severity == Severity::Warning ? ImVec4{1, 0.85f, 0.4f, 1}
                                           : ImVec4{0.9f, 0.9f, 0.9f, 1};
}

// Strings go out as they are, without the quotes that JSON puts around them.
std::string TextOf(const ConsoleOption::Value& value)
{
    if (auto* text = std::get_if<std::string>(&value))
        return *text;
    return std::visit([](auto& one) { return Json(one).Write(); }, value);
}
}

// Adding a page again lists its options again; RemovePage takes away all its entries.
void Console::AddPage(IConsolePage& page)
{
    ForgetEndedPages();
    auto added = std::make_shared<AddedPage>(&page, FindLife(&page));
    for (auto& option : page.ConsoleOptions())
        added->options.push_back(std::make_unique<ConsoleOption>(std::move(option)));
    Pages().push_back(std::move(added));
}

void Console::RemovePage(IConsolePage& page)
{
    std::erase_if(Pages(), [&](auto& added) { return added->page == &page; });
}

void Console::SetVisible(bool isVisible)
{
    // Settles a close that was still waiting: an option that opens the console while F1 closes it
    // wins.
    Closes = false;
    // The new state is stored before anybody is told, so a listener that asks IsVisible finds what
    // it was told. Setting true twice tells it once.
    if (std::exchange(Visible, isVisible) != isVisible)
        Tell("The console opens or closes", VisibilityChanged, isVisible);
}

void Console::Pin(const std::string& category, const std::string& name)
{
    Pinned().emplace(category, name);
}

void Console::Unpin(const std::string& category)
{
    std::erase_if(Pinned(), [&](auto& option) { return option.first == category; });
}

// The listener is the last member, so the lines and the counter exist before it can be called and
// are still there when it goes.
Console::Console(Window& window)
    : _gui(window)
    , _listener(
          [this](const LogLine& line)
          {
              _lines.push_back(line);
              if (_lines.size() > MostLines)
              {
                  // At the 501st line the oldest goes. Adding and removing at a deque's ends
                  // leaves pointers to the other lines valid, so only this one must be given up.
                  if (_openLine == &_lines.front())
                      _openLine = nullptr;
                  _lines.pop_front();
              }
              _newErrors += line.severity >= Severity::Error;
          })
{
    FrameLoop::Drawn.Add(this, &Console::Draw);
    Application::AddEventFilter(this, [this](const SDL_Event& event) { return Take(event); });
}

Console::~Console()
{
    // Both registrations point to this object, so they end with it. Visible is static and would go
    // on saying that the console is open; VisibilityChanged isn't raised here.
    Application::RemoveEventFilter(this);
    FrameLoop::Drawn.Remove(this, &Console::Draw);
    Visible = false;
}

bool Console::Take(const SDL_Event& event)
{
    // Asked before F1 is looked at, as the GUI has to queue the key: Draw finds it there.
    bool isTaken = _gui.Take(event);
    return isTaken || (event.type == SDL_KEYDOWN && event.key.keysym.scancode == SDL_SCANCODE_F1);
}

// Also when there is nothing to see: it would go on taking the mouse that lay over it.
void Console::Draw()
{
    // Held for all rounds that one Draw of the GUI may run.
    bool hasNewErrors = TellsErrors && _newErrors;
    _gui.Draw(
        [this, hasNewErrors]
        {
            // Keys go by SDL's scancodes, as ImmediateGui fills them in. Without repeats, holding
            // F1 switches once.
            bool isSwitched = ImGui::IsKeyPressed(SDL_SCANCODE_F1, false);
            // Opening happens at once, closing after the widgets: with 12 typed and F1 pressed,
            // IsComplete sees Closes and 12 is still set.
            Closes = isSwitched && Visible;
            if (isSwitched && !Visible)
                SetVisible(true);
            if (!Visible && hasNewErrors)
                DrawErrorMark();
            if (!Visible)
                return DrawPinned();
            ImGuiIO& io = ImGui::GetIO();
            ImGui::SetNextWindowPos({0, 0}, ImGuiCond_Once);
            ImGui::SetNextWindowSize({io.DisplaySize.x, io.DisplaySize.y * 0.6f}, ImGuiCond_Once);
            ImGui::SetNextWindowSizeConstraints({}, io.DisplaySize); // also once the game's window is smaller
            ImGui::SetNextWindowBgAlpha(0.9f);
            bool staysOpen = true;
            if (ImGui::Begin("Console", &staysOpen) && ImGui::BeginTabBar("Tabs"))
            {
                if (ImGui::BeginTabItem("Options"))
                {
                    DrawOptions();
                    ImGui::EndTabItem();
                }
                // Chooses the tab for one frame; asking again in each would keep the other tab
                // from being opened.
                auto flags = std::exchange(_showsLog, false) ? ImGuiTabItemFlags_SetSelected : 0;
                if (ImGui::BeginTabItem("Log", nullptr, flags))
                {
                    DrawLog();
                    ImGui::EndTabItem();
                }
                ImGui::EndTabBar();
            }
            // End is due whatever Begin returned, while tab bars and tabs are ended only if they
            // began.
            ImGui::End();
            if (!staysOpen || Closes)
                SetVisible(false);
        });
}

void Console::DrawErrorMark()
{
    // The pivot {1, 0} holds the window's upper right corner in place, however long the text gets.
    ImGui::SetNextWindowPos({ImGui::GetIO().DisplaySize.x, 0}, ImGuiCond_Always, {1, 0});
    ImGui::Begin("Errors", nullptr, ImGuiWindowFlags_NoDecoration | ImGuiWindowFlags_AlwaysAutoResize);
    ImGui::PushStyleColor(ImGuiCol_Text, ColorOf(Severity::Error));
    if (ImGui::Button(fmt::format("{} error{}", _newErrors, _newErrors == 1 ? "" : "s").c_str()))
    {
        // Draw looks at Visible again after this, so the window comes in the same round, with the
        // log in front.
        _showsLog = true;
        SetVisible(true);
    }
    ImGui::PopStyleColor();
    ImGui::End();
}

void Console::DrawPinned()
{
    if (Pinned().empty())
        return;
    ForgetEndedPages();
    ImGui::SetNextWindowPos({0, ImGui::GetIO().DisplaySize.y}, ImGuiCond_Always, {0, 1});
    ImGui::SetNextWindowBgAlpha(0.7f);
    ImGui::Begin("Pinned", nullptr, ImGuiWindowFlags_NoDecoration | ImGuiWindowFlags_AlwaysAutoResize);
    // The window fits itself to its content, so fields need a width that doesn't depend on it.
    ImGui::PushItemWidth(ImGui::GetFontSize() * 5);
    // Copies the pointers: an option that adds or removes a page would otherwise change the vector
    // under this loop.
    auto pages = Pages();
    for (auto& page : pages)
        for (auto& option : page->options)
            if (Pinned().contains({option->category, option->name}))
                DrawOption(*option);
    ImGui::PopItemWidth();
    ImGui::End();
}

void Console::DrawOptions()
{
    ForgetEndedPages();
    // An option may open, close or end pages, so they are kept until all are drawn.
    auto pages = Pages();
    OrderedMap<std::string, std::vector<ConsoleOption*>> categories;
    // Named first, though still empty, they come ahead of the others. Those that no page fills are
    // passed over below.
    for (auto& first : FirstCategories)
        categories[first];
    for (auto& page : pages)
        for (auto& option : page->options)
            categories[option->category].push_back(option.get());
    for (auto [category, options] : categories)
    {
        if (options.empty())
            continue;
        // Equal orders stay as the pages gave them: 0, 1, 0 becomes first, third, second.
        std::ranges::stable_sort(options, {}, &ConsoleOption::order);
        // What was being written there counts before it's folded.
        auto isWritten = [](auto* option) { return option->written.has_value(); };
        // The header stands on the left so that it's drawn in any case. Folded with a value still
        // written, the fields are drawn once more for IsComplete to hand it on.
        if (!ImGui::CollapsingHeader(category.c_str()) && std::ranges::none_of(options, isWritten))
            continue;
        for (ConsoleOption* option : options)
        {
            // ImGui makes IDs from names, which options of several categories may share.
            ImGui::PushID(option);
            // A long name takes room from the value.
            float room = ImGui::GetContentRegionAvail().x - ImGui::CalcTextSize(option->name.c_str()).x -
                         ImGui::GetStyle().ItemInnerSpacing.x;
            // With 300 pixels left, a name of 180 and a gap of 4, the field gets at most 116.
            ImGui::PushItemWidth(std::min(ImGui::CalcItemWidth(), room));
            DrawOption(*option);
            ImGui::PopItemWidth();
            ImGui::PopID();
        }
    }
}

// With press it's a button and get isn't called; without it, get must be there. What any of them
// throws is logged, and the next option is drawn as usual.
void Console::DrawOption(ConsoleOption& option)
{
    try
    {
        if (!option.press)
            DrawValue(option, option.get());
        else if (ImGui::Button(option.name.c_str()))
            option.press();
    }
    catch (...)
    {
        LogError("The console's \"{}\": {}", option.name, Describe(std::current_exception()));
    }
}

// Written values count when they are complete, as each digit would set another one: with Enter, or with whatever is
// done next, which may be the button that needs them. If that lies above, the field has forgotten its text by then.
bool Console::IsComplete(ConsoleOption& option, ConsoleOption::Value& value, bool isChanged)
{
    // Whoever holds its "+" or "-" has written, and goes on from there.
    bool isWriting = ImGui::IsItemActive() && ImGui::GetInputTextState(ImGui::GetActiveID());
    // Typing 1 and then 2 writes 1 and then 12, and both wait while the field is active. No change
    // in an active field means that its text gives the value from get again, so nothing is left to
    // wait for.
    if (isChanged)
        option.written = value;
    else if (isWriting || ImGui::IsKeyPressed(ImGui::GetKeyIndex(ImGuiKey_Escape)))
        option.written.reset(); // as it was
    if (!option.written || (isWriting && !Closes))
        return false;
    // Taken from written, as the widget may show the old value again by now. Emptying it makes
    // sure that it's set once.
    value = *std::exchange(option.written, {});
    return true;
}

// Widgets change this copy; the game hears of it through set at the end.
void Console::DrawValue(ConsoleOption& option, ConsoleOption::Value value)
{
    const char* name = option.name.c_str();
    auto text = TextOf(value);
    bool isChanged = false;
    if (!option.set)
        ImGui::LabelText(name, "%s", text.c_str());
    else if (auto* isOn = std::get_if<bool>(&value))
        isChanged = ImGui::Checkbox(name, isOn);
    else if (auto* written = std::get_if<std::string>(&value))
        isChanged = IsComplete(option, value, ImGui::InputText(name, written));
    else if (auto* decimal = std::get_if<double>(&value))
    {
        // IsComplete keeps the value's type, so the pointer still holds afterwards. Clamping comes
        // last: with a max of 10, a typed 25 is set as 10.
        isChanged = IsComplete(option, value, ImGui::InputDouble(name, decimal, option.step, 0, "%g"));
        *decimal = std::clamp(*decimal, option.min, option.max);
    }
    else if (auto& number = std::get<std::int64_t>(value); option.choices.empty())
    {
        // Cut to a whole number: 2.5 steps by 2.
        auto step = static_cast<std::int64_t>(option.step);
        isChanged = IsComplete(option, value, ImGui::InputScalar(name, ImGuiDataType_S64, &number, &step));
        // Numbers within the range never go through double and back, which would turn
        // 9007199254740993 into 9007199254740992.
        if (static_cast<double>(number) < option.min || static_cast<double>(number) > option.max)
            number = static_cast<std::int64_t>(std::clamp(static_cast<double>(number), option.min, option.max));
    }
    else
    {
        // A number without a choice shows as itself: 7, where there are only 0 and 1, reads "7".
        auto chosen = std::ranges::find(option.choices, number, &ConsoleOption::Choice::first);
        if (!ImGui::BeginCombo(name, chosen == option.choices.end() ? text.c_str() : chosen->second.c_str()))
            return;
        for (auto& [choice, label] : option.choices)
            if (ImGui::Selectable(label.c_str(), choice == number))
                number = choice, isChanged = true;
        ImGui::EndCombo();
    }
    if (isChanged)
        option.set(value);
}

void Console::DrawLog()
{
    // Whoever sees the log has seen its errors, so the mark goes.
    _newErrors = 0;
    for (Severity severity : EnumValues<Severity>())
    {
        if (ImGui::RadioButton(std::string(EnumName(severity)).c_str(), _shownFrom == severity))
            _shownFrom = severity;
        ImGui::SameLine();
    }
    // The open line points into the deque and has to go with it.
    if (ImGui::Button("Clear"))
        _lines.clear(), _openLine = nullptr;
    ImGui::BeginChild("Lines");
    ImGui::PushFont(_gui.EvenLetters());
    for (const LogLine& line : _lines)
    {
        if (line.severity < _shownFrom)
            continue;
        ImGui::PushStyleColor(ImGuiCol_Text, ColorOf(line.severity));
        ImGui::TextWrapped("%s", line.text.c_str());
        ImGui::PopStyleColor();
        if (ImGui::IsItemClicked())
        {
            // A second click closes the line. The calls become text at the click, not in every
            // frame.
            _openLine = _openLine == &line ? nullptr : &line;
            _openCalls = line.calls.ToText();
        }
        if (_openLine == &line)
            ImGui::TextWrapped("%s", _openCalls.c_str());
    }
    // Follows new lines only from the end; whoever scrolled up stays there.
    if (ImGui::GetScrollY() >= ImGui::GetScrollMaxY())
        ImGui::SetScrollHereY(1);
    ImGui::PopFont();
    ImGui::EndChild();
}
}
