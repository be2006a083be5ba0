#include "engine/outside/desktop_note.h"

#include "engine/text/text.h"

namespace engine
{
namespace
{
constexpr auto Opening = "default"; // what a click on the note itself is called

std::vector<std::string> WordsFor(const std::string& program, const std::string& title, const std::string& text,
                                  const std::string& icon)
{
    std::vector<std::string> words{"notify-send", "--app-name=" + program, "--print-id",
                                   std::string("--action=") + Opening + "=Open"};
    if (!icon.empty())
        words.push_back("--icon=" + icon);
    // The text may hold marks like <b> and \n; ours is to be read as it stands.
    std::string plain = ReplaceAll(ReplaceAll(ReplaceAll(text, "&", "&amp;"), "<", "&lt;"), "\\", "\\\\");
    words.insert(words.end(), {"--", title, plain});
    return words;
}
}

DesktopNote::DesktopNote(const std::string& program, const std::string& title, const std::string& text,
                         const std::string& icon)
    : _program(WordsFor(program, title, text, icon))
{
}

DesktopNote::Fate DesktopNote::GetFate()
{
    // It writes the note's number, 0 for one that couldn't be shown, and when the player clicked on it, the action.
    if (!_program.ReadToEnd() || !_program.Problem().empty() || _program.Text().empty() ||
        _program.Text().starts_with('0'))
        return Fate::Shown;
    return _program.Text().ends_with(std::string("\n") + Opening + "\n") ? Fate::Opened : Fate::Dismissed;
}
}
