#pragma once
// A language that the game can be played in, and the ways in which the first one is chosen at start-up.

#include "engine/assets/DataAsset.h"

#include <span>
#include <string>
#include <vector>

namespace Engine {

class Locale : public DataAsset {
public:
    static void Describe(TypeBuilder<Locale>& type);

    // "de", or "pt-BR": the key of its texts in every string table.
    const std::string& Code() const { return code_; }
    const std::string& EnglishName() const { return englishName_; }
    const std::string& NativeName() const { return nativeName_; }
    bool IsRightToLeft() const { return isRightToLeft_; }

    // Marks that the game attaches for its own purposes.
    template <class T> Ref<T> GetMetadata() const {
        for (const Ref<Object>& entry : metadata_)
            if (Ref<T> found = entry.As<T>()) return found;
        return nullptr;
    }

private:
    std::string code_;
    std::string englishName_;
    std::string nativeName_;
    bool isRightToLeft_ = false;
    std::vector<Ref<Object>> metadata_;
};

using LocaleList = std::span<const Ref<Locale>>;

// The locale of that code, or else one of the same language. Also reads codes such as "de_AT.UTF-8".
Ref<Locale> FindLocale(LocaleList locales, std::string_view code);

class IStartupLocaleSelector {
public:
    virtual ~IStartupLocaleSelector() = default;
    // None leaves the choice to the next selector.
    virtual Ref<Locale> GetStartupLocale(LocaleList available) = 0;
};

// What the player chose last time.
class RememberedLocaleSelector : public Object, public virtual IStartupLocaleSelector {
public:
    static void Describe(TypeBuilder<RememberedLocaleSelector>& type);

    static void Remember(const Locale& locale);
    Ref<Locale> GetStartupLocale(LocaleList available) override;
};

// The language of the device.
class SystemLocaleSelector : public Object, public virtual IStartupLocaleSelector {
public:
    static void Describe(TypeBuilder<SystemLocaleSelector>& type);

    Ref<Locale> GetStartupLocale(LocaleList available) override;
};

} // namespace Engine
