/*
 * Defines console pages for features, lives, boosters, cards packs, tickets and the build number,
 * and the installer that binds them together with pages from elsewhere. A page turns its model
 * into entries whose functions read and write that model directly, so a value changed in the game
 * shows up at the next reading. What a page keeps for itself is only what the developer has
 * chosen, such as a number of seconds or a type of pack. Most functions hold this, so a page must
 * live as long as its entries are in use.
 */
#include "economy/cards_packs/album_collections_cards_pack_inventory_model.h"
#include "economy/inventory/user_inventory_model.h"
#include "economy/lives/lives_model.h"
#include "economy/pre_level_boosters/pre_level_booster_model.h"
#include "economy/pre_level_boosters/pre_level_boosters_inventory_model.h"
#include "economy/tickets/tournament_tickets_inventory_model.h"
#include "engine/scene/scene.h"
#include "engine/scene/scene_manager.h"
#include "foundation/debug/base_debug_options_model.h"
#include "foundation/environments/engine_cloud_build_info_config.h"
#include "foundation/time/date_time_provider.h"
#include "level/features/features_model.h"
#include "round/chargeable_booster/i_chargeable_booster_model.h"
#include "tools/debug/debug_console_analytics_tracker.h"
#include "tools/debug/debug_options_model.h"
#include "tools/debug/level_debug_options_model.h"
#include "tools/debug/player_prefs_debug_options_model.h"
#include "tools/debug/services_debug_options_model.h"
#include "tools/debug/succeeded_levels_debug_options_model.h"
#include "tools/debug/system_debug_options_model.h"
#include "tools/debug/time_debug_options_model.h"
#include "tools/hotkeys/hotkeys_controller.h"

namespace velmora
{
namespace
{
// Gives a switch for each feature in a fixed list. A new FeatureType gets none until it is added
// to that list.
class FeaturesDebugOptionsModel : public BaseDebugOptionsModel
{
public:
    explicit FeaturesDebugOptionsModel(IFeaturesModel& features)
        : _features(features)
    {
    }
    std::vector<ConsoleOption> ConsoleOptions() override
    {
        using enum FeatureType;
        std::vector<ConsoleOption> options;
        // The type is captured by value, because the switches are used after the loop has ended.
        for (auto type : {Lives, DailyBonus, RaceEvent, CollectionEvent, PreLevelBoosters, TapToShoot, WinStreak,
                          TrackInput, TrackUserActivity})
            options.push_back(Switch(
                "Features", std::string(EnumName(type)), [this, type] { return _features.IsFeatureEnabled(type); },
                [this, type](bool isEnabled) { _features.SetFeatureEnabled(type, isEnabled); }));
        return options;
    }

private:
    IFeaturesModel& _features;
};

// Shows and sets the lives, and starts or ends a time of unlimited lives. Entering seconds changes
// nothing in the game yet; the button MakeLivesUnlimited uses the number entered last, so 600
// followed by the button passes ten minutes.
class LivesDebugOptionsModel : public BaseDebugOptionsModel
{
public:
    explicit LivesDebugOptionsModel(ILivesModel& lives)
        : _lives(lives)
    {
    }
    std::vector<ConsoleOption> ConsoleOptions() override
    {
        return {
            Number(
                "Lives", "Lives", [this] { return _lives.UserLives(); }, [this](int to) { _lives.SetUserLives(to); }),
            ReadOnly("Lives", "UnlimitedTillTime", [this] { return UnlimitedTillTime(); }),
            SignedNumber(
                "Lives", "SecondsToAddToUnlimited", [this] { return _seconds; }, [this](int to) { _seconds = to; }),
            Button("Lives", "MakeLivesUnlimited",
                   [this] { _lives.MakeLivesUnlimited(TimeSpan::FromSeconds(_seconds)); }),
            Button("Lives", "FinishUnlimitedLives",
                   [this]
                   {
                       // The clock is read once for both uses below, so that a missing end gives
                       // exactly zero.
                       auto now = DateTimeProvider::Instance->Now();
                       // Passes the time that is left as a negative span: with 300 seconds to go,
                       // now minus the end is -300 seconds.
                       _lives.MakeLivesUnlimited(now - _lives.LivesUnlimitedTillTime().value_or(now));
                   }),
        };
    }

private:
    // Gives the seconds left and not a time of day, or "-" when no end is set.
    std::string UnlimitedTillTime() const
    {
        auto end = _lives.LivesUnlimitedTillTime();
        return end ? std::to_string((*end - DateTimeProvider::Instance->Now()).Ticks() / TimeSpan::TicksPerSecond)
                   : "-";
    }

    ILivesModel& _lives;
    // Shared by the entry that sets it and the button that uses it; it starts at 0 and is lost
    // with the page.
    int _seconds = 0;
};

// Lets a developer type the number of boosters to own, though the inventory is changed here by
// differences. All three entries come from Count and differ only in name and booster.
class InGameBoostersDebugOptionModel : public BaseDebugOptionsModel
{
public:
    explicit InGameBoostersDebugOptionModel(IUserInventoryModel& inventory)
        : _inventory(inventory)
    {
    }
    std::vector<ConsoleOption> ConsoleOptions() override
    {
        return {Count("LineBlastCount", GridItemType::LineBlastBooster),
                Count("ColumnBlast", GridItemType::ColumnBlastBooster),
                Count("Multicolor", GridItemType::MultiColorBooster)};
    }

private:
    ConsoleOption Count(std::string name, GridItemType booster)
    {
        // Typing 5 while 3 are held adds 2. A negative number counts as 0, so -1 with 3 held adds
        // -3 and leaves none. The amount is read when the value is set, so the difference fits
        // what is held then.
        return Number(
            "InLevelBoosters", std::move(name), [=, this] { return _inventory.GetAmount(booster); },
            [=, this](int count) { _inventory.AddItem(booster, std::max(count, 0) - _inventory.GetAmount(booster)); });
    }

    IUserInventoryModel& _inventory;
};

// One choice and one number serve all types of packs: the number shows and changes whichever type
// is chosen at that moment. As with the boosters, the total that was typed is turned into a
// difference, and a negative total counts as 0.
class AlbumCollectionsCardsPackInventoryDebugOptionsModel : public BaseDebugOptionsModel
{
public:
    explicit AlbumCollectionsCardsPackInventoryDebugOptionsModel(AlbumCollectionsCardsPackInventoryModel& inventory)
        : _inventory(inventory)
    {
    }
    std::vector<ConsoleOption> ConsoleOptions() override
    {
        return {
            Choice(
                "CardsPacks", "Type", [this] { return _type; }, [this](auto type) { _type = type; }),
            Number(
                "CardsPacks", "Amount", [this] { return _inventory.GetAmount(_type); },
                [this](int to) { _inventory.TryChangeAmount(_type, std::max(to, 0) - _inventory.GetAmount(_type)); }),
        };
    }

private:
    AlbumCollectionsCardsPackInventoryModel& _inventory;
    // Starts as the enum's zero value, so that Amount has a type to read before one is chosen.
    AlbumCollectionsCardsPackType _type{};
};

// The model takes the total itself, so no difference is needed here; only negative numbers are
// raised to 0.
class TournamentTicketsDebugOptionsModel : public BaseDebugOptionsModel
{
public:
    explicit TournamentTicketsDebugOptionsModel(TournamentTicketsInventoryModel& inventory)
        : _inventory(inventory)
    {
    }
    std::vector<ConsoleOption> ConsoleOptions() override
    {
        return {Number(
            "Tournaments", "Tickets", [this] { return _inventory.UserTickets(); },
            [this](int to) { _inventory.SetUserTickets(std::max(to, 0)); })};
    }

private:
    TournamentTicketsInventoryModel& _inventory;
};

// Covers two times at which boosters matter. The counts and the selection belong to the player's
// models and can be changed whenever the page is there, while the modifier belongs to a booster
// that is looked up in the newest scene.
class PreLevelBoostersDebugOptionModel : public BaseDebugOptionsModel
{
public:
    PreLevelBoostersDebugOptionModel(PreLevelBoosterModel& model, PreLevelBoostersInventoryModel& inventory)
        : _model(model)
        , _inventory(inventory)
    {
    }
    std::vector<ConsoleOption> ConsoleOptions() override
    {
        return {
            Switch(
                "PreLevelBoosters", "SuperChargeSelected",
                [this] { return _model.SelectedPreLevelBoosters.Contains(PreLevelBooster::SuperCharge); },
                [this](bool isSelected) { Select(PreLevelBooster::SuperCharge, isSelected); }),
            Count("ExtraSwapCount", PreLevelBooster::ExtraSwap),
            Count("SuperChargeCount", PreLevelBooster::SuperCharge),
            Count("BagOfBlastsCount", PreLevelBooster::BagOfBlasts),
            {.category = "PreLevelBoosters",
             .name = "SuperChargeModifier",
             .get = [] { return double{RunningBooster() ? RunningBooster()->MaxChargeModifier : 0}; },
             .set =
                 [](auto& value)
             {
                 // Looked up anew at each call, because scenes come and go while the page stays.
                 // Without such a booster the new value is dropped, and the getter above shows 0.
                 // The console's double is narrowed to the float that the booster gets.
                 if (auto* booster = RunningBooster())
                     booster->MaxChargeModifier = static_cast<float>(std::get<double>(value));
             },
             .min = 0,
             .step = 0.1},
        };
    }

private:
    ConsoleOption Count(std::string name, PreLevelBooster booster)
    {
        // The typed number is passed on as the new total, unlike the in-level boosters, which need
        // a difference.
        return Number(
            "PreLevelBoosters", std::move(name), [=, this] { return _inventory.GetBoosterCount(booster); },
            [=, this](int count) { _inventory.SetBoosterCount(booster, count); });
    }
    // Turns the switch's state into membership of the selected boosters, which is also what its
    // getter asks for.
    void Select(PreLevelBooster booster, bool isSelected)
    {
        if (isSelected)
            _model.SelectedPreLevelBoosters.Add(booster);
        else
            _model.SelectedPreLevelBoosters.Remove(booster);
    }
    // The present level's, if there is one.
    static IChargeableBoosterModel* RunningBooster()
    {
        // Null in two cases, when the scene has no container and when the container has no such
        // booster, so callers must check the result.
        auto* container = Scene::Newest().GetContainer();
        return container ? container->TryResolve<IChargeableBoosterModel>() : nullptr;
    }

    PreLevelBoosterModel& _model;
    PreLevelBoostersInventoryModel& _inventory;
};

// Needs no model: the build number comes from a static configuration, so the entry's function
// captures nothing.
class BuildInfoDebugOptionsModel : public BaseDebugOptionsModel
{
public:
    std::vector<ConsoleOption> ConsoleOptions() override
    {
        return {ReadOnly("BuildInfo", "BuildNumber", [] { return EngineCloudBuildInfoConfig::Current().BuildNumber; })};
    }
};

// What developers change while they play. Features bring pages of their own.
class ProjectDebugInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // Bound ahead of the check below, so that opening the console is reported in builds that
        // aren't for developers too.
        container.Bind<DebugConsoleAnalyticsTracker>();
        if (!Env::IsDevBuild())
            return;
        // These repeat the category names that the entries use, so a page that renames its
        // category needs the same change here.
        Console::FirstCategories = {"User AB group",
                                    "User",
                                    "Level",
                                    "Bubbles",
                                    "Events Segmentation",
                                    "General",
                                    "LevelAutomation",
                                    "Features",
                                    "PlayerPrefs",
                                    "Lives",
                                    "Environment",
                                    "Time",
                                    "LoadingTips",
                                    "PreLevelBoosters",
                                    "InLevelBoosters",
                                    "CollectionEvent",
                                    "SucceededLevelsData",
                                    "Remove-Ads",
                                    "MaxSdk",
                                    "BuildInfo",
                                    "CardsPacks"};
        // DebugOptionsModel takes a GameRestart in its constructor, so that page depends on this
        // binding.
        container.Bind<GameRestart>();
        container.Bind<ActiveSceneReloader>();
        container.Bind<HotkeysController>();
        container.Bind<DebugOptionsModel>();
        container.Bind<LevelDebugOptionsModel>();
        container.Bind<FeaturesDebugOptionsModel>();
        container.Bind<PlayerPrefsDebugOptionsModel>();
        // The page's constructor needs an ILivesModel, so it is bound only where one is known. Has
        // answers for this moment, which means that the lives must be bound before this installer
        // runs.
        if (container.Has<ILivesModel>())
            container.Bind<LivesDebugOptionsModel>();
        container.Bind<SystemDebugOptionsModel>();
        container.Bind<TimeDebugOptionsModel>();
        container.Bind<PreLevelBoostersDebugOptionModel>();
        container.Bind<InGameBoostersDebugOptionModel>();
        container.Bind<SucceededLevelsModelDebugOptionsModel>();
        container.Bind<BuildInfoDebugOptionsModel>();
        container.Bind<AlbumCollectionsCardsPackInventoryDebugOptionsModel>();
        container.Bind<TournamentTicketsDebugOptionsModel>();
        container.Bind<ServicesDebugOptionsModel>();
    }
};
// A constant at namespace scope, so its constructor runs during static initialization without a
// call from anywhere. It is the only use of the installer here, and without it none of the
// bindings above would be made from this code.
const RegisterNamed<IInstaller, ProjectDebugInstaller> ProjectDebugInstallerRegistered;
}
}
