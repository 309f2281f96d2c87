#pragma once
// Dresses up the values in a translated text, so that translators never see a tag and code sets plain values. While it
// is shown, it wraps each named variable of a binder's string in a RichTextVariable, again whenever one is set anew.

#include "framework/ui/localization/RichTextModifiers.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class TextBinder;
}

namespace Qorv {

class RichLocalizedStringParamRecord {
public:
    static void Describe(TypeBuilder<RichLocalizedStringParamRecord>& type);

    const std::string& ParamName() const { return ParamName_; }
    const RichTextModifiers& Modifiers() const { return Modifiers_; }

private:
    std::string ParamName_;
    RichTextModifiers Modifiers_;
};

class RichVariableParameterApplier : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<RichVariableParameterApplier>& type);

    // Whether a variable was newly wrapped, which has the binder write its text again.
    bool TryApplyRichParameters();

protected:
    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;

private:
    bool TryWrap(const RichLocalizedStringParamRecord& record);
    void OnStringChanged(const std::string&) { TryApplyRichParameters(); }

    Ref<TextBinder> LocalizeStringEvent_;
    std::vector<RichLocalizedStringParamRecord> RichParameters_;
};

} // namespace Qorv
