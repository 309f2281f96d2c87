/*
 * Tests look-ups by class and shared base, access before loading is done, and records without a
 * class. The fixture defines two small weather files, and each test registers them with a
 * wildcard.
 */
#include "framework/data/definitions/GlobalData.h"

#include "engine/reflection/Describe.h"
#include "testing/TestGlobalData.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;

struct AWeather : AGlobalDataObject<AWeather>, virtual IGlobalDataRegisteredCallback {
    void OnRegisteredInGlobalData() override { ++registrations; }
    int registrations = 0;
};
struct Rain : AWeather {};
struct Snow : AWeather {};

REGISTER_TYPE(AWeather);
REGISTER_SUBTYPE(Rain, AWeather);
REGISTER_SUBTYPE(Snow, AWeather);

// The member world is built before the constructor's body runs, so it exists when the files are
// defined.
struct GlobalDataTest : testing::Test {
    GlobalDataTest() {
        Assets::Define("weather/rain", R"({"$type": "Rain"})");
        Assets::Define("weather/snow", R"({"$type": "Snow"})");
    }
    TestWorld world;
};

TEST_F(GlobalDataTest, FindsAssetsByClassAndTheLastOneByASharedBase) {
    LoadGlobalData(world, {"weather/*"});
    EXPECT_EQ(GlobalData::Get<Rain>()->Name(), "rain");
    // Snow's record comes after Rain's and overwrites the AWeather key, while Rain keeps its own.
    // Both still have a key, so GetAll finds two.
    EXPECT_EQ(AWeather::Instance()->Name(), "snow");
    EXPECT_EQ(GlobalData::GetAll<AWeather>().size(), 2u);
    EXPECT_FALSE(GlobalData::Contains<Component>());

    LoadGlobalData(world);
    EXPECT_TRUE(GlobalData::IsRuntimeLoaded());
    EXPECT_EQ(AWeather::Instance()->registrations, 1);
    EXPECT_THAT(world.TakeWarnings(), ElementsAre());
}

TEST_F(GlobalDataTest, LoadsAtOnceForWhoeverAsksTooEarly) {
    Assets::Define("GlobalData", R"({"$type": "GlobalData", "RegisteredOstrels": ["weather/*"]})");
    EXPECT_TRUE(GlobalData::Get<Rain>());
    // Rain was finished by the look-up above, so this starts only Snow. The second look-up of Rain
    // then adds no third warning.
    const Task<> load = GlobalData::Instance()->Load();
    EXPECT_TRUE(GlobalData::Get<Snow>());
    EXPECT_TRUE(GlobalData::Get<Rain>());
    EXPECT_FALSE(GlobalData::IsRuntimeLoaded());
    EXPECT_TRUE(world.RunUntil(&GlobalData::IsRuntimeLoaded));
    EXPECT_THAT(
        world.TakeWarnings(),
        ElementsAre("[GlobalData]  Rain accessed before its loading started. Will load synchronously.",
                    "[GlobalData]  Snow accessed before its loading finished. Will finish loading synchronously."));
}

TEST_F(GlobalDataTest, LeavesOutARecordWhoseClassIsGone) {
    Assets::Define("weather/hail", R"({"$type": "Hail"})");
    LoadGlobalData(world, {"weather/*"});
    EXPECT_THAT(world.TakeErrors(), ElementsAre("[GlobalData] Unable to find Type 'Hail'"));
    // The wildcard matches three files, but Hail's record gets no key, which leaves two.
    EXPECT_EQ(GlobalData::GetAll<DataAsset>().size(), 2u);
}

} // namespace
} // namespace Qorv
