#pragma once
// The questions that assets can put to the shop service. Without that service the answer to both is no.

#include "framework/data/logic/ACondition.h"
#include "framework/data/logic/ARequirement.h"

namespace Entities {

class ShopManager;

class ShopUnlockedRequirement : public ABoolRequirement {
public:
    static void Describe(TypeBuilder<ShopUnlockedRequirement>& type);

    void RegisterListeners() override;
    void UnregisterListeners() override;

protected:
    bool GetValue() const override;

private:
    void Listen(Ref<ShopManager> shop);
};

class ShopSectionBoolCondition : public ABoolCondition {
public:
    static void Describe(TypeBuilder<ShopSectionBoolCondition>& type);

protected:
    bool GetValue() const override;

private:
    std::string SectionName_;
};

} // namespace Entities
