/*
 * Builds goods payloads from the texts of a config row. The public methods differ in where the
 * amount comes from and in how they fail, but they all end in ParseGoods, which picks the payload
 * class by the goods type. Errors are exceptions, except in TryParseReward, which gives null.
 */
#include "economy/goods/goods_csv_parser.h"

#include "config/tables/cells.h"

#include <fmt/format.h>

#include <limits>
#include <stdexcept>

namespace velmora
{
namespace
{
[[noreturn]] void ThrowNotSupported(std::string_view type, std::string_view text)
{
    throw std::invalid_argument(fmt::format("Not supported {}, value=\"{}\"", type, text));
}

// Its name as it is spelled, or its number.
template <class E>
E ParseSubType(std::string_view text)
{
    if (auto value = EnumValue<E>(Trim(text)))
        return *value;
    // A number is turned into the enum even when no name belongs to it, so a caller that needs a
    // named value has to check for that, as ParseGoods does for grid items.
    if (auto number = ParseNumber<std::underlying_type_t<E>>(text))
        return static_cast<E>(*number);
    ThrowBadCell(text, "one of the known names");
}

// The amount is asked for last: which text holds it depends on the type.
template <class AmountOf>
GoodsPayloadPtr ParseGoods(std::string_view typeText, std::string_view subTypeText, AmountOf amountOf)
{
    // The type comes first because it decides whether the subtype text is read at all and which
    // text holds the amount. As amountOf is called only in the branches that build a payload, a
    // row of an unsupported type fails on its type and not on its amount.
    auto type = ParseEnum<GoodsType>(typeText);
    if (!type)
        throw std::invalid_argument(fmt::format("Failed parse GoodsType, value=\"{}\"", typeText));
    switch (*type)
    {
    case GoodsType::GridItemType:
    {
        auto item = ParseSubType<GridItemType>(subTypeText);
        if (!IsNamed(item))
            ThrowNotSupported("GridItemType", subTypeText);
        return std::make_shared<GridItemTypeGoodsPayload>(amountOf(*type), item);
    }
    // These have no subtype, so whatever stands in that text is ignored.
    case GoodsType::Coins:
    case GoodsType::UnlimitedLives:
    case GoodsType::TournamentTickets:
        return std::make_shared<BaseGoodsPayload>(*type, amountOf(*type));
    case GoodsType::PreLevelBoosters:
    {
        auto booster = ParseSubType<PreLevelBooster>(subTypeText);
        return std::make_shared<PreLevelBoosterGoodsPayload>(amountOf(*type), booster);
    }
    case GoodsType::CardsPack:
    {
        auto pack = ParseSubType<AlbumCollectionsCardsPackType>(subTypeText);
        return std::make_shared<AlbumCollectionsCardsPackGoodsPayload>(amountOf(*type), pack);
    }
    case GoodsType::Lives:
    case GoodsType::Stars:
        break; // nobody gets them as goods
    }
    // Lives and Stars are known names but end here with an error. ThrowNotSupported never returns,
    // which is why no return follows.
    ThrowNotSupported("GoodsType", typeText);
}

int WholeSeconds(TimeSpan span)
{
    double seconds = span.TotalSeconds();
    // Checked before the cast, because converting a double that doesn't fit into an int is
    // undefined. The limit is 2147483647 seconds, about 68 years.
    if (std::abs(seconds) > std::numeric_limits<int>::max())
        throw std::out_of_range("Nobody can have lives for " + span.ToText());
    // A part of a second is cut off and not rounded: 90.9 gives 90.
    return static_cast<int>(seconds);
}
}

GoodsPayloadPtr GoodsCSVParser::ParseReward(const std::string& rewardTypeRawValue, int rewardAmount,
                                            const std::string& rewardGoodsSubTypeRawValue)
{
    return ParseGoods(rewardTypeRawValue, rewardGoodsSubTypeRawValue, [&](GoodsType) { return rewardAmount; });
}

GoodsPayloadPtr GoodsCSVParser::TryParseReward(const std::string& rewardTypeRawValue, int rewardAmount,
                                               const std::string& rewardGridItemTypeRawValue)
{
    try
    {
        return ParseReward(rewardTypeRawValue, rewardAmount, rewardGridItemTypeRawValue);
    }
    catch (const std::exception&)
    {
        // The reason is lost here; callers who need it use ParseReward.
        return nullptr;
    }
}

GoodsPayloadPtr GoodsCSVParser::ParseRewardWithDuration(const std::string& rewardTypeRawValue,
                                                        const std::string& rewardGoodsSubTypeRawValue,
                                                        const std::string& rewardAmount,
                                                        const std::string& rewardDuration)
{
    return ParseGoods(rewardTypeRawValue, rewardGoodsSubTypeRawValue,
                      [&](GoodsType type)
                      {
                          // Only the text that counts for the type is parsed. Unlimited lives of
                          // two hours become an amount of 7200, and their amount text isn't read;
                          // for other types the duration isn't.
                          return type == GoodsType::UnlimitedLives ? WholeSeconds(ParseCell<TimeSpan>(rewardDuration))
                                                                   : ParseCell<int>(rewardAmount);
                      });
}

GoodsPayloadPtr GoodsCSVParser::ParseAllRewards(const std::string& rewardTypeRawValue,
                                                const std::string& rewardGoodsSubTypeRawValue,
                                                const std::string& rewardAmount, const std::string& rewardDuration)
{
    // An empty amount leaves the choice to the type: unlimited lives take the duration, while
    // other types get the empty text parsed as their amount.
    if (rewardAmount.empty())
        return ParseRewardWithDuration(rewardTypeRawValue, rewardGoodsSubTypeRawValue, "", rewardDuration);
    // A given amount wins over the duration, which is then not read. For unlimited lives it counts
    // as seconds, so 600 means ten minutes.
    int amount = ParseCell<int>(rewardAmount);
    return ParseReward(rewardTypeRawValue, amount, rewardGoodsSubTypeRawValue);
}
}
