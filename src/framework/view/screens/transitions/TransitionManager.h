/*
 * Declares the presets that tie a pair of screen IDs to a transition and its waiting rules, and
 * the manager that picks among them. The manager keeps the current choice between two calls: one
 * prepares it, the other builds the controller from it.
 */
#pragma once
// Chooses the transition between two screens from its presets, and supplies the controller that changes behind it.

#include "framework/core/services/AService.h"
#include "framework/view/screens/transitions/IScreenTransitionManager.h"

namespace Qorv {

class DefaultTransitionScreenChangeController;

// Copied by value into the current choice, so later edits to the list do not reach a change
// already prepared.
class TransitionPreset : public virtual ITransitionPreset {
public:
    static void Describe(TypeBuilder<TransitionPreset>& type);

    bool WaitForUnloadBeforeLoad() const override { return WaitForUnloadBeforeLoad_; }
    int WaitFramesAfterLoad() const override { return WaitFramesAfterLoad_; }
    const Ref<AScreenTransition>& Transition() const override { return Transition_; }

    std::string FromScreen;
    std::string ToScreen;

private:
    bool WaitForUnloadBeforeLoad_ = false;
    int WaitFramesAfterLoad_ = 0;
    Ref<AScreenTransition> Transition_;
};

class TransitionManager : public AServiceManager<IScreenTransitionManager>,
                          public virtual IScreenTransitionManager,
                          public virtual IScreenChangeControllerProvider {
public:
    static void Describe(TypeBuilder<TransitionManager>& type);

    // Comes first for each change. The result is valid until the next call.
    const ITransitionPreset& PrepareTransition(std::string_view oldScreenID, std::string_view newScreenID) override;
    // Null if the prepared change has no transition.
    Ref<AScreenChangeController> GetCustomController(ScreenManager& screenManager) override;
    // The first preset for that pair, or else the default one, with a copy of its transition.
    bool GetTransition(std::string_view oldScreenID, std::string_view newScreenID, TransitionPreset& preset,
                       Ref<AScreenTransition>& transition) const;

private:
    // Points into this manager's own presets, or is null if none fits and the default is off.
    const TransitionPreset* FindPreset(std::string_view oldScreenID, std::string_view newScreenID) const;

    bool UseDefaultTransition_ = false;
    TransitionPreset DefaultTransition_;
    std::vector<TransitionPreset> TransitionPresets_;
    // The copy that runs, not the original held by the preset below.
    Ref<AScreenTransition> currentTransition_;
    TransitionPreset currentTransitionPreset_;
    // Created on first need, then given new settings for each change.
    Ref<DefaultTransitionScreenChangeController> defaultController_;
};

} // namespace Qorv
