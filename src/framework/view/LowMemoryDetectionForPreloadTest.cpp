/*
 * Sends the low-memory notice with and without the user's override and compares the preload
 * switches and two pictures, one held and one only watched.
 */
#include "framework/view/LowMemoryDetectionForPreload.h"

#include "engine/app/Application.h"
#include "engine/graphics/Sprite.h"
#include "framework/view/screens/ScreenManager.h"
#include "framework/view/windows/WindowManager.h"
#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

TEST(LowMemoryDetectionForPreload, EndsPreloadingAndDropsUnusedPicturesUnlessTheUserInsists) {
    TestWorld world;
    world.Add<LowMemoryDetectionForPreload>();
    // Lets the component start, and so subscribe, before the first notice.
    world.RunFrames();
    const Ref<Sprite> used = Assets::Load<Sprite>("ui/panel");
    // A weak reference shows whether the picture is still loaded without keeping it so.
    const WeakRef<Sprite> unused = Assets::Load<Sprite>("ui/pill");

    // Insisting comes first, because the other round drops the picture and turns off the switches.
    for (const bool insists : {true, false}) {
        LowMemoryDetectionForPreload::PreloadUserOverride(insists);
        Application::NotifyLowMemory();
        EXPECT_EQ(WindowManager::PreloadUserTurnedOn(), insists);
        EXPECT_EQ(ScreenManager::PreloadUserTurnedOn(), insists);
        EXPECT_EQ(bool(unused), insists);
        EXPECT_TRUE(used);
    }
    EXPECT_TRUE(Assets::Load<Sprite>("ui/pill"));
}

} // namespace
} // namespace Qorv
