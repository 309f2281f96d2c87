/*
 * Drives the platform components and the shake detector frame by frame in a TestWorld, while
 * Listeners note what is signalled. The first test builds a small scene and compares which objects
 * stay active and which links get out. In the second the order of the calls matters, since the
 * detector carries its timers from one shake to the next.
 */
#include "engine/device/Device.h"
#include "engine/input/Input.h"
#include "engine/widgets/Button.h"
#include "framework/utils/platform/PlatformComponents.h"
#include "framework/utils/platform/ShakeDetection.h"
#include "testing/Gestures.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

struct Listener : Object {
    void HearLink(std::string link) { links.push_back(link); }
    void HearShake() { ++shakes; }

    std::vector<std::string> links;
    int shakes = 0;
};

TEST(PlatformComponents, HideObjectsAndOpenOnlyWebAddresses) {
    TestWorld world;
    const auto root = world.Build(R"({"components": [{"$type": "Canvas", "mode": "Overlay"}], "children": [
        {"name": "Apple", "components": [{"$type": "PlatformObjectDisabler", "DisableInIos": true}]},
        {"name": "Robot", "components": [{"$type": "PlatformObjectDisabler", "DisableInAndroid": true}]},
        {"name": "Site", "components": [{"$type": "OpenWebsiteButton", "AndroidURL": "https://example.com/a"}]},
        {"name": "Web", "rect": {"size": [400, 80], "position": [0, 200]}, "components": [
            {"$type": "Text", "text": "<link=www.example.com>mmmmm</link>"}, {"$type": "VextraLinkAction"}]},
        {"name": "Word", "rect": {"size": [400, 80], "position": [0, -200]}, "components": [
            {"$type": "Text", "text": "<link=terms>mmmmm</link>"}, {"$type": "VextraLinkAction"}]}]})");
    const auto child = [&](const char* name) -> SceneObject& { return root->GetTransform().Find(name)->GetObject(); };
    world.RunFrames();
    // Apple stays and Robot goes, so the test expects a platform that reports itself as Android;
    // the address opened by Site rests on that too.
    EXPECT_TRUE(child("Apple").ActiveSelf());
    EXPECT_FALSE(child("Robot").ActiveSelf());

    Listener opened, tapped;
    Device::OnLinkOpened().Add(Bind<&Listener::HearLink>(&opened));
    // Only Word has this listener, so the tap on Web shows up in `opened` alone.
    child("Word").GetComponent<VextraLinkAction>()->OnLinkClickedEvent().AddListener(
        Bind<&Listener::HearLink>(&tapped));
    // The template gives Site no Button; OpenWebsiteButton requires one in its Describe.
    child("Site").GetComponent<Button>()->OnClick().Invoke();
    Tap(world, child("Web"));
    Tap(world, child("Word"));
    EXPECT_THAT(opened.links, testing::ElementsAre("https://example.com/a", "https://www.example.com"));
    EXPECT_THAT(tapped.links, testing::ElementsAre("terms"));
}

TEST(ShakeDetection, ForgivesShortLullsAndCoolsDown) {
    TestWorld world;
    Listener listener;
    world.Add<ShakeDetection>();
    ShakeDetection::OnShakeDetected().AddListener(Bind<&Listener::HearShake>(&listener));
    const Vector3 gravity = Input::Acceleration();
    // Jerks sideways by 2 in alternating directions, then rests at plain gravity. It returns the
    // total so far, not the shakes of this call.
    const auto shake = [&](int frames, int restFrames) {
        for (int frame = 0; frame < frames + restFrames; ++frame) {
            Input::FeedAcceleration(gravity + Vector3(frame >= frames ? 0 : frame % 2 ? 2 : -2, 0));
            world.RunFrames();
        }
        return listener.shakes;
    };
    // The cooldown also runs from the start, so the detector must first sit still. With frames of
    // 1/60 s, 100 of them last 1.67 s, more than the 1.5 s needed.
    shake(0, 100);
    // Eight frames of rest, 0.13 s, exceed the tolerance of 0.1 s and wipe out these ten.
    shake(10, 8);
    // Four frames of rest, 0.07 s, are forgiven, so the next ten frames bring the total past 0.25
    // s.
    EXPECT_EQ(shake(10, 4), 0);
    EXPECT_EQ(shake(10, 0), 1);
    // These 80 frames end about 1.4 s after the shake, still within the cooldown; the next ten
    // pass its end.
    EXPECT_EQ(shake(80, 0), 1);
    EXPECT_EQ(shake(10, 0), 2);
}

} // namespace
} // namespace Qorv
