#pragma once
// The controls that the views of the testers' cheat panel are made of.

#include "engine/Engine.h"
#include "engine/events/AuthoredEvent.h"
#include "engine/widgets/Selectable.h"

namespace Engine {
class Button;
class CanvasScaler;
class Toggle;
} // namespace Engine

namespace Qorv {

class CheatBaseButton : public Component {
public:
    static void Describe(TypeBuilder<CheatBaseButton>& type);

    Signal<CheatBaseButton&>& OnButtonClickedEvent() { return onButtonClickedEvent_; }

protected:
    void OnCreate() override;
    void OnDestroy() override;
    virtual void HandleButtonOnClicked_Internal();
    virtual void HandleButtonOnClicked() {}

private:
    Ref<Button> Button_;
    Signal<CheatBaseButton&> onButtonClickedEvent_;
};

// Something that a tester can tick while the panel is in selection mode. Outside that mode its toggle is hidden.
class CheatsBaseToggle : public Component {
public:
    static void Describe(TypeBuilder<CheatsBaseToggle>& type);

    bool SelectionModeEnabled() const { return selectionModeEnabled_; }
    void SelectionModeEnabled(bool enabled);
    bool IsSelected() const;
    // Tells of it even if nothing changed.
    void IsSelected(bool isSelected);
    Signal<CheatsBaseToggle&>& OnToggleChangeEvent() { return onToggleChangeEvent_; }
    void UpdateSelectionGraphic();

protected:
    void OnCreate() override;
    void OnEnable() override { UpdateSelectionGraphic(); }
    void OnStart() override;
    void OnDestroy() override;
    virtual void HandleSelectionChange(bool isSelected) {}
    virtual void HandleSelectionModeChange(bool enabled) {}

private:
    void TellOfSelection(bool isSelected);

    Ref<Toggle> SelectionModeToggle_;
    bool selectionModeEnabled_ = false;
    Signal<CheatsBaseToggle&> onToggleChangeEvent_;
};

// A handle by which a rectangle is moved about.
class SimpleDragHandler : public Component, public virtual IDragHandler {
public:
    static void Describe(TypeBuilder<SimpleDragHandler>& type);

    bool DragEnabled() const;
    void DragEnabled(bool enabled);
    Signal<>& OnDragEnded() { return onDragEnded_; }

    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override { onDragEnded_.Dispatch(); }

protected:
    void OnStart() override;
    void OnDestroy() override { onDragEnded_.RemoveAllListeners(); }

private:
    Ref<RectTransform> MoveTransform_;
    Ref<Graphic> DragGraphic_;
    Ref<CanvasScaler> scaler_;
    Signal<> onDragEnded_;
};

// Steps a value up as it is dragged to the right, and down to the left.
class Spinner : public Selectable, public virtual IDragHandler {
public:
    using SpinEvent = AuthoredEvent<>;

    static void Describe(TypeBuilder<Spinner>& type);

    SpinEvent& OnSpinIncrement() { return OnSpinIncrement_; }
    SpinEvent& OnSpinDecrement() { return OnSpinDecrement_; }
    void OnIncrement(int amount);
    void OnDecrement(int amount);

    void OnBeginDrag(PointerEvent& event) override { dragged_ = 0; }
    void OnDrag(PointerEvent& event) override;

private:
    SpinEvent OnSpinIncrement_;
    SpinEvent OnSpinDecrement_;
    float DragThreshold_ = 20; // Pixels for each step.
    float dragged_ = 0;
};

} // namespace Qorv
