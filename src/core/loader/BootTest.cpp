#include "core/loader/LoaderDisplayHider.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/reflection/Describe.h"
#include "testing/BootedGame.h"

#include <gmock/gmock.h>

#include <set>

namespace Qorv {
namespace {

class Flood : public Object, public virtual ILoadable {
public:
    static void Describe(TypeBuilder<Flood>& type) { type.Implements<ILoadable>(); }

    Task<> Load(Action<float>) override { throw IOException("Under water."); }
};
REGISTER_TYPE(Flood);

// All that a boot has brought about: the services, and each object by scene and path.
std::multiset<std::string> Census() {
    std::multiset<std::string> names;
    for (const auto& [key, service] : AGame::Services())
        names.insert(service ? service->TypeName() : "a destroyed service");
    for (const Ref<Transform>& transform : Scene::FindAllComponents<Transform>(Search::IncludeInactive))
        names.insert(transform->GetObject().GetScene()->Name() + transform->GetObject().Path());
    return names;
}

TEST(Boot, TheGameIsUpWithinAFewFramesAndARebootLosesAndDoublesNothing) {
    BootedGame game;
    EXPECT_LE(Time::Now(), 0.25);
    game.RunSeconds(1);
    const std::multiset<std::string> atFirst = Census();

    for (int reboots = 0; reboots < 2; ++reboots) {
        const Ref<AGame> oldManager = AGame::Instance();
        game.Reboot();
        game.RunSeconds(1);
        EXPECT_FALSE(oldManager);
        EXPECT_THAT(Census(), testing::ContainerEq(atFirst));
    }
}

TEST(Boot, ARebootInTheMiddleOfLoadingStartsAfresh) {
    BootedGame game(BootedGame::Until::FirstFrame);
    game.Reboot();
    EXPECT_FALSE(Scene::Find("boot"));
}

TEST(Boot, TheLoadingScreenSaysWhichItemFailed) {
    BootedGame game(BootedGame::Until::BeforeTheBootScene);
    Assets::Define("loading/game/cellar", R"({"$type": "SerializedLoadItemDefinition", "Target": {"$type": "Flood"}})");
    game.Start();
    EXPECT_EQ(game.TextOf("Failure/Reason"), "Load item 'cellar' failed: Under water.");
    EXPECT_THAT(game.TextOf("Percentage"), testing::MatchesRegex("[1-9][0-9]%"));
    EXPECT_THAT(game.TakeErrors(), testing::ElementsAre(testing::HasSubstr("'cellar'")));
    EXPECT_FALSE(AGame::IsLoaded());

    const auto panel = game.ComponentOf<CanvasGroup>("LoadingScreen/Panel");
    for (const bool isVisible : {false, true}) {
        AGame::Service<LoaderDisplayHider>()->SetVisible(isVisible, false);
        game.RunSeconds(0.5);
        EXPECT_EQ(panel->Alpha(), isVisible ? 1 : 0);
    }
}

} // namespace
} // namespace Qorv
