/*
 * Makes objects from templates through handles and reads settings files into shared records. A
 * handle is finished by the next frame, not inside the call; its copies share one state, so
 * releasing one releases the others and destroys the object. What goes wrong with a handle is kept
 * as its error, while a faulty settings file throws.
 */
#include "engine/loop/frame_loop.h"
#include "engine/scene/asset_handle.h"
#include "engine/scene/component_type.h"
#include "engine/scene/scene.h"
#include "engine/scene/settings.h"
#include "engine/scene/template.h"
#include "tests/engine/test_assets.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

namespace engine
{
namespace
{
class Assets : public testing::Test
{
protected:
    Assets()
    {
        scene.Run();
        assets.Write("templates/Room.json", "{}");
    }
    TestAssets assets;
    Scene scene{"Test"};
};

TEST_F(Assets, ComeInTheNextFrameAndGoWhenReleased)
{
    auto room = InstantiateAsync("Room", &SceneObject::Create("Parent"));
    auto copy = room;
    EXPECT_TRUE(room.IsValid());
    EXPECT_FALSE(room.IsDone());
    EXPECT_THROW(room.Result(), std::logic_error);
    FrameLoop::Step();
    EXPECT_TRUE(copy.IsSuccessful());
    // A Ref becomes empty when its object is destroyed, which shows below that the release took
    // the room away.
    Ref<SceneObject> object = copy.Result();
    EXPECT_EQ(object->Path(), "Parent/Room(Clone)");
    copy.Release();
    copy.Release();
    EXPECT_FALSE(room.IsValid());
    FrameLoop::Step();
    EXPECT_FALSE(object);
}

TEST_F(Assets, ReleasedOnTheWayTheyNeverCome)
{
    auto room = InstantiateAsync("Room");
    // Taken before the release, since the handle isn't valid after it.
    auto done = room.Done();
    room.Release();
    FrameLoop::Step();
    EXPECT_TRUE(done.IsCancelled());
    EXPECT_TRUE(scene.Roots().empty());
}

TEST_F(Assets, TellWhyTheyFailed)
{
    auto lost = InstantiateAsync("Lost");
    auto& parent = SceneObject::Create("Parent");
    auto orphan = InstantiateAsync("Room", &parent);
    // The parent goes before the frame in which the room would have come, so the handle fails with
    // an error of its own.
    parent.Destroy();
    scene.Clear();
    FrameLoop::Step();
    EXPECT_TRUE(lost.IsDone() && !lost.IsSuccessful());
    EXPECT_EQ(lost.ErrorMessage(), "There is no template \"Lost\"");
    EXPECT_EQ(orphan.ErrorMessage(), "The object was destroyed");
}

struct Prices
{
    int lives = 900;
    std::vector<std::string> offers;
    Ref<SceneObject> shop;

    static void Describe(Fields<Prices>& fields)
    {
        fields("lives", &Prices::lives)("offers", &Prices::offers)("shop", &Prices::shop);
    }
};
struct Shop : Component
{
    std::shared_ptr<Prices> prices;
    static void Describe(Fields<Shop>& fields) { fields("prices", &Shop::prices); }
};
const RegisterComponent<Shop> Registered;

TEST_F(Assets, SettingsAreSharedRecords)
{
    assets.Write("settings/shop/Prices.json", R"({"offers": ["small", "big"]})");
    assets.Write("settings/Wrong.json", R"({"lives": "many"})");
    assets.Write("settings/WithReference.json", R"({"shop": "Shop"})");
    // The file says nothing of lives, so the default 900 stays; a record that doesn't exist gives
    // null, not an error.
    auto prices = FindSettings<Prices>("shop/Prices");
    EXPECT_EQ(prices->lives, 900);
    EXPECT_EQ(prices->offers.size(), 2u);
    EXPECT_EQ(FindSettings<Prices>("shop/Lost"), nullptr);
    for (auto& [name, problem] : {std::pair{"Wrong", "lives: expected a whole number, found \"many\""},
                                  {"WithReference", "shop: settings can't refer to the object \"Shop\""}})
        try
        {
            FindSettings<Prices>(name);
            ADD_FAILURE();
        }
        catch (const std::exception& error)
        {
            EXPECT_EQ(error.what(), fmt::format("assets/settings/{}.json: {}", name, problem));
        }

    // A names the record and gets the very one that FindSettings gave; B writes its values in
    // place and gets one of its own.
    assets.Write("templates/A.json", R"({"Shop": {"prices": "shop/Prices"}})");
    assets.Write("templates/B.json", R"({"Shop": {"prices": {"lives": 1}}})");
    EXPECT_EQ(Instantiate("A").Get<Shop>()->prices, prices);
    EXPECT_EQ(Instantiate("B").Get<Shop>()->prices->lives, 1);
}
}
}
