// The values that a state can set on the interface: on graphics, rectangles, layout and canvases.

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasScaler.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RectTransform.h"
#include "engine/layout/FlowLayout.h"
#include "engine/layout/LayoutElement.h"
#include "engine/layout/LinearLayout.h"
#include "engine/text/TextBinder.h"
#include "engine/text/TextBlock.h"
#include "engine/widgets/Selectable.h"
#include "framework/data/values/RectTransformSnapshot.h"
#include "framework/data/values/StylePresets.h"
#include "framework/ui/localization/OrmunLocalizedString.h"
#include "framework/ui/state/ValuePreset.h"

// Tweens have presets of their own, some with the same names.
namespace Qorv::StateValues {

// Holds both anchor corners, so that one preset value can carry them together.
struct Anchors {
    static void Describe(TypeBuilder<Anchors>& type) {
        type.Field("Min", &Anchors::min);
        type.Field("Max", &Anchors::max);
    }

    Vector2 min, max;
};

// Inwards from the parent's edges.
struct Offsets {
    static void Describe(TypeBuilder<Offsets>& type) {
        type.Field("Left", &Offsets::left);
        type.Field("Right", &Offsets::right);
        type.Field("Top", &Offsets::top);
        type.Field("Bottom", &Offsets::bottom);
    }

    float left = 0, right = 0, top = 0, bottom = 0;
};

// clang-format off
VALUE_PRESET(GraphicColorPreset, "color", Graphic, Color) { target.SetColor(value); }
// In each of these lines the quoted text names the preset, and after it come the component it acts
// on and the type of its value. The body sees these two as `target` and `value`.
VALUE_PRESET(GraphicAlphaPreset, "alpha", Graphic, float) { target.Alpha(value); }
VALUE_PRESET(GraphicMaterialPreset, "material", Graphic, Ref<Material>) { target.SetMaterial(value); }
// A null sprite is handed on as it is, whereas "styleColor", "matchRect" and "snapshot" below
// leave their target alone when they have no value.
VALUE_PRESET(ImageSpritePreset, "sprite", Image, Ref<Sprite>) { target.SetSprite(value); }
VALUE_PRESET(ImageFillAmountPreset, "fill", Image, float) { target.FillAmount(value); }
VALUE_PRESET(VextraTextTextPreset, "text", TextBlock, std::string) { target.Content(value); }
// Goes to the TextBinder, not to the TextBlock that "text" writes to, so the state names a
// localized string instead of fixed text.
VALUE_PRESET(LocalizeTermPreset, "term", TextBinder, OrmunLocalizedString) { target.StringReference(value); }
VALUE_PRESET(SelectableInteractablePreset, "interactable", Selectable, bool) { target.Interactable(value); }

// The prefix keeps this name and the next apart from "alpha" on a Graphic and "interactable" on a
// Selectable.
VALUE_PRESET(CanvasGroupAlphaPreset, "groupAlpha", CanvasGroup, float) { target.Alpha(value); }
VALUE_PRESET(CanvasGroupInteractablePreset, "groupInteractable", CanvasGroup, bool) { target.Interactable(value); }
VALUE_PRESET(CanvasGroupBlockRaycastPreset, "blocksRaycasts", CanvasGroup, bool) { target.BlocksRaycasts(value); }
VALUE_PRESET(CanvasOrderInLayerPreset, "order", Canvas, int) { target.SortingOrder(value); }
VALUE_PRESET(CanvasSortingLayerPreset, "sortingLayer", Canvas, int) { target.SortingLayer(value); }

VALUE_PRESET(RectTransformAnchoredPositionPreset, "position", RectTransform, Vector2) { target.AnchoredPosition(value); }
VALUE_PRESET(RectTransformSizeDeltaPreset, "size", RectTransform, Vector2) { target.SizeDelta(value); }
VALUE_PRESET(RectTransformPivotPreset, "pivot", RectTransform, Vector2) { target.Pivot(value); }

VALUE_PRESET(LayoutElementIgnorePreset, "ignoreLayout", LayoutElement, bool) { target.IgnoreLayout(value); }
VALUE_PRESET(LayoutElementPriorityPreset, "layoutPriority", LayoutElement, LayoutPriority) { target.Priority(value); }
VALUE_PRESET(LayoutGroupChildAlignmentPreset, "alignment", LayoutGroup, Alignment) { target.ChildAlignment(value); }
VALUE_PRESET(LayoutGroupReverseArrangementPreset, "reverse", LinearLayout, bool) { target.Reverse(value); }
VALUE_PRESET(FlowLayoutGroupSpacingPreset, "flowSpacing", FlowLayout, Vector2) { target.Spacing(value); }
// clang-format on

VALUE_PRESET(GraphicStyleColorPreset, "styleColor", Graphic, Ref<ColorStylePreset>) {
    // Takes the colour that the style has when the state is applied. Without a style the graphic
    // keeps its colour.
    if (value) target.SetColor(value->Color());
}

VALUE_PRESET(CanvasScalerReferenceResolutionPreset, "referenceResolution", CanvasScaler, Vector2) {
    target.ReferenceResolution(value);
}

VALUE_PRESET(RectTransformSizeDeltaWidthPreset, "width", RectTransform, float) {
    // The size can only be set as a pair, so the height is read back and kept: (100, 40) with a
    // width of 160 becomes (160, 40). A state can therefore set "width" and "height" in either
    // order, while "size" replaces both.
    target.SizeDelta({value, target.SizeDelta().y});
}

VALUE_PRESET(RectTransformSizeDeltaHeightPreset, "height", RectTransform, float) {
    // The same for the other axis: (160, 40) with a height of 60 becomes (160, 60).
    target.SizeDelta({target.SizeDelta().x, value});
}

VALUE_PRESET(RectTransformAnchorsPreset, "anchors", RectTransform, Anchors) {
    target.AnchorMin(value.min);
    target.AnchorMax(value.max);
}

VALUE_PRESET(RectTransformOffsetsPreset, "offsets", RectTransform, Offsets) {
    // The maximum corner counts inward distances as negative, so right and top change sign. Left
    // 10, right 20, top 5 and bottom 8 give a minimum of (10, 8) and a maximum of (-20, -5). A
    // side left at its default of 0 is written as 0, not kept.
    target.OffsetMin({value.left, value.bottom});
    target.OffsetMax({-value.right, -value.top});
}

VALUE_PRESET(RectTransformMatchPreset, "matchRect", RectTransform, Ref<RectTransform>) {
    // Reads the other rectangle once, when the state is applied; this preset doesn't follow it if
    // it moves later.
    if (value) target.Placement(value->Placement());
}

VALUE_PRESET(RectTransformSnapshotPreset, "snapshot", RectTransform, std::optional<RectTransformSnapshot>) {
    // The optional tells a missing snapshot, which changes nothing, from one whose values happen
    // to be zero.
    if (value) value->ApplyTo(target);
}

VALUE_PRESET(LayoutElementMinWidthPreset, "minWidth", LayoutElement, float) {
    // This preset and the five after it each set one axis and read the other back from the same
    // pair, so width and height don't erase each other. A minimum of (50, 20) with a width of 80
    // becomes (80, 20).
    target.MinSize({value, target.MinSize().y});
}

VALUE_PRESET(LayoutElementMinHeightPreset, "minHeight", LayoutElement, float) {
    target.MinSize({target.MinSize().x, value});
}

VALUE_PRESET(LayoutElementPreferredWidthPreset, "preferredWidth", LayoutElement, float) {
    target.PreferredSize({value, target.PreferredSize().y});
}

VALUE_PRESET(LayoutElementPreferredHeightPreset, "preferredHeight", LayoutElement, float) {
    // A preferred size of (200, 30) with a height of 45 becomes (200, 45).
    target.PreferredSize({target.PreferredSize().x, value});
}

VALUE_PRESET(LayoutElementFlexibleWidthPreset, "flexibleWidth", LayoutElement, float) {
    target.FlexibleSize({value, target.FlexibleSize().y});
}

VALUE_PRESET(LayoutElementFlexibleHeightPreset, "flexibleHeight", LayoutElement, float) {
    // The width has to come from the flexible size itself; one read from the minimum or preferred
    // size would overwrite it with an unrelated value.
    target.FlexibleSize({target.FlexibleSize().x, value});
}

} // namespace Qorv::StateValues
