/*
 * The larger parts hold references to the smaller ones: the main view knows its path, selection
 * and search controllers, and these know their buttons and fields. Two options are plain rows
 * borrowed from the displays, wrapped in a component that tells which option they stand for. Apart
 * from the open button, which removes itself, the classes have no behaviour beyond what they
 * inherit.
 */
#pragma once
// The frame of the cheat panel: its views, its path, its search bar and its options. They only name the parts of their
// templates, for whoever runs the panel.

#include "framework/ui/cheats/CheatsDisplays.h"

namespace Engine {
// Forward declared, as the views just hold a Ref to it; the source file includes the full type.
class CanvasGroup;
} // namespace Engine

namespace Qorv {

// Players must never find the panel, so this takes its object away at once.
class CheatsOpenButton : public Component {
public:
    static void Describe(TypeBuilder<CheatsOpenButton>& type);

protected:
    // Destroys the whole object and not just this component, so whatever else sits on the object
    // or below it goes too. Put this component on nothing that must stay.
    void OnCreate() override { Destroy(Ref(&GetObject())); }

private:
    std::string OpenAt_;
};

// Adds nothing to CheatBaseButton. Its type is what tells it from other buttons; whoever runs the
// panel listens to OnButtonClickedEvent and acts.
class CheatsCloseButton : public CheatBaseButton {};

class CheatsRefreshValuesButton : public CheatBaseButton {};

class CheatsToggleOptionsButton : public CheatsBaseToggle {};

// A bare marker without fields or behaviour, like the two that follow it; it can be found by its
// type.
class CheatsUIScaleResetButton : public Component {};

class CheatsOpenCloseByShaking : public Component {};

class CheatsCustomPanelsContainer : public Component {};

// Holds a template for the path's buttons and a transform from the path's root. It creates no
// buttons itself, so its user does that through the two accessors.
class CheatPathView : public Component {
public:
    static void Describe(TypeBuilder<CheatPathView>& type);

    const Ref<SceneObject>& PathButtonTembrel() const { return PathButtonTembrel_; }
    const Ref<Transform>& RootPathTransform() const { return RootPathTransform_; }

private:
    Ref<SceneObject> PathButtonTembrel_;
    Ref<Transform> RootPathTransform_;
};

class CheatCategoryPathDisplay : public Component {
public:
    static void Describe(TypeBuilder<CheatCategoryPathDisplay>& type);

    const Ref<Text>& Title() const { return Title_; }
    // Written as Engine::Button because the method hides the plain type name inside this class.
    const Ref<Engine::Button>& Button() const { return Button_; }

private:
    Ref<Text> Title_;
    Ref<Engine::Button> Button_;
};

// Has no accessors, so its field and its clear button can be reached through reflection alone.
class CheatsSearchBarController : public Component {
public:
    static void Describe(TypeBuilder<CheatsSearchBarController>& type);

private:
    Ref<InputField> InputField_;
    Ref<Button> ClearButton_;
};

// Groups the controls for selection mode. It does not switch the mode on the rows; that is done
// row by row through SelectionModeEnabled.
class CheatsSelectionController : public Component {
public:
    static void Describe(TypeBuilder<CheatsSelectionController>& type);

private:
    Ref<CheatsBaseToggle> EditModeToggle_;
    Ref<CheatsBaseToggle> ViewToggle_;
    Ref<CheatBaseButton> ClearButton_;
};

class CheatsDraggableLogsController : public Component {
public:
    static void Describe(TypeBuilder<CheatsDraggableLogsController>& type);

    const Ref<CheatsBoolDisplay>& BoolDisplay() const { return BoolDisplay_; }

private:
    Ref<CheatsBoolDisplay> BoolDisplay_;
};

class CheatsUIScaleController : public Component {
public:
    static void Describe(TypeBuilder<CheatsUIScaleController>& type);

    // Hands out the row itself, so the scale is read and set by way of the number display; no
    // scale is stored here.
    const Ref<CheatsNumberDisplay>& NumberDisplay() const { return NumberDisplay_; }

private:
    Ref<CheatsNumberDisplay> NumberDisplay_;
};

// What the main panel and the small ones share: the place where rows go and the scaler of their
// canvas. It has no pure methods, so it can be registered as a concrete type.
class ACheatsCategoryView : public Component {
public:
    static void Describe(TypeBuilder<ACheatsCategoryView>& type);

    const Ref<Transform>& ContentTransform() const { return ContentTransform_; }
    // Named differently from its type, so the plain name CanvasScaler still means the type inside
    // this class and in those derived from it.
    const Ref<CanvasScaler>& Scaler() const { return CanvasScaler_; }

private:
    Ref<Transform> ContentTransform_;
    Ref<CanvasScaler> CanvasScaler_;
};

// The panel itself.
class CheatsCategoryHierarchyView : public ACheatsCategoryView {
public:
    static void Describe(TypeBuilder<CheatsCategoryHierarchyView>& type);

private:
    Ref<CanvasGroup> PanelCanvasGroup_;
    Ref<CheatPathView> CheatPathView_;
    Ref<Button> ClickBlocker_;
    Ref<SceneObject> OptionsContainer_;
    Ref<CheatsSelectionController> CheatsSelectionController_;
    Ref<CheatsSearchBarController> SearchBarController_;
    // Just a setting: the view does not react to background clicks by itself.
    bool HideOnBkgClick_ = true;
};

// A small one with pinned entries.
class CheatsCustomPanelView : public ACheatsCategoryView {
public:
    static void Describe(TypeBuilder<CheatsCustomPanelView>& type);

private:
    Ref<CanvasGroup> CanvasGroup_;
    // The handler moves its rectangle and signals OnDragEnded when the drag is over; this view
    // adds no listener of its own.
    Ref<SimpleDragHandler> DragHandler_;
};

} // namespace Qorv
