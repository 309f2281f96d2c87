#pragma once
// Says when the shop opens, and which of its sections are switched off. Remote data changes it under the key "shop".

#include "engine/Engine.h"

namespace Qorv {
class IRequirement;
}

namespace Entities {

class ShopSectionHandler {
public:
    static void Describe(TypeBuilder<ShopSectionHandler>& type);

    const std::string& SectionName() const { return SectionName_; }
    bool IsUnlocked() const { return IsUnlocked_; }

private:
    std::string SectionName_;
    bool IsUnlocked_ = false;
};

class ShopConfig : public DataAsset {
public:
    static void Describe(TypeBuilder<ShopConfig>& type);

    // Without a requirement the shop is always open.
    const Ref<IRequirement>& UnlockRequirement() const { return UnlockRequirement_; }
    const std::vector<ShopSectionHandler>& ShopSections() const { return ShopSections_; }

private:
    Ref<IRequirement> UnlockRequirement_;
    std::vector<ShopSectionHandler> ShopSections_;
};

} // namespace Entities
