/*
 * Checks that order survives assignment and that copies are independent.
 */
#include "engine/base/OrderedMap.h"

using namespace Engine;
using testing::ElementsAre;

TEST(OrderedMap, KeepsTheOrderOfFirstInsertion) {
    OrderedMap<std::string, int> map{{"c", 1}, {"a", 2}, {"b", 3}};
    map.insert_or_assign("c", 4);
    // Assigning to "c" left it first, but erasing "a" gives up its place, so adding it again puts
    // it behind "b".
    map.erase("a");
    map["a"] = 5;
    EXPECT_THAT(map.Keys(), ElementsAre("c", "b", "a"));
    EXPECT_THAT(map.Values(), ElementsAre(4, 3, 5));
    EXPECT_THROW(map.Add("b", 0), ArgumentException);
    EXPECT_THROW(map.at("z"), KeyNotFoundException);
}

TEST(OrderedMap, ACopyFindsItsOwnEntries) {
    const OrderedMap<int, int> original{{1, 10}};
    auto copy = original;
    copy[1] = 11;
    EXPECT_EQ(original.at(1), 10);
}
