#pragma once
// A text that fills a gap of localized strings. When it is changed, all that show it follow.

#include "engine/Engine.h"
#include "engine/localization/TextVariables.h"

namespace Qorv {

class RuntimeStringVariable : public Object, public virtual IChangingTextVariable {
public:
    explicit RuntimeStringVariable(std::optional<std::string> value = {}) : value_(std::move(value)) {}

    const std::optional<std::string>& Value() const { return value_; }
    // Tells of it, unless it is the text that was there. None always tells.
    void Value(std::optional<std::string> value);
    void SendValueChangedEvent();

    Event<Ref<ITextVariable>>& ValueChanged() override { return valueChanged_; }
    std::string GetSourceValue(std::string_view) override { return ToString(); }
    std::string ToString() const override { return value_.value_or(""); }

private:
    std::optional<std::string> value_;
    Event<Ref<ITextVariable>> valueChanged_;
};

} // namespace Qorv
