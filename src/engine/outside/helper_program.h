#pragma once

#include <string>
#include <vector>

namespace engine
{
// Another program that does something for the game, and what it writes. It is called with its words as they are: no
// shell reads them. It ends with this object.
class HelperProgram
{
public:
    explicit HelperProgram(std::vector<std::string> words);
    ~HelperProgram();
    HelperProgram(const HelperProgram&) = delete;
    HelperProgram& operator=(const HelperProgram&) = delete;

    // Why it didn't start; empty when it did.
    const std::string& Problem() const { return _problem; }
    // Takes what it has written; whether that was all.
    bool ReadToEnd();
    const std::string& Text() const { return _text; }

    // Asks it to end, as Ctrl+C does.
    void Interrupt();
    // Lets it go on by itself.
    void Leave();

private:
    void End(int signal);

    int _process = 0;
    int _output = -1;
    std::string _text;
    std::string _problem;
};
}
