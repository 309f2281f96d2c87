#pragma once
// A view that holds one piece of data, and elements that each show one aspect of it. An element names its display in
// "ParentModularDisplay", and listens to it while it is shown. TData is a Ref, or a plain value that can be compared.

#include "engine/reflection/Describe.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

template <class TData> class AModularDisplay : public AViewBehaviour {
public:
    const TData& LinkedData() const { return linkedData_; }
    void LinkedData(TData data) { LinkData(std::move(data)); }
    Signal<TData>& SignalDataWillUnlink() { return signalDataWillUnlink_; }
    Signal<TData>& SignalLinkedDataChanged() { return signalLinkedDataChanged_; }

    void LinkData(TData data) {
        if (data == linkedData_) return;
        if (HasData()) {
            OnDataWillUnlink(linkedData_);
            signalDataWillUnlink_.Dispatch(linkedData_);
        }
        linkedData_ = data;
        OnDataLinked(data);
        signalLinkedDataChanged_.Dispatch(data);
    }

protected:
    virtual void OnDataWillUnlink(TData data) {}
    virtual void OnDataLinked(TData data) {}

private:
    bool HasData() const {
        if constexpr (IsRef<TData>) return linkedData_ != nullptr;
        return true;
    }

    TData linkedData_{};
    Signal<TData> signalDataWillUnlink_;
    Signal<TData> signalLinkedDataChanged_;
};

template <class TData> class AModularDisplayElement : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<AModularDisplayElement>& type) {
        type.template Base<AViewBehaviour>();
        type.Field("ParentModularDisplay", &AModularDisplayElement::ParentModularDisplay_).Was("ParentModularView");
    }

    // None if the component that it names is no display of this kind of data.
    Ref<AModularDisplay<TData>> ParentModularDisplay() const {
        return ParentModularDisplay_.As<AModularDisplay<TData>>();
    }
    void ParentModularDisplay(const Ref<AModularDisplay<TData>>& display) { ParentModularDisplay_ = display; }

protected:
    void OnShow() override {
        AViewBehaviour::OnShow();
        if (const auto display = ParentModularDisplay()) {
            display->SignalLinkedDataChanged().AddListener(Bind<&AModularDisplayElement::OnLinkedDataChanged>(this));
            display->SignalDataWillUnlink().AddListener(Bind<&AModularDisplayElement::OnDataWillUnlink>(this));
            OnLinkedDataChanged(display->LinkedData());
        }
    }

    void OnHide() override {
        if (const auto display = ParentModularDisplay()) {
            OnDataWillUnlink(display->LinkedData());
            display->SignalDataWillUnlink().RemoveListener(Bind<&AModularDisplayElement::OnDataWillUnlink>(this));
            display->SignalLinkedDataChanged().RemoveListener(Bind<&AModularDisplayElement::OnLinkedDataChanged>(this));
        }
        AViewBehaviour::OnHide();
    }

    virtual void OnLinkedDataChanged(TData data) = 0;
    virtual void OnDataWillUnlink(TData data) {}

private:
    Ref<Component> ParentModularDisplay_;
};

} // namespace Qorv
