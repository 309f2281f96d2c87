/*
 * Stores a new text and raises the change event, but does neither when the same text is set again.
 */
#include "framework/ui/localization/RuntimeStringVariable.h"

namespace Qorv {

void RuntimeStringVariable::Value(std::optional<std::string> value) {
    if (value_ && value_ == value) return;
    value_ = std::move(value);
    SendValueChangedEvent();
}

void RuntimeStringVariable::SendValueChangedEvent() {
    valueChanged_.Invoke(Ref<ITextVariable>(this));
}

} // namespace Qorv
