#include "testing/BootedGame.h"

#include <gmock/gmock.h>

#include <set>

namespace Qorv {
namespace {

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

} // namespace
} // namespace Qorv
