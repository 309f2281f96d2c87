/*
 * Writes the wrapped value in the format of the gap, then passes the text through the modifiers in
 * the order of their list.
 */
#include "framework/ui/localization/RichTextVariable.h"

namespace Qorv {

std::string RichTextVariable::GetSourceValue(std::string_view format) {
    std::string text = TextValues::Written(variable_, format);
    for (const Ref<ARichTextModifier>& modifier : modifiers_)
        text = modifier->Apply(text).ToString();
    return text;
}

Event<Ref<ITextVariable>>& RichTextVariable::ValueChanged() {
    const Ref<IChangingTextVariable> changing = TextValues::AsChanging(variable_);
    // A value that can't tell of changes still needs an event to return, so callers get one that
    // isn't raised here.
    return changing ? changing->ValueChanged() : neverRaised_;
}

} // namespace Qorv
