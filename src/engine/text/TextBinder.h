#pragma once
// Keeps the text on its object translated: it writes its string there when it is enabled, and again whenever the
// language or one of the string's variables changes. An empty string leaves the text alone.

#include "engine/localization/LocalizedString.h"
#include "engine/scene/Component.h"

namespace Engine {

class TextBlock;

class TextBinder : public Component {
public:
    static void Describe(TypeBuilder<TextBinder>& type);

    // Writes the string into a text and keeps it translated from then on, through the binder beside it, which is added
    // if there is none. An empty string takes the binder's words away and shows its own fallback.
    static void Show(TextBlock& text, const LocalizedString& string);

    // The string is shared, not copied, so variables that are set on it later reach the text. When it goes away, as a
    // temporary does, the binder carries on with a copy.
    const LocalizedString& StringReference() const { return shared_ ? *shared_ : own_; }
    void StringReference(const LocalizedString& string);
    void StringReference(const Ref<const LocalizedString>& string);
    void SetTerm(std::string_view term) { StringReference(LocalizedString(term)); }

    // Fills a gap of the text, which follows at once.
    void SetParameterValue(std::string_view name, TextValue value);

    void RefreshString();
    Event<const std::string&>& StringChanged() { return stringChanged_; }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnSharedChanged();
    void OnLocaleChanged(Ref<Locale>) { RefreshString(); }

    LocalizedString own_;
    Ref<const LocalizedString> shared_;
    Ref<TextBlock> target_; // None: the text on its own object.
    Event<const std::string&> stringChanged_;
};

} // namespace Engine
