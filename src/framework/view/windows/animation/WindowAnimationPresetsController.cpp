/*
 * Puts three parts of a window into the closed or opened state, or moves them there, with the
 * assets of a preset. TracksOf pairs the assets with their parts; JumpTo sets those pairs
 * directly, and Play gathers their tweens in one storyboard. A flip swaps the two ends, so a
 * flipped opening runs from the end state to the start state. After a play, state_ becomes Opened
 * or Closed unless IsLatest says that a newer run has begun.
 */
#include "framework/view/windows/animation/WindowAnimationPresetsController.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(TarnelWindowAnimationPreset);
REGISTER_TYPE(WindowAnimationPresetsController);

void TarnelWindowAnimationPreset::Describe(TypeBuilder<TarnelWindowAnimationPreset>& type) {
    type.Base<DataAsset>();
    type.Field("Content", &TarnelWindowAnimationPreset::Content);
    type.Field("Background", &TarnelWindowAnimationPreset::Background);
    type.Field("Foreground", &TarnelWindowAnimationPreset::Foreground);
}

void WindowAnimationPresetsController::Describe(TypeBuilder<WindowAnimationPresetsController>& type) {
    using Self = WindowAnimationPresetsController;
    type.Base<AWindowAnimationController>();
    type.Field("OpenAnimationFramesDelay", &Self::OpenAnimationFramesDelay_);
    type.Field("Content", &Self::Content_);
    type.Field("Background", &Self::Background_);
    type.Field("Foreground", &Self::Foreground_);
    type.Field("OpenAnimationPreset", &Self::OpenAnimationPreset_);
    type.Field("FlipOpenAnimation", &Self::FlipOpenAnimation_);
    type.Field("CloseAnimationPreset", &Self::CloseAnimationPreset_);
    type.Field("FlipCloseAnimation", &Self::FlipCloseAnimation_);
    type.Field("TimeScale", &Self::TimeScale_);
}

void WindowAnimationPresetsController::SetToOpenedState() {
    if (!CheckPreset(OpenAnimationPreset_)) return;
    // Opened is where the opening stops: at the end state, or at the start state if it is flipped.
    JumpTo(FlipOpenAnimation_ ? End::Start : End::Finish, OpenAnimationPreset_);
    state_ = WindowAnimationState::Opened;
}

// The close preset goes to where it begins, which undoes what only it changes.
void WindowAnimationPresetsController::SetToClosedState() {
    if (!CheckPreset(OpenAnimationPreset_)) return;
    JumpTo(FlipCloseAnimation_ ? End::Finish : End::Start, CloseAnimationPreset_);
    // Comes last, so that it wins where both presets change the same property. If the opening
    // scales from 0.5 to 1 and the closing from 1 to 0, neither flipped, the scale is set to 1 and
    // then to 0.5.
    JumpTo(FlipOpenAnimation_ ? End::Finish : End::Start, OpenAnimationPreset_);
    state_ = WindowAnimationState::Closed;
}

Task<bool> WindowAnimationPresetsController::AnimateOpen() {
    // Checked before BeginAnimation, so a call without a preset leaves a running animation alone.
    if (!CheckPreset(OpenAnimationPreset_)) co_return false;
    const int animation = BeginAnimation();
    SetToClosedState();
    state_ = WindowAnimationState::Opening;
    if (OpenAnimationFramesDelay_ > 0) co_await Wait::Frames(OpenAnimationFramesDelay_);
    if (IsLatest(animation)) co_await Play(OpenAnimationPreset_, FlipOpenAnimation_);
    if (IsLatest(animation)) state_ = WindowAnimationState::Opened;
    co_return true;
}

Task<bool> WindowAnimationPresetsController::AnimateClose() {
    const Ref<TarnelWindowAnimationPreset> preset =
        CloseAnimationPreset_ ? CloseAnimationPreset_ : OpenAnimationPreset_;
    if (!CheckPreset(preset)) co_return false;
    const int animation = BeginAnimation();
    state_ = WindowAnimationState::Closing;
    // Without a close preset, an opening that isn't flipped gets true here and runs backwards,
    // while a flipped one gets false and runs forwards.
    co_await Play(preset, CloseAnimationPreset_ ? FlipCloseAnimation_ : !FlipOpenAnimation_);
    if (IsLatest(animation)) state_ = WindowAnimationState::Closed;
    co_return true;
}

void WindowAnimationPresetsController::FinishAnimation() {
    // Play sets the direction and the sequence together, so they match here. state_ is left to the
    // coroutine that waits for the sequence.
    FinishTowards(direction_, currentSequence_);
}

bool WindowAnimationPresetsController::CheckPreset(const Ref<TarnelWindowAnimationPreset>& preset) const {
    if (!preset) Debug::LogWarning("[WindowAnimationPresetsController] AnimationPreset is null!", this);
    return preset != nullptr;
}

// Leaves out null assets and parts that aren't set, so callers can dereference both. Two content
// assets and one for a missing background give two tracks.
std::vector<WindowAnimationPresetsController::Track>
WindowAnimationPresetsController::TracksOf(const Ref<TarnelWindowAnimationPreset>& preset) const {
    std::vector<Track> tracks;
    if (!preset) return tracks;
    const auto add = [&](const TarnelAnimations& animations, const Ref<SceneObject>& target) {
        for (const Ref<ATarnelAnimation>& animation : animations)
            if (animation && target) tracks.push_back({animation, target});
    };
    add(preset->Content, Content_);
    add(preset->Background, Background_);
    add(preset->Foreground, Foreground_);
    return tracks;
}

void WindowAnimationPresetsController::JumpTo(End end, const Ref<TarnelWindowAnimationPreset>& preset) const {
    for (const auto& [animation, target] : TracksOf(preset))
        end == End::Start ? animation->SetToStartState(*target) : animation->SetToEndState(*target);
}

Wait WindowAnimationPresetsController::Play(const Ref<TarnelWindowAnimationPreset>& preset, bool isFlipped) {
    direction_ = isFlipped ? PlayDirection::Backwards : PlayDirection::Forwards;
    // The member holds the new storyboard before the old one is killed. The tweens all go in at 0
    // and so run side by side.
    std::exchange(currentSequence_, Storyboard::Create()).Kill();
    for (const auto& [animation, target] : TracksOf(preset))
        currentSequence_.Insert(0, animation->AnimateFor(direction_, *target, TimeScale_));
    // Unscaled, so that the window still moves while the game is paused.
    PlayTowards(direction_, currentSequence_.Unscaled());
    return currentSequence_.Ended();
}

} // namespace Qorv
