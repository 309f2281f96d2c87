/*
 * Writes a localized string into a text and keeps it up to date. own_ is the binder's copy,
 * shared_ a string that is held elsewhere. When the shared one's variables change, it is copied
 * into own_, whose own event then runs RefreshString. So the copy is current when the shared
 * string goes away.
 */
#include "engine/text/TextBinder.h"

#include "engine/localization/Localization.h"
#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"

namespace Engine {

REGISTER_TYPE(TextBinder);
void TextBinder::Describe(TypeBuilder<TextBinder>& type) {
    type.Base<Component>();
    type.Field("term", &TextBinder::own_);
    type.Field("target", &TextBinder::target_);
    type.Method<&TextBinder::RefreshString>("RefreshString");
}

void TextBinder::Show(TextBlock& text, const LocalizedString& string) {
    SceneObject& object = dynamic_cast<Component&>(text).GetObject();
    Ref<TextBinder> binder = object.GetComponent<TextBinder>();
    if (!binder) binder = object.AddComponent<TextBinder>();
    binder->StringReference(string);
    // RefreshString passes over an empty string, so its fallback reaches the text only through
    // this line.
    text.Content(string.ToString()); // Also while it is inactive.
}

void TextBinder::StringReference(const LocalizedString& string) {
    if (&string == &own_) return RefreshString();
    // Otherwise the former string would go on causing refreshes, and one that is passed in twice
    // would be heard twice.
    if (shared_) shared_->Variables().Changed().Remove(Bind<&TextBinder::OnSharedChanged>(this));
    shared_ = &string;
    string.Variables().Changed().Add(Bind<&TextBinder::OnSharedChanged>(this));
    OnSharedChanged();
}

void TextBinder::StringReference(const Ref<const LocalizedString>& string) {
    if (string)
        StringReference(*string);
    else
        StringReference(LocalizedString());
}

void TextBinder::SetParameterValue(std::string_view name, TextValue value) {
    // On a shared string, the value reaches its other users too.
    StringReference().Variables().Set(name, std::move(value));
}

void TextBinder::RefreshString() {
    if (!IsActiveAndEnabled() || StringReference().IsEmpty()) return;
    const std::string text = StringReference().GetLocalizedString();
    // Without any target the event is still sent.
    if (const Ref<TextBlock> target = target_ ? target_ : GetComponent<TextBlock>()) target->Content(text);
    stringChanged_.Invoke(text);
}

// The copy tells of its change, and so refreshes the text.
void TextBinder::OnSharedChanged() {
    own_ = *shared_;
}

void TextBinder::OnEnable() {
    // AddUnique, since OnDisable leaves this handler in place; RefreshString itself does nothing
    // while the binder is disabled.
    own_.Variables().Changed().AddUnique(Bind<&TextBinder::RefreshString>(this));
    Localization::SelectedLocaleChanged().Add(Bind<&TextBinder::OnLocaleChanged>(this));
    // Catches up with a language that was chosen while the binder was disabled.
    RefreshString();
}

void TextBinder::OnDisable() {
    Localization::SelectedLocaleChanged().Remove(Bind<&TextBinder::OnLocaleChanged>(this));
}

} // namespace Engine
