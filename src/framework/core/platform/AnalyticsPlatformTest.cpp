/*
 * Checks the core manager against a platform whose check throws, and the browser settings against
 * an asset written in JSON. The first test steps a load through its frames to see the status
 * before and after the failure. The second reads the settings back and follows them into a script
 * link and into the saved connection form.
 */
#include "engine/reflection/Describe.h"
#include "engine/serialization/JsonSerializer.h"
#include "framework/core/platform/FirebaseCoreManager.h"
#include "framework/core/platform/FirebaseWebGLDefinition.h"
#include "testing/TestGame.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::HasSubstr;

struct BrokenPlatform : Object, virtual IAnalyticsPlatform {
    Task<DependencyStatus> CheckAndFixDependencies() override {
        co_await Wait::NextFrame();
        throw IOException("no library");
    }
};

TEST(AnalyticsPlatform, ACheckThatThrowsCountsAsInvalidAndStartUpGoesOn) {
    TestGame game;
    AGame::RegisterService<IAnalyticsPlatform>(New<BrokenPlatform>());
    const auto core = game.Add<FirebaseCoreManager>();
    const Task<> load = core->Load({});
    // The check is still in its first wait here, so there is neither an answer nor a registered
    // manager.
    EXPECT_EQ(core->DependencyStatus(), DependencyStatus::Other);
    EXPECT_FALSE(AGame::Service<FirebaseCoreManager>());

    game.Finish(load);
    EXPECT_EQ(AGame::Service<FirebaseCoreManager>()->DependencyStatus(), DependencyStatus::Invalid);
    EXPECT_THAT(game.TakeErrors(), testing::ElementsAre(HasSubstr("no library"), HasSubstr("dependencies: Invalid")));
}

TEST(AnalyticsPlatform, TheBrowserBuildsSettingsGiveItsScriptsAndItsConnection) {
    TestGame game;
    Assets::Define("test/web", R"({"$type": "FirebaseWebGLDefinition", "ConnectionConfig": {"ProjectId": "gates"},
        "AnalyticsSetup": {"Enabled": true, "Version": " 9.2 ", "ScriptHost": "https://host.test/"}})");
    const auto web = Assets::Load<FirebaseWebGLDefinition>("test/web");

    // The JSON leaves this script out, yet it is enabled because it is required. Remote
    // configuration is left out too and stays off.
    EXPECT_TRUE(web->CoreAppSetup().Enabled());
    EXPECT_TRUE(web->AnalyticsSetup().Enabled());
    EXPECT_FALSE(web->RemoteConfigSetup().Enabled());
    EXPECT_EQ(web->AnalyticsSetup().Link(), "https://host.test/9.2" + web->AnalyticsSetup().Filename());
    EXPECT_THAT(JsonSerializer().Serialize(web->ConnectionConfig()), HasSubstr(R"("projectId":"gates")"));
    EXPECT_EQ(JsonSerializer().Deserialize<RemoteValue>(R"({"_source": "remote", "_value": "7"})").Value, "7");
}

} // namespace
} // namespace Qorv
