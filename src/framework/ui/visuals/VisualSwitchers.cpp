/*
 * Writes preset values into the components that switchers target. The switchers for a general
 * Component admit certain classes in FilterTarget, then find out by dynamic_cast which one they
 * got; those for one class of renderer share the same helpers. A value that is empty or of the
 * wrong type leaves the target as it was. The tembrel switcher works on the children of its target
 * instead, and remembers which template it placed last.
 */
#include "framework/ui/visuals/VisualSwitchers.h"

#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/MeshRenderer.h"
#include "engine/text/TextBinder.h"
#include "engine/text/TextBlock.h"
#include "framework/data/values/Gradients.h"
#include "framework/ui/localization/OrmunLocalizedString.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

constexpr int DontSaveFlags = 52;

// Serves both text switchers. A text block is handed to TextBinder::Show, while a binder is given
// the reference itself.
void ShowLocalized(Component& target, const Any& value) {
    const auto string = value.As<OrmunLocalizedString>();
    if (!string) return;
    if (auto* text = dynamic_cast<TextBlock*>(&target)) TextBinder::Show(*text, *string);
    if (auto* binder = dynamic_cast<TextBinder*>(&target)) binder->StringReference(*string);
}

// TryGet gives nothing unless the value holds a Color, so the casts are tried only with a real
// color.
void ShowColor(Component& target, const Any& value) {
    const std::optional<Color> color = value.TryGet<Color>();
    if (!color) return;
    if (auto* graphic = dynamic_cast<Graphic*>(&target)) graphic->SetColor(*color);
    if (auto* renderer = dynamic_cast<SpriteRenderer*>(&target)) renderer->SetColor(*color);
    if (auto* particles = dynamic_cast<ParticleSystem*>(&target)) particles->color = *color;
}

void ShowSprite(Component& target, const Any& value) {
    const Ref<Sprite> sprite = value.As<Sprite>();
    // An empty sprite is passed over, so a preset cannot blank an image this way.
    if (!sprite) return;
    if (auto* image = dynamic_cast<Image*>(&target)) image->SetSprite(sprite);
    if (auto* renderer = dynamic_cast<SpriteRenderer*>(&target)) renderer->SetSprite(sprite);
}

} // namespace

REGISTER_TYPE(StringVisualSwitcher);
REGISTER_TYPE(LocalizedStringVisualSwitcher);
REGISTER_TYPE(ColorVisualSwitcher);
REGISTER_TYPE(ParticleSystemColorVisualSwitcher);
REGISTER_TYPE(SpriteRendererColorVisualSwitcher);
REGISTER_TYPE(GradientVisualSwitcher);
REGISTER_TYPE(SpriteVisualSwitcher);
REGISTER_TYPE(SpriteRendererSpriteVisualSwitcher);
REGISTER_TYPE(MaterialSlot);
REGISTER_TYPE(RendererMaterialVisualSwitcher);
REGISTER_TYPE(TembrelVisualSwitcher);

// A binder is admitted for the sake of localized texts; a plain string finds no TextBlock in
// ApplyValue and does nothing there.
bool StringVisualSwitcher::FilterTarget(const Ref<Object>& target) const {
    return target.Is<TextBlock>() || target.Is<TextBinder>();
}

void StringVisualSwitcher::ApplyValue(Component& target, const Any& value) {
    // Presets of plain and of localized texts both arrive here, as they share StringVisualID, so
    // the type of the value decides the path.
    if (!value.Is<std::string>()) return ShowLocalized(target, value);
    auto* text = dynamic_cast<TextBlock*>(&target);
    if (!text) return;
    // Or a change of language would bring back the words that it has from there.
    if (const auto binder = target.GetComponent<TextBinder>()) binder->StringReference(LocalizedString());
    // Written last, so the plain string stands even if emptying the binder touches the text.
    text->Content(value.Get<std::string>());
}

bool LocalizedStringVisualSwitcher::FilterTarget(const Ref<Object>& target) const {
    return target.Is<TextBlock>() || target.Is<TextBinder>();
}

void LocalizedStringVisualSwitcher::ApplyValue(Component& target, const Any& value) {
    ShowLocalized(target, value);
}

bool ColorVisualSwitcher::FilterTarget(const Ref<Object>& target) const {
    return target.Is<Graphic>() || target.Is<SpriteRenderer>() || target.Is<ParticleSystem>();
}

void ColorVisualSwitcher::ApplyValue(Component& target, const Any& value) {
    ShowColor(target, value);
}

// The target type already limits what can be assigned, so no FilterTarget is needed; in ShowColor
// the branch for particles applies.
void ParticleSystemColorVisualSwitcher::ApplyValue(ParticleSystem& target, const Any& value) {
    ShowColor(target, value);
}

void SpriteRendererColorVisualSwitcher::ApplyValue(SpriteRenderer& target, const Any& value) {
    ShowColor(target, value);
}

bool GradientVisualSwitcher::FilterTarget(const Ref<Object>& target) const {
    return target.Is<TextBlock>();
}

void GradientVisualSwitcher::ApplyValue(Component& target, const Any& value) {
    auto* text = dynamic_cast<TextBlock*>(&target);
    // The text takes a gradient as corner colors, hence the conversion.
    if (text && value.Is<ColorGradient>()) text->ColorGradient(value.Get<ColorGradient>().Corners());
}

bool SpriteVisualSwitcher::FilterTarget(const Ref<Object>& target) const {
    return target.Is<Image>() || target.Is<SpriteRenderer>();
}

void SpriteVisualSwitcher::ApplyValue(Component& target, const Any& value) {
    ShowSprite(target, value);
}

void SpriteRendererSpriteVisualSwitcher::ApplyValue(SpriteRenderer& target, const Any& value) {
    ShowSprite(target, value);
}

void MaterialSlot::Describe(TypeBuilder<MaterialSlot>& type) {
    type.Field("Renderer", &MaterialSlot::renderer);
    type.Field("MaterialIndex", &MaterialSlot::materialIndex);
    // With the short form materialIndex keeps its default 0, which means the renderer's shared
    // material.
    type.ShortForm("Renderer");
}

void RendererMaterialVisualSwitcher::ApplyValue(MaterialSlot& target, const Any& value) {
    const Ref<Material> material = value.As<Material>();
    if (!material || !target.renderer) return;
    if (target.materialIndex == 0) return target.renderer->SharedMaterial(material);
    const auto mesh = target.renderer.As<MeshRenderer>();
    // Index 0 was handled above, so the further materials count from 1. With two of them, index 2
    // writes entry 1, while 3 or a negative index changes nothing.
    if (mesh && target.materialIndex > 0 && target.materialIndex <= std::ssize(mesh->FurtherMaterials()))
        mesh->FurtherMaterials()[target.materialIndex - 1] = material;
}

void TembrelVisualSwitcher::Describe(TypeBuilder<TembrelVisualSwitcher>& type) {
    type.Base<AVisualSwitcher>();
    type.Field("CheckIfSameTembrel", &TembrelVisualSwitcher::CheckIfSameTembrel_);
}

// Only reports and changes nothing. An ID without a target is an error; an element with neither is
// passed over in silence.
TembrelVisualSwitcher::Findings TembrelVisualSwitcher::CheckConfiguration() const {
    Findings findings;
    for (const auto& [parent, visualID, isEnabled] : Elements()) {
        if (!parent && visualID) findings.errors.push_back("Target is null in element " + visualID->ToString());
        // The null test must come first, as ChildCount needs a parent. One child gives no warning,
        // two do.
        if (!parent || parent->ChildCount() <= 1) continue;
        findings.warnings.push_back(
            "Target " + parent->Name() +
            " has more than one child, this may result in unexpected behaviour!\n"
            "The tembrel switcher will destroy all children of the target before instantiating the new tembrel.");
    }
    return findings;
}

void TembrelVisualSwitcher::ApplyValue(Transform& parent, const Any& value) {
    const Ref<SceneObject> original = TemplateToPlace(value);
    // Leaves before anything is destroyed, so an empty value, or a template that needs no placing
    // again, keeps the present children.
    if (!original) return;
    for (const Transform* child : parent.Children())
        Destroy(&child->GetObject());
    const Ref<SceneObject> instance = Instantiate(original, &parent);
    instance->HideFlags(DontSaveFlags);
    // The instance gets the exact name of its template, so it can be found by that name.
    instance->Name(original->Name());
    // Puts the instance at the parent's origin, whatever position the template had.
    instance->GetTransform().LocalPosition({});
    // Keeps the template and not the instance, because TemplateToPlace compares it with the
    // template that a preset brings.
    currentTembrel_ = original;
}

// Warns only if there was something to place. The element must be one of Elements(), where it is
// looked up again for its ID.
void TembrelVisualSwitcher::OnDestroyedTarget(const Element& element, const Any& value) {
    if (!TemplateToPlace(value)) return;
    const Ref<TembrelVisualID>& visualID = std::ranges::find(Elements(), element)->VisualId;
    Debug::LogWarningFormat("TembrelVisualSwitcher: Parent of ID {0} is null!", visualID ? visualID->ToString() : "");
}

// Both callers take null as nothing to do. With the check off, the same template is placed anew
// each time; with it on, a repeat of the last one gives null.
Ref<SceneObject> TembrelVisualSwitcher::TemplateToPlace(const Any& value) const {
    const Ref<SceneObject> original = value.As<SceneObject>();
    return CheckIfSameTembrel_ && original == currentTembrel_ ? nullptr : original;
}

} // namespace Qorv
