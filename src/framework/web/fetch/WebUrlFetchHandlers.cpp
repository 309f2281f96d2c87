/*
 * Fetches files from the web and passes them on as sprites, sound clips or texts. Sprites are
 * loaded by a task that awaits the response, while texts are loaded by a routine that checks its
 * call once a frame. Sounds use the text routine, with decoding put in as its result callback.
 */
#include "framework/web/fetch/WebUrlFetchHandlers.h"

#include "engine/audio/SoundClip.h"
#include "engine/device/WebRequest.h"
#include "engine/graphics/Sprite.h"
#include "framework/core/game/AGame.h"

namespace Qorv {
namespace {

constexpr float WebPixelsPerUnit = 100;

// Every report goes through here, which is why an empty callback does no harm. Value may differ
// from Parameter, so a literal can be passed where the callback takes a string.
template <class Parameter, class Value> void Tell(const Action<Parameter>& callback, const Value& value) {
    if (callback) callback(value);
}

// Meant for responses that have failed: a success would also be named ConnectionError.
std::string_view NameOfFailure(WebResult result) {
    switch (result) {
    case WebResult::ProtocolError: return "ProtocolError";
    case WebResult::DataProcessingError: return "DataProcessingError";
    default: return "ConnectionError";
    }
}

// Gives null when the bytes are no picture. The sprite's pivot is its centre, and at 100 pixels
// per unit a picture of 128 pixels is 1.28 units wide.
Ref<Sprite> DecodeSprite(std::string_view file) {
    const Ref<Texture> texture = Texture::Decode({reinterpret_cast<const std::uint8_t*>(file.data()), file.size()});
    return texture ? New<Sprite>(texture, Vector2{0.5f, 0.5f}, WebPixelsPerUnit) : nullptr;
}

Ref<SoundClip> DecodeSound(std::string_view file, AudioType type) {
    // An Unknown type is tried as WAV. The other types give null without a look at the bytes.
    if (type != AudioType::Wav && type != AudioType::Unknown) return nullptr;
    // Only invalid data becomes null here; other exceptions pass through to the caller.
    try {
        return New<SoundClip>(SoundClip::DecodeWav(file));
    } catch (const InvalidDataException&) {
        return nullptr;
    }
}

} // namespace

void SpriteWebUrlFetchHandler::LoadSpriteFromURL(std::string url, Action<Ref<Sprite>> onResult,
                                                 FetchErrorCallback onError) {
    LoadSpriteFromURLAsync(std::move(url), onResult, onError).Forget();
}

Task<> SpriteWebUrlFetchHandler::LoadSpriteFromURLAsync(std::string url, Action<Ref<Sprite>> onResult,
                                                        FetchErrorCallback onError) {
    // Because of this wait no callback runs inside the call that starts the download, so the
    // caller can finish its own set-up first.
    co_await Wait::NextFrame();
    const WebRequest request{.url = std::move(url)};
    const WebResponse response = co_await Web::Send(request);
    // The kind of failure is put in front, as in "ProtocolError: HTTP status 404". The text
    // routine reports the error without it.
    if (!response.IsSuccess())
        co_return Tell(onError, Format("{0}: {1}", NameOfFailure(response.result), response.error));

    const Ref<Sprite> sprite = DecodeSprite(response.body);
    if (!sprite) co_return Tell(onError, "Downloaded texture is null!");
    Tell(onResult, sprite);
}

void AudioClipWebUrlFetchHandler::LoadAudioClipFromURL(std::string url, AudioType audioType,
                                                       Action<Ref<SoundClip>> onResult, FetchErrorCallback onError) {
    AGame::Instance()->StartRoutine(LoadAudioClipFromURLRoutine(std::move(url), audioType, onResult, onError));
}

Routine AudioClipWebUrlFetchHandler::LoadAudioClipFromURLRoutine(std::string url, AudioType audioType,
                                                                 Action<Ref<SoundClip>> onResult,
                                                                 FetchErrorCallback onError) {
    // Captures copies, since it runs frames after this function has returned.
    const auto decode = [=](const std::string& file) {
        const Ref<SoundClip> clip = DecodeSound(file, audioType);
        // There is no return here on purpose of the contract: onResult is called as well, with a
        // null clip.
        if (!clip) Tell(onError, "Downloaded audio clip is null!");
        Tell(onResult, clip);
    };
    // This function is no coroutine itself but returns the text routine. When the download fails,
    // decode is not called, so onError is then the only callback.
    return FileContentsWebUrlFetchHandler::LoadFileContentsFromURLRoutine(std::move(url), decode, onError);
}

void FileContentsWebUrlFetchHandler::LoadFileContentsFromURL(std::string url, Action<const std::string&> onResult,
                                                             FetchErrorCallback onError) {
    AGame::Instance()->StartRoutine(LoadFileContentsFromURLRoutine(std::move(url), onResult, onError));
}

Routine FileContentsWebUrlFetchHandler::LoadFileContentsFromURLRoutine(std::string url,
                                                                       Action<const std::string&> onResult,
                                                                       FetchErrorCallback onError) {
    // Here too the wait keeps the callbacks out of the starting call.
    co_await Wait::NextFrame();
    WebCall call({.url = std::move(url)});
    while (!call.IsDone())
        co_await Wait::NextFrame();

    // Leaves the routine, so just one of the two callbacks is called.
    if (!call.Response().IsSuccess()) co_return Tell(onError, call.Response().error);
    Tell(onResult, call.Response().body);
}

} // namespace Qorv
