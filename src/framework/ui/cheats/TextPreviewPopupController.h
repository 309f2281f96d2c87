#pragma once
// Shows a tester a long text, such as a save, to read and to copy. Its lines either wrap or run on to the right.

#include "engine/Engine.h"

namespace Engine {
class Button;
class ContentSizeFitter;
class Text;
} // namespace Engine

namespace Qorv {

class AToggleableBehaviour;

// Expanded, the fitter's rectangle is as wide as its content; otherwise as wide as its anchors make it.
class BaseHorizontalExpandToggle : public Component {
public:
    static void Describe(TypeBuilder<BaseHorizontalExpandToggle>& type);

    bool ExpandEnabled() const { return ExpandEnabled_; }
    void ExpandEnabled(bool enabled) { SetExpandState(enabled); }
    virtual void SetExpandState(bool state);

protected:
    void OnStart() override { SetExpandState(ExpandEnabled_); }

private:
    Ref<ContentSizeFitter> ContentSizeFitter_;
    bool ExpandEnabled_ = false;
};

// With a button that switches it, and something that shows the state.
class HorizontalExpandToggle : public BaseHorizontalExpandToggle {
public:
    static void Describe(TypeBuilder<HorizontalExpandToggle>& type);

    void SetExpandState(bool state) override;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void Switch() { SetExpandState(!ExpandEnabled()); }

    Ref<Button> ToggleButton_;
    Ref<AToggleableBehaviour> Toggle_;
};

class TextPreviewPopupController : public Component {
public:
    static void Describe(TypeBuilder<TextPreviewPopupController>& type);

    // An empty text or title leaves the previous one in place.
    void ShowText(const std::string& text, const std::string& titleText, bool allowHorizontalExpand);
    Signal<>& OnCloseEvent() { return onCloseEvent_; }

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override { onCloseEvent_.RemoveAllListeners(); }

private:
    void Close() { onCloseEvent_.Dispatch(); }
    void Copy();

    Ref<Button> CloseButton_;
    Ref<Button> CopyButton_;
    Ref<HorizontalExpandToggle> HorizontalExpandToggle_;
    Ref<Text> TitleText_;
    Ref<Text> MainText_;
    Signal<> onCloseEvent_;
};

} // namespace Qorv
