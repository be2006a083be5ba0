#include "engine/outside/saved_values.h"

#include "engine/base/log.h"

#include <sqlite3.h>

#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <limits>
#include <stdexcept>
#include <unistd.h>

namespace engine
{
namespace
{
class DatabaseError : public std::runtime_error
{
public:
    DatabaseError(sqlite3* database, int code)
        : std::runtime_error(fmt::format("{} ({})", database ? sqlite3_errmsg(database) : "out of memory", code))
        , _code(code & 0xFF)
    {
    }
    bool IsInUse() const { return _code == SQLITE_BUSY || _code == SQLITE_LOCKED; }
    // A full disk or a missing permission, for two, say nothing against the file.
    bool IsDamaged() const { return _code == SQLITE_NOTADB || _code == SQLITE_CORRUPT || _code == SQLITE_ERROR; }

private:
    int _code;
};

class Statement
{
public:
    Statement(sqlite3* database, const char* sql)
        : _database(database)
    {
        Check(sqlite3_prepare_v2(database, sql, -1, &_statement, nullptr));
    }
    ~Statement() { sqlite3_finalize(_statement); }
    Statement(const Statement&) = delete;
    Statement& operator=(const Statement&) = delete;

    void Bind(int place, std::int32_t value) { Check(sqlite3_bind_int(_statement, place, value)); }
    void Bind(int place, float value) { Check(sqlite3_bind_double(_statement, place, value)); }
    void Bind(int place, const std::string& value)
    {
        Check(sqlite3_bind_text64(_statement, place, value.data(), value.size(), SQLITE_TRANSIENT, SQLITE_UTF8));
    }

    // Whether there is a row to read.
    bool Next()
    {
        int code = sqlite3_step(_statement);
        if (code != SQLITE_ROW && code != SQLITE_DONE)
            Check(code);
        return code == SQLITE_ROW;
    }
    void RunAgain()
    {
        Next();
        Check(sqlite3_reset(_statement));
    }

    std::string Text(int column) const
    {
        auto* text = reinterpret_cast<const char*>(sqlite3_column_text(_statement, column));
        return text ? std::string(text, sqlite3_column_bytes(_statement, column)) : std::string();
    }
    SavedValue Value(int column) const
    {
        switch (sqlite3_column_type(_statement, column))
        {
        case SQLITE_INTEGER:
            return sqlite3_column_int(_statement, column);
        case SQLITE_FLOAT:
            return static_cast<float>(sqlite3_column_double(_statement, column));
        case SQLITE_NULL:
            return std::numeric_limits<float>::quiet_NaN(); // the database has no other way to keep it
        default:
            return Text(column);
        }
    }

private:
    void Check(int code) const
    {
        if (code != SQLITE_OK)
            throw DatabaseError(_database, code);
    }
    sqlite3* _database;
    sqlite3_stmt* _statement = nullptr;
};

// The database would call it damage, or an error of the disk.
void CheckPermission(const std::filesystem::path& path)
{
    if (faccessat(AT_FDCWD, path.c_str(), R_OK | W_OK, AT_EACCESS) != 0 && errno != ENOENT)
        throw std::runtime_error(
            fmt::format("Can't open the saved state in {}: {}", path.string(), std::strerror(errno)));
}

void Run(sqlite3* database, const char* sql)
{
    Statement statement(database, sql);
    while (statement.Next())
        ;
}
}

void SavedValues::Closing::operator()(sqlite3* database) const
{
    sqlite3_close(database);
}

SavedValues::SavedValues(std::filesystem::path file)
    : _file(std::move(file))
{
    if (_file.has_parent_path())
    {
        std::filesystem::create_directories(_file.parent_path());
        CheckPermission(_file.parent_path());
    }
    CheckPermission(_file);
    try
    {
        if (!TryOpen() && !(TakeCopy() && TryOpen()))
            Open();
    }
    catch (const DatabaseError& error)
    {
        throw std::runtime_error(
            error.IsInUse() ? fmt::format("Another running game uses the saved state in {}", _file.string())
                            : fmt::format("Can't open the saved state in {}: {}", _file.string(), error.what()));
    }
    KeepCopy();
}

SavedValues::~SavedValues()
{
    _isDue = true;
    Save();
}

void SavedValues::Open()
{
    _values.clear();
    sqlite3* database = nullptr;
    int code = sqlite3_open(_file.c_str(), &database);
    _database.reset(database);
    if (code != SQLITE_OK)
        throw DatabaseError(database, code);

    // The lock is the program's as long as it lives: a second game would overwrite what this one saves.
    Run(database, "PRAGMA locking_mode = EXCLUSIVE");
    Run(database, "PRAGMA journal_mode = WAL");
    Run(database, "PRAGMA synchronous = NORMAL");
    Run(database, "CREATE TABLE IF NOT EXISTS saved (key TEXT PRIMARY KEY, value) WITHOUT ROWID");
    Statement rows(database, "SELECT key, value FROM saved");
    while (rows.Next())
        _values.insert_or_assign(rows.Text(0), rows.Value(1));
}

// False when it is damaged; then it is out of the way.
bool SavedValues::TryOpen()
{
    try
    {
        Open();
        return true;
    }
    catch (const DatabaseError& error)
    {
        if (!error.IsDamaged())
            throw;
        LogError("The saved state in {} can't be read: {}", _file.string(), error.what());
        SetAside();
        return false;
    }
}

bool SavedValues::TakeCopy()
{
    _isOlder = std::filesystem::exists(Copy());
    if (_isOlder)
        std::filesystem::rename(Copy(), _file);
    return _isOlder;
}

void SavedValues::KeepCopy() const
{
    if (_values.empty())
        return;
    try
    {
        auto fresh = Copy().string() + ".new";
        std::filesystem::remove(fresh);
        Statement copying(_database.get(), "VACUUM INTO ?");
        copying.Bind(1, fresh);
        copying.Next();
        std::filesystem::rename(fresh, Copy());
    }
    catch (const std::exception& error)
    {
        LogWarning("The saved state can't be copied: {}", error.what());
    }
}

void SavedValues::SetAside() const
{
    auto other = _file;
    for (int i = 1; std::filesystem::exists(other); i++)
        other = _file.string() + ".damaged" + std::to_string(i);
    // Its journal goes along: beside a fresh file it would be taken for that one's.
    for (const char* journal : {"-wal", "-shm"})
        if (std::filesystem::exists(_file.string() + journal))
            std::filesystem::rename(_file.string() + journal, other.string() + journal);
    std::filesystem::rename(_file, other);
    LogError("It is kept as {}", other.string());
}

void SavedValues::Set(std::string_view key, SavedValue value)
{
    _values.insert_or_assign(std::string(key), std::move(value));
    _unsaved.emplace(key);
    _isDue = true;
}

void SavedValues::Delete(std::string_view key)
{
    auto at = _values.find(key);
    if (at == _values.end())
        return;
    _values.erase(at);
    _unsaved.emplace(key);
    _isDue = true;
}

void SavedValues::DeleteAll()
{
    for (auto& [key, value] : _values)
        _unsaved.insert(key);
    _values.clear();
    _isDue = true;
}

// To close it would take the lock from the other one.
void SavedValues::LeaveFile()
{
    static_cast<void>(_database.release());
}

void SavedValues::Save()
{
    if (!_isDue || _unsaved.empty() || !_database)
        return;
    // What can't be written now is tried again with the next change, not in every frame.
    _isDue = false;
    try
    {
        Write();
        _unsaved.clear();
    }
    catch (const DatabaseError& error)
    {
        LogError("Can't write the saved state to {}: {}", _file.string(), error.what());
        if (!sqlite3_get_autocommit(_database.get()))
            sqlite3_exec(_database.get(), "ROLLBACK", nullptr, nullptr, nullptr);
    }
}

void SavedValues::SaveToDisk()
{
    sqlite3_exec(_database.get(), "PRAGMA synchronous = FULL", nullptr, nullptr, nullptr);
    Save();
    sqlite3_exec(_database.get(), "PRAGMA synchronous = NORMAL", nullptr, nullptr, nullptr);
}

void SavedValues::Write()
{
    auto* database = _database.get();
    Run(database, "BEGIN IMMEDIATE");
    Statement set(database, "INSERT OR REPLACE INTO saved VALUES (?, ?)");
    Statement remove(database, "DELETE FROM saved WHERE key = ?");
    for (auto& key : _unsaved)
    {
        auto at = _values.find(key);
        auto& statement = at == _values.end() ? remove : set;
        statement.Bind(1, key);
        if (at != _values.end())
            std::visit([&](auto& value) { statement.Bind(2, value); }, at->second);
        statement.RunAgain();
    }
    Run(database, "COMMIT");
}
}
