#include "engine/audio/AudioSource.h"
#include "engine/canvas/Image.h"
#include "engine/device/Device.h"
#include "engine/reflection/Describe.h"
#include "framework/ads/placeholders/ABaseWebGLManager.h"
#include "framework/ads/placeholders/MockAdverts.h"
#include "framework/ads/placeholders/MockUtils.h"
#include "framework/core/platform/NativeShare.h"
#include "testing/TestGame.h"

#include <gmock/gmock.h>

namespace Qorv {

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

TEST(AdPlaceholders, TheMockRemovesItselfAndTheDisabledAdapterWarnsOnce) {
    TestGame game;
    const auto mock = game.Build(R"({"components": [{"$type": "MockAdverts"}, {"$type": "MockBannerAds"}]})");
    game.Build(R"({"components": [{"$type": "IronSourceAdverts", "InitializeOnStart": true}]})");
    // The frames give both adapters time to start and the mock time to be gone. The object must
    // survive, as the next line still asks it for a component.
    game.RunFrames(3);
    EXPECT_FALSE(mock->GetComponent<MockAdverts>());
    // ElementsAre with one matcher also fails on a second warning, so this proves both that the
    // adapter warns and that the mock adds nothing.
    EXPECT_THAT(game.TakeWarnings(), ElementsAre(HasSubstr("Ads are disabled")));
}

TEST(AdPlaceholders, ABlockingOverlayCoversTheScreen) {
    TestGame game;
    const auto overlay = MockUtils::ShowBlockingOverlay(Color::White());
    game.RunFrames(2);
    EXPECT_EQ(overlay->GetComponentInChildren<Image>()->GetComponent<RectTransform>()->Size(),
              overlay->GetComponent<RectTransform>()->Size());
}

// Gives the base manager a registered type of its own, so that the game can add it as a component.
struct Portal : ABaseWebGLManager {};
REGISTER_TYPE(Portal);

TEST(AdPlaceholders, APortalsPausesAreCountedButAdvertsGoPastTheCount) {
    TestGame game;
    const auto portal = game.Add<Portal>();
    portal->OnGamePausedHandler();
    portal->OnGamePausedHandler();
    // Two pauses and one resume leave a count of one, so the sound must stay paused until the
    // second resume.
    portal->OnGameResumedHandler();
    EXPECT_TRUE(AudioListener::Paused());
    portal->OnGameResumedHandler();
    EXPECT_FALSE(AudioListener::Paused());

    portal->OnGamePausedHandler();
    // One pause is still open here, yet the end of an advert turns the sound on at once.
    portal->OnAdVisibilityChanged(false);
    EXPECT_FALSE(AudioListener::Paused());
}

TEST(AdPlaceholders, ASharedTextReachesTheSheet) {
    TestGame game;
    game.Build(R"({"components": [{"$type": "ShareSheetStandIn"}]})");
    NativeShare::ShareText("Join me", "Invitation", /*asJson=*/false);
    EXPECT_EQ(Device::Clipboard(), "Join me");
}

} // namespace

} // namespace Qorv
