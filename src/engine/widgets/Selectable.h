#pragma once
// The base of the controls. It works out its state from the pointer, the selection and the canvas groups above, and
// shows it: pressed, it shrinks a little and darkens; switched off, it is grey.

#include "engine/canvas/UiComponent.h"
#include "engine/events/PointerEvent.h"
#include "engine/math/Color.h"
#include "engine/tween/Tween.h"

namespace Engine {

class Graphic;
class Image;
class Material;
class Sprite;
class Text;

enum class SelectionState { Normal, Highlighted, Pressed, Selected, Disabled };

// The tints of a control's graphic.
struct StateColors {
    static void Describe(TypeBuilder<StateColors>& type);

    Color normal = Color::White();
    Color highlighted = Color::White();
    Color pressed{0.9f, 0.9f, 0.9f};
    Color selected = Color::White();
    Color disabled{0.6f, 0.6f, 0.6f};

    Color Of(SelectionState state) const;
};

class Selectable : public UiComponent,
                   public virtual IPointerDownHandler,
                   public virtual IPointerUpHandler,
                   public virtual IPointerHoverHandler,
                   public virtual ISelectionHandler {
public:
    static void Describe(TypeBuilder<Selectable>& type);

    // Its own switch; and whether that, the canvas groups and being active all let the player use it.
    bool Interactable() const { return interactable_; }
    void Interactable(bool interactable);
    bool IsInteractable() const;
    SelectionState State() const;

    // Unless one is set, the first on or below the object.
    Ref<Graphic> TargetGraphic() const;
    void TargetGraphic(Ref<Graphic> graphic);
    const StateColors& Colors() const { return colors_; }
    void Colors(const StateColors& colors);

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnPointerEnter(PointerEvent& event) override;
    void OnPointerExit(PointerEvent& event) override;
    void OnSelect(const PointerEvent* cause) override;
    void OnDeselect(const PointerEvent* cause) override;

protected:
    static constexpr float UsualPressedScale = 0.94f;

    explicit Selectable(float pressedScale = 1) : pressedScale_(pressedScale) {}

    virtual void DoStateTransition(SelectionState state, bool instant);
    virtual Ref<Graphic> DefaultGraphic() const;

    // Overrides call these.
    void OnEnable() override;
    void OnDisable() override;
    void OnCanvasGroupChange() override { ShowState(); }
    void OnParentChange() override { ShowState(); }

private:
    void Hold(bool isHeld);
    void ShowState();
    void ShowColor(SelectionState state, bool instant);
    void ShowDisabledSprite(bool shows);
    void ShowDisabledContents(bool shows);
    void ShowPress(bool isPressed, bool instant);
    void ScaleBy(float factor);

    Ref<Graphic> graphic_;
    StateColors colors_;
    Ref<Sprite> disabledSprite_;
    Ref<Material> disabledMaterial_;
    std::optional<Color> disabledOutline_;
    float pressedScale_;
    bool interactable_ = true;
    bool givesFeedback_ = true;

    std::optional<SelectionState> shownState_; // None while the component is off.
    bool isHovered_ = false;
    bool isSelected_ = false;
    bool isHeld_ = false;
    bool hasSlidOff_ = false;

    Ref<Graphic> widenedGraphic_;
    Edges ownHitPadding_;
    Ref<Sprite> ownSprite_;
    std::vector<std::pair<Ref<Image>, Ref<Material>>> ownMaterials_;
    std::vector<std::pair<Ref<Text>, Color>> ownOutlines_;
    Tween colorTween_, scaleTween_;
    bool isShownPressed_ = false;
    float scaleFactor_ = 1;
    Vector3 ownScale_;
};

} // namespace Engine
