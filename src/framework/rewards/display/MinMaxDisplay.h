#pragma once
// The texts of an amount or a range of amounts, held by value in the display that shows them. All are optional.
//
// In the three formats {0} is the minimum and {1} the maximum, or both the single amount; {2} to {4} are the terms.

#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Engine {
class Text;
}

namespace Qorv {

class ABaseNumberFormatterDefinition;
class AToggleableBehaviour;

template <class T> class MinMaxDisplay {
public:
    static void Describe(TypeBuilder<MinMaxDisplay>& type);

    // Texts that these don't write keep what they held: the exact-amount toggle is there to hide them.
    void UpdateDisplay(T min, T max) const;
    void UpdateDisplay(T value) const;
    void SetVisibility(bool isVisible) const;
    static bool IsEqualToOne(T value) { return value == 1; }

private:
    void WriteRange(T min, T max) const;
    void Write(const Ref<Text>& text, const std::string& format, T min, T max) const;
    std::string NumberText(T value) const;

    Ref<Text> FirstText_;
    std::string FirstFormat_ = "{2} {0}";
    Ref<Text> SecondText_;
    std::string SecondFormat_ = "{3} {1}";
    Ref<Text> ExactAmountText_; // Without it, a single amount goes into the two above.
    std::string ExactAmountFormat_ = "{0} x";
    Ref<ABaseNumberFormatterDefinition> NumberFormatter_;
    bool UseThousandsSeparator_ = true; // Counts only without a formatter.
    bool HideWhenAmountIsOne_ = false;
    Ref<AToggleableBehaviour> DisplayToggle_;
    Ref<AToggleableBehaviour> ExactAmountToggle_;
    OrmunLocalizedString Term2_;
    OrmunLocalizedString Term3_;
    OrmunLocalizedString Term4_;
};

using FloatMinMaxDisplay = MinMaxDisplay<float>;
using DoubleMinMaxDisplay = MinMaxDisplay<double>;

} // namespace Qorv
