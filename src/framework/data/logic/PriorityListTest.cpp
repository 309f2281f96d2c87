/*
 * Checks where equal items land, which order a list of objects follows, and when temporary lists
 * pass on their memory.
 */
#include "framework/data/logic/PriorityList.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

TEST(PriorityList, AnEqualItemGoesBeforeTheOneThatTheSearchHits) {
    const IntPriorityListT<char> list({{'a', 2}, {'b', 2}, {'c', 2}, {'d', 2}, {'z', 5}, {'y', 1}});
    std::string order;
    for (const auto& entry : list)
        order += entry.Item;
    // b and c each go in front, d hits b in the middle of "cba" and goes before it, then z goes
    // last and y first.
    EXPECT_EQ(order, "ycdbaz");
}

TEST(PriorityList, ObjectsStandInTheirOwnOrderUnlessTheListHasOne) {
    struct Errand : AIntPriorityItem {
        explicit Errand(int priority) : priority(priority) {}
        int ItemPriority() const override { return priority; }
        int priority;
    };
    const std::vector errands{New<Errand>(5), New<Errand>(1), New<Errand>(3)};
    const auto orderOf = [](const auto& list) {
        return Format("{0}{1}{2}", list[0]->priority, list[1]->priority, list[2]->priority);
    };
    EXPECT_EQ(orderOf(PriorityList<Ref<Errand>>(errands)), "531");
    EXPECT_EQ(orderOf(IntPriorityList<Ref<Errand>>(errands)), "135");
}

TEST(PriorityList, TemporaryOnesHandOnTheirMemoryUnlessItHasGrownLarge) {
    using List = TempFloatPriorityListT<char>;
    // The temporary dies at the end of the statement and leaves its memory for the next list.
    List(512).Add({'a', 1});
    EXPECT_TRUE(List().empty());
    EXPECT_EQ(List().capacity(), 512u);
    // Takes the spare, grows it past 512 and drops it, so no spare remains.
    List(513).Add({'a', 1});
    EXPECT_EQ(List().capacity(), 0u);
}

} // namespace
} // namespace Qorv
