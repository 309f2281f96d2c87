#pragma once
// Holds the state of a panel with several looks. The components of the panel follow it: see AMultiViewComponent.

#include "framework/ui/multiview/MultiViewDefinition.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

class MultiViewMasterController : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<MultiViewMasterController>& type);

    const Ref<MultiViewDefinition>& Definition() const { return Definition_; }
    const Ref<MultiViewStateID>& CurrentState() const { return currentState_; }
    void CurrentState(const Ref<MultiViewStateID>& state) { SetState(state, /*immediately=*/false); }

    // Also tells everybody when the state is the current one already.
    void SetState(const Ref<MultiViewStateID>& state, bool immediately);
    void SetPreviousState(bool immediately) { SetState(Ref(previousState_), immediately); }

    // For the panel's components: the state, and whether to jump to it.
    Signal<Ref<MultiViewStateID>, bool>& SetViewStateSignal() { return setViewStateSignal_; }
    // For others, after them.
    Signal<Ref<MultiViewStateID>>& ViewStateChangedSignal() { return viewStateChangedSignal_; }

protected:
    void OnStart() override;

private:
    bool IterateAllStatesOnInit_ = false; // Puts every component into its resting pose first.
    Ref<MultiViewStateID> DefaultState_;
    Ref<MultiViewDefinition> Definition_;

    Ref<MultiViewStateID> currentState_, previousState_;
    Signal<Ref<MultiViewStateID>, bool> setViewStateSignal_;
    Signal<Ref<MultiViewStateID>> viewStateChangedSignal_;
};

} // namespace Qorv
