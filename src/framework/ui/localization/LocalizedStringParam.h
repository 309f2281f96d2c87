/*
 * Gives a localized string its parameters as pairs of key and text, read through one interface.
 * The abstract base stores the key, and the two derived classes supply the value, either as a
 * fixed text or as a translation. Callers fetch both by value, so it makes no difference to them
 * whether the text was stored or just produced.
 */
#pragma once
// Named texts, kept in data, that fill the gaps of a localized string.

#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Qorv {

class ILocalizedStringParam {
public:
    virtual ~ILocalizedStringParam() = default;
    // Has to be unique among the parameters passed together to WithLocalizedParameters.
    virtual std::string Key() const = 0;
    virtual std::string Value() const = 0;
};

class ABaseLocalizedStringParam : public Object, public virtual ILocalizedStringParam {
public:
    static void Describe(TypeBuilder<ABaseLocalizedStringParam>& type);

    explicit ABaseLocalizedStringParam(std::string key) : Key_(std::move(key)) {}
    std::string Key() const override { return Key_; }

private:
    std::string Key_;
};

class StringLocalizedStringParam : public ABaseLocalizedStringParam {
public:
    static void Describe(TypeBuilder<StringLocalizedStringParam>& type);

    // The defaults allow construction without arguments, which the base does not offer.
    explicit StringLocalizedStringParam(std::string key = {}, std::string value = {})
        : ABaseLocalizedStringParam(std::move(key)), Value_(std::move(value)) {}
    // The same in every language.
    std::string Value() const override { return Value_; }

private:
    std::string Value_;
};

// Translated anew at each read.
class TermLocalizedStringParam : public ABaseLocalizedStringParam {
public:
    static void Describe(TypeBuilder<TermLocalizedStringParam>& type);

    explicit TermLocalizedStringParam(std::string key = {}, const OrmunLocalizedString& localizedString = {})
        : ABaseLocalizedStringParam(std::move(key)), LocalizedString_(localizedString) {}
    std::string Value() const override { return LocalizedString_.ToString(); }

private:
    OrmunLocalizedString LocalizedString_;
};

} // namespace Qorv
