/*
 * Turns variables into text, either for a text block or for the named parameters of a localized
 * text. Both views rewrite their text on each change event, and once when they start to listen, to
 * catch up with what they missed. The first listens from OnEnable to OnDisable, the second from
 * OnShow to OnHide. ValueAsText does the formatting for both.
 */
#include "framework/ui/variables/VariableDisplays.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBinder.h"
#include "engine/text/TextBlock.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/logging/Log.h"

#include <algorithm>

namespace Qorv {
namespace {

using ParamsManager = VariableDisplayLocalizationParamsManager;

// A bad format must not throw at whoever has set the variable.
std::string ValueAsText(AVariable<>& variable, const std::string& format) {
    variable.GetObjectValue(); // This is what reads a saved variable, which has no text before.
    try {
        // An empty format gives the plain text; with "0.0" a 3 becomes "3.0".
        return format.empty() ? variable.ToString() : variable.ToString(format);
    } catch (const FormatException&) {
        Debug::LogError(Log::I("VariableDisplay") + Format("'{0}' is no format for '{1}'.", format, variable.Name()));
        return variable.ToString();
    }
}

} // namespace

REGISTER_TYPE(VariableDisplay);
REGISTER_TYPE(VariableDisplayLocalizationParamsManager);

void VariableDisplay::Describe(TypeBuilder<VariableDisplay>& type) {
    type.Base<AViewBehaviour>();
    type.Field("TextField", &VariableDisplay::TextField_);
    type.Field("UseTextAdditions", &VariableDisplay::UseTextAdditions_);
    type.Field("Prefix", &VariableDisplay::Prefix_);
    type.Field("Suffix", &VariableDisplay::Suffix_);
    type.Field("PropertyToDisplay", &VariableDisplay::PropertyToDisplay_);
    type.Field("FormatString", &VariableDisplay::FormatString_);
}

void VariableDisplay::OnEnable() {
    AViewBehaviour::OnEnable();
    if (!PropertyToDisplay_) return;
    PropertyToDisplay_->OnChangedEvent().AddUnique(Bind<&VariableDisplay::UpdateText>(this));
    UpdateText(*PropertyToDisplay_);
}

void VariableDisplay::OnDisable() {
    AViewBehaviour::OnDisable();
    if (PropertyToDisplay_) PropertyToDisplay_->OnChangedEvent().Remove(Bind<&VariableDisplay::UpdateText>(this));
}

// The argument goes unused. OnEnable has checked PropertyToDisplay_ before it subscribes or calls
// this, so it is used here without another check.
void VariableDisplay::UpdateText(IVariable<>&) {
    if (!TextField_) return;
    const std::string value = ValueAsText(*PropertyToDisplay_, FormatString_);
    TextField_->Content(UseTextAdditions_ ? Prefix_ + value + Suffix_ : value);
}

void ParamsManager::ParamValue::Describe(TypeBuilder<ParamValue>& type) {
    type.Field("name", &ParamValue::name);
    type.Field("variable", &ParamValue::variable);
    type.Field("formatString", &ParamValue::formatString);
}

std::string ParamsManager::ParamValue::FormattedValue() const {
    return variable ? ValueAsText(*variable, formatString) : "";
}

void ParamsManager::Describe(TypeBuilder<ParamsManager>& type) {
    type.Base<AViewBehaviour>();
    type.Field("paramValues", &ParamsManager::ParamValues_);
}

std::optional<std::string> ParamsManager::GetParameterValue(std::string_view name) const {
    // Names are compared exactly, so "n" does not find "N". An unknown name gives no value at all,
    // whereas an entry without a variable gives an empty text. The value is formatted on each
    // call, so it is current even while the view is hidden.
    const auto found = std::ranges::find(ParamValues_, name, &ParamValue::name);
    if (found == ParamValues_.end()) return std::nullopt;
    return found->FormattedValue();
}

void ParamsManager::OnShow() {
    AViewBehaviour::OnShow();
    // Several entries may share a variable. One subscription is enough for them, since Apply
    // rewrites all entries.
    for (const ParamValue& entry : ParamValues_)
        if (entry.variable) entry.variable->OnChangedEvent().AddUnique(Bind<&ParamsManager::OnVariableChanged>(this));
    Apply();
}

void ParamsManager::OnHide() {
    AViewBehaviour::OnHide();
    for (const ParamValue& entry : ParamValues_)
        if (entry.variable) entry.variable->OnChangedEvent().Remove(Bind<&ParamsManager::OnVariableChanged>(this));
}

void ParamsManager::Apply() {
    const Ref<TextBinder> binder = GetComponent<TextBinder>();
    if (!binder || binder->StringReference().IsEmpty()) return;
    // Entries are written in list order, whichever variable has changed. If a name stands twice,
    // the last entry therefore decides the shown text, while GetParameterValue answers from the
    // first.
    for (const ParamValue& entry : ParamValues_)
        binder->SetParameterValue(entry.name, entry.FormattedValue());
}

} // namespace Qorv
