#pragma once
// Publishes whether a view is shown to code that has no reference to the view: both sides refer to the same identifier
// asset, and a ViewStateNotifier on the view keeps it up to date.

#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

class ViewIdentifier : public DataAsset {
public:
    Signal<>& ShowSignal() { return showSignal_; }
    Signal<>& HideSignal() { return hideSignal_; }
    Signal<bool>& VisibilityChangedSignal() { return visibilityChangedSignal_; }

    bool IsVisible() const { return isVisible_; }
    // It is shown, and has never been hidden.
    bool IsFirstTimeVisible() const { return isVisible_ && isFirstTime_; }

    void OnShow();
    void OnHide();

private:
    Signal<> showSignal_;
    Signal<> hideSignal_;
    Signal<bool> visibilityChangedSignal_;
    bool isVisible_ = false;
    bool isFirstTime_ = true;
};

class ViewStateNotifier : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<ViewStateNotifier>& type);

    const Ref<ViewIdentifier>& Identifier() const { return identifier_; }

protected:
    void OnShow() override;
    void OnHide() override;

private:
    Ref<ViewIdentifier> identifier_;
};

} // namespace Qorv
