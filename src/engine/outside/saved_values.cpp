/*
 * Keeps values in a map in memory and mirrors them to an SQLite table, with a copy of the file
 * beside it. Set() and Delete() change the map and note the key in _unsaved; Save() writes the
 * noted keys in one transaction and forgets them only when it succeeded. Opening reads the whole
 * table into the map. DatabaseError decides what a failure leads to: a damaged file is set aside
 * and begun anew, from the copy at the start or from memory later, while other failures are thrown
 * by the constructor and logged by Save().
 */
#include "engine/outside/saved_values.h"

#include "engine/base/disposable.h"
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
    // The low byte of an extended code is its basic one: SQLITE_BUSY_RECOVERY, 261, becomes 5,
    // SQLITE_BUSY. The message is fetched right here because the next call on the database may
    // replace it.
    DatabaseError(sqlite3* database, int code)
        : std::runtime_error(fmt::format("{} ({})", database ? sqlite3_errmsg(database) : "out of memory", code))
        , _code(code & 0xFF)
    {
    }
    // For damage that the integrity check reports while the calls themselves succeed. The code
    // makes IsDamaged() true, so it is handled like the rest.
    explicit DatabaseError(const std::string& damage)
        : std::runtime_error(damage)
        , _code(SQLITE_CORRUPT)
    {
    }
    bool IsInUse() const { return _code == SQLITE_BUSY || _code == SQLITE_LOCKED; }
    // A full disk or a missing permission, for two, say nothing against the file.
    bool IsDamaged() const { return _code == SQLITE_NOTADB || _code == SQLITE_CORRUPT || _code == SQLITE_ERROR; }

private:
    int _code;
};

// Owns one prepared statement and turns failures of preparing, binding and stepping into a
// DatabaseError. It has to be gone before its database is closed, for sqlite3_close() refuses
// while a statement is left.
class Statement
{
public:
    Statement(sqlite3* database, const char* sql)
        : _database(database)
    {
        // When this throws, the destructor doesn't run; nothing leaks, because SQLite leaves the
        // pointer null on an error.
        Check(sqlite3_prepare_v2(database, sql, -1, &_statement, nullptr));
    }
    ~Statement() { sqlite3_finalize(_statement); }
    Statement(const Statement&) = delete;
    Statement& operator=(const Statement&) = delete;

    void Bind(int place, std::int32_t value) { Check(sqlite3_bind_int(_statement, place, value)); }
    void Bind(int place, float value) { Check(sqlite3_bind_double(_statement, place, value)); }
    void Bind(int place, const std::string& value)
    {
        // SQLITE_TRANSIENT makes SQLite copy the text, so it needn't outlive the call.
        Check(sqlite3_bind_text64(_statement, place, value.data(), value.size(), SQLITE_TRANSIENT, SQLITE_UTF8));
    }

    // Whether there is a row to read.
    bool Next()
    {
        int code = sqlite3_step(_statement);
        // A row and the end are both good news, but neither is SQLITE_OK, and Check() would throw.
        if (code != SQLITE_ROW && code != SQLITE_DONE)
            Check(code);
        return code == SQLITE_ROW;
    }
    // For statements that give no rows, where one step does all the work. Without the reset SQLite
    // would refuse the next Bind().
    void RunAgain()
    {
        Next();
        Check(sqlite3_reset(_statement));
    }

    std::string Text(int column) const
    {
        auto* text = reinterpret_cast<const char*>(sqlite3_column_text(_statement, column));
        // The length comes from SQLite, so a zero byte inside the text doesn't cut it short. It is
        // asked for after the text, whose fetching may convert the value.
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
    // A file that isn't there yet is no obstacle: Open() creates it.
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

void PrepareTable(sqlite3* database)
{
    // The value column has no type, so SQLite converts nothing: 1.0 comes back as a decimal and
    // not as a whole number.
    Run(database, "CREATE TABLE IF NOT EXISTS saved (key TEXT PRIMARY KEY, value) WITHOUT ROWID");
}

// How many values there are. Older games don't count them.
int ReadCount(sqlite3* database)
{
    // SQLite leaves this number in the file's header to the program; it is 0 in a new file.
    Statement count(database, "PRAGMA user_version");
    return count.Next() ? std::get<std::int32_t>(count.Value(0)) : 0;
}

// Empty when the check finds nothing. It reads through the whole file, so ReadAll() asks for it
// only when values seem to be missing.
std::string FindDamage(sqlite3* database)
{
    Statement check(database, "PRAGMA integrity_check(1)");
    return check.Next() && check.Text(0) != "ok" ? check.Text(0) : "";
}

// With a count of 10 and 7 rows, the file is checked, and a fault found there is thrown. If the
// check finds none, the 7 rows are taken as they are. A count of 0 never leads to a check.
SavedValues::Values ReadAll(sqlite3* database)
{
    SavedValues::Values values;
    Statement rows(database, "SELECT key, value FROM saved");
    while (rows.Next())
        values.insert_or_assign(rows.Text(0), rows.Value(1));
    // Some damage takes values away without an error.
    if (ReadCount(database) > std::ssize(values))
        if (auto damage = FindDamage(database); !damage.empty())
            throw DatabaseError(damage);
    return values;
}

void SetAside(const std::filesystem::path& file)
{
    auto other = file;
    // The file itself exists, so the first round moves on to ".damaged1"; if that is taken,
    // ".damaged2" follows. Nothing set aside earlier is overwritten.
    for (int i = 1; std::filesystem::exists(other); i++)
        other = file.string() + ".damaged" + std::to_string(i);
    // Its journal goes along: beside a fresh file it would be taken for that one's.
    for (const char* journal : {"-wal", "-shm"})
        if (std::filesystem::exists(file.string() + journal))
            std::filesystem::rename(file.string() + journal, other.string() + journal);
    std::filesystem::rename(file, other);
    LogError("It is kept as {}", other.string());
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
        // The folder must be writable too, for SQLite puts its journal beside the file.
        CheckPermission(_file.parent_path());
    }
    CheckPermission(_file);
    try
    {
        // The inner handler mends damage; the outer one words whatever is left for the player,
        // also a failure of the new file.
        try
        {
            Open();
            _values = ReadAll(_database.get());
        }
        catch (const DatabaseError& error)
        {
            // Only damage may lead to BeginAnew(): a file that another game holds must stay where
            // it is.
            if (!error.IsDamaged())
                throw;
            LogError("The saved state in {} can't be read: {}", _file.string(), error.what());
            BeginAnew();
        }
    }
    catch (const DatabaseError& error)
    {
        throw std::runtime_error(
            error.IsInUse() ? fmt::format("Another running game uses the saved state in {}", _file.string())
                            : fmt::format("Can't open the saved state in {}: {}", _file.string(), error.what()));
    }
    if (_values.empty())
        TakeCopy();
    else
        KeepCopy();
}

SavedValues::~SavedValues()
{
    // Keys that an earlier Save() couldn't write get a last try. The copy is renewed only if that
    // worked, so an incomplete file doesn't replace a better copy.
    _isDue = true;
    Save();
    if (IsSaved())
        KeepCopy();
}

void SavedValues::Open()
{
    sqlite3* database = nullptr;
    int code = sqlite3_open(_file.c_str(), &database);
    // SQLite usually gives a handle even when opening fails. It is owned before the code is looked
    // at, so that it gets closed and can still supply the message.
    _database.reset(database);
    if (code != SQLITE_OK)
        throw DatabaseError(database, code);

    // The lock is the program's as long as it lives: a second game would overwrite what this one saves.
    Run(database, "PRAGMA locking_mode = EXCLUSIVE");
    // The lock mode is set before this, so that SQLite keeps the journal's index in its own memory
    // and needs no shared file for it.
    Run(database, "PRAGMA journal_mode = WAL");
    // A commit doesn't wait for the disk then. A killed program loses nothing committed, but a
    // power cut may take the last commits; SaveToDisk() is for those who can't accept that.
    Run(database, "PRAGMA synchronous = NORMAL");
    PrepareTable(database);
}

// It leaves _values alone. In the constructor the map is still empty, which leads on to
// TakeCopy(); in Save() it is full and is written again.
void SavedValues::BeginAnew()
{
    SetAside(_file);
    Open();
}

// It is written with the next Save(), as a whole. A kill before that leaves an empty file, and leads here again.
void SavedValues::TakeCopy()
{
    if (!std::filesystem::exists(Copy()))
        return;
    try
    {
        sqlite3* database = nullptr;
        int code = sqlite3_open(Copy().c_str(), &database);
        // When something throws, this closes the copy before the handler renames it.
        std::unique_ptr<sqlite3, Closing> copy(database);
        if (code != SQLITE_OK)
            throw DatabaseError(database, code);
        _values = ReadAll(database);
        LogError("There is nothing in {}: all is as it was in its copy", _file.string());
    }
    catch (const DatabaseError& error)
    {
        LogError("The copy of the saved state can't be read: {}", error.what());
        SetAside(Copy());
    }
    AddAllToUnsaved();
    _isOlder = !_values.empty();
}

// The old one stays until the new one is whole, and on the disk.
void SavedValues::KeepCopy() const
{
    // There is none after LeaveFile().
    if (!_database)
        return;
    auto fresh = Copy().string() + ".new";
    try
    {
        // The disk has had no room yet for what came from the copy: nothing else has it.
        if (!Statement(_database.get(), "SELECT key FROM saved LIMIT 1").Next())
            return;
        // VACUUM INTO refuses a file that already has content, such as one left by a kill halfway.
        std::filesystem::remove(fresh);
        Statement copying(_database.get(), "VACUUM INTO ?");
        copying.Bind(1, fresh);
        copying.Next();
        std::filesystem::rename(fresh, Copy());
    }
    catch (const std::exception& error)
    {
        LogWarning("The saved state can't be copied: {}", error.what());
        // With an error code the removal doesn't throw, which matters because the destructor comes
        // through here.
        std::error_code isGone;
        std::filesystem::remove(fresh, isGone);
    }
}

void SavedValues::AddAllToUnsaved()
{
    // Keys that are already noted stay, among them deleted ones whose rows still have to go.
    for (auto& [key, value] : _values)
        _unsaved.insert(key);
    _isDue = true;
}

void SavedValues::Set(std::string_view key, SavedValue value)
{
    // Readers see the value at once. A key set ten times before a Save() is noted once, and only
    // its last value is written.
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
    // Noted but absent from the map: that is how Write() knows a deleted key.
    _unsaved.emplace(key);
    _isDue = true;
}

void SavedValues::DeleteAll()
{
    // The keys are noted before the map is cleared, or Write() wouldn't know which rows to delete.
    // The copy goes too, since the next start would find an empty file and bring everything back
    // from it.
    AddAllToUnsaved();
    _values.clear();
    std::error_code isGone;
    std::filesystem::remove(Copy(), isGone);
}

// To close it would take the lock from the other one.
void SavedValues::LeaveFile()
{
    // The pointer is null from here on, which makes Save(), SaveToDisk() and KeepCopy() return
    // before they touch the file.
    static_cast<void>(_database.release());
}

// A failure is logged and not thrown. The keys then stay in _unsaved, IsSaved() stays false, and
// the next Set() or a Delete() that finds its key makes them due again.
void SavedValues::Save()
{
    if (!_isDue || _unsaved.empty() || !_database)
        return;
    // What can't be written now is tried again with the next change, not in every frame.
    _isDue = false;
    try
    {
        try
        {
            Write();
        }
        catch (const DatabaseError& error)
        {
            if (!error.IsDamaged())
                throw;
            // Some damage shows only now. All that was in the file is here.
            LogError("The saved state in {} can't be changed: {}", _file.string(), error.what());
            BeginAnew();
            // The new file is empty, so the changed keys alone wouldn't do.
            AddAllToUnsaved();
            Write();
        }
        _unsaved.clear();
    }
    catch (const std::exception& error)
    {
        LogError("Can't write the saved state to {}: {}", _file.string(), error.what());
    }
}

void SavedValues::SaveToDisk()
{
    if (!_database)
        return;
    // With FULL, the commit inside Save() waits until its journal is on the disk.
    sqlite3_exec(_database.get(), "PRAGMA synchronous = FULL", nullptr, nullptr, nullptr);
    Save();
    sqlite3_exec(_database.get(), "PRAGMA synchronous = NORMAL", nullptr, nullptr, nullptr);
    if (IsSaved())
        KeepCopy();
}

void SavedValues::Write()
{
    auto* database = _database.get();
    Disposable undo(
        [database]
        {
            // Autocommit is off only within a transaction, so after a COMMIT, or when SQLite has
            // already rolled back by itself, there is nothing to undo.
            if (!sqlite3_get_autocommit(database))
                sqlite3_exec(database, "ROLLBACK", nullptr, nullptr, nullptr);
        });
    // It takes the write lock at once, so a lock held elsewhere shows before any row has changed.
    Run(database, "BEGIN IMMEDIATE");
    PrepareTable(database); // there may have been no room for it
    Statement set(database, "INSERT OR REPLACE INTO saved VALUES (?, ?)");
    Statement remove(database, "DELETE FROM saved WHERE key = ?");
    for (auto& key : _unsaved)
    {
        auto at = _values.find(key);
        auto& statement = at == _values.end() ? remove : set;
        statement.Bind(1, key);
        // The DELETE has just one place to bind, the key.
        if (at != _values.end())
            std::visit([&](auto& value) { statement.Bind(2, value); }, at->second);
        statement.RunAgain();
    }
    if (ReadCount(database) != std::ssize(_values))
        Run(database, fmt::format("PRAGMA user_version = {}", _values.size()).c_str());
    Run(database, "COMMIT");
}
}
