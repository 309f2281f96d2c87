/*
 * Registers the parts of the panel's frame and names the fields through which their templates
 * connect them. Parts without fields are registered with their base alone, the others through a
 * Describe. The two panel views share the content and the scaler through ACheatsCategoryView and
 * add their own references.
 */
#include "framework/ui/cheats/CheatsViews.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasScaler.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"

namespace Qorv {

REGISTER_TYPE(CheatsOpenButton);
// The field is described although the component removes its object on creation, so data that sets
// OpenAt still matches a known name.
void CheatsOpenButton::Describe(TypeBuilder<CheatsOpenButton>& type) {
    type.Base<Component>();
    type.Field("OpenAt", &CheatsOpenButton::OpenAt_);
}

// The short form suits classes that add no fields: what can be authored on this button is what
// CheatBaseButton describes.
REGISTER_SUBTYPE(CheatsCloseButton, CheatBaseButton);

REGISTER_SUBTYPE(CheatsRefreshValuesButton, CheatBaseButton);

// Based on the tickable control and not on the button, so it has a selected state that can be read
// back.
REGISTER_SUBTYPE(CheatsToggleOptionsButton, CheatsBaseToggle);

REGISTER_SUBTYPE(CheatsUIScaleResetButton, Component);

REGISTER_SUBTYPE(CheatsOpenCloseByShaking, Component);

REGISTER_SUBTYPE(CheatsCustomPanelsContainer, Component);

REGISTER_TYPE(CheatPathView);
void CheatPathView::Describe(TypeBuilder<CheatPathView>& type) {
    type.Base<Component>();
    // Points to a whole object and not to a component, so the data must name the object itself.
    type.Field("PathButtonTembrel", &CheatPathView::PathButtonTembrel_);
    type.Field("RootPathTransform", &CheatPathView::RootPathTransform_);
}

REGISTER_TYPE(CheatCategoryPathDisplay);
// One step of the path: a caption and the button that belongs to it.
void CheatCategoryPathDisplay::Describe(TypeBuilder<CheatCategoryPathDisplay>& type) {
    type.Base<Component>();
    type.Field("Title", &CheatCategoryPathDisplay::Title_);
    type.Field("Button", &CheatCategoryPathDisplay::Button_);
}

REGISTER_TYPE(CheatsSearchBarController);
void CheatsSearchBarController::Describe(TypeBuilder<CheatsSearchBarController>& type) {
    type.Base<Component>();
    type.Field("InputField", &CheatsSearchBarController::InputField_);
    type.Field("ClearButton", &CheatsSearchBarController::ClearButton_);
}

REGISTER_TYPE(CheatsSelectionController);
void CheatsSelectionController::Describe(TypeBuilder<CheatsSelectionController>& type) {
    type.Base<Component>();
    // The two toggles are CheatsBaseToggle components, not plain Toggle widgets, so the data must
    // refer to objects that carry one.
    type.Field("EditModeToggle", &CheatsSelectionController::EditModeToggle_);
    type.Field("ViewToggle", &CheatsSelectionController::ViewToggle_);
    type.Field("ClearButton", &CheatsSelectionController::ClearButton_);
}

REGISTER_TYPE(CheatsDraggableLogsController);
void CheatsDraggableLogsController::Describe(TypeBuilder<CheatsDraggableLogsController>& type) {
    type.Base<Component>();
    // Reuses a bool row from the panel as the switch for this option, so the option looks and
    // behaves like any other bool row.
    type.Field("BoolDisplay", &CheatsDraggableLogsController::BoolDisplay_);
}

REGISTER_TYPE(CheatsUIScaleController);
void CheatsUIScaleController::Describe(TypeBuilder<CheatsUIScaleController>& type) {
    type.Base<Component>();
    // Likewise a number row, which brings its spinner and its two buttons with it.
    type.Field("NumberDisplay", &CheatsUIScaleController::NumberDisplay_);
}

REGISTER_TYPE(ACheatsCategoryView);
void ACheatsCategoryView::Describe(TypeBuilder<ACheatsCategoryView>& type) {
    type.Base<Component>();
    type.Field("ContentTransform", &ACheatsCategoryView::ContentTransform_);
    // The authored name is CanvasScaler, while code reads the same reference through Scaler().
    type.Field("CanvasScaler", &ACheatsCategoryView::CanvasScaler_);
}

REGISTER_TYPE(CheatsCategoryHierarchyView);
// The data for this view has to fill the fields of the base as well, as the content and the scaler
// are described there.
void CheatsCategoryHierarchyView::Describe(TypeBuilder<CheatsCategoryHierarchyView>& type) {
    type.Base<ACheatsCategoryView>();
    type.Field("PanelCanvasGroup", &CheatsCategoryHierarchyView::PanelCanvasGroup_);
    type.Field("CheatPathView", &CheatsCategoryHierarchyView::CheatPathView_);
    type.Field("ClickBlocker", &CheatsCategoryHierarchyView::ClickBlocker_);
    type.Field("OptionsContainer", &CheatsCategoryHierarchyView::OptionsContainer_);
    // Refers to the controller and not to its toggles; those are authored on the controller
    // itself.
    type.Field("CheatsSelectionController", &CheatsCategoryHierarchyView::CheatsSelectionController_);
    type.Field("SearchBarController", &CheatsCategoryHierarchyView::SearchBarController_);
    // True unless the data says otherwise, so a template has to mention it just to turn it off.
    type.Field("HideOnBkgClick", &CheatsCategoryHierarchyView::HideOnBkgClick_);
}

REGISTER_TYPE(CheatsCustomPanelView);
void CheatsCustomPanelView::Describe(TypeBuilder<CheatsCustomPanelView>& type) {
    type.Base<ACheatsCategoryView>();
    // Named differently from PanelCanvasGroup in the main view, so the data of one view does not
    // fit the other.
    type.Field("CanvasGroup", &CheatsCustomPanelView::CanvasGroup_);
    type.Field("DragHandler", &CheatsCustomPanelView::DragHandler_);
}

} // namespace Qorv
