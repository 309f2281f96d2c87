#pragma once
// Every translatable text of a definition, window or reward. It is the engine's localized string with a fallback, so
// that it always reads as some text. Hold it by value: `OrmunLocalizedString Title_;`, in files `"Title":
// "shop/title"`.

#include "engine/Engine.h"
#include "engine/localization/LocalizedString.h"

namespace Qorv {

class OrmunLocalizedString : public LocalizedString {
public:
    static void Describe(TypeBuilder<OrmunLocalizedString>& type);

    static constexpr std::string_view UNDEFINED_TERM = "Undefined Term";
    static const OrmunLocalizedString& UNDEFINED(); // Refers to a table that doesn't exist.
    static const OrmunLocalizedString& EMPTY();     // Always reads as the empty text.

    using LocalizedString::LocalizedString;
    // No reference, only a fallback: for a text that is ready, where a localized one is asked for.
    static OrmunLocalizedString WithFallback(std::string fallback);

    std::optional<std::string> Term() const { return GetTerm(); }
    void Term(const std::optional<std::string>& term) { SetTerm(term.value_or("")); }

    // The translation; while the reference is empty, the fallback or else "Undefined Term".
    std::string ToString() const override;
    operator std::string() const { return ToString(); }

private:
    std::optional<std::string> fallbackValue_;
};

// The colours are for the view that shows the text, which they don't change.
class ColoredOrmunLocalizedString : public OrmunLocalizedString {
public:
    static void Describe(TypeBuilder<ColoredOrmunLocalizedString>& type);

    ColoredOrmunLocalizedString() = default;
    ColoredOrmunLocalizedString(bool useColor, Engine::Color color, bool useSecondaryColor,
                                Engine::Color secondaryColor);

    bool UseColor() const { return UseColor_; }
    Engine::Color Color() const { return Color_; }
    bool UseSecondaryColor() const { return UseSecondaryColor_; }
    Engine::Color SecondaryColor() const { return SecondaryColor_; }

private:
    bool UseColor_ = false;
    Engine::Color Color_;
    bool UseSecondaryColor_ = false;
    Engine::Color SecondaryColor_;
};

// Either a plain text or a localized one.
class ConditionalLocalizedString {
public:
    static void Describe(TypeBuilder<ConditionalLocalizedString>& type);

    ConditionalLocalizedString() = default;
    explicit ConditionalLocalizedString(std::string value) : Value_(std::move(value)) {}
    explicit ConditionalLocalizedString(const OrmunLocalizedString& value) : Localize_(true), LocalizedValue_(value) {}

    std::string Value() const { return Localize_ ? LocalizedValue_.ToString() : Value_; }
    std::string ToString() const { return Value(); }
    operator std::string() const { return Value(); }

private:
    bool Localize_ = false;
    std::string Value_;
    OrmunLocalizedString LocalizedValue_;
};

} // namespace Qorv
