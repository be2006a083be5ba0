/*
 * Checks the album from its tables to its rewards: how cards, packs and sets are read, what a pack
 * draws, what the collection keeps, and whether the game's own tables fit together. Most tests
 * write a small album into `texts` and read it through the config service, with scripted numbers
 * where a draw has to be known. The service keeps a table once it has read it, so another table
 * needs a new file name or a fresh service. The last tests load the game's assets instead.
 */
#include "albums/cards/album_collections_cards_pack_view_config.h"
#include "albums/cards/album_collections_sets_config.h"
#include "albums/collection/album_collections_next_album.h"
#include "albums/packs/album_collections_cards_pack_extractor.h"
#include "albums/reports/album_collections_analytics.h"
#include "economy/goods/goods_appliers.h"
#include "economy/rewards/tasks_progression_reward_item_view_provider.h"
#include "engine/base/assets.h"
#include "engine/scene/settings.h"
#include "tests/actions/scripted_random.h"
#include "tests/albums/album_tables.h"
#include "tests/analytics/heard_events.h"

#include <set>

namespace velmora
{
namespace
{
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using Type = AlbumCollectionsCardType;
using Pack = AlbumCollectionsCardsPackType;

class Albums : public AlbumTables
{
protected:
    // "1: 0 1, 2: 2"
    std::string Read(const std::string& rows)
    {
        // The name grows with the number of tables, 0.csv and then 1.csv for example, because a
        // table that was read before would not be read again.
        auto file = std::to_string(texts.size()) + ".csv";
        texts[file] = "name,set_id,set_name,card_type,card_name,platforms\n" + rows;
        std::string text;
        for (auto& set : configs.GetAlbumConfig(file).Sets)
        {
            text += (text.empty() ? "" : ", ") + set.ID + ":";
            for (auto& card : set.Cards)
                text += " " + card.CardId;
        }
        return text;
    }
};

TEST_F(Albums, NumberTheirCardsThroughoutTheTable)
{
    // A row without a set_id belongs to the set above it, and the card ids count on from one set
    // to the next.
    EXPECT_EQ(Read(",1,Sea,Gold,a,\n,,,Gold,b,\n,2,Sky,Gold,c,\n,,,Gold,d,\n"), "1: 0 1, 2: 2 3");
    // The row marked none is dropped before the numbering, so c gets 1 instead of 2. Cards above
    // the first set, in the next check, do use up their ids.
    EXPECT_EQ(Read(",1,Sea,Gold,a,\n,,,Gold,b,none\n,2,Sky,Gold,c,\n,,,Gold,d,\n"), "1: 0, 2: 1 2");
    EXPECT_EQ(Read(",,,Gold,a,\n,,,Gold,b,\n,1,Sea,Gold,c,\n"), "1: 2") << "the first two are in no set";
    // The same set_id written out again begins another set instead of continuing the first.
    EXPECT_EQ(Read(",1,Sea,Gold,a,\n,1,Sea,Gold,b,\n"), "1: 0, 1: 1");
    EXPECT_EQ(Read(",1,Sea,gold,a,\n,,,Tin,b,\n,,,,c,\n"), "1: 0 1");
    EXPECT_THAT(Problems(), HasSubstr("Tin"));
}

TEST_F(Albums, AreReadOnceTheyAreThere)
{
    // A missing table gives an empty album that isn't kept, so the one written afterwards is
    // found.
    EXPECT_THAT(configs.GetAlbumConfig("late.csv").Sets, IsEmpty());
    texts["late.csv"] = "name,set_id,card_type,card_name\nOld,1,Gold,a\n,,Gold,b\nTown,,Gold,c\n";
    auto& album = configs.GetAlbumConfig("late.csv");
    EXPECT_EQ(album.AlbumName, "Town");
    EXPECT_EQ(&configs.GetAlbumConfig("late.csv"), &album);
    EXPECT_EQ(configs.GetCardsPackConfig(Pack::Gold, "packs.csv"), nullptr);
    texts["packs.csv"] = "cards_pack_type,cards_amount,card_type:Silver,Card_Type:Gold\ngold,3,70,30\nGold,9,1,1\n";
    // Two rows name the gold pack and the first one counts, with 3 cards. Upper and lower case
    // don't matter, neither in the type nor in the column names.
    auto* pack = configs.GetCardsPackConfig(Pack::Gold, "packs.csv");
    ASSERT_TRUE(pack);
    EXPECT_EQ(pack->CardsAmount, 3);
    EXPECT_THAT(pack->CardTypesProbabilities, ElementsAre(std::pair(Type::Silver, 70), std::pair(Type::Gold, 30)));
    EXPECT_EQ(configs.GetCardsPackConfig(Pack::Bronze, "packs.csv"), nullptr);
    texts["rewards.csv"] = "set_id,reward_type,reward_amount,reward_grid_item_type\n"
                           "3,Coins,5,\nAlbum,Coins,7,\n3,Coins,9,\n";
    auto& rewards = configs.GetRewardsConfig("rewards.csv");
    // Both rows for set 3 go into one reward, whose Amount is that of the first.
    EXPECT_EQ(rewards.FindReward("3")->Amount(), 5);
    EXPECT_EQ(rewards.Rewards.front().Goods.size(), 2u);
    EXPECT_EQ(rewards.FindReward("Album")->Amount(), 7);
    EXPECT_EQ(rewards.FindReward("1"), nullptr);
}

TEST_F(Albums, PayForHardLevels)
{
    auto worth = AlbumCollectionsConfigService::TryGetLevelCompleteReward;
    EXPECT_EQ(worth(LevelDifficulty::Hard, 0), Pack::Gold);
    EXPECT_EQ(worth(LevelDifficulty::Hard, 2), Pack::Bronze);
    EXPECT_EQ(worth(LevelDifficulty::SuperHard, 0), Pack::Diamond);
    EXPECT_EQ(worth(LevelDifficulty::SuperHard, 1), Pack::Silver);
    EXPECT_EQ(worth(LevelDifficulty::Regular, 0), std::nullopt);
}

// ---- What is in a pack

class AlbumPacks : public Albums
{
protected:
    AlbumPacks()
    {
        texts["album.csv"] = "set_id,card_type,card_name\n1,Bronze,a\n,Bronze,b\n,Bronze,c\n2,Gold,d\n,Diamond,e\n";
        BeginEvent("album.csv");
    }
    std::string Draw(const std::string& pack, Pack type, std::deque<double> draws)
    {
        texts["packs.csv"] =
            "cards_pack_type,cards_amount,card_type:Bronze,card_type:Gold,card_type:Legendary\n" + pack;
        // Each call writes its own packs.csv, and a service that had read the former one would go
        // on using it.
        AlbumCollectionsConfigService fresh(preferences, tables.files);
        fresh.SetConfigurations(configs.RawConfigs());
        AlbumCollectionsActiveEventModel event(fresh);
        event.TryActivateEvent();
        ScriptedRandom random(std::move(draws));
        std::string names;
        for (auto& card : AlbumCollectionsCardsPackExtractor(event).Extract(type))
            names += card.Name;
        return names;
    }
};

TEST_F(AlbumPacks, HoldOneCardThatIsAsRareAsThey)
{
    // The numbers go in pairs, one for the type by weight and one for the place among its cards
    // not drawn yet: 0.9 of 100 is bronze, 2 takes c out of a, b, c, then 1 takes b out of a, b.
    // Gold weighs nothing, yet the last card is d, because a gold pack must hold a gold one.
    EXPECT_EQ(Draw("Gold,3,100,0,\n", Pack::Gold, {0.9, 2, 0.9, 1, 0.9, 0, 0}), "cbd") << "the last one has to be";
    // 0.9 of 100 lies beyond bronze's 50 and gives d; 0.2 gives a and then, with a gone, b. The
    // gold card came by chance, so none is forced.
    EXPECT_EQ(Draw("GoldJumbo,3,50,50,\n", Pack::GoldJumbo, {0.9, 0, 0.2, 0, 0.2, 0}), "dab");
    EXPECT_EQ(Draw("Bronze,2,50,50,\n", Pack::Bronze, {0.2, 1, 0.2, 1}), "bc");
    EXPECT_EQ(Problems(), "");
}

TEST_F(AlbumPacks, EndWhereTheAlbumDoes)
{
    // Nine are asked for, but only the three bronze cards and the gold one can come: diamond has
    // no weight here, and legendary has no card.
    EXPECT_EQ(Draw("Bronze,9,50,50,50\n", Pack::Bronze, {0, 0, 0, 0, 0, 0, 0, 0}), "abcd") << "no legends there are";
    EXPECT_THAT(Problems(), HasSubstr("too few cards"));
    EXPECT_EQ(Draw("Legendary,1,50,,\n", Pack::Legendary, {0, 0}), "a") << "nothing better there is";
    EXPECT_EQ(Draw("Gold,1,-5,3,\n", Pack::Gold, {0.9, 0}), "d");
    EXPECT_EQ(Draw("Gold,0,50,50,\n", Pack::Gold, {}), "");
    EXPECT_EQ(Problems(), "");
    // Silver has no row; None has one and is refused all the same.
    for (auto type : {Pack::Silver, Pack::None})
    {
        EXPECT_EQ(Draw("Gold,1,50,50,\nNone,1,1,1,1\n", type, {}), "");
        EXPECT_THAT(Problems(), HasSubstr("Nobody knows"));
    }
    // The event lasts one day, so the one that Draw tries to activate from now on isn't there.
    clock->Pass(86400);
    EXPECT_EQ(Draw("Gold,1,50,50,\n", Pack::Gold, {}), "") << "there is no album now";
    EXPECT_EQ(Problems(), "");
}

// ---- What the player has

class AlbumCollection : public Albums
{
protected:
    AlbumCollection()
    {
        // Set 1 has the cards 0 and 1, set 2 has 2 and 3; the tests below go by these ids.
        texts["album.csv"] = "set_id,set_name,card_type,card_name\n1,Sea,Gold,a\n,,Gold,b\n2,Sky,Bronze,c\n,,Gold,d\n";
        BeginEvent("album.csv");
        collection.BeginAlbum("album.csv");
    }
    void Collect(std::vector<std::string> ids) { collection.CollectCards(ids); }
    std::string Saved(const std::string& key) { return preferences.GetString("AlbumCollections." + key, "nothing"); }
    AlbumCollectionsCompletedSetsService sets{activeEvent, collection};
    AlbumCollectionsAlbumCompletedService album{activeEvent, collection};
};

TEST_F(AlbumCollection, GrowsAndTellsWhatIsNew)
{
    std::vector<std::vector<std::string>> heard;
    collection.CollectedTotalCardsIdsChanged.Add(this,
                                                 [&](const std::vector<std::string>& ids) { heard.push_back(ids); });
    Collect({"0", "1"});
    Collect({"1", "2", "2"});
    Collect({"1"});
    // Listeners get only the new ids, each once. A call that brings nothing new still raises the
    // event, with an empty list.
    EXPECT_THAT(heard, ElementsAre(ElementsAre("0", "1"), ElementsAre("2"), IsEmpty()));
    EXPECT_THAT(collection.CollectedTotalCardsIds(), ElementsAre("0", "1", "2"));
    // Reading drops repeats, writing doesn't: the last call puts its 1 behind the 0, 1 and 2 that
    // were there.
    EXPECT_EQ(Saved("CollectedTotalCardsIds"), "0,1,2,1");
    preferences.SetString("AlbumCollections.CollectedSeenCardsIds", ",3,,4,");
    EXPECT_THAT(collection.CollectedSeenCardsIds(), ElementsAre("3", "4"));
}

TEST_F(AlbumCollection, IsCompleteSetBySet)
{
    EXPECT_THAT(sets.FinishedUncollectedSetsIds(), IsEmpty());
    Collect({"2", "3", "0", "1"});
    EXPECT_THAT(sets.FinishedUncollectedSetsIds(), ElementsAre("1", "2"));
    collection.CollectSets({"1"});
    EXPECT_THAT(sets.FinishedUncollectedSetsIds(), ElementsAre("2"));
    // All four cards are there, but the album isn't ready until both sets have been collected too.
    EXPECT_FALSE(album.IsAlbumReadyToComplete());
    collection.CollectSets({"2"});
    EXPECT_TRUE(album.IsAlbumReadyToComplete());
    clock->Pass(86400);
    activeEvent.SetActiveEventId({});
    EXPECT_FALSE(album.IsAlbumReadyToComplete()) << "there is none now";
    EXPECT_THAT(sets.FinishedUncollectedSetsIds(), IsEmpty());
    // Two days after the first event began the next one starts, and the cards and sets from before
    // still count.
    clock->Pass(86400);
    activeEvent.TryActivateEvent();
    EXPECT_TRUE(album.IsAlbumReadyToComplete()) << "it goes on with the next event";
    collection.SetFullyCollected(true);
    EXPECT_FALSE(album.IsAlbumReadyToComplete());
}

TEST_F(AlbumCollection, BeginsAnewWithAnotherAlbum)
{
    Collect({"2", "3", "0", "1"});
    collection.CollectSets({"1", "2"});
    collection.SetFullyCollected(true);
    collection.SetCollectedCardsOnLastLevel(15);
    collection.BeginAlbum("album.csv");
    EXPECT_EQ(collection.CollectedTotalCardsIds().size(), 4) << "another event about the same";
    // Another file drops the cards, the sets and the finished mark, but not the cards' last level;
    // only ClearData resets that.
    collection.BeginAlbum("second.csv");
    EXPECT_THAT(collection.CollectedTotalCardsIds(), IsEmpty());
    EXPECT_THAT(collection.CollectedSetsIds(), IsEmpty());
    EXPECT_FALSE(collection.FullyCollected());
    EXPECT_EQ(collection.CollectedCardsOnLastLevel(), 15) << "that level has paid";
    collection.ClearData();
    EXPECT_EQ(collection.CollectedCardsOnLastLevel(), 0);
}

TEST_F(AlbumCollection, LeavesNoRewardBehind)
{
    texts["rewards.csv"] = "set_id,reward_type,reward_amount,reward_grid_item_type\n"
                           "1,Coins,5,\n2,Coins,30,\nAlbum,Coins,700,\n";
    HeardEvents analytics;
    CoinsProvider coins(user, analytics, {}, {});
    CoinsGoodsApplier applier(coins);
    GoodsService goods({&applier}, analytics);
    AlbumCollectionsNextAlbum album(configs, collection, sets, goods);
    album.Begin("album.csv", "rewards.csv");
    Collect({"2", "3"});
    album.Begin("album.csv", "rewards.csv");
    EXPECT_EQ(user.UserCoins(), 0) << "it goes on";
    configs.SetConfigurations({}); // the schedule has nothing but the next one
    // Set 2 was finished but never collected, so it pays its 30 when the album is replaced. The
    // amount comes from rewards.csv, which was given with that album, not from other.csv.
    album.Begin("second.csv", "other.csv");
    EXPECT_EQ(user.UserCoins(), 30);
    album.Begin("album.csv", "rewards.csv");
    Collect({"0", "1", "2", "3"});
    collection.CollectSets({"1"});
    album.Begin("second.csv", "other.csv");
    // In the second round set 1 is already collected and pays nothing here. Set 2 brings 30 and
    // the whole album 700, on top of the 30 from before, 760 in all.
    EXPECT_EQ(user.UserCoins(), 30 + 30 + 700);
}

TEST_F(AlbumCollection, IsReported)
{
    HeardEvents analytics;
    AlbumCollectionsCardsPackInventoryModel packs(preferences);
    auto tracker = Make<AlbumCollectionsAnalyticsTracker>(analytics, collection, activeEvent, packs);
    tracker->Initialize();
    std::string heard;
    analytics.Tracked.Add(this,
                          [&](AnalyticsEvent event, const AnalyticsRecord& record)
                          {
                              heard += EnumName(event);
                              heard += "\n" + AnalyticsEventParametersBuilder::ConvertParametersToString(record) + "\n";
                          });
    Collect({"3"});
    // A card is written as its set, the first letter of its type and its id: d is 2-g-3, and c,
    // still missing, is 2-b-2.
    EXPECT_THAT(heard, testing::AllOf(HasSubstr("album_collection"), HasSubstr("set_updated"), HasSubstr("Sky"),
                                      HasSubstr("2-g-3"), HasSubstr("2-b-2")));
    heard.clear();
    Collect({"2", "3", "99"});
    EXPECT_THAT(heard, HasSubstr("2-b-2;2-g-3"));
    EXPECT_THAT(heard, testing::Not(HasSubstr("cards_missing")));
    heard.clear();
    Collect({"2"});
    // Packs that come in are not reported by this tracker, and neither is a card the player had; a
    // pack that is used up is.
    packs.TryChangeAmount(Pack::GoldJumbo, 3);
    EXPECT_EQ(heard, "");
    packs.TryChangeAmount(Pack::GoldJumbo, -1);
    EXPECT_THAT(heard, testing::AllOf(HasSubstr("GoodsSpent"), HasSubstr("gold_jumbo:1"),
                                      HasSubstr("cards_pack_consumed"), HasSubstr("cards_pack_opened")));
}

// ---- The game's own album

class OwnAlbum : public Albums
{
protected:
    OwnAlbum()
    {
        SetAssetsFolder(VELMORA_ASSETS);
        for (auto* name : {"album_collections.csv", "album_velmora.csv", "album_rewards.csv", "album_cards_packs.csv"})
            texts[name] = ReadAsset("config/" + std::string(name)).value();
        configs.SetConfigurations(CSVParser::Parse<AlbumCollectionsEventRawConfig>(texts["album_collections.csv"], ""));
        activeEvent.SetActiveEventId(configs.GetNextConfig(1).front().Id);
    }
};

TEST_F(OwnAlbum, HasAPictureForEachCardAndARewardForEachSet)
{
    auto looks = FindSettings<AlbumCollectionsSetsConfig>("albums/sets");
    auto rewardViews = FindSettings<RewardItemViews>("reward_item_views");
    std::set<std::string> pictures;
    std::set<std::string> names;
    auto checkReward = [&](const std::string& setId)
    {
        auto reward = activeEvent.Rewards().FindReward(setId);
        // ASSERT_TRUE leaves only this lambda, so the other sets are still checked.
        ASSERT_TRUE(reward) << setId;
        TaskProgressionGoodsPayload goods(*reward);
        EXPECT_TRUE(
            TasksProgressionRewardItemViewEntry::Find(rewardViews->Entries, goods.GoodsType, goods.GoodsSubType));
        EXPECT_NE(goods.GoodsType, "CardsPack") << "a set can't bring what begins the next one";
    };
    for (auto& set : activeEvent.Album().Sets)
    {
        EXPECT_EQ(set.Cards.size(), 9u) << set.Name;
        for (auto& card : set.Cards)
        {
            pictures.insert(looks->GetSetConfig(set.ID).GetCardIcon(card.CardId).Name());
            names.insert(card.Name);
        }
        checkReward(set.ID);
    }
    checkReward("Album");
    EXPECT_EQ(activeEvent.Album().Sets.size(), 7u);
    // 7 sets of 9 cards make 63, and a std::set drops repeats, so a name or picture used twice
    // would make it smaller.
    EXPECT_EQ(names.size(), 63u);
    EXPECT_EQ(pictures.size(), 63u);
    for (auto& picture : pictures)
        EXPECT_TRUE(Sprite::Exists(picture)) << picture;
    EXPECT_EQ(Problems(), "");
}

// All cards of a kind share its weight.
TEST_F(OwnAlbum, HasNoCardThatIsRarerThanItsFrameSays)
{
    std::map<Type, int> cards;
    for (auto& set : activeEvent.Album().Sets)
        for (auto& card : set.Cards)
            cards[card.Type]++;
    for (auto pack : EnumValues<Pack>())
    {
        if (pack == Pack::None)
            continue;
        double commoner = 100;
        for (auto& [type, weight] : activeEvent.FindPack(pack)->CardTypesProbabilities)
        {
            // Each type is compared with the one before it, so the columns have to run from common
            // to rare. Weights of 70 for 35 silver cards and 30 for 10 gold ones give 2 and 3 for
            // a single card, which fails, as a gold card would then be the commoner one.
            double ofOne = static_cast<double>(weight) / cards[type];
            EXPECT_LE(ofOne, commoner) << EnumName(type) << " in " << EnumName(pack);
            commoner = ofOne;
        }
    }
}

TEST_F(OwnAlbum, IsFullWithinAMonthOfPlay)
{
    AlbumCollectionsCardsPackExtractor extractor(activeEvent);
    auto looks = FindSettings<AlbumCollectionsCardsPackViewConfig>("albums/cards_packs");
    auto random = std::exchange(RandomNumberGeneratorProvider::Instance, MakeSystemRandom(7));
    // The generator is shared, so the former one is put back when the test ends, or later tests
    // would draw from this one.
    Disposable same([random] { RandomNumberGeneratorProvider::Instance = random; });
    std::vector<int> packsToFill;
    for (int player = 0; player < 60; player++)
    {
        std::set<std::string> cards;
        int packs = 0;
        // The first of every five packs is a diamond one, the others are gold. The loop ends only
        // with 63 different cards, so a card that neither pack can bring would keep it running for
        // ever.
        for (; cards.size() < 63; packs++)
            for (auto& card : extractor.Extract(packs % 5 ? Pack::Gold : Pack::Diamond))
                cards.insert(card.CardId);
        packsToFill.push_back(packs);
    }
    // Sorted, the 60 results can be read by rank: place 6 above 28 means that at least 54 players
    // need more than 28 packs, and place 54 below 85 that at least 55 need fewer than 85.
    std::ranges::sort(packsToFill);
    // Who plays daily gets about 45.
    EXPECT_GT(packsToFill[6], 28) << "there is something to collect";
    EXPECT_LT(packsToFill[30], 52);
    EXPECT_LT(packsToFill[54], 85);
    for (auto pack : EnumValues<Pack>())
        if (pack != Pack::None)
        {
            std::set<std::string> drawn;
            auto cards = extractor.Extract(pack);
            for (auto& card : cards)
                drawn.insert(card.CardId);
            EXPECT_EQ(drawn.size(), cards.size());
            EXPECT_GE(cards.size(), 3u);
            EXPECT_TRUE(looks->GetTemplate(pack));
        }
    EXPECT_EQ(Problems(), "");
}
}
}
