/*
 * Tests downloads of pictures, sounds and texts in a test game. Hosts ending in ".example" are
 * answered by the fixture with whatever its file holds, and those requests are counted. The tests
 * follow a picture from a look to a display, then go through failures, a picture made without the
 * manager, and the callbacks for sounds and texts.
 */
#include "engine/audio/SoundClip.h"
#include "engine/canvas/Image.h"
#include "engine/device/Encoding.h"
#include "engine/graphics/Sprite.h"
#include "framework/ui/visuals/VisualPresetBundle.h"
#include "framework/ui/visuals/VisualSwitcherBundle.h"
#include "framework/web/fetch/DynamicSpriteVisuals.h"
#include "framework/web/fetch/WebAssetManager.h"
#include "framework/web/fetch/WebUrlFetchHandlers.h"
#include "standins/network/NetworkStandIn.h"
#include "testing/TestGame.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// The file is taken by value, so a response under way keeps its content when a test changes the
// fixture's file.
Task<WebResponse> Deliver(std::string file) {
    co_return {.result = WebResult::Success, .body = std::move(file)};
}

class WebFetch : public testing::Test {
protected:
    static constexpr const char* Picture = "https://pictures.test/notice.png";

    WebFetch() {
        game.Add<StandIns::NetworkStandIn>();
        Web::Serve(".example", [this](WebRequest) {
            ++requests;
            return Deliver(file);
        });
    }
    // The handler has captured this fixture and must not outlive it.
    ~WebFetch() override { Web::Serve(".example", nullptr); }

    TestGame game;
    Ref<WebAssetManager> web = game.Add<WebAssetManager>();
    std::string file = "<html>"; // What every host that ends in ".example" answers.
    int requests = 0;
};

TEST_F(WebFetch, ALookBringsItsPictureOnceADisplayShowsIt) {
    // The slot is what joins the two sides: the look gives an address for it, and the switcher in
    // the display lists the same slot.
    Assets::Define("test/slot", R"({"$type": "DynamicSpriteVisualID", "UniqueID": "slot"})");
    Assets::Define("test/display", R"({"rect": {}, "components": [{"$type": "Image"},
        {"$type": "DynamicSpriteDisplay", "Image": "#"}, {"$type": "VisualPresetDisplay", "Switchers": [
            {"$type": "DynamicSpriteVisualSwitcher", "Elements": {"#": "test/slot"}}]}]})");
    Assets::Define("test/look", R"({"$type": "VisualPresetDefinition", "UniqueID": "look", "Bundle": {"Presets": [
        {"$type": "DynamicSpriteVisualPreset", "Elements": {"test/slot": "https://pictures.test/notice.png"}}]}})");
    const auto display = Instantiate(Assets::Load<DynamicSpriteDisplay>("test/display"));
    display->GetComponent<VisualPresetDisplay>()->ApplyPresets(
        *Assets::Load<VisualPresetDefinition>("test/look")->Bundle());
    // The same address gives the very controller the switcher received. Asking with false does not
    // start it, so its state still tells whether applying the look did.
    const auto picture = web->GetWebSprite(Picture, /*loadInstantly=*/false);
    game.RunFrames(5);
    EXPECT_EQ(picture->State(), DynamicSpriteState::InitializedNotLoading);

    // Showing the display is what sets off the download.
    display->OnShowView(nullptr);
    ASSERT_TRUE(game.RunUntil([&] { return picture->State() == DynamicSpriteState::LoadedSuccesfully; }));
    const Ref<Sprite> sprite = display->GetComponent<Image>()->GetSprite();
    EXPECT_EQ(sprite->TextureRect().Size(), Vector2(128, 128));
    EXPECT_EQ(sprite->PixelsPerUnit(), 100);

    // Both references are still held when the picture is disposed of, yet test as null a frame
    // later: the objects are destroyed for every holder, not just released.
    const Ref<Texture> texture = sprite->GetTexture();
    picture->Dispose();
    game.RunFrames();
    EXPECT_FALSE(sprite || texture);
}

TEST_F(WebFetch, APictureThatFailsSaysSoOnceAndIsNotFetchedAgain) {
    // The second address gets the successful answer "<html>", which arrives but does not decode as
    // a picture.
    const std::pair<std::string, std::string> cases[] = {
        {"https://pictures.test/missing.png", "ProtocolError: HTTP status 404"},
        {"https://pictures.example/page.png", "Downloaded texture is null!"},
        {"file:///etc/hostname", "ConnectionError: "}};
    for (const auto& [url, error] : cases) {
        const auto picture = web->GetWebSprite(url, /*loadInstantly=*/true);
        ASSERT_TRUE(game.RunUntil([&] { return picture->State() == DynamicSpriteState::FailedToLoad; })) << url;
        Ref<Sprite> sprite;
        // Asks for a start twice more, once through the manager and once through the controller. A
        // failed picture must ignore both.
        EXPECT_FALSE(web->GetWebSprite(url, /*loadInstantly=*/true)->TryGetCurrentSprite(sprite));
        game.RunFrames(5);
        // Exactly one error for each address, in spite of the repeated requests.
        EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr(url + " - " + error)));
    }
    // Only page.png goes to a host that is counted, so a second fetch of it would make this 2.
    EXPECT_EQ(requests, 1);

    // An empty address fails inside the constructor, before a frame has run, and gives a warning
    // instead of an error.
    EXPECT_EQ(New<WebSpriteAssetController>("", /*loadInstantly=*/true)->State(), DynamicSpriteState::FailedToLoad);
    EXPECT_THAT(game.TakeWarnings(), ElementsAre("Trying to download sprite with empty URL!"));
}

// The manager makes its controllers without starting them, so the constructor's own start is
// tested here.
TEST_F(WebFetch, APictureOutsideTheManagerCanBeginToLoadAsItIsMade) {
    const auto picture = New<WebSpriteAssetController>(Picture, /*loadInstantly=*/true);
    EXPECT_TRUE(game.RunUntil([&] { return picture->State() == DynamicSpriteState::LoadedSuccesfully; }));
}

TEST_F(WebFetch, SoundsAndTextsReportThroughTheirCallbacks) {
    std::vector<std::string> heard;
    const auto note = [&](const std::string& text) { heard.push_back(text); };
    const auto noteClip = [&](Ref<SoundClip> clip) { heard.push_back(clip ? "clip" : "none"); };
    // Starts three downloads of one address and returns what was heard, leaving the list empty for
    // the next call. The third has no callbacks and must pass in silence.
    const auto fetchBoth = [&](const std::string& url) {
        AudioClipWebUrlFetchHandler::LoadAudioClipFromURL(url, AudioType::Wav, noteClip, note);
        FileContentsWebUrlFetchHandler::LoadFileContentsFromURL(url, note, note);
        FileContentsWebUrlFetchHandler::LoadFileContentsFromURL(url, {}, {});
        game.RunFrames(5);
        return std::exchange(heard, {});
    };

    EXPECT_THAT(fetchBoth("https://files.test/missing"), ElementsAre("HTTP status 404", "HTTP status 404"));
    // The sound reports twice, first the error and then an empty clip. The text handler accepts
    // the same bytes as they are.
    EXPECT_THAT(fetchBoth("https://files.example/"), ElementsAre("Downloaded audio clip is null!", "none", "<html>"));
    // From here on the answer is a file that decodes as a sound, and the text handler must still
    // pass on its bytes unchanged.
    file = Encoding::FromBase64("UklGRigAAABXQVZFZm10IBAAAAABAAEAQB8AAIA+AAACABAAZGF0YQQAAAAAQADA");
    EXPECT_THAT(fetchBoth("https://files.example/"), ElementsAre("clip", file));
}

} // namespace
} // namespace Qorv
