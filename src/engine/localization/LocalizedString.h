#pragma once
// Refers to an entry of a string table by its term, "menu/play", and holds the values for the gaps in that text. In
// asset files it is written as just the term.

#include "engine/localization/TextVariables.h"

#include <optional>

namespace Engine {

class Locale;
class Sprite;
template <class T> class Task;
template <class T> class TypeBuilder;

class LocalizedReference : public Object {
public:
    static void Describe(TypeBuilder<LocalizedReference>& type);

    LocalizedReference() = default;
    explicit LocalizedReference(std::string_view term) { SetTerm(term); }
    LocalizedReference(std::string table, std::string entry) { SetTerm(std::move(table), std::move(entry)); }

    const std::string& Table() const { return table_; }
    const std::string& Entry() const { return entry_; }
    bool IsEmpty() const { return table_.empty() || entry_.empty(); }

    // None while it is empty.
    std::optional<std::string> GetTerm() const;
    // The entry is whatever follows the first slash. A term without a slash changes nothing.
    void SetTerm(std::string_view term);
    void SetTerm(std::string table, std::string entry);

    // None follows the selected locale.
    const Ref<Locale>& LocaleOverride() const { return localeOverride_; }
    void LocaleOverride(Ref<Locale> locale) { localeOverride_ = std::move(locale); }

private:
    void ReadTerm(const std::string& term);

    std::string table_;
    std::string entry_;
    Ref<Locale> localeOverride_;
};

class LocalizedString : public LocalizedReference {
public:
    using LocalizedReference::LocalizedReference;

    // They belong to whoever shows the string, not to the definition that holds it: a const string can be filled too.
    TextVariables& Variables() const { return variables_; }

    // Empty for an empty reference. An entry that doesn't exist shows as its term in brackets.
    std::string GetLocalizedString() const;
    std::string ToString() const override { return GetLocalizedString(); }

private:
    mutable TextVariables variables_;
};

// Its entry holds, for each language, the ID of a picture.
class LocalizedSprite : public LocalizedReference {
public:
    using LocalizedReference::LocalizedReference;

    // None if there is no such entry or picture.
    Task<Ref<Sprite>> LoadAsync() const;
};

} // namespace Engine
