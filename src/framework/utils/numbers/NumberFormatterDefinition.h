#pragma once
// The formatter assets. A view or a definition holds a Ref<ABaseNumberFormatterDefinition> and asks it for the text of
// its number; the common ones are in assets/formatters/.

#include "framework/utils/numbers/INumberFormatter.h"
#include "framework/utils/numbers/MathHelper.h"

namespace Qorv {

class ABaseNumberFormatterDefinition : public DataAsset, public virtual INumberFormatter {
public:
    static void Describe(TypeBuilder<ABaseNumberFormatterDefinition>& type);
};

// For percentages, bonuses and the like: "+12.5%".
class NumberFormatterDefinition : public ABaseNumberFormatterDefinition {
public:
    static void Describe(TypeBuilder<NumberFormatterDefinition>& type);

    std::string FormatValue(int value) const override;
    std::string FormatValue(float value) const override;
    std::string FormatValue(double value) const override;

private:
    template <class Number> std::string Write(Number value) const;
    template <class Number> std::string WriteDigits(Number value) const;
    template <class Number> std::string Group(Number value) const;

    bool AddPrefix_ = false;
    std::string Prefix_;
    bool AddSuffix_ = false;
    std::string Suffix_;
    bool AddThousandsSeparator_ = false;
    std::string ThousandsSeparator_;
    RoundingMode RoundingMode_ = RoundingMode::None;
    int MinDecimalDigits_ = 0;
    int MaxDecimalDigits_ = 0; // Counts only with a rounding mode.
    bool ForcedSign_ = false;
    bool MultiplyBy100_ = false;
    bool LargeNumberNotation_ = false;
    double InFullBelow_ = 0; // For a number that has the room: 6,420 rather than 6.42K, but 5M rather than 5,000K.
    double Threshold_ = 1'000'000;
    int MinSignificantDigits_ = 2;
    std::string NaNString_ = "-";
};

// For amounts that grow without end: "2.5M".
class LargeNumberFormatterDefinition : public ABaseNumberFormatterDefinition {
public:
    static void Describe(TypeBuilder<LargeNumberFormatterDefinition>& type);

    std::string FormatValue(int value) const override;
    std::string FormatValue(float value) const override { return FormatValue(double{value}); }
    std::string FormatValue(double value) const override;

private:
    int Threshold_ = 1'000'000;
    int MinSignificantDigits_ = 2;
    bool UseThousandSeparatorComma_ = true;
    int ShortNotationLimit_ = 0;
    RoundingMode RoundingMode_ = RoundingMode::Floor;
};

} // namespace Qorv
