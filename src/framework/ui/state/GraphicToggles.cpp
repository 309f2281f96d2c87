/*
 * Turns an on or off state into the visibility, sprite and colour of images and texts. The
 * component toggles find their graphic on first use, set its visibility, and go on to its look
 * only if it shows. Togglable does the same for an object of its own choice and can also switch
 * that whole object. ToggleList hands its state to many Togglables and other toggles at once.
 */
#include "framework/ui/state/GraphicToggles.h"

#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "framework/data/values/StylePresets.h"

namespace Qorv {
namespace {

// The type of the style picks the overload. An Image fits both, as it is a Graphic too.
void ApplyStyle(const Ref<Graphic>& graphic, const Ref<ColorStylePreset>& style) {
    if (graphic && style) graphic->SetColor(style->Color());
}

void ApplyStyle(const Ref<Image>& image, const Ref<SpriteStylePreset>& style) {
    if (image && style) image->SetSprite(style->Sprite());
}

} // namespace

REGISTER_TYPE(AToggleGraphic);
void AToggleGraphic::Describe(TypeBuilder<AToggleGraphic>& type) {
    type.Base<AToggleableBehaviour>();
    type.Field("VisibleOnState", &AToggleGraphic::VisibleOnState_);
    type.Field("VisibleOffState", &AToggleGraphic::VisibleOffState_);
    type.Field("ChangeColor", &AToggleGraphic::ChangeColor_);
}

bool AToggleGraphic::UpdateVisibility(Graphic& graphic) const {
    // Switches the graphic and not its object, so the object and the toggle on it stay active.
    graphic.Enabled(State() ? VisibleOnState_ : VisibleOffState_);
    return graphic.Enabled();
}

REGISTER_TYPE(ToggleImage);
void ToggleImage::Describe(TypeBuilder<ToggleImage>& type) {
    type.Base<AToggleGraphic>();
    type.Field("image", &ToggleImage::image_);
    type.Field("ChangeSprite", &ToggleImage::ChangeSprite_);
    type.Field("OnSprite", &ToggleImage::OnSprite_);
    type.Field("OffSprite", &ToggleImage::OffSprite_);
    type.Field("OnStateColor", &ToggleImage::OnStateColor_);
    type.Field("OffStateColor", &ToggleImage::OffStateColor_);
}

void ToggleImage::UpdateState(bool) {
    // An image named in the data wins. One found here is kept for later updates, and if there is
    // none, the next update looks again.
    if (!image_) image_ = GetComponent<Image>();
    // A hidden image keeps its old look. With VisibleOffState_ false, switching off only hides it,
    // and switching on shows it and sets the look for on.
    if (!image_ || !UpdateVisibility(*image_)) return;
    // An empty sprite is set as well, unlike in ToggleImageStyle, where an empty style changes
    // nothing.
    if (ChangeSprite_) image_->SetSprite(State() ? OnSprite_ : OffSprite_);
    if (ChangeColor_) image_->SetColor(State() ? OnStateColor_ : OffStateColor_);
}

REGISTER_TYPE(ToggleImageStyle);
void ToggleImageStyle::Describe(TypeBuilder<ToggleImageStyle>& type) {
    type.Base<AToggleGraphic>();
    type.Field("image", &ToggleImageStyle::image_);
    type.Field("ChangeSprite", &ToggleImageStyle::ChangeSprite_);
    type.Field("OnSprite", &ToggleImageStyle::OnSprite_);
    type.Field("OffSprite", &ToggleImageStyle::OffSprite_);
    type.Field("OnColor", &ToggleImageStyle::OnColor_);
    type.Field("OffColor", &ToggleImageStyle::OffColor_);
}

void ToggleImageStyle::UpdateState(bool) {
    if (!image_) image_ = GetComponent<Image>();
    if (!image_ || !UpdateVisibility(*image_)) return;
    // If only OnSprite_ is given, switching off keeps the sprite for on, since there is no style
    // to replace it.
    if (ChangeSprite_) ApplyStyle(image_, State() ? OnSprite_ : OffSprite_);
    if (ChangeColor_) ApplyStyle(image_, State() ? OnColor_ : OffColor_);
}

REGISTER_TYPE(ToggleText);
void ToggleText::Describe(TypeBuilder<ToggleText>& type) {
    type.Base<AToggleGraphic>();
    type.Field("text", &ToggleText::text_);
    type.Field("OnStateColor", &ToggleText::OnStateColor_);
    type.Field("OffStateColor", &ToggleText::OffStateColor_);
}

void ToggleText::UpdateState(bool) {
    if (!text_) text_ = GetComponent<Text>();
    if (!text_ || !UpdateVisibility(*text_)) return;
    // With no colours given, the text turns white when on and gray when off.
    if (ChangeColor_) text_->SetColor(State() ? OnStateColor_ : OffStateColor_);
}

REGISTER_TYPE(ToggleTextStyle);
void ToggleTextStyle::Describe(TypeBuilder<ToggleTextStyle>& type) {
    type.Base<AToggleGraphic>();
    type.Field("text", &ToggleTextStyle::text_);
    type.Field("OnColor", &ToggleTextStyle::OnColor_);
    type.Field("OffColor", &ToggleTextStyle::OffColor_);
}

void ToggleTextStyle::UpdateState(bool) {
    if (!text_) text_ = GetComponent<Text>();
    if (!text_ || !UpdateVisibility(*text_)) return;
    if (ChangeColor_) ApplyStyle(text_, State() ? OnColor_ : OffColor_);
}

// A value added to the enumeration needs a place here and a case in SetVisibleState, which throws
// for those it doesn't handle.
REGISTER_ENUM(Togglable::VisibilityChange, Ignore, Activate, Deactivate, Enable, Disable);

void Togglable::Describe(TypeBuilder<Togglable>& type) {
    type.Field("target", &Togglable::target_);
    type.Field("targetImage", &Togglable::targetImage_);
    type.Field("targetText", &Togglable::targetText_);
    type.Field("ChangeVisibility", &Togglable::ChangeVisibility_);
    type.Field("OnStateSet", &Togglable::OnStateSet_);
    type.Field("OffStateSet", &Togglable::OffStateSet_);
    type.Field("ChangeSprite", &Togglable::ChangeSprite_);
    type.Field("OnSprite", &Togglable::OnSprite_);
    type.Field("OffSprite", &Togglable::OffSprite_);
    type.Field("ChangeColor", &Togglable::ChangeColor_);
    type.Field("OnColor", &Togglable::OnColor_);
    type.Field("OffColor", &Togglable::OffColor_);
    type.Field("state", &Togglable::state_);
    // Has to wait until the fields are read, because the search needs the target and must not
    // replace an image or text that the data names.
    type.AfterLoad<&Togglable::FindGraphics>();
}

void Togglable::Target(Ref<SceneObject> target) {
    target_ = std::move(target);
    // FindGraphics fills only empty references. Without this reset, the toggle would go on
    // changing the old target's image and text.
    targetImage_ = nullptr;
    targetText_ = nullptr;
    FindGraphics();
}

// What the target lacks stays null, and the code that uses it checks for that.
void Togglable::FindGraphics() {
    if (target_ && !targetImage_) targetImage_ = target_->GetComponent<Image>();
    if (target_ && !targetText_) targetText_ = target_->GetComponent<Text>();
}

void Togglable::State(bool state) {
    state_ = state;
    // Once hidden, the target needs no new look. Ignore counts as visible, so sprite and colour
    // are still applied.
    if (ChangeVisibility_ && !SetVisibleState(state ? OnStateSet_ : OffStateSet_)) return;
    if (ChangeSprite_) ApplyStyle(targetImage_, state ? OnSprite_ : OffSprite_);
    if (!ChangeColor_) return;
    // Image and text share one pair of colours.
    ApplyStyle(targetImage_, state ? OnColor_ : OffColor_);
    ApplyStyle(targetText_, state ? OnColor_ : OffColor_);
}

bool Togglable::SetVisibleState(VisibilityChange change) const {
    const bool shows = change != VisibilityChange::Deactivate && change != VisibilityChange::Disable;
    switch (change) {
    case VisibilityChange::Ignore: return shows;
    case VisibilityChange::Activate:
    case VisibilityChange::Deactivate:
        // Affects the whole object, whereas Enable and Disable touch only its image and text and
        // leave the object active.
        if (target_) target_->SetActive(shows);
        return shows;
    case VisibilityChange::Enable:
    case VisibilityChange::Disable:
        if (targetImage_) targetImage_->Enabled(shows);
        if (targetText_) targetText_->Enabled(shows);
        return shows;
    }
    // Every named value returns above, so only a number outside the enumeration gets here.
    throw ArgumentOutOfRangeException("change");
}

REGISTER_TYPE(ToggleList);
void ToggleList::Describe(TypeBuilder<ToggleList>& type) {
    type.Base<AToggleableBehaviour>();
    type.Field("ToggleID", &ToggleList::ToggleID_);
    type.Field("Toggles", &ToggleList::Toggles_);
    type.Field("ToggleableBehaviours", &ToggleList::ToggleableBehaviours_);
}

void ToggleList::UpdateState(bool) {
    // These are held by value and need no null check, unlike the references below.
    for (Togglable& toggle : Toggles_)
        toggle.State(State());
    // An entry may itself be a ToggleList, which then passes the state on to its own entries.
    for (const Ref<AToggleableBehaviour>& toggle : ToggleableBehaviours_)
        if (toggle) toggle->State(State());
}

} // namespace Qorv
