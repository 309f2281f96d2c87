#pragma once
// Sets a variable when its view is shown, or when it is hidden after having been shown: to note that it has been seen.

#include "framework/data/variables/AVariable.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Entities {

enum class ViewBehaviourEvent { OnShow, OnHide };

template <class T> class AViewBehaviourVariableSetter : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<AViewBehaviourVariableSetter>& type) {
        type.template Base<AViewBehaviour>();
        type.Field("Variable", &AViewBehaviourVariableSetter::Variable_);
        type.Field("EventType", &AViewBehaviourVariableSetter::EventType_);
        type.Field("SetTo", &AViewBehaviourVariableSetter::SetTo_);
    }

protected:
    void OnShow() override {
        SetAt(ViewBehaviourEvent::OnShow);
        hasBeenVisible_ = true;
    }
    void OnHide() override {
        if (hasBeenVisible_) SetAt(ViewBehaviourEvent::OnHide);
    }

private:
    void SetAt(ViewBehaviourEvent event) {
        if (event == EventType_ && Variable_) Variable_->SetValue(SetTo_);
    }

    Ref<AVariable<T>> Variable_;
    ViewBehaviourEvent EventType_ = ViewBehaviourEvent::OnShow;
    T SetTo_{};

    bool hasBeenVisible_ = false;
};

class ViewBehaviourBoolVariableSetter : public AViewBehaviourVariableSetter<bool> {};

} // namespace Entities
