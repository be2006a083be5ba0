/*
 * Watches that goods in the save and goods in the analytics reports agree. It binds itself in the
 * root container as the event tracker and collects reports of earned and spent goods. When a frame
 * ends, it compares the saved values with those it kept before; CheckCauses then adds to faults
 * what came without a report, or was given without a change of a fitting key. The reports are
 * dropped after that, so a report and its saved change should fall into the same frame.
 */
#include "tests/play/ledger.h"

#include "engine/container/container.h"
#include "engine/loop/frame_loop.h"
#include "engine/outside/files.h"
#include "engine/scene/scene.h"
#include "engine/scene/scene_manager.h"
#include "engine/text/numbers.h"
#include "engine/text/text.h"

#include <algorithm>
#include <regex>

namespace velmora
{
namespace
{
// What is saved under a key, as reports call it.
constexpr std::pair<std::string_view, std::string_view> Counted[]{
    {"UserCoins", "coins"},
    {"UserStars", "stars"},
    {"Tournaments.UserTickets", "tournament_tickets"},
    {"Inventory.ItemType.MultiColorBooster", "color_boosters"},
    {"Inventory.ItemType.LineBlastBooster", "line_boosters"},
    {"Inventory.ItemType.ColumnBlastBooster", "column_boosters"},
};
constexpr std::string_view CountedInText[]{"PreLevelBoostersInventory", "AlbumCollections.CardsPackInventory"};

// What is noted together with goods of this cause: one of these keys changes.
const std::multimap<std::string_view, std::string_view> Notes{
    {"bought", "UserCoins"},
    {"signup", "FirstSignUp"},
    {"level_success", "User.LevelStartCount"},
    {"level_success", "Tournaments.Score"},
    {"level_success", "AlbumCollections.CollectedCardsOnLastLevel"},
    {"none", "Achievements."},
    {"none", "CollectionEvent.EventPassedAndRewardsCollected"},
    {"task_progression", "Rooms."},
    {"tutorial", "AlbumCollections.IsFirstTimePackReceived"},
    {"tutorial", "PreLevelBoostersTutorialRewards"},
    {"collect_daily_bonus", "DailyBonus.LastCollectedDate"},
    {"collect_hourly_bonus_rewards", "HourlyBonus."},
    {"collect_levels_milestone_rewards", "LevelsMilestone.CollectedMilestones"},
    {"collect_collection_event_rewards", "CollectionEvent."},
    {"collect_veze_crush_event_rewards", "CollectionEvent."},
    {"collect_race_rewards", "RaceEvent."},
    {"tournament_reward", "Leaderboards"},
    {"tournament_entry_fee", "Tournaments.PaidCoins"},
    {"collect_set_rewards", "AlbumCollections.CollectedSetsIds"},
    {"collect_album_rewards", "AlbumCollections.FullyCollected"},
    {"payment_page", "Store.DeliveredTransactions"},
    {"personal_offer", "Store.DeliveredTransactions"},
    {"piggy_bank", "PiggyBank.LastBreakRewardedCoins"},
    {"rewarded_ad_watched", "Ads."},
    {"inventory_panel_ad_free_booster", "Ads."},
};

std::string Text(const SavedValue* value)
{
    // A dash marks a key that isn't saved; the cut at 60 characters keeps the page readable.
    if (!value)
        return "-";
    return std::visit([](auto& one) { return fmt::format("{}", one).substr(0, 60); }, *value);
}
}

Ledger::Ledger()
{
    SceneManager::Installing.Add(this, &Ledger::Install);
    FrameLoop::Ended.Add(this, &Ledger::OnFrameEnded);
}

Ledger::~Ledger()
{
    SceneManager::Installing.Remove(this, &Ledger::Install);
    FrameLoop::Ended.Remove(this, &Ledger::OnFrameEnded);
}

void Ledger::Install(const std::string&, Container& container)
{
    if (container.Parent())
        return;
    // exchange reads the flag and resets it, so reports left from before are dropped once and
    // don't meet the save of the next start.
    if (std::exchange(_isKilled, false))
        _reports.clear();
    container.BindInstance(std::ref(*this)).As<IAnalyticsEventTracker>();
}

Task<> Ledger::TrackEventAsync(AnalyticsEvent analyticsEvent, AnalyticsRecord record)
{
    bool isSpent = analyticsEvent == AnalyticsEvent::GoodsSpent;
    if (!isSpent && analyticsEvent != AnalyticsEvent::GoodsEarned)
        co_return;
    Report report;
    report.text = EnumName(analyticsEvent);
    for (auto& [name, value] : record)
    {
        auto text = value.ToText();
        // Order matters: the fields before log_type describe the goods, and those from it on are
        // ignored.
        if (name == "log_type")
            break; // the envelope
        report.text += " " + name + "=" + text;
        // A field with none of these names counts as a good itself. A cards_pack of "a:2;b:1" adds
        // 2 to a and 1 to b. Text that isn't a number adds 0, which still makes an entry.
        if (name == "sub_reason")
            report.cause = text;
        else if (name == "currency")
            report.isBought = text == "soft";
        else if (name == "cards_pack")
            for (auto one : Split(text, ';'))
                report.goods[std::string(one.substr(0, one.find(':')))] +=
                    ParseNumber<int>(one.substr(one.find(':') + 1)).value_or(0);
        else
            report.goods[name] += ParseNumber<int>(text).value_or(0);
    }
    // Spent goods turn negative, so both kinds can be subtracted from a change in the save: 30
    // coins paid are -30, and so is the way from 100 to 70.
    if (isSpent)
        for (auto& [name, amount] : report.goods)
            amount = -amount;
    _reports.push_back(std::move(report));
}

Ledger::Goods Ledger::Count(const Values& saved)
{
    Goods goods;
    for (auto& [key, name] : Counted)
        if (auto at = saved.find(key); at != saved.end())
            goods[std::string(name)] = std::get<int>(at->second);
    // Finds pairs such as Name*3 or Name:-1 anywhere in the text. A name that comes twice keeps
    // the later number.
    static const std::regex Each("([A-Za-z]+)[*:](-?[0-9]+)");
    for (auto key : CountedInText)
        if (auto at = saved.find(key); at != saved.end())
        {
            auto& text = std::get<std::string>(at->second);
            for (std::sregex_iterator one(text.begin(), text.end(), Each), end; one != end; ++one)
                goods[CamelCaseToUnderscore((*one)[1].str())] = std::stoi((*one)[2].str());
        }
    return goods;
}

void Ledger::OnFrameEnded()
{
    // Without a scene, a container or saved values, the reports stay for a later frame.
    if (Scene::All().empty() || !Scene::Newest().GetContainer())
        return;
    auto* saved = Scene::Newest().GetContainer()->TryResolve<SavedValues>();
    if (!saved)
        return;
    // One last state is kept for each data folder, so two saves are never compared with each
    // other. A folder seen for the first time is just stored, as there is nothing to compare it
    // with yet.
    auto before = _before.find(DataFolder());
    if (before == _before.end())
        _before.emplace(DataFolder(), saved->All());
    else if (before->second != saved->All())
    {
        Compare(before->second, saved->All());
        before->second = saved->All();
    }
    _reports.clear();
}

void Ledger::Compare(const Values& before, const Values& now)
{
    std::vector<std::string> changed;
    std::string page;
    auto note = [&](const std::string& key, const SavedValue* old, const SavedValue* fresh)
    {
        if (old && fresh && *old == *fresh)
            return;
        changed.push_back(key);
        // These keys are left out of the printed page but stay in changed.
        if (key != "CloudSave.UnsentKeys" && !key.starts_with("Session."))
            page += fmt::format(" {}:{}>{}", key, Text(old), Text(fresh));
    };
    for (auto& [key, value] : now)
        note(key, before.contains(key) ? &before.at(key) : nullptr, &value);
    for (auto& [key, value] : before)
        if (!now.contains(key))
            note(key, &value, nullptr);

    // Another player, or this one's save from another device.
    if (std::ranges::count(changed, "UserId"))
        return;
    // Takes the older count from the newer: 100 coins before and 70 now give -30. A good that is
    // missing from the newer count starts at 0 and becomes negative.
    auto came = Count(now);
    for (auto& [name, amount] : Count(before))
        came[name] -= amount;
    std::erase_if(came, [](auto& one) { return one.second == 0; });
    if (came.empty() && _reports.empty())
        return;
    for (auto& report : _reports)
        page += "\n    " + report.text;
    auto count = faults.size();
    CheckCauses(came, changed);
    // The page is added once, to the last of this frame's new faults, however many there are.
    if (faults.size() > count)
        faults.back() += "\n  " + page;
}

void Ledger::CheckCauses(const Goods& came, const std::vector<std::string>& changedKeys)
{
    // A beginning is enough, so "Rooms." stands for all keys under it.
    auto isNoted = [&](std::string_view beginning)
    { return std::ranges::any_of(changedKeys, [&](auto& key) { return key.starts_with(beginning); }); };
    Goods missing = came;
    for (auto& report : _reports)
    {
        for (auto& [name, amount] : report.goods)
            missing[name] -= amount;
        // A bought good is judged by the coins, whatever cause it names. A cause without notes
        // gives an empty range, for which none_of is true, so an earned good with an unknown cause
        // is a fault unless it holds more_moves.
        auto [first, last] = Notes.equal_range(report.isBought ? "bought" : report.cause);
        // Moves last as long as their level, which ends with a kill.
        if (report.text.starts_with("GoodsEarned") && !report.goods.contains("more_moves") &&
            std::none_of(first, last, [&](auto& note) { return isNoted(note.second); }))
            faults.push_back("Nothing notes that this was given: " + report.text);
    }
    // Those that come back for a tournament that never began are told with the coins only.
    if (isNoted("Tournaments.PaidTickets"))
        missing.erase("tournament_tickets");
    // Say 50 coins came and 30 were reported: the other 20 are named here. Goods that were
    // reported but didn't change in the save have an entry in missing too, and came.contains
    // passes over them. Stars have their own rule below.
    for (auto& [name, amount] : missing)
        if (amount != 0 && came.contains(name) && name != "stars")
            faults.push_back(fmt::format("{} {} came without a cause", amount, name));
    if (came.contains("stars") && !isNoted("User.LevelStartCount") && !isNoted("Rooms.") && !isNoted("Ads."))
        faults.push_back("Stars came without a cause");
}
}
