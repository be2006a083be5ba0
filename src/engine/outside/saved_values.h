#pragma once

#include <cstdint>
#include <filesystem>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <variant>

struct sqlite3;

namespace engine
{
using SavedValue = std::variant<std::int32_t, float, std::string>;

// What the player has reached and chosen, by key, in a file that outlives the program: whole numbers, decimals and
// texts. All of it is in memory too, so reading costs nothing. What was set since the last Save() is written by the
// next one as a whole, so that a kill at any moment loses a frame at most and never half of one.
class SavedValues
{
public:
    using Values = std::map<std::string, SavedValue, std::less<>>;

    // Opens the file, or begins it. Beside it lies a copy from the last start, end, KeepCopy() or SaveToDisk(). When
    // the file is damaged, empty or gone, all is as it was then, with an error in the log; what can't be read is kept
    // under another name. Throws when another running game uses the file, or when the disk doesn't let it.
    explicit SavedValues(std::filesystem::path file);
    ~SavedValues();
    SavedValues(const SavedValues&) = delete;
    SavedValues& operator=(const SavedValues&) = delete;

    // Nothing when there is none of this kind under the key.
    template <class T>
    const T* Find(std::string_view key) const
    {
        auto at = _values.find(key);
        return at == _values.end() ? nullptr : std::get_if<T>(&at->second);
    }
    template <class T>
    T Get(std::string_view key, T otherwise) const
    {
        auto* value = Find<T>(key);
        return value ? *value : std::move(otherwise);
    }
    bool Has(std::string_view key) const { return _values.contains(key); }
    const Values& All() const { return _values; }

    void Set(std::string_view key, SavedValue value);
    void Delete(std::string_view key);
    // Also in the copy.
    void DeleteAll();

    // The loop calls it at the end of every frame. Who can't wait that long calls it at once.
    void Save();
    // The same, and waits for the disk, for what must never be lost: then neither a power cut nor a damaged file costs
    // anything.
    void SaveToDisk();
    // Of what is saved by now, so that a damaged file costs only what comes after. It takes some milliseconds.
    void KeepCopy() const;
    // Whether a kill would cost nothing now. It isn't after a Save() that the disk had no room for.
    bool IsSaved() const { return _unsaved.empty(); }

    // They come from the copy: what was saved after it isn't here.
    bool IsOlder() const { return _isOlder; }

    // For a copy of the program (fork): the file stays the other one's, and nothing is written any more.
    void LeaveFile();

private:
    struct Closing
    {
        void operator()(sqlite3* database) const;
    };
    void Open();
    void BeginAnew();
    std::filesystem::path Copy() const { return _file.string() + ".copy"; }
    void TakeCopy();
    void AddAllToUnsaved();
    void Write();

    std::filesystem::path _file;
    std::unique_ptr<sqlite3, Closing> _database;
    Values _values;
    std::set<std::string, std::less<>> _unsaved; // keys set or deleted since the last time
    bool _isDue = false;
    bool _isOlder = false;
};
}
