#pragma once
// Fills one gap in an offer's texts. A list of plain values can be written as an object: {"amount": "80"}.

#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Entities {

class LocalizationParamPreset {
public:
    static void Describe(TypeBuilder<LocalizationParamPreset>& type);

    const std::string& Key() const { return Key_; }
    std::string Value() const { return Localize_ ? LocalizedValue_.ToString() : Value_; }

    // Presets for the same gap are equal, whatever their values.
    bool operator==(const LocalizationParamPreset& other) const { return Key_ == other.Key_; }

private:
    std::string Key_;
    bool Localize_ = false;
    std::string Value_;
    OrmunLocalizedString LocalizedValue_;
};

using LocalizationParamPresets = std::vector<LocalizationParamPreset>;

} // namespace Entities
