#pragma once
// Downloads of a picture, a sound or a text. Each begins in the next frame and reports through its callbacks alone,
// either of which may be empty. The plain functions start the download; the others hand it to their caller.

#include "engine/Engine.h"

namespace Engine {
class SoundClip;
class Sprite;
} // namespace Engine

namespace Qorv {

using FetchErrorCallback = Action<const std::string&>;

// The engine decodes only WAV. A sound of another type comes back as none.
enum class AudioType { Unknown, Wav, OggVorbis, Mpeg };

namespace SpriteWebUrlFetchHandler {

void LoadSpriteFromURL(std::string url, Action<Ref<Sprite>> onResult, FetchErrorCallback onError);
Task<> LoadSpriteFromURLAsync(std::string url, Action<Ref<Sprite>> onResult, FetchErrorCallback onError);

} // namespace SpriteWebUrlFetchHandler

// A file that arrives but is no sound calls both callbacks: the error first, then the result with none.
namespace AudioClipWebUrlFetchHandler {

void LoadAudioClipFromURL(std::string url, AudioType audioType, Action<Ref<SoundClip>> onResult,
                          FetchErrorCallback onError);
Routine LoadAudioClipFromURLRoutine(std::string url, AudioType audioType, Action<Ref<SoundClip>> onResult,
                                    FetchErrorCallback onError);

} // namespace AudioClipWebUrlFetchHandler

namespace FileContentsWebUrlFetchHandler {

void LoadFileContentsFromURL(std::string url, Action<const std::string&> onResult, FetchErrorCallback onError);
Routine LoadFileContentsFromURLRoutine(std::string url, Action<const std::string&> onResult,
                                       FetchErrorCallback onError);

} // namespace FileContentsWebUrlFetchHandler

} // namespace Qorv
