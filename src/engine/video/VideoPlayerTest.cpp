/*
 * Films are encoded in memory and served in place of the web, so the player's whole way from
 * request to shown picture runs without a network. The fixture's server hands out whatever the
 * film string holds at the time of a request, so a test changes the film by assigning the string
 * before the next play. Counts of requests and starts tell a film that was begun anew from one
 * that was left alone. The last two tests use the decoder without a player: one for the place and
 * colour of pixels, one for damaged bytes.
 */
#include "engine/video/VideoPlayer.h"

#include "engine/device/Device.h"
#include "engine/device/WebRequest.h"
#include "engine/math/Random.h"
#include "engine/video/VideoStream.h"
#include "testing/TestFilm.h"
#include "testing/TestWorld.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

constexpr const char* Url = "https://films.example/news.ogv";

// Takes the film by value, because a coroutine keeps such a parameter in its own frame; a
// reference might outlive the string it refers to.
Task<WebResponse> Deliver(std::string file) {
    co_return {.result = WebResult::Success, .body = std::move(file)};
}

class VideoPlayerTest : public testing::Test {
protected:
    VideoPlayerTest() {
        Device::OverrideReachability(NetworkReachability::ReachableViaLocalAreaNetwork);
        Web::Serve("films.example", [this](WebRequest) {
            ++requests;
            return Deliver(file);
        });
        player->OnStarted().AddListener([this] { ++starts; });
        player->Url(Url);
    }
    // The handler holds a pointer to this fixture, so it is withdrawn before the fixture goes.
    ~VideoPlayerTest() override { Web::Serve("films.example", nullptr); }

    // How far the film is, where each picture is lighter than the one before.
    int ShownPicture() const { return int(std::lround(player->Picture()->GetPixel(0, 0).r * 10)); }

    // The order of these members matters: the world builds the screen, and the player is looked up
    // on it. All of them stand before the constructor's body adds the listener.
    TestWorld world;
    Ref<SceneObject> screen = world.Build(R"({"rect": {}, "components": [
        {"$type": "RawImage"}, {"$type": "VideoPlayer", "image": "#"}]})");
    Ref<VideoPlayer> player = screen->GetComponent<VideoPlayer>();
    std::string file = TestFilm{
        .pictures = 10, .paint = [](int picture, int, int) {
            // Picture 4 has a red of 0.4, which ShownPicture turns back into 4. Its rounding
            // absorbs the small errors of the lossy coding.
            return Color32(Color::White() * (picture / 10.0f));
        }}.Encode();
    int requests = 0;
    int starts = 0;
};

TEST_F(VideoPlayerTest, AFilmRunsInRealTimeAndStaysAtItsLastPicture) {
    const Ref<RawImage> image = screen->GetComponent<RawImage>();
    EXPECT_FALSE(image->Enabled());
    // The film must go on although the game's time stands still.
    Time::Scale(0);
    player->Play();
    ASSERT_TRUE(world.RunUntil([&] { return starts == 1; }, 0.1));
    EXPECT_TRUE(image->Enabled());
    EXPECT_EQ(image->GetTexture(), player->Picture());
    EXPECT_EQ(ShownPicture(), 0);

    world.RunSeconds(0.45);
    EXPECT_EQ(ShownPicture(), 4);
    // Far beyond the end of ten pictures: number 9 stays, and the count of starts shows that the
    // film didn't loop.
    world.RunSeconds(2);
    EXPECT_EQ(ShownPicture(), 9);
    EXPECT_EQ(starts, 1);
}

TEST_F(VideoPlayerTest, ARefreshLeavesTheFilmAloneAndAStopBeginsItAnew) {
    player->Play();
    world.RunSeconds(0.5);
    // What a view does at a refresh: the same address and another play, neither of which may
    // disturb the running film.
    player->Url(Url);
    player->Play();
    EXPECT_TRUE(player->HasPicture());
    world.RunSeconds(2);
    // The film is over by now, but there was no stop, so this mustn't fetch it a second time.
    player->Play();
    world.RunSeconds(0.1);
    EXPECT_EQ(requests, 1);
    EXPECT_EQ(ShownPicture(), 9);

    // Switching the object off disables the player, which stops the film and drops its picture.
    screen->SetActive(false);
    EXPECT_FALSE(player->HasPicture());
    // A play on a switched-off object fetches nothing. It mustn't count as played either, or the
    // play after the switching on would be ignored.
    player->Play();
    world.RunFrames(3);
    EXPECT_EQ(requests, 1);

    screen->SetActive(true);
    player->Play();
    world.RunFrames(3);
    EXPECT_EQ(ShownPicture(), 0);
    player->Url("https://films.example/other.ogv");
    EXPECT_FALSE(player->HasPicture());
}

TEST_F(VideoPlayerTest, AFilmThatCannotBePlayedIsOneWarning) {
    using Changes = decltype(TestFilm::headerChanges);
    // Each change is a byte's place and its new value. 255 blocks of 16 pixels make a row of at
    // least 4080, well over the limit. A rate of zero is refused while the headers are read, hence
    // the general message.
    const std::pair<Changes, const char*> headers[] = {
        {{{11, 0xff}}, "larger than 1920"},                  // Blocks in a row.
        {{{25, 0}}, "no whole"},                             // Pictures in a second.
        {{{41, 0x18}}, "isn't 4:2:0"},                       // The pixel format.
        {{{14, 0}, {15, 0}, {16, 0}}, "pictures are empty"}, // The width.
    };
    std::vector<std::pair<std::string, const char*>> cases = {{"", "no whole"}, {"<html>", "no whole"}};
    for (const auto& [changes, warning] : headers)
        cases.emplace_back(TestFilm{.headerChanges = changes}.Encode(), warning);
    // Whole headers without a picture get through the format check and fail only at the first
    // picture.
    cases.emplace_back(TestFilm{.pictures = 0}.Encode(), "no first picture");

    // The second play of each round comes without a stop, so it must neither try again nor add a
    // second warning.
    for (const auto& [broken, warning] : cases) {
        file = broken;
        player->Stop();
        player->Play();
        world.RunFrames(5);
        player->Play();
        world.RunFrames(5);
        EXPECT_THAT(world.TakeWarnings(), ElementsAre(HasSubstr(warning)));
        EXPECT_FALSE(player->HasPicture());
    }
    player->Url("/etc/hostname");
    player->Play();
    world.RunFrames(5);
    EXPECT_THAT(world.TakeWarnings(), ElementsAre(HasSubstr("/etc/hostname can't be played")));
    EXPECT_EQ(starts, 0);
}

TEST(VideoStream, ColoursStandWhereTheyWereAlsoInAPictureThatIsPartOfItsFrame) {
    const Color32 quarters[] = {Color::Red(), Color::Green(), Color::Blue(), Color::White()};
    // The offset makes the picture a cutout of a larger frame, as Theora's frames are whole blocks
    // of 16 pixels. The point (25, 5) lies right and above the middle, so it takes quarter 0 + 1,
    // green.
    const TestFilm film{.size = {40, 24}, .offset = {6, 2}, .paint = [&](int, int x, int y) {
                            return quarters[(y < 12 ? 0 : 2) + (x < 20 ? 0 : 1)];
                        }};
    VideoStream stream(film.Encode());
    ASSERT_EQ(Vector2Int(stream.Width(), stream.Height()), film.size);
    const Ref<Texture> picture = New<Texture>(stream.Width(), stream.Height());
    stream.Paint(*picture);

    // The film counts its rows from the top and the texture from the bottom, so the red upper left
    // quarter is found at row 23.
    const std::pair<Vector2Int, Color32> corners[] = {
        {{0, 23}, quarters[0]}, {{39, 23}, quarters[1]}, {{0, 0}, quarters[2]}, {{39, 0}, quarters[3]}};
    for (const auto& [at, wanted] : corners) {
        const Color32 shown = picture->GetPixel(at.x, at.y);
        EXPECT_NEAR(shown.r, wanted.r, 12) << at.x << " " << at.y;
        EXPECT_NEAR(shown.g, wanted.g, 12) << at.x << " " << at.y;
        EXPECT_NEAR(shown.b, wanted.b, 12) << at.x << " " << at.y;
    }
}

// Changes one byte in a hundred, and mends the pages' checksums, so that the damage reaches the decoder.
std::string Damage(std::string film) {
    constexpr std::size_t HeadSize = 27;
    for (std::size_t at = 0; at < film.size();) {
        unsigned char* head = reinterpret_cast<unsigned char*>(&film[at]);
        // An Ogg page has 27 fixed bytes, of which the last counts the segments, then one length
        // for each segment, then the body. With lengths of 255, 255 and 10 the head takes 30 bytes
        // and the body 520.
        ogg_page page{head, long(HeadSize + head[HeadSize - 1]), head + HeadSize + head[HeadSize - 1], 0};
        for (int segment = 0; segment < head[HeadSize - 1]; ++segment)
            page.body_len += head[HeadSize + segment];
        for (long byte = 0; byte < page.body_len; ++byte)
            if (Random::Range(0, 100) == 0) page.body[byte] = std::uint8_t(Random::Range(0, 256));
        ogg_page_checksum_set(&page);
        at += page.header_len + page.body_len;
    }
    return film;
}

TEST(VideoStream, DamagedFilmsAreRefusedOrPlayed) {
    const std::string film = TestFilm{
        .size = {64, 48}, .pictures = 4, .paint = [](int picture, int x, int y) {
            return Color32(std::uint8_t(x * 4), std::uint8_t(y * 5), std::uint8_t(picture * 60));
        }}.Encode();
    int played = 0;
    for (int attempt = 0; attempt < 300; ++attempt) {
        // Most changes to the tables at the start make the film unreadable, so some films keep these.
        const std::size_t spared = attempt % 2 == 0 ? 0 : film.find("OggS", film.size() / 2);
        // Only this one exception counts as a refusal; another would fail the test.
        try {
            VideoStream stream(film.substr(0, spared) + Damage(film.substr(spared)));
            const Ref<Texture> picture = New<Texture>(stream.Width(), stream.Height());
            do
                stream.Paint(*picture);
            while (stream.Advance());
            ++played;
        } catch (const InvalidDataException&) {
        }
    }
    // Enough films must get as far as being painted, or the test would exercise little but the
    // refusals.
    EXPECT_GT(played, 50);
}

} // namespace
} // namespace Engine
