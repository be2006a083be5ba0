/*
 * Finds the template that pictures a reward and creates it where asked. ShowRewardPicture asks a
 * provider for the template; the provider here searches its table through Find, which turns names
 * into enum values and compares the sub type where the goods type has one. Bad names and missing
 * rows travel as exceptions up to ShowRewardPicture, which logs them and returns null.
 */
#include "economy/rewards/tasks_progression_reward_item_view_provider.h"

#include "engine/base/log.h"

#include <fmt/format.h>

#include <algorithm>

namespace velmora
{
namespace
{
// Throws for an unknown name rather than returning a default, which could match the wrong row.
template <class E>
E ParseName(std::string_view name)
{
    if (auto value = EnumValue<E>(name))
        return *value;
    throw std::invalid_argument(fmt::format("There is no {} \"{}\"", TypeName<E>(), name));
}

// For goods whose picture depends on the sub type: without one the choice would be arbitrary, so
// its absence is an error of its own.
template <class E>
E ParseRequiredName(const std::optional<std::string>& name)
{
    if (!name)
        throw std::invalid_argument(fmt::format("A reward lacks its {}", TypeName<E>()));
    return ParseName<E>(*name);
}
}

void TasksProgressionRewardItemViewEntry::Describe(Fields<TasksProgressionRewardItemViewEntry>& fields)
{
    using Entry = TasksProgressionRewardItemViewEntry;
    fields("goodsType", &Entry::GoodsType)("gridItemType", &Entry::GridItemType);
    fields("preLevelBoosterType", &Entry::PreLevelBoosterType)("cardsPackType", &Entry::CardsPackType);
    fields("template", &Entry::TasksProgressionRewardItemViewTemplate);
}

// The result points into the given entries and is valid only as long as they are. Null means that
// no row matches; names that can't be parsed, or a sub type that is needed and absent, throw
// instead.
const TasksProgressionRewardItemViewEntry*
TasksProgressionRewardItemViewEntry::Find(std::span<const TasksProgressionRewardItemViewEntry> entries,
                                          std::string_view goodsType, const std::optional<std::string>& goodsSubType)
{
    auto type = ParseName<velmora::GoodsType>(goodsType);
    // The goods type is compared in every search, so matches only has to judge the rest. The order
    // of the table decides between rows that both fit.
    auto first = [&](auto matches)
    {
        auto entry =
            std::ranges::find_if(entries, [&](auto& entry) { return entry.GoodsType == type && matches(entry); });
        return entry == entries.end() ? nullptr : &*entry;
    };
    // Takes the entry's field to compare, and its type E tells which enum the sub type is parsed
    // as. The name is parsed once, when the lambda is made, so a bad one throws even if the table
    // is empty.
    auto firstOf = [&]<class E>(E TasksProgressionRewardItemViewEntry::* subType)
    {
        return first([&, wanted = ParseRequiredName<E>(goodsSubType)](auto& entry)
                     { return entry.*subType == wanted; });
    };
    switch (type)
    {
    case velmora::GoodsType::GridItemType:
        return firstOf(&TasksProgressionRewardItemViewEntry::GridItemType);
    case velmora::GoodsType::PreLevelBoosters:
        return firstOf(&TasksProgressionRewardItemViewEntry::PreLevelBoosterType);
    case velmora::GoodsType::CardsPack:
        return firstOf(&TasksProgressionRewardItemViewEntry::CardsPackType);
    // These have one picture per type: a sub type is neither needed nor parsed, and the first row
    // of the type wins.
    case velmora::GoodsType::Coins:
    case velmora::GoodsType::UnlimitedLives:
    case velmora::GoodsType::TournamentTickets:
        return first([](auto&) { return true; });
    case velmora::GoodsType::Lives:
    case velmora::GoodsType::Stars:
        break;
    }
    return nullptr;
}

Template<TasksProgressionRewardItemView>
TasksProgressionRewardItemViewProvider::GetTemplate(const std::string& goodsType,
                                                    const std::optional<std::string>& goodsSubType) const
{
    // Null from Find becomes an exception here, since the interface has no way to return an absent
    // template.
    auto* entry = TasksProgressionRewardItemViewEntry::Find(_entries, goodsType, goodsSubType);
    if (!entry)
        throw std::out_of_range(fmt::format("There is no picture of a reward, goodsType=\"{}\", goodsSubType=\"{}\"",
                                            goodsType, goodsSubType.value_or("")));
    return entry->TasksProgressionRewardItemViewTemplate;
}

// The caller gets the picture's object, already under the given place, and may move it to another
// parent, as a slot does.
SceneObject* ShowRewardPicture(const TaskProgressionGoodsPayload& reward,
                               const ITasksProgressionRewardItemViewProvider& pictures, SceneObject& place)
{
    try
    {
        auto& picture = pictures.GetTemplate(reward.GoodsType, reward.GoodsSubType).Create(&place);
        // Not awaited, so the object is returned at once even if a view takes time to appear.
        Forget(picture.AppearAsync(reward.GoodsAmount));
        return &picture.Object();
    }
    catch (const std::exception& error)
    {
        LogError("A reward can't be shown: {}", error.what());
        return nullptr;
    }
}
}
