#pragma once

#include <cstdint>
#include <functional>
#include <limits>
#include <optional>
#include <string>
#include <variant>
#include <vector>

namespace engine
{
// One line of a console page: a value to read and perhaps to change, or a button.
struct ConsoleOption
{
    // Whole numbers also stand for one of the choices.
    using Value = std::variant<bool, std::int64_t, double, std::string>;
    using Choice = std::pair<std::int64_t, std::string>;

    std::string category;
    std::string name;
    int order = 0; // within the category, ascending
    std::function<Value()> get{};
    std::function<void(const Value&)> set{}; // none: it can only be read
    std::function<void()> press{};           // a button has this alone
    double min = std::numeric_limits<double>::lowest();
    double max = std::numeric_limits<double>::max();
    double step = 1;
    std::vector<Choice> choices{};
    std::optional<Value> written{}; // somebody is at it, so it doesn't count yet
};

// What a feature offers to those who develop and test it.
class IConsolePage
{
public:
    virtual ~IConsolePage() = default;
    // Asked for once, when the page is added.
    virtual std::vector<ConsoleOption> ConsoleOptions() = 0;
};
}
