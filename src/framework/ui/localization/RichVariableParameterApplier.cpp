/*
 * Wraps the named variables of a binder's string in RichTextVariables. OnCreate and OnShow wrap
 * what is there, and between OnShow and OnHide each StringChanged wraps again, since setting a
 * plain value replaces the wrapper. Wrapping sets a parameter and so has the text written anew,
 * which can lead back here; that pass finds the wrapper in place and ends.
 */
#include "framework/ui/localization/RichVariableParameterApplier.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBinder.h"
#include "framework/ui/localization/RichTextVariable.h"

namespace Qorv {
namespace {

// Null for a plain value, such as a number, and for a variable of another kind.
Ref<RichTextVariable> AsWrapper(const TextValue& value) {
    const auto* variable = std::get_if<Ref<ITextVariable>>(&value);
    return variable ? variable->As<RichTextVariable>() : nullptr;
}

} // namespace

void RichLocalizedStringParamRecord::Describe(TypeBuilder<RichLocalizedStringParamRecord>& type) {
    type.Field("ParamName", &RichLocalizedStringParamRecord::ParamName_);
    type.Field("Modifiers", &RichLocalizedStringParamRecord::Modifiers_);
}

REGISTER_TYPE(RichVariableParameterApplier);
void RichVariableParameterApplier::Describe(TypeBuilder<RichVariableParameterApplier>& type) {
    type.Base<AViewBehaviour>();
    type.Field("LocalizeStringEvent", &RichVariableParameterApplier::LocalizeStringEvent_);
    type.Field("RichParameters", &RichVariableParameterApplier::RichParameters_);
}

void RichVariableParameterApplier::OnCreate() {
    AViewBehaviour::OnCreate();
    TryApplyRichParameters();
}

void RichVariableParameterApplier::OnShow() {
    AViewBehaviour::OnShow();
    // Values may have been set while it was hidden and not listening. Wrapping before the handler
    // is added keeps this pass from calling it.
    TryApplyRichParameters();
    LocalizeStringEvent_->StringChanged().Add(Bind<&RichVariableParameterApplier::OnStringChanged>(this));
}

void RichVariableParameterApplier::OnHide() {
    AViewBehaviour::OnHide();
    if (LocalizeStringEvent_)
        LocalizeStringEvent_->StringChanged().Remove(Bind<&RichVariableParameterApplier::OnStringChanged>(this));
}

bool RichVariableParameterApplier::TryApplyRichParameters() {
    bool hasWrapped = false;
    // The |= calls TryWrap for every record. A || with the call on its right would skip the
    // records after the first one wrapped.
    for (const RichLocalizedStringParamRecord& record : RichParameters_)
        hasWrapped |= TryWrap(record);
    return hasWrapped;
}

bool RichVariableParameterApplier::TryWrap(const RichLocalizedStringParamRecord& record) {
    const TextValue* value = LocalizeStringEvent_->StringReference().Variables().Find(record.ParamName());
    // A record may name a variable that the string doesn't have, which is passed over.
    if (!value) return false;
    // Takes over the modifiers without setting the parameter. Wrapping a wrapper would apply the
    // modifiers twice, and each new text would cause the next.
    if (const Ref<RichTextVariable> wrapper = AsWrapper(*value)) {
        wrapper->Modifiers(record.Modifiers());
        return false;
    }
    // The value is copied into the wrapper first, because the pointer leads into the variables
    // that SetParameterValue changes.
    const Ref<ITextVariable> wrapper = New<RichTextVariable>(*value, record.Modifiers());
    LocalizeStringEvent_->SetParameterValue(record.ParamName(), wrapper);
    return true;
}

} // namespace Qorv
