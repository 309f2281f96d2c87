#pragma once
// The assets with which a CurrencyDisplay writes its number. The game's own is formatters/currency.

#include "framework/currency/CurrencyTypes.h"

namespace Qorv {

class ABaseNumberFormatterDefinition;
class LargeNumberFormatterDefinition;

class ABaseCurrencyFormatter : public DataAsset {
public:
    static void Describe(TypeBuilder<ABaseCurrencyFormatter>& type);

    virtual std::string FormatValue(const ICurrencyAmount& amount) const = 0;
};

// In full.
class SimpleCurrencyFormatter : public ABaseCurrencyFormatter {
public:
    static void Describe(TypeBuilder<SimpleCurrencyFormatter>& type);

    std::string FormatValue(const ICurrencyAmount& amount) const override;

private:
    bool UseThousandSeparator_ = false;
};

// In thousands or millions. Ints are cut, so 1999 is "1K".
class SimpleLetterSuffixedCurrencyFormatter : public SimpleCurrencyFormatter {
public:
    static constexpr int KILO = 1000;
    static constexpr int MEGA = 1'000'000;

    std::string FormatValue(const ICurrencyAmount& amount) const override;
};

class LargeNumberCurrencyFormatter : public ABaseCurrencyFormatter {
public:
    static void Describe(TypeBuilder<LargeNumberCurrencyFormatter>& type);

    std::string FormatValue(const ICurrencyAmount& amount) const override;

private:
    Ref<LargeNumberFormatterDefinition> LargeNumberFormatterDefinition_;
    bool AlwaysUseDouble_ = false;
};

// With any number formatter.
class CurrencyNumberFormatterDefinition : public ABaseCurrencyFormatter {
public:
    static void Describe(TypeBuilder<CurrencyNumberFormatterDefinition>& type);

    std::string FormatValue(const ICurrencyAmount& amount) const override;

private:
    Ref<ABaseNumberFormatterDefinition> NumberFormatter_;
};

} // namespace Qorv
