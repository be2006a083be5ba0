#include "engine/scene/component_type.h"
#include "engine/scene/scene.h"
#include "engine/scene/template.h"
#include "foundation/collections/serializable_dictionary.h"
#include "tests/engine/test_assets.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
struct Shelf : Component
{
    SerializableDictionary<std::string, int> prices;
    SceneObjectBoolDictionary lights;
    static void Describe(Fields<Shelf>& fields) { fields("prices", &Shelf::prices)("lights", &Shelf::lights); }
};
const RegisterComponent<Shelf> Registered;

TEST(SerializableDictionary, IsFilledByItsTemplate)
{
    TestAssets assets;
    assets.Write("templates/Shelf.json", R"({
        "Shelf": {
            "prices": [{"key": "a", "value": 1}, {"key": "b", "value": 2}, {"key": "a", "value": 3}],
            "lights": [{"key": "Lamp", "value": true}]
        },
        "children": [{"name": "Lamp"}]
    })");
    Scene scene("Shop");
    scene.Run();
    auto& shelf = Instantiate("Shelf").Require<Shelf>();
    EXPECT_TRUE(shelf.lights[shelf.Object().Find("Lamp")]);
    auto& prices = shelf.prices;
    EXPECT_THAT(prices.Keys(), testing::ElementsAre("a", "b"));
    EXPECT_EQ(prices["a"], 3) << "the later counts";
    EXPECT_THROW(prices["c"], std::out_of_range);
    prices.Add("c", 4);
    EXPECT_THROW(prices.Add("c", 5), std::invalid_argument);
    EXPECT_EQ(prices.Count(), 3);
    EXPECT_EQ(prices.Collection().size(), 3) << "the list stays as it was written";
    prices.DeletePairAt(2);
    prices.AddPair();
    prices.Rebuild();
    EXPECT_EQ(prices["a"], 1);
    EXPECT_TRUE(prices.ContainsKey("") && !prices.ContainsKey("c"));
    EXPECT_EQ(prices.Collection()[1].ToString(), "key:b value:2");
}
}
}
