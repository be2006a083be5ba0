#include "engine/outside/saved_values.h"
#include "foundation/preferences/player_prefs_property.h"

#include <gtest/gtest.h>

#include <filesystem>

using namespace velmora;

namespace
{
class Preferences : public testing::Test
{
protected:
    std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("velmora-prefs-" + std::to_string(getpid()));
    std::unique_ptr<SavedValues> storage = std::make_unique<SavedValues>(folder / "saved.db");
    PersistantPlayerPrefsRepository saved{*storage};

    ~Preferences() override
    {
        storage.reset();
        std::filesystem::remove_all(folder);
    }
};

TEST_F(Preferences, HaveFixedTextForms)
{
    saved.SetBoolean("bool", true);
    saved.SetLong("long", 5'000'000'000);
    saved.SetTimeSpan("span", TimeSpan::FromDays(1) + TimeSpan::FromSeconds(2 * 3600 + 3 * 60 + 4));
    saved.SetDateTime("date", DateTime(2026, 12, 22, 10, 0, 0, DateTimeKind::Utc));
    EXPECT_EQ(saved.GetInt("bool"), 1);
    EXPECT_EQ(saved.GetString("long", ""), "5000000000");
    EXPECT_EQ(saved.GetString("span", ""), "1.02:03:04");
    EXPECT_EQ(saved.GetString("date", ""), std::to_string(DateTime(2026, 12, 22, 10).Ticks()));
    EXPECT_EQ(saved.TryGetDateTime("date")->Kind(), DateTimeKind::Unspecified);
    EXPECT_EQ(saved.GetLong("long", 0), 5'000'000'000);
    saved.SetInt("bool", 2);
    EXPECT_EQ(saved.TryGetBoolean("bool"), false) << "only 1 is true";
}

TEST_F(Preferences, WhatCannotBeReadGivesTheDefaultAndStays)
{
    for (auto text : {"soon", "99999999999999999999", "-1"})
    {
        saved.SetString("key", text);
        EXPECT_EQ(saved.TryGetDateTime("key"), std::nullopt) << text;
        EXPECT_EQ(saved.GetString("key", ""), text);
    }
    saved.SetString("key", "soon");
    EXPECT_EQ(saved.TryGetTimeSpan("key"), std::nullopt);
    EXPECT_EQ(saved.GetLong("key", 7), 7);
    EXPECT_EQ(saved.TryGetInt("none"), std::nullopt);
}

TEST_F(Preferences, TellOfEveryWriteAfterIt)
{
    std::string log;
    saved.PreferenceChanged.Add(this, [&](const std::string& key, const PreferenceValue&)
                                { log += key + "=" + std::to_string(saved.GetInt(key)) + " "; });
    saved.PreferenceDeleted.Add(this, [&](const std::string& key) { log += "-" + key + " "; });
    saved.PreferencesDeleted.Add(this, [&] { log += "none "; });
    PlayerPrefsProperty<int> property(saved, "k");
    saved.SetInt("k", 3);
    saved.SetInt("k", 3);
    property.SetValue(3);
    property.SetValue(4);
    saved.SetInt("k", std::nullopt);
    saved.DeleteKey("k");
    saved.DeleteAll();
    EXPECT_EQ(log, "k=3 k=3 k=4 -k -k none ");
}

TEST(InMemoryPreferences, KeepTheirKind)
{
    InMemoryPlayerPrefsRepository memory;
    memory.SetLong("k", 5);
    EXPECT_EQ(memory.GetLong("k", 0), 5);
    EXPECT_THROW(memory.GetString("k", ""), std::bad_variant_access);
    memory.SetBoolean("b", true);
    EXPECT_EQ(memory.GetInt("b"), 1);
    EXPECT_EQ(memory.TryGetDateTime("none"), std::nullopt);
}
}
