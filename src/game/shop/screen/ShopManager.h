#pragma once
// The service that says whether the shop is open to the player, and whether a section of it is switched on.

#include "framework/core/services/AService.h"
#include "framework/data/logic/IRequirement.h"

namespace Entities {

class ShopConfig;

class ShopManager : public ALoadableServiceManager<ShopManager> {
public:
    static void Describe(TypeBuilder<ShopManager>& type);

    bool Unlocked() const;
    // It is dispatched whenever the answer may have changed.
    Signal<>& UnlockedSignal() { return unlockedSignal_; }
    // A section that the configuration doesn't name is unlocked.
    bool IsSectionUnlocked(std::string_view sectionName) const;

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;
    void OnDestroy() override;

private:
    void OnRequirementChanged() { unlockedSignal_.Dispatch(); }

    Ref<ShopConfig> Config_;

    Ref<IRequirement> watchedRequirement_;
    Signal<> unlockedSignal_;
};

} // namespace Entities
