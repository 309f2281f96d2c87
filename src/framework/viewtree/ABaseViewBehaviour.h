#pragma once
// A piece of the user interface that reacts to being shown and hidden. Views link into a tree: showing and hiding go
// down it, view events climb it. A view is shown exactly while its parent shows it, its object is active and it isn't
// force-hidden, and each change runs OnShow or OnHide once.
//
// Derive from AViewBehaviour for a leaf, or from ParentViewBehaviour for a container. Overrides call their base.

#include "framework/viewtree/EventBehaviour.h"
#include "framework/viewtree/IViewBehaviour.h"

namespace Qorv {

class ABaseParentViewBehaviour;
class DelayToken;

enum class ShowState { Undefined, Hidden, Showing, Shown, Hiding };

class ABaseViewBehaviour : public EventBehaviour {
public:
    static void Describe(TypeBuilder<ABaseViewBehaviour>& type);

    static constexpr std::string_view UNLINK_VIEW_REQUEST_EVENT = "__VIEW_UNLINK__";

    bool IsVisible() const { return showState_ == ShowState::Shown; }
    // Whether its parent shows it, whatever else may keep it hidden.
    bool IsViewVisible() const { return isViewVisible_; }
    bool IsLinked() const { return isLinked_; }
    bool ForceHide() const { return isForceHidden_; }
    void ForceHide(bool hidden) { SetForceHidden(hidden); }
    void SetForceHidden(bool hidden);
    Event<ABaseViewBehaviour&>& OnDestroyed() { return onDestroyed_; }

    // The parent calls these; a root calls them on itself.
    virtual void OnShowView(const Ref<ABaseParentViewBehaviour>& parentView);
    virtual void OnHideView(const Ref<ABaseParentViewBehaviour>& parentView);
    // The same within a budget: call again with the same token until it is completed.
    virtual void OnShowView(const Ref<ABaseParentViewBehaviour>& parentView, const Ref<DelayToken>& token,
                            bool& completed);
    virtual void OnHideView(const Ref<ABaseParentViewBehaviour>& parentView, const Ref<DelayToken>& token,
                            bool& completed);
    virtual bool IsExecutionDelayed() const { return false; }

    // False if there is no parent to link to.
    bool FindAndLinkToParentBehaviour();
    void UnlinkFromParentBehaviour();
    virtual void OnLinked(IParentViewBehaviour& parentViewBehaviour) { isLinked_ = true; }
    virtual void OnUnlinked() { isLinked_ = false; }

    // The nearest in the hierarchy, which need not be the one that it is linked to.
    Ref<IParentViewBehaviour> GetParentViewBehaviour() const;
    bool TryGetParentViewBehaviour(Ref<IParentViewBehaviour>& parent) const;
    // The first on a root object of its scene.
    Ref<IMasterViewBehaviour> GetMasterView() const;
    bool TryGetMasterView(Ref<IMasterViewBehaviour>& master) const;

protected:
    void OnEnable() override { UpdateVisibility(ShowState::Shown); }
    void OnDisable() override { UpdateVisibility(ShowState::Hidden); }
    void OnDestroy() override;

    virtual void OnShowInternal() { OnShow(); }
    virtual void OnHideInternal() { OnHide(); }
    virtual void OnShow() {}
    virtual void OnHide() {}

    ShowState GetShowState() const { return showState_; }
    // Keeps the manual list of a parent that hasn't initialised yet in step with this view's link type.
    void RefreshEditorParentLink();
    void RelinkToNearestParent();

private:
    virtual void ThisClassShouldNotBeInheritedDirectly() = 0; // Derive from one of the classes that answer it.

    void UpdateVisibility(ShowState desiredState);

    ShowState showState_ = ShowState::Undefined;
    bool isLinked_ = false;
    bool isViewVisible_ = false;
    bool isForceHidden_ = false;
    Event<ABaseViewBehaviour&> onDestroyed_;
};

} // namespace Qorv
