/*
 * Declares a small editor for saved values, whose key and type live in the model and are not saved
 * themselves.
 */
#pragma once

#include "foundation/debug/base_debug_options_model.h"
#include "foundation/preferences/player_prefs_repository.h"

namespace velmora
{
enum class PlayerPrefsType : std::int32_t
{
    String = 0,
    Int = 1,
    Float = 2
};

// Reads and writes any saved value by its key.
class PlayerPrefsDebugOptionsModel : public BaseDebugOptionsModel
{
public:
    // Holds a reference, so the repository must outlive this model and its options.
    explicit PlayerPrefsDebugOptionsModel(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }
    std::vector<ConsoleOption> ConsoleOptions() override;

private:
    std::string Value() const;
    void SetValue(const std::string& text);

    IPlayerPrefsRepository& _preferences;
    std::string _key;
    PlayerPrefsType _type = PlayerPrefsType::String;
};
}
