/*
 * Fetches a film from a URL and plays it on an image. Play starts a routine that waits for the
 * download, opens the stream, shows its first picture and then lets Continue decode what is due in
 * each frame. Stop ends the routine and takes the picture away. When the film is over the routine
 * ends but the last picture stays.
 */
#include "engine/video/VideoPlayer.h"

#include "engine/async/Time.h"
#include "engine/base/Exceptions.h"
#include "engine/base/Logger.h"
#include "engine/device/WebRequest.h"
#include "engine/reflection/Describe.h"
#include "engine/video/VideoStream.h"

namespace Engine {
namespace {

// After a hitch, and on a machine that is too slow, the film goes on later instead of holding the frame up.
constexpr int MostPicturesInOneFrame = 4;

// Shows the picture that is due. False at the film's end.
bool Continue(VideoStream& film, double& secondsToNext, Texture& picture) {
    int decoded = 0;
    bool goesOn = true;
    // The checks stand before Advance, so no picture is decoded too early. With 0.04 seconds a
    // picture, -0.05 takes two: -0.01, then 0.03.
    while (secondsToNext <= 0 && decoded < MostPicturesInOneFrame && (goesOn = film.Advance())) {
        secondsToNext += film.SecondsPerPicture();
        ++decoded;
    }
    // Skipped pictures are decoded but not painted; the last one decoded is still shown when the
    // film ends here.
    if (decoded > 0) film.Paint(picture);
    // Drops the delay left after four pictures: from -1, with 0.04 each, -0.84 becomes 0.
    secondsToNext = std::max(secondsToNext, 0.0);
    return goesOn;
}

} // namespace

REGISTER_TYPE(VideoPlayer);
void VideoPlayer::Describe(TypeBuilder<VideoPlayer>& type) {
    type.Base<Component>();
    type.Field("image", &VideoPlayer::image_);
    // Setting the url this way goes through the setter, which stops the old film.
    type.Property("url", &VideoPlayer::Url, &VideoPlayer::Url);
    type.Method<&VideoPlayer::Play>("Play");
    type.Method<&VideoPlayer::Stop>("Stop");
}

VideoPlayer::~VideoPlayer() = default;

void VideoPlayer::Url(std::string url) {
    // The same URL leaves a running film alone. A new one stops it, but Play has to be called
    // again.
    if (url == url_) return;
    Stop();
    url_ = std::move(url);
}

void VideoPlayer::Play() {
    // The flag stays set after the film's end and after a failure, so playing again takes a Stop
    // or a new URL first.
    if (wasPlayed_ || url_.empty() || !IsActiveAndEnabled()) return;
    wasPlayed_ = true;
    film_ = StartRoutine(FetchAndPlay(url_));
}

void VideoPlayer::Stop() {
    film_.Stop();
    wasPlayed_ = false;
    Show(nullptr);
}

// Takes the URL by value, because the routine goes on after the call that started it has returned.
Routine VideoPlayer::FetchAndPlay(std::string url) {
    auto call = std::make_unique<WebCall>(WebRequest{.url = url});
    while (!call->IsDone())
        co_await Wait::NextFrame();
    const std::unique_ptr<VideoStream> film = Open(url, call->Response());
    if (!film) co_return;
    call.reset(); // The film has its own copy of the bytes.

    const Ref<Texture> picture = New<Texture>(film->Width(), film->Height());
    // The first picture is there without an Advance, and it is shown before the listeners hear of
    // the start.
    film->Paint(*picture);
    Show(picture);
    onStarted_.Dispatch();

    double secondsToNext = film->SecondsPerPicture();
    do {
        co_await Wait::NextFrame();
        // Unscaled, so the film keeps its pace when game time is slowed or paused.
        secondsToNext -= Time::UnscaledDeltaTime();
    } while (Continue(*film, secondsToNext, *picture));
}

std::unique_ptr<VideoStream> VideoPlayer::Open(const std::string& url, const WebResponse& response) const {
    // A failed download and bytes that the stream refuses end alike: a warning, and null, on which
    // the routine stops.
    try {
        if (!response.IsSuccess()) throw IOException(response.error);
        return std::make_unique<VideoStream>(response.body);
    } catch (const std::exception& error) {
        Logger::Warning("The film " + url + " can't be played: " + error.what(), this);
        return nullptr;
    }
}

void VideoPlayer::Show(Ref<Texture> picture) {
    // Kept even when there is no image to show it on.
    picture_ = std::move(picture);
    if (!image_) return;
    image_->SetTexture(picture_);
    image_->Enabled(HasPicture());
}

} // namespace Engine
