/*
 * Turns a FileDialog into a command line for zenity, runs it as a HelperProgram and looks again
 * and again, without blocking, whether its output has ended. Each line of that output is a path.
 */
#include "engine/outside/file_dialog.h"

#include "engine/base/log.h"
#include "engine/outside/helper_program.h"
#include "engine/tasks/waits.h"
#include "engine/text/text.h"

namespace engine
{
namespace
{
std::vector<std::string> WordsFor(const FileDialog& dialog)
{
    std::vector<std::string> words{"zenity", "--file-selection", "--title=" + dialog.title,
                                   "--filename=" + dialog.folder + "/" + dialog.name};
    if (dialog.isSaving)
        words.insert(words.end(), {"--save", "--confirm-overwrite"});
    if (dialog.takesSeveral)
        words.insert(words.end(), {"--multiple", "--separator=\n"});
    return words;
}
}

Task<std::vector<std::string>> ChooseFilesAsync(FileDialog dialog, CancellationToken token)
{
    HelperProgram program(WordsFor(dialog));
    // No return is needed: without a running program the pipe ends at once, and the list stays
    // empty.
    if (!program.Problem().empty())
        LogError("{}", program.Problem());
    co_await WaitUntil([&program] { return program.ReadToEnd(); }, token);
    std::vector<std::string> paths;
    // The output ends with a line break, which leaves an empty piece.
    for (auto line : Split(program.Text(), '\n'))
        if (!line.empty())
            paths.emplace_back(line);
    co_return paths;
}
}
