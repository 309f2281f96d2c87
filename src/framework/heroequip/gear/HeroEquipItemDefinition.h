#pragma once
// The usual definition of hero equipment, which lists its bonuses itself.

#include "framework/heroequip/gear/ABaseHeroEquipItemDefinition.h"

namespace Qorv {

class HeroEquipItemDefinition : public ABaseHeroEquipItemDefinition {
public:
    static void Describe(TypeBuilder<HeroEquipItemDefinition>& type);

    const std::vector<Ref<ARarityUnlockPreset>>& RarityUnlockPresets() const override { return RarityUnlockPresets_; }
    HeroEquipItemRef GenerateItemInstance(const Ref<BaseHeroEquipRarityDefinition>& rarity, int level) override;

private:
    std::vector<Ref<ARarityUnlockPreset>> RarityUnlockPresets_;
};

} // namespace Qorv
