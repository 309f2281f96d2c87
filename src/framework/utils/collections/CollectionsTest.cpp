/*
 * Checks the collection helpers with small inputs whose results can be followed by hand. The
 * pebble types supply an asset with the interface, one without it, and a component that stores all
 * three serialized field types. Walk turns lazy views into vectors that can be compared as a
 * whole.
 */
#include "engine/serialization/JsonSerializer.h"
#include "framework/utils/collections/ListHelpers.h"
#include "framework/utils/collections/SerializableDictionary.h"
#include "framework/utils/collections/SerializableInterfaceField.h"
#include "framework/utils/collections/ToggleableField.h"
#include "testing/TestWorld.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using namespace CollectionUtils;
using testing::ElementsAre;

struct IShiny {
    virtual ~IShiny() = default;
};
struct Pebble : DataAsset {};
struct ShinyPebble : Pebble, virtual IShiny {};
struct PebbleShelf : Component {
    static void Describe(TypeBuilder<PebbleShelf>& type) {
        type.Base<Component>();
        type.Field("Prices", &PebbleShelf::prices);
        type.Field("Best", &PebbleShelf::best);
        type.Field("Limit", &PebbleShelf::limit);
    }

    SerializableDictionary<Ref<Transform>, int> prices;
    OstrelInterfaceField<IShiny> best;
    ToggleableField<Ref<Transform>> limit;
};
REGISTER_TYPE(ShinyPebble);
REGISTER_TYPE(PebbleShelf);

template <class View> auto Walk(View view) {
    std::vector<ItemOf<View>> items;
    for (const auto& item : view)
        items.push_back(item);
    return items;
}

TEST(StoredFields, ComeFromATemplateAndPointIntoItsCopy) {
    TestWorld world;
    Assets::Define("pebble", R"({"$type": "ShinyPebble"})");
    // "#Top" names a child inside the template, while the lookups below use the Top of the built
    // object, so they succeed only if the stored references point into the copy.
    const auto object = world.Build(R"({"children": [{"name": "Top"}], "components": [{"$type": "PebbleShelf",
        "Prices": {"#Top": 3}, "Best": "pebble", "Limit": {"IsToggled": true, "Field": "#Top"}}]})");
    const auto shelf = object->GetComponent<PebbleShelf>();
    const auto top = object->GetTransform().Find("Top");
    EXPECT_EQ(shelf->prices.Get(top), 3);
    EXPECT_EQ(ToggleableFieldExtensions::EvaluateField(shelf->limit), top);
    EXPECT_TRUE(shelf->best.Value());
    EXPECT_FALSE(OstrelInterfaceField<IShiny>(New<Pebble>()).Value());

    shelf->prices.Set(nullptr, 1);
    EXPECT_EQ(shelf->prices.Count(), 1);
    // Destroying the key's object does not shrink the table: the entry stays until ClearNullKeys
    // finds that its key tests false.
    DestroyNow(Ref(&top->GetObject()));
    shelf->prices.ClearNullKeys();
    EXPECT_EQ(shelf->prices.Count(), 0);
}

TEST(SerializableDictionary, SavesInOrderAndIsReplacedByWhatIsRead) {
    JsonSerializer serializer;
    SerializableDictionary<std::string, int> counts{{"c", 1}, {"b", 2}, {"a", 3}};
    const auto copy = counts;
    // GetCopy shares the entries, so the new value reaches counts, while copy, made by copy
    // construction, still holds 1. Overwriting keeps "c" at its first place in the saved order.
    counts.GetCopy().Set("c", 4);
    EXPECT_TRUE(counts.Remove("b"));
    EXPECT_THROW(counts.Add("a", 0), ArgumentException);
    EXPECT_EQ(serializer.Serialize(counts), R"({"c":4,"a":3})");
    EXPECT_EQ(copy.Get("c"), 1);

    serializer.Populate(R"({"z":9})", counts);
    EXPECT_THAT(counts.Keys(), ElementsAre("z"));
    serializer.Populate("null", counts);
    EXPECT_EQ(counts.Count(), 0);
}

TEST(ToggleableField, AppliesOnlyWhileSwitchedOn) {
    using namespace ToggleableFieldExtensions;
    EXPECT_EQ(JsonSerializer().Serialize(ToToggleableField(std::optional(5))), R"({"HasValue":true,"Value":5})");
    const std::vector<ToggleableField<int>> fields{{1}, {2, true}, {3}};
    EXPECT_EQ(ToNullable(fields[0]), std::nullopt);
    EXPECT_THAT(Walk(ToValueListFiltered(fields, false)), ElementsAre(1, 3));
}

TEST(CollectionUtils, FindsByConditionAndByClass) {
    const std::vector numbers{1, 2, 3, 4};
    const auto isOdd = [](int number) { return number % 2 == 1; };
    int found = 0;
    EXPECT_TRUE(TryGetLast(numbers, isOdd, found) && found == 3);
    // A failed search resets the result: found held 3 and becomes 0.
    EXPECT_TRUE(!TryGetFirst(std::vector{2}, isOdd, found) && found == 0);
    // An empty function matches nothing here, yet lets every item through in Filter.
    EXPECT_FALSE(TryGetFirst(numbers, std::function<bool(int)>(), found));
    EXPECT_EQ(Walk(Filter(numbers, std::function<bool(int)>())), numbers);
    std::vector growing{2, 3};
    auto odd = Filter(growing, isOdd);
    EXPECT_EQ(*odd.begin(), 3);
    // The view searches its source anew at each begin, so after this assignment the first odd
    // number is 1, not the earlier 3.
    growing = numbers;
    EXPECT_EQ(*odd.begin(), 1);
    EXPECT_EQ(GetClamp(numbers, 7), 4);
    EXPECT_THROW(GetClamp(std::vector<int>(), 0), ArgumentOutOfRangeException);

    const std::vector<Ref<Pebble>> pebbles{New<Pebble>(), nullptr, New<ShinyPebble>()};
    Ref<IShiny> shiny;
    // The condition accepts everything, so the class alone picks index 2. FilterT instead throws
    // when an accepted item, here the plain Pebble, can't be cast.
    EXPECT_TRUE(TryGetFirstT(
        pebbles, [](const auto&) { return true; }, shiny));
    EXPECT_EQ(IndexOf(pebbles, shiny), 2);
    EXPECT_THROW(Walk(FilterT<IShiny>(pebbles, [](const auto&) { return true; })), InvalidCastException);
}

TEST(CollectionUtils, ComparesOrderAndContents) {
    EXPECT_TRUE(IsOrdered(std::vector{1, 2, 2, 3}, [](int a, int b) { return a - b; }));
    // A function of one argument serves as a sort key: the keys -1 and -2 fall, so the list isn't
    // ordered.
    EXPECT_FALSE(IsOrdered(std::vector{1, 2}, std::negate()));
    EXPECT_TRUE(HasSameContentsAs(std::vector{1, 2, 1}, std::vector{1, 1, 2}));
    EXPECT_FALSE(HasSameContentsAs(std::vector{1, 2, 2}, std::vector{1, 1, 2}));
    EXPECT_THAT(Unpack(Pack<int, int>({1, 2}, {4, 5, 6})).second, ElementsAre(4, 5));
}

TEST(ListHelpers, RemoveAndShift) {
    const auto a = New<Pebble>(), b = New<Pebble>(), x = New<Pebble>();
    // Two removals against four items: the first a and the null go, x matches nothing, and the
    // second a stays.
    std::vector<Ref<Pebble>> list{a, b, nullptr, a};
    EXPECT_EQ(ListHelper::RemoveUnion(list, {a, x}), 2);
    EXPECT_THAT(list, ElementsAre(b, a));
    // Three removals are not fewer than three items, so both occurrences of a go.
    list = {a, b, a};
    EXPECT_EQ(ListHelper::RemoveUnion(list, {a, x, x}), 2);

    std::string letters = "abcd";
    ListExtensions::Shift(letters, 0, 2);
    EXPECT_EQ(letters, "bcad");
    ListExtensions::Shift(letters, 3, 1);
    EXPECT_EQ(letters, "bdca");
}

} // namespace
} // namespace Qorv
