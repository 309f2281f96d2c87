#pragma once
// Stands in a gap of a localized string for another value, and shows that value through a list of modifiers. The
// value keeps its format, its plural and its changes.

#include "engine/localization/TextVariables.h"
#include "framework/ui/localization/RichTextModifiers.h"

namespace Qorv {

class RichTextVariable : public Object, public virtual IChangingTextVariable {
public:
    explicit RichTextVariable(TextValue variable = {}, RichTextModifiers modifiers = {})
        : variable_(std::move(variable)), modifiers_(std::move(modifiers)) {}

    const TextValue& Variable() const { return variable_; }
    const RichTextModifiers& Modifiers() const { return modifiers_; }
    // Shows when the text is next written.
    void Modifiers(RichTextModifiers modifiers) { modifiers_ = std::move(modifiers); }

    std::string GetSourceValue(std::string_view format) override;
    std::string GetBareValue() override { return TextValues::Bare(variable_); }
    Event<Ref<ITextVariable>>& ValueChanged() override;

private:
    TextValue variable_;
    RichTextModifiers modifiers_;
    Event<Ref<ITextVariable>> neverRaised_;
};

} // namespace Qorv
