#pragma once
// Components that open a bubble when their object is tapped. They need a graphic to be hit, but no Button.

#include "framework/view/bubbles/AInfoBubbleController.h"
#include "framework/view/bubbles/RuntimeInfoBubbleDefinition.h"

namespace Qorv {

class AInfoBubbleButton : public Component, public virtual IPointerClickHandler {
public:
    static void Describe(TypeBuilder<AInfoBubbleButton>& type);

    // What the bubble points at: the button itself, unless another object is named.
    Ref<Transform> BubbleRoot() const { return BubbleRoot_ ? BubbleRoot_ : Ref(&GetTransform()); }
    Signal<const Ref<ABaseInfoBubbleController>&>& BubbleCreated() { return bubbleCreated_; }

    // Does nothing while the button's own bubble is up.
    void TryShowBubble();
    void TryHideBubble();

    void OnPointerClick(PointerEvent& event) override { TryShowBubble(); }

protected:
    virtual bool TryGetBubbleDefinition(Ref<IInfoBubbleDefinition>& definition) = 0;

private:
    bool HasVisibleBubble() const { return currentBubble_ && currentBubble_->IsVisible(); }
    void OnBubbleVisibilityChanged(bool isVisible);

    Ref<Transform> BubbleRoot_;
    InfoBubblePlacement PreferredPlacement_ = InfoBubblePlacement::TopMiddle;

    Ref<ABaseInfoBubbleController> currentBubble_;
    Signal<const Ref<ABaseInfoBubbleController>&> bubbleCreated_;
};

// Shows an asset as it is.
class InfoBubbleButton : public AInfoBubbleButton {
public:
    static void Describe(TypeBuilder<InfoBubbleButton>& type);

protected:
    bool TryGetBubbleDefinition(Ref<IInfoBubbleDefinition>& definition) override;

private:
    Ref<InfoBubbleDefinition> Definition_;
};

// Shows an asset together with data that code has set, and nothing before that.
template <class TData, class TDefinition = InfoBubbleDefinition> class BaseInfoBubbleButton : public AInfoBubbleButton {
public:
    static void Describe(TypeBuilder<BaseInfoBubbleButton>& type) {
        type.template Base<AInfoBubbleButton>();
        type.Field("BaseDefinition", &BaseInfoBubbleButton::BaseDefinition_);
    }

    const Ref<TData>& Data() const { return data_; }
    void Data(Ref<TData> data) { data_ = std::move(data); }

protected:
    bool TryGetBubbleDefinition(Ref<IInfoBubbleDefinition>& definition) override {
        if (!BaseDefinition_ || !data_) return false;
        definition = New<RuntimeInfoBubbleDefinition<TData, TDefinition>>(BaseDefinition_, data_);
        return true;
    }

private:
    Ref<TDefinition> BaseDefinition_;
    Ref<TData> data_;
};

// Shows a title and a description whose gaps code fills.
class UniversalInfoBubbleButton : public BaseInfoBubbleButton<UniversalInfoBubbleData, SimpleInfoBubbleDefinition> {
public:
    UniversalInfoBubbleButton() { Data(New<UniversalInfoBubbleData>()); }

    void AddParameter(const std::string& key, std::string value) { Data()->AddParameter(key, std::move(value)); }
    void RemoveParameter(const std::string& key) { Data()->RemoveParameter(key); }
};

} // namespace Qorv
