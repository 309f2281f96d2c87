#pragma once
// Views with which an author shows the value of a variable without code: as a text, or in the gaps of a localized one.
// A format is one for numbers, such as "0.00"; without one the value is shown plainly.

#include "framework/data/variables/AVariable.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class TextBlock;
}

namespace Qorv {

// Follows its variable while it is enabled.
class VariableDisplay : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<VariableDisplay>& type);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void UpdateText(IVariable<>&);

    Ref<TextBlock> TextField_;
    bool UseTextAdditions_ = false;
    std::string Prefix_;
    std::string Suffix_;
    Ref<AVariable<>> PropertyToDisplay_;
    std::string FormatString_;
};

// Stands beside a TextBinder, and follows its variables while it is shown.
class VariableDisplayLocalizationParamsManager : public AViewBehaviour {
public:
    struct ParamValue {
        static void Describe(TypeBuilder<ParamValue>& type);

        // Empty without a variable.
        std::string FormattedValue() const;

        std::string name;
        Ref<AVariable<>> variable;
        std::string formatString;
    };

    static void Describe(TypeBuilder<VariableDisplayLocalizationParamsManager>& type);

    std::optional<std::string> GetParameterValue(std::string_view name) const;

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void OnVariableChanged(IVariable<>&) { Apply(); }
    void Apply();

    std::vector<ParamValue> ParamValues_;
};

} // namespace Qorv
