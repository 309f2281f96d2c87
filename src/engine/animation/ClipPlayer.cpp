/*
 * Looks up a clip by name and runs it through the base class until it ends or is stopped. The
 * entries only say what can be played; what is playing is held apart from them, so replacing an
 * entry does not touch a running clip.
 */
#include "engine/animation/ClipPlayer.h"

#include <algorithm>

#include "engine/base/Logger.h"
#include "engine/reflection/Describe.h"

namespace Engine {

REGISTER_TYPE(ClipPlayer);

void ClipPlayer::Describe(TypeBuilder<ClipPlayer>& type) {
    type.Base<ClipDriver>();
    type.Field("clips", &ClipPlayer::clips_);
    type.Field("playOnEnable", &ClipPlayer::playOnEnable_);
}

void ClipPlayer::Entry::Describe(TypeBuilder<Entry>& type) {
    type.Field("name", &Entry::name);
    type.Field("clip", &Entry::clip);
    type.Field("speed", &Entry::speed);
}

void ClipPlayer::AddClip(std::string name, Ref<AnimationClip> clip, float speed) {
    std::erase_if(clips_, [&](const Entry& entry) { return entry.name == name; });
    clips_.push_back({std::move(name), std::move(clip), speed});
}

void ClipPlayer::CrossFade(std::string_view name, float seconds, ClipWrap wrap) {
    const auto entry = std::ranges::find(clips_, name, &Entry::name);
    if (entry == clips_.end() || !entry->clip)
        return Logger::Warning("The clip player has no clip '" + std::string(name) + "'.", this);
    playedName_ = name;
    isPlaying_ = true;
    loops_ = wrap == ClipWrap::AsAuthored ? entry->clip->loops : wrap == ClipWrap::Loop;
    Begin({entry->clip, entry->speed, loops_, seconds});
}

void ClipPlayer::Stop() {
    isPlaying_ = false;
}

void ClipPlayer::OnEnable() {
    // The base lists the driver for the frame's step; without that the clip started here would not
    // move.
    ClipDriver::OnEnable();
    if (!playOnEnable_.empty()) Play(playOnEnable_);
}

void ClipPlayer::Advance(float seconds) {
    if (!isPlaying_) return;
    Run(seconds);
    // Checked after Run, so the last pose has been shown and the last events called.
    if (!loops_ && NormalizedTime() >= 1) Stop();
}

} // namespace Engine
