/*
 * Looks up the preset for a change of screens and hands its settings to the controller that
 * carries out the change. PrepareTransition stores the chosen preset and a fresh copy of its
 * transition, and GetCustomController then reads both, so it must be called after the preparation
 * for the same change. Without a transition there is no custom controller.
 */
#include "framework/view/screens/transitions/TransitionManager.h"

#include "engine/reflection/Describe.h"
#include "framework/view/screens/transitions/DefaultTransitionScreenChangeController.h"

namespace Qorv {

REGISTER_TYPE(TransitionManager);

void TransitionPreset::Describe(TypeBuilder<TransitionPreset>& type) {
    type.Field("FromScreen", &TransitionPreset::FromScreen);
    type.Field("ToScreen", &TransitionPreset::ToScreen);
    type.Field("WaitForUnloadBeforeLoad", &TransitionPreset::WaitForUnloadBeforeLoad_);
    type.Field("WaitFramesAfterLoad", &TransitionPreset::WaitFramesAfterLoad_);
    type.Field("Transition", &TransitionPreset::Transition_);
}

void TransitionManager::Describe(TypeBuilder<TransitionManager>& type) {
    type.Base<ABaseServiceManager>();
    type.Implements<IScreenTransitionManager, IScreenChangeControllerProvider>();
    type.Field("UseDefaultTransition", &TransitionManager::UseDefaultTransition_);
    type.Field("DefaultTransition", &TransitionManager::DefaultTransition_);
    type.Field("TransitionPresets", &TransitionManager::TransitionPresets_);
}

const ITransitionPreset& TransitionManager::PrepareTransition(std::string_view oldScreenID,
                                                              std::string_view newScreenID) {
    GetTransition(oldScreenID, newScreenID, currentTransitionPreset_, currentTransition_);
    // Refers to a member that the next preparation overwrites.
    return currentTransitionPreset_;
}

bool TransitionManager::GetTransition(std::string_view oldScreenID, std::string_view newScreenID,
                                      TransitionPreset& preset, Ref<AScreenTransition>& transition) const {
    const TransitionPreset* found = FindPreset(oldScreenID, newScreenID);
    // With nothing found, the caller gets an empty preset: no waiting, no frames of delay and no
    // transition. Whatever the output held before is replaced.
    preset = found ? *found : TransitionPreset();
    // A transition keeps state while it runs, such as the controllers of a swipe, so each change
    // works on a copy. The preset goes on referring to the original.
    transition = preset.Transition() ? Assets::Clone(*preset.Transition()).As<AScreenTransition>() : nullptr;
    return found != nullptr;
}

const TransitionPreset* TransitionManager::FindPreset(std::string_view oldScreenID,
                                                      std::string_view newScreenID) const {
    // Both IDs must match exactly, and a preset from A to B does not serve the way back. The
    // earliest of several equal pairs wins.
    for (const TransitionPreset& preset : TransitionPresets_)
        if (preset.FromScreen == oldScreenID && preset.ToScreen == newScreenID) return &preset;
    // The default counts as found, even if it has no transition set.
    return UseDefaultTransition_ ? &DefaultTransition_ : nullptr;
}

Ref<AScreenChangeController> TransitionManager::GetCustomController(ScreenManager& screenManager) {
    if (!currentTransition_) return nullptr;
    // Made once, with the screen manager of that first call, and used again afterwards.
    if (!defaultController_) defaultController_ = New<DefaultTransitionScreenChangeController>(screenManager);
    // Written on every call, because the reused controller still holds the settings of the change
    // before.
    defaultController_->ScreenTransition = currentTransition_;
    defaultController_->WaitForUnloadBeforeLoad = currentTransitionPreset_.WaitForUnloadBeforeLoad();
    defaultController_->LoadDelay = currentTransitionPreset_.WaitFramesAfterLoad();
    return defaultController_;
}

} // namespace Qorv
