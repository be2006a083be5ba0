#pragma once

#include "engine/base/errors.h"
#include "engine/base/type_name.h"
#include "game.h"

#include <fmt/format.h>

#include <string>
#include <string_view>

namespace engine
{
class SavedValues;
}

namespace velmora
{
// A service's own logger: every line begins with its owner's name, and one threshold for the whole game decides
// which lines are written. Testers raise or lower it, and it holds across restarts.
class DravoLogger
{
public:
    enum class LogLevel : int
    {
        None = 0,
        Trace = 1,
        Debug = 2,
        Info = 3,
        Warning = 4,
        Error = 5
    };
    static constexpr const char* PlayerPrefsKey = "DravoLogger.LogLevel";

    explicit DravoLogger(std::string_view owner)
        : _owner(owner)
    {
    }

    static LogLevel Level();
    static void SetLevel(LogLevel level);
    static bool IsLevelEnabled(LogLevel level) { return level >= Level(); }

    // Where the threshold is kept: read once, at its first use, and written by SetLevel. Null: nowhere.
    static void SetStorage(SavedValues* storage);

    template <class... Args>
    void Trace(fmt::format_string<Args...> format, Args&&... args) const
    {
        Write(LogLevel::Trace, format, fmt::make_format_args(args...));
    }
    template <class... Args>
    void Debug(fmt::format_string<Args...> format, Args&&... args) const
    {
        Write(LogLevel::Debug, format, fmt::make_format_args(args...));
    }
    template <class... Args>
    void Info(fmt::format_string<Args...> format, Args&&... args) const
    {
        Write(LogLevel::Info, format, fmt::make_format_args(args...));
    }
    template <class... Args>
    void Warning(fmt::format_string<Args...> format, Args&&... args) const
    {
        Write(LogLevel::Warning, format, fmt::make_format_args(args...));
    }
    template <class... Args>
    void Error(fmt::format_string<Args...> format, Args&&... args) const
    {
        Write(LogLevel::Error, format, fmt::make_format_args(args...));
    }

private:
    void Write(LogLevel level, fmt::string_view format, fmt::format_args args) const;
    std::string _owner;
};

// The usual way: a member `DravoLoggerOf<LevelController> _logger;`
template <class T>
class DravoLoggerOf : public DravoLogger
{
public:
    DravoLoggerOf()
        : DravoLogger(TypeName<T>())
    {
    }
};
}
