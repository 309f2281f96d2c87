/*
 * Checks the save serializer against whole JSON texts: what is read, what is written back, what is
 * logged and when it throws. Small classes declared here play the part of game data, and tests
 * that need loaded global data share a fixture that builds a world with it. The serializer's
 * switches are static, so the fixture puts them back after each of its tests. Logged messages are
 * taken from the world and compared as complete lists, so an extra one fails the test too.
 */
#include "engine/base/OrderedMap.h"
#include "framework/data/json/DictionaryConverter.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/data/json/JsonUtils.h"
#include "testing/TestGlobalData.h"

#include <gmock/gmock.h>
#include <set>

namespace Qorv {
namespace {

using namespace JsonNetDataStorageUtils;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::StartsWith;

struct Errand : Object, virtual IListAsDictionaryJsonItem {
    static void Describe(TypeBuilder<Errand>& type) {
        // Members at their default aren't written, so an entry without id and steps is expected as
        // {}.
        type.Saved("id", &Errand::id).OmitDefault();
        type.Saved("n", &Errand::steps).OmitDefault();
    }
    // The list converter keys an entry by this, and so finds the item to change.
    std::string ID() const override { return id; }
    std::string id;
    int steps = 0;
};

struct DailyErrand : Errand {
    static void Describe(TypeBuilder<DailyErrand>& type) {
        type.Base<Errand>();
        type.StoredName("daily");
        // Accepted on reading only: an item stored under this name is written back as "daily".
        type.Was("Old.Errands`1[[Old.Day, Old]]");
    }
};

// Has no stored name, so it is written under its full name with the assembly.
struct OddErrand : Errand {};

struct ErrandBook : Object {
    static void Describe(TypeBuilder<ErrandBook>& type) {
        type.Saved("map", &ErrandBook::map).With<DictionaryConverter>();
        type.Saved("list", &ErrandBook::list).With<ListAsDictionaryConverter>();
    }
    OrderedMap<std::string, Ref<Errand>> map;
    std::vector<Ref<Errand>> list;
};

struct Keepsake : DataAsset {};

REGISTER_TYPE(Errand);
REGISTER_TYPE(DailyErrand);
REGISTER_TYPE(OddErrand);
REGISTER_TYPE(ErrandBook);
REGISTER_TYPE(Keepsake);

using Errands = std::vector<Ref<Errand>>;

struct SaveSerializerTest : testing::Test {
    SaveSerializerTest() { LoadGlobalData(world, {}); }
    ~SaveSerializerTest() override {
        SaveSerializer::IgnoreMissingTypeInBinder = true;
        SaveSerializer::WarnAboutMissingMember = false;
    }
    TestWorld world;
};

TEST(SaveSerializer, NeedsGlobalData) {
    TestWorld world;
    EXPECT_THROW(Serialize(5), InvalidOperationException);
}

TEST(SaveSerializer, NoTwoClassesShareAShortName) {
    std::set<std::string_view> names;
    // A second class with the same name fails the insert and is printed. Classes without a stored
    // name don't take part.
    for (const Type* type : Type::All())
        EXPECT_TRUE(type->StoredName().empty() || names.insert(type->StoredName()).second) << type->QualifiedName();
}

TEST_F(SaveSerializerTest, ReadsOldNamesAndPassesOverItemsOfUnknownClasses) {
    world.Build(R"({"components": [{"$type": "JsonNetTypeBinderFixer",
                                    "NameToTypeBinds": [{"Alias": "day", "ExistingName": "daily"}]}]})");
    const std::string text = R"([{"$type":"Old.Errands`1[[Old.Day, Old]], Old"}, {"$type":"gone"}, {"$type":"day"},
                                 {"$type":"Qorv.OddErrand, Qorv"}])";
    // Item 1 is dropped and the other three keep their order. Both the old name and the alias come
    // back as "daily".
    EXPECT_EQ(Serialize(Deserialize<Errands>(text)),
              R"([{"$type":"daily"},{"$type":"daily"},{"$type":"Qorv.OddErrand, Qorv"}])");
    // Only a list can pass over an item; a lone object of an unknown class throws even while such
    // classes are ignored.
    EXPECT_THROW(Deserialize<Ref<Errand>>(R"({"$type":"gone"})"), JsonSerializationException);

    world.Build(R"({"components": [{"$type": "SavingOptions", "IgnoreMissingTypeInBinder": false}]})");
    EXPECT_THROW(Deserialize<Errands>(text), JsonSerializationException);
    EXPECT_THAT(world.TakeErrors(),
                ElementsAre(StartsWith("[AJsonNetDataStorage] Unable to bind type - IGNORING. Path: [1] Msg: "),
                            StartsWith("[AJsonNetDataStorage] Unable to bind type. Path: [1] Msg: ")));
}

TEST_F(SaveSerializerTest, WarnsAboutAMissingMemberOnlyWhenAsked) {
    SaveSerializer::WarnAboutMissingMember = true;
    // While the warning is on, an unknown member costs the whole object: the result is null.
    EXPECT_FALSE(Deserialize<Ref<Errand>>(R"({"extra":1})"));
    EXPECT_THAT(world.TakeWarnings(), ElementsAre(StartsWith("[JsonNetDataStorageUtils] Could not find member")));
    SaveSerializer::WarnAboutMissingMember = false;
    EXPECT_TRUE(Deserialize<Ref<Errand>>(R"({"extra":1})"));
}

TEST_F(SaveSerializerTest, UsesAnAssetDictionaryForOneOperationOnly) {
    const auto locket = Assets::Create<Keepsake>("locket");
    const auto dictionary = New<OstrelDictionary>();
    dictionary->AddEntry(locket);
    dictionary->AddMigrationEntry("amulet", locket);
    const auto read = Deserialize<std::vector<Ref<Keepsake>>>(R"(["amulet", "ring"])", dictionary);
    EXPECT_THAT(world.TakeErrors(), ElementsAre(HasSubstr("unable to translate GUID 'ring'")));
    // Written back under the current id, not the migrated one; the unknown "ring" was read as
    // null.
    EXPECT_EQ(Serialize(read, JsonFormatting::Compact, dictionary), R"(["locket",null])");
    // Without the dictionary the asset is written as a plain object, so the last call left nothing
    // behind.
    EXPECT_EQ(Serialize(locket), "{}");
}

TEST_F(SaveSerializerTest, DictionaryConvertersChangeEntriesInPlace) {
    JsonSerializer remote(CreateSerializerSettings());
    // Even with Replace, the second Populate must merge: "a" keeps its id and gains n, "b" stays
    // and "c" is added.
    remote.Settings().objectCreationHandling = ObjectCreationHandling::Replace;
    ErrandBook book;
    remote.Populate(R"({"map":{"a":{"id":"a"},"b":{}},"list":{"1":{"id":"1"}}})", book);
    remote.Populate(R"({"map":{"a":{"n":2},"c":{"$type":"daily"}},"list":{"1":{"n":3},"2":{"id":"2"}}})", book);
    EXPECT_EQ(Serialize(book), R"({"map":{"a":{"id":"a","n":2},"b":{},"c":{"$type":"daily"}},)"
                               R"("list":{"1":{"id":"1","n":3},"2":{"id":"2"}}})");
    EXPECT_THAT([&] { remote.Populate(R"({"map":[]})", book); },
                testing::ThrowsMessage<JsonReaderException>("Unexpected token StartArray at the start of JSON."));
}

TEST(JsonUtils, ScansComparesAndShortensNames) {
    // The number 5 is skipped and the nested "x" comes before "y", so the cut end does no harm.
    EXPECT_EQ(PreloadStringValue(R"({"a":{"ID":5},"b":[{"ID":"x"}],"ID":"y","cut)", "ID"), "x");
    EXPECT_EQ(JsonUtils::RemoveAssemblyDetails("A`1[[B, Bsm, Version=1]], Asm, Version=2"), "A`1[[B, Bsm]], Asm");
    const auto equal = [](const char* first, const char* second) {
        return JsonComparer::DeepEquals(JsonValue::Parse(first), JsonValue::Parse(second));
    };
    EXPECT_TRUE(equal(R"({"a":[1.00001],"b":2})", R"({"b":2,"a":[1.00002]})"));
    // Floats may differ slightly and members may change order, but an integer never equals a
    // float.
    EXPECT_FALSE(equal("[1]", "[1.0]"));
}

} // namespace
} // namespace Qorv
