#pragma once
// Plays a film from the web on a RawImage: Ogg Theora, without sound, once and in real time. The image is switched off
// until there is a picture, and keeps the last one at the end.
//
// The address is taken for outside data. It is only ever fetched over http and https, and a film that can't be had or
// played logs one warning and leaves the screen as it is.

#include "engine/canvas/Image.h"
#include "engine/scene/Component.h"

namespace Engine {

class VideoStream;
struct WebResponse;

class VideoPlayer : public Component {
public:
    static void Describe(TypeBuilder<VideoPlayer>& type);

    ~VideoPlayer() override;

    // Another address stops the film. The same one changes nothing.
    const std::string& Url() const { return url_; }
    void Url(std::string url);

    // Fetches the film and plays it. One that was played since the last stop isn't begun again, even if it is over or
    // has failed. So a view may call this at each refresh, if the player isn't on an object that the view switches off.
    void Play();
    void Stop();

    // With the film's first picture, and at no refresh: a view that hides its video in between asks HasPicture.
    Signal<>& OnStarted() { return onStarted_; }
    bool HasPicture() const { return picture_ != nullptr; }
    const Ref<Texture>& Picture() const { return picture_; }

protected:
    void OnCreate() override { Stop(); }
    void OnDisable() override { Stop(); }

private:
    Routine FetchAndPlay(std::string url);
    std::unique_ptr<VideoStream> Open(const std::string& url, const WebResponse& response) const;
    void Show(Ref<Texture> picture);

    Ref<RawImage> image_;
    std::string url_;
    bool wasPlayed_ = false; // Since the last stop.
    RoutineHandle film_;
    Ref<Texture> picture_;
    Signal<> onStarted_;
};

} // namespace Engine
