/*
 * Turns the parent view's show and hide calls into one hook, OnViewVisibilityChanged, and finds
 * the component that subclasses act on. The second template fills in the hook by enabling or
 * disabling that component.
 */
#pragma once
// The bases of views that switch one component on their object. The component follows what the parent view says:
// force-hiding the view or deactivating its object leaves the component alone.

#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

template <class TComponent> class AComponentViewBehaviour : public AViewBehaviour {
public:
    // Looked for once.
    Ref<TComponent> AttachedComponent() {
        // Empty means not looked for yet, false means looked for and not found. A missing
        // component is therefore not searched for at each call.
        if (!hasComponent_) FindComponent();
        return *hasComponent_ ? component_ : nullptr;
    }
    void AttachedComponent(Ref<TComponent> component) { component_ = std::move(component); }
    bool HasAttachedComponent() { return AttachedComponent() != nullptr; }
    bool TryGetAttachedComponent(Ref<TComponent>& component) {
        component = AttachedComponent();
        return component != nullptr;
    }

    void OnShowView(const Ref<ABaseParentViewBehaviour>& parentView) override {
        // The hook runs before the base class handles the call, here and when hiding.
        OnViewVisibilityChanged(true);
        AViewBehaviour::OnShowView(parentView);
    }
    void OnHideView(const Ref<ABaseParentViewBehaviour>& parentView) override {
        OnViewVisibilityChanged(false);
        AViewBehaviour::OnHideView(parentView);
    }

protected:
    void OnCreate() override {
        FindComponent();
        AViewBehaviour::OnCreate();
    }
    void OnDestroy() override {
        component_ = nullptr;
        // False rather than empty, so that a late call gets null instead of searching an object
        // that is being destroyed.
        hasComponent_ = false;
        AViewBehaviour::OnDestroy();
    }

    virtual void OnViewVisibilityChanged(bool state) {}

private:
    void FindComponent() {
        component_ = GetComponent<TComponent>();
        hasComponent_ = component_ != nullptr;
    }

    Ref<TComponent> component_;
    std::optional<bool> hasComponent_;
};

template <class TBehaviour> class AComponentEnablingViewBehaviour : public AComponentViewBehaviour<TBehaviour> {
protected:
    void OnViewVisibilityChanged(bool state) override {
        // An object without the component is passed over. The "this->" is needed because the base
        // depends on the template parameter.
        if (const Ref<TBehaviour> component = this->AttachedComponent()) component->Enabled(state);
    }
};

} // namespace Qorv
