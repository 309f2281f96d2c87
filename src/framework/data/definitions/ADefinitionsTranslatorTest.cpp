/*
 * Tests how saved definitions travel through JSON: as IDs in saves, in full in remote data, and
 * through an interface that plain objects implement too. The fixture only defines the assets; each
 * test then loads the translators it needs with LoadGlobalData, which makes them take part in
 * Serialize and Deserialize. Gems cover renames, placeholders and remote data, runes cover strict
 * translation, and charms cover the interface.
 */
#include "engine/base/OrderedMap.h"
#include "framework/data/definitions/AInterfaceTranslator.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "testing/TestGlobalData.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using namespace JsonNetDataStorageUtils;
using testing::ElementsAre;
using testing::HasSubstr;

// Each member has a long name for assets and a short one for saves and remote data. The twin shows
// that a reference inside a definition is also written as an ID.
struct AGem : SavedDefinition {
    static void Describe(TypeBuilder<AGem>& type) {
        type.Base<SavedDefinition>();
        type.Field("Worth", &AGem::worth).Saved("w");
        type.Field("Twin", &AGem::twin).Saved("t");
    }
    int worth = 1;
    Ref<AGem> twin;
};
struct CutGem : AGem {};
// The class of the placeholders, which lets a test tell an unknown gem from a real one.
struct LostGem : AGem {};
struct GemTranslator : ADefinitionsTranslator<AGem, LostGem, GemTranslator> {};

struct ICharm {
    virtual ~ICharm() = default;
};
struct RuneCharm : SavedDefinition, virtual ICharm {};
// Not a definition, so it has no ID and must be saved in full.
struct KnotCharm : Object, virtual ICharm {};
struct RuneTranslator : ADefinitionsTranslator<RuneCharm, RuneTranslator> {};
struct CharmTranslator : AInterfaceTranslator<ICharm, RuneCharm> {};

template <class T> void DescribeCharm(TypeBuilder<T>& type) {
    // RuneCharm takes the first branch and gets the members of a definition; KnotCharm takes the
    // second and gets the type name that its saved object carries.
    if constexpr (std::is_base_of_v<DataAsset, T>)
        type.template Base<SavedDefinition>();
    else
        type.StoredName("knot");
    type.template Implements<ICharm>();
}

REGISTER_TYPE(AGem);
// The stored name differs from the class name: assets say CutGem, exported and remote data say
// cutGem.
REGISTER_TYPE_AS("cutGem", CutGem);
REGISTER_TYPE(LostGem);
REGISTER_TYPE(GemTranslator);
REGISTER_VALUE(RuneCharm, DescribeCharm);
REGISTER_VALUE(KnotCharm, DescribeCharm);
REGISTER_TYPE(RuneTranslator);
REGISTER_TYPE(CharmTranslator);

using Gems = std::vector<Ref<AGem>>;

struct Translator : testing::Test {
    Translator() {
        Assets::Define("gems/jade", R"({"$type": "CutGem", "UniqueID": "jade", "Twin": "gems/ruby"})");
        Assets::Define("gems/ruby", R"({"$type": "AGem", "UniqueID": "ruby", "Worth": 5})");
        Assets::Define("runes/sun", R"({"$type": "RuneCharm", "UniqueID": "sun"})");
        Assets::Define("translators/charms", R"({"$type": "CharmTranslator", "Definitions": ["runes/*"]})");
        // Each preset covers one case: red leads to the ruby, jade is hidden by the living
        // definition with that save ID, and opal names no definition and so counts as unknown.
        Assets::Define("translators/gems", R"({"$type": "GemTranslator", "Definitions": ["gems/*"],
            "MigrationPresets": [{"OriginalID": "red", "Definition": "gems/ruby"},
                                 {"OriginalID": "jade", "Definition": "gems/ruby"}, {"OriginalID": "opal"}]})");
        Assets::Define("translators/runes", R"({"$type": "RuneTranslator", "ThrowTranslationException": true})");
    }
    TestWorld world;
};

TEST_F(Translator, FollowsRenamesAndKeepsUnknownIDsThroughARoundTrip) {
    LoadGlobalData(world, {"translators/gems"});
    // Red becomes ruby for good, since the next save writes the new ID. Both opals share one
    // placeholder and keep their ID, and the empty string and null both load as null and are
    // written as an empty string.
    const auto gems = Deserialize<Gems>(R"(["jade", "red", "opal", "opal", "", null])");
    EXPECT_EQ(Serialize(gems), R"(["jade","ruby","opal","opal","",""])");
    EXPECT_TRUE(gems[2].Is<LostGem>());
    EXPECT_FALSE(gems[2]->IsValid());
    EXPECT_EQ(gems[2], gems[3]);
    EXPECT_THAT(world.TakeErrors(), ElementsAre("[GemTranslator] GetDefinition - definition with id 'opal' not found. "
                                                "- Creating Invalidated instance"));
    // Keys of a map are translated in the same way as values.
    EXPECT_EQ(Serialize(Deserialize<OrderedMap<Ref<AGem>, int>>(R"({"red":1,"jade":2})")), R"({"ruby":1,"jade":2})");
    EXPECT_THROW(Deserialize<Gems>("[5]"), JsonSerializationException);
    EXPECT_EQ(GlobalData::Get<ADefinitionsTranslator<AGem>>(), GemTranslator::Instance());
}

TEST_F(Translator, ThatIsSetToFailEndsTheRead) {
    LoadGlobalData(world, {"translators/gems", "translators/runes"});
    EXPECT_THROW(Deserialize<Ref<RuneCharm>>(R"("moon")"), DefinitionTranslationException);
    // A string of one space counts as empty, and the strict translator throws for it instead of
    // returning null.
    EXPECT_THROW(Deserialize<Ref<RuneCharm>>(R"(" ")"), DefinitionTranslationException);
    EXPECT_THAT(world.TakeErrors(), ElementsAre(HasSubstr("'moon' not found!"),
                                                "[RuneTranslator]  Attempt to get definition with empty id!"));
    // Being strict is a setting of each translator, so the gems still load after the failures of
    // the runes.
    EXPECT_TRUE(Deserialize<Ref<AGem>>(R"("ruby")"));
}

TEST_F(Translator, TakesRemoteDataAndExportsDefinitionsInFull) {
    LoadGlobalData(world, {"translators/gems"});
    const auto translator = GemTranslator::Instance();
    // The ruby refers to an onyx that exists only in this data, so it must be created before
    // anything is filled in. The note isn't an object and the alien names a class that is no gem;
    // neither adds a definition.
    const auto remote = JsonValue::Parse(R"({"ruby": {"t": "onyx"}, "onyx": {"$type": "cutGem", "w": 9},
                                             "note": 3, "alien": {"$type": "knot"}})");
    translator->CreateMissingDefinitions(remote, GetJsonSerializer());
    translator->PopulateDefinitions(remote, GetJsonSerializer());
    // The ruby keeps its worth of 5 because the remote item names only the twin.
    EXPECT_EQ(translator->ExportDefinitions(GetJsonSerializer()).ToString(),
              R"({"jade":{"$type":"cutGem","w":1,"t":"ruby"},"ruby":{"w":5,"t":"onyx"},)"
              R"("onyx":{"$type":"cutGem","w":9,"t":""}})");
    EXPECT_EQ(translator->GetDefinitions<CutGem>().size(), 2u);
    // The created gem took its item's key as save ID; without one it couldn't be written as a
    // reference.
    EXPECT_EQ(Serialize(translator->GetDefinition("onyx")), R"("onyx")");
}

TEST_F(Translator, OfAnInterfaceSavesDefinitionsByIDAndOthersInFull) {
    LoadGlobalData(world, {"translators/charms"});
    const std::string text = R"(["sun",{"$type":"knot"},null])";
    EXPECT_EQ(Serialize(Deserialize<std::vector<Ref<ICharm>>>(text)), text);

    // The new rune never got an ID, so saving it logs an error and it loads as null, while its
    // neighbour still comes back as the same asset.
    const std::vector<Ref<ICharm>> charms{New<RuneCharm>(), Assets::Load<RuneCharm>("runes/sun")};
    const std::string saved = Serialize(charms);
    EXPECT_THAT(world.TakeErrors(), ElementsAre(HasSubstr("has null or empty SaveID - will not be saved!")));
    EXPECT_THAT(Deserialize<std::vector<Ref<ICharm>>>(saved), ElementsAre(nullptr, charms[1]));
}

} // namespace
} // namespace Qorv
