#pragma once

#include "engine/base/log.h"
#include "engine/console/console_page.h"
#include "engine/console/immediate_gui.h"
#include "engine/events/event.h"

#include <deque>
#include <string>

union SDL_Event;

namespace engine
{
class Window;

// Lies over the game's picture and shows pages of options and the log, for developers and testers. F1 opens and closes
// it. There is one while the program holds it; pages may come before.
class Console
{
public:
    // Options of one category stand together, whatever pages they come from. A page that ended is forgotten.
    static void AddPage(IConsolePage& page);
    static void RemovePage(IConsolePage& page);

    static inline Event<bool> VisibilityChanged;
    static bool IsVisible() { return Visible; }
    static void SetVisible(bool isVisible);
    // Options that stay on the screen while the console is closed; until all of a category go again.
    static void Pin(const std::string& category, const std::string& name);
    static void Unpin(const std::string& category);
    // They stand above the others, in this order.
    static inline std::vector<std::string> FirstCategories;
    // A mark in the corner tells of errors, also while the console is closed.
    static inline bool TellsErrors = false;

    explicit Console(Window& window);
    ~Console();
    Console(const Console&) = delete;
    Console& operator=(const Console&) = delete;

private:
    static constexpr std::size_t MostLines = 500;

    bool Take(const SDL_Event& event);
    void Draw();
    void DrawErrorMark();
    static void DrawPinned();
    void DrawOptions();
    static void DrawOption(ConsoleOption& option);
    static void DrawValue(ConsoleOption& option, ConsoleOption::Value value);
    static bool IsComplete(ConsoleOption& option, ConsoleOption::Value& value, bool isChanged);
    void DrawLog();

    static inline bool Visible = false;
    static inline bool Closes = false; // once it was drawn again, as what somebody is writing counts

    ImmediateGui _gui;
    std::deque<LogLine> _lines;
    int _newErrors = 0;
    bool _showsLog = false; // next time it opens
    Severity _shownFrom = Severity::Info;
    const LogLine* _openLine = nullptr; // a click shows the way that led there
    std::string _openCalls;
    LogListener _listener;
};
}
