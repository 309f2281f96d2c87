#pragma once
// Plays clips by name, one at a time, for objects that need no states and transitions. A clip that is played once
// leaves its last pose, and its time reads 0 again.

#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/ClipDriver.h"

namespace Engine {

enum class ClipWrap { AsAuthored, Once, Loop };

class ClipPlayer : public ClipDriver {
public:
    static void Describe(TypeBuilder<ClipPlayer>& type);

    // Replaces a clip of the same name.
    void AddClip(std::string name, Ref<AnimationClip> clip, float speed = 1);

    void Play(std::string_view name, ClipWrap wrap = ClipWrap::AsAuthored) { CrossFade(name, 0, wrap); }
    void CrossFade(std::string_view name, float seconds, ClipWrap wrap = ClipWrap::AsAuthored);
    void Stop();

    bool IsPlaying() const { return isPlaying_; }
    bool IsPlaying(std::string_view name) const { return isPlaying_ && name == playedName_; }
    float TimeOf(std::string_view name) const { return IsPlaying(name) ? ClipTime() : 0; }
    float NormalizedTimeOf(std::string_view name) const { return IsPlaying(name) ? NormalizedTime() : 0; }

protected:
    void OnEnable() override;

private:
    struct Entry {
        static void Describe(TypeBuilder<Entry>& type);

        std::string name;
        Ref<AnimationClip> clip;
        float speed = 1;
    };

    void Advance(float seconds) override;

    std::vector<Entry> clips_;
    std::string playOnEnable_;
    std::string playedName_;
    bool isPlaying_ = false;
    bool loops_ = false;
};

} // namespace Engine
