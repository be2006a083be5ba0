#pragma once

#include "engine/outside/files.h"
#include "tests/engine/temporary_folder.h"

#include <chrono>
#include <cstdlib>
#include <string>
#include <thread>

namespace engine
{
// Stands in for a program of the desktop: notes the words that it is called with, and writes an answer.
class FakeProgram
{
public:
    explicit FakeProgram(const std::string& name, const std::string& answer = "")
    {
        auto program = _folder.Path() / name;
        auto words = _words.string();
        WriteFile(program, "#!/bin/sh\nprintf '%s|' \"$@\" > " + words + ".new\nmv " + words + ".new " + words +
                               "\nprintf '" + answer + "'\n");
        std::filesystem::permissions(program, std::filesystem::perms::owner_all);
        setenv("PATH", (_folder.Path().string() + ":" + _path).c_str(), 1);
    }
    ~FakeProgram() { setenv("PATH", _path.c_str(), 1); }

    bool WasCalled() const { return std::filesystem::exists(_words); }
    // Each word ends with "|". Empty when nobody called.
    std::string WaitForWords() const
    {
        for (int i = 0; i < 5000 && !std::filesystem::exists(_words); i++)
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        return std::filesystem::exists(_words) ? ReadFile(_words) : "";
    }

private:
    TemporaryFolder _folder;
    std::filesystem::path _words = _folder.Path() / "words";
    std::string _path = std::getenv("PATH");
};
}
