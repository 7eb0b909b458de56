/*
 * Checks that a map walks its entries by slot, gives a new key the slot freed last, and lets
 * references and walks outlive changes made meanwhile. Keys() joins the keys in walking order, so
 * one string comparison covers both content and order.
 */
#include "engine/base/OrderedMap.h"

#include <gmock/gmock.h>

#include "engine/base/Text.h"

using namespace Engine;

namespace {

using Map = OrderedMap<std::string, int>;

std::string Keys(const Map& map) {
    std::string keys;
    for (const auto& [key, value] : map) keys += key;
    return keys;
}

TEST(OrderedMap, FillsTheSlotFreedLast) {
    Map map{{"a", 1}, {"b", 2}, {"c", 3}, {"d", 4}};
    map["b"] = 20;
    map.insert_or_assign("c", 30);
    EXPECT_EQ(Keys(map), "abcd");

    map.erase("b");
    map.erase("d");
    map.erase("a");
    EXPECT_EQ(Keys(map), "c");
    // The rightmost operand of a chained assignment is evaluated first, so z is inserted before y,
    // and y before x.
    map["x"] = map["y"] = map["z"] = 0;
    EXPECT_EQ(Keys(map), "zxcy") << "z takes a's place, y that of d, x that of b";
    map["e"];
    EXPECT_EQ(Keys(map).back(), 'e');

    Map copy = map;
    copy.erase("c");
    copy["new"];
    EXPECT_EQ(map.size(), 5u);
    EXPECT_EQ(map.at("c"), 30);
    EXPECT_FALSE(copy.contains("c"));
    EXPECT_THROW(map.at("nobody"), IndexError);
    map.clear();
    EXPECT_EQ(Keys(map), "");
    map["1"] = map["2"];
    EXPECT_EQ(map.size(), 2u);
}

TEST(OrderedMap, MayChangeWhileSomebodyGoesThroughIt) {
    Map map{{"a", 1}, {"b", 2}, {"c", 3}};
    int& b = map["b"];
    std::string seen;
    for (auto& [key, value] : map) {
        seen += key;
        if (key != "a") continue;
        // c goes before the walk gets to it. The thousand newcomers make the map grow under the
        // iterator and the reference b, and are gone again before the next step, so just b is left
        // to see.
        map.erase("c");
        for (int i = 0; i < 1000; ++i) map["new" + std::to_string(i)];
        for (int i = 0; i < 1000; ++i) map.erase("new" + std::to_string(i));
    }
    EXPECT_EQ(seen, "ab");
    b = 7;
    EXPECT_EQ(map.at("b"), 7);

    // The entry after the erased one comes back from erase, so the loop has no step of its own.
    for (auto entry = map.begin(); entry != map.end();) entry = map.erase(entry);
    EXPECT_TRUE(map.empty());
}

TEST(OrderedMap, IsWalkedByTheTypeTable) {
    const TypeInfo& type = TypeOf<Map>();
    Map map;
    for (const std::string key : {"z", "a"}) *static_cast<int*>(type.map->obtain(&map, &key)) = int(key[0]);
    std::string seen;
    type.map->each(&map, &seen, [](void* seen, const void* key, const void* value) {
        *static_cast<std::string*>(seen) +=
            *static_cast<const std::string*>(key) + std::to_string(*static_cast<const int*>(value)) + " ";
    });
    EXPECT_EQ(seen, "z122 a97 ");
}

}  // namespace
