#pragma once
// The bases of what changes with the state of a panel. A component hears its master once it is linked into the view
// tree, so author its object active, or link it manually.

#include "framework/ui/multiview/MultiViewMasterController.h"
#include "framework/ui/tweens/TweenHelpers.h"

namespace Qorv {

class AMultiViewComponent : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<AMultiViewComponent>& type);

    const Ref<MultiViewMasterController>& MasterController() const { return MasterController_; }
    void MasterController(Ref<MultiViewMasterController> master) { MasterController_ = std::move(master); }
    Ref<MultiViewDefinition> Definition() const {
        return MasterController_ ? MasterController_->Definition() : nullptr;
    }

    void OnLinked(IParentViewBehaviour& parentViewBehaviour) override;
    void OnUnlinked() override;

protected:
    virtual void OnSetViewState(Ref<MultiViewStateID> state, bool immediately) {}

private:
    void HandleViewState(Ref<MultiViewStateID> state, bool immediately) { OnSetViewState(state, immediately); }

    Ref<MultiViewMasterController> MasterController_;
};

// Is on in some states and off in the others.
class AMultiViewStateComponent : public AMultiViewComponent {
public:
    static void Describe(TypeBuilder<AMultiViewStateComponent>& type);

    bool VisibleState() const { return visibleState_; }

protected:
    void OnSetViewState(Ref<MultiViewStateID> state, bool immediately) final;
    virtual void OnSetViewState(bool state, bool immediately) { visibleState_ = state; }

private:
    std::vector<Ref<MultiViewStateID>> ViewStates_;
    bool visibleState_ = false;
};

// Glides between on and off. A state that changes nothing is passed over, unless it is to be taken at once.
class AMultiViewTweenComponent : public AMultiViewStateComponent {
public:
    static void Describe(TypeBuilder<AMultiViewTweenComponent>& type);

protected:
    void OnSetViewState(bool state, bool immediately) final;
    virtual void Jump(bool state) = 0;
    virtual Tween Glide(bool state, float duration) = 0;

private:
    TweenParams ShowTweenData_{EaseBundle(Ease::InOutQuad)};
    TweenParams HideTweenData_{EaseBundle(Ease::InOutQuad)};
    Tween tween_;
};

} // namespace Qorv
