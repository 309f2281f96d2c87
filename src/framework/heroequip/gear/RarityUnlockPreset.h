#pragma once
// One row of an item definition's bonuses: the modifiers that its items give from a certain rarity on.

#include "engine/math/Color.h"
#include "framework/inventory/rarities/BaseRarityDefinition.h"
#include "framework/inventory/stats/IItemModifierPreset.h"
#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Qorv {

class ARarityUnlockPreset : public Object, public virtual IMultiModifierPreset {
public:
    static void Describe(TypeBuilder<ARarityUnlockPreset>& type) {}

    // The lowest rarity at which the row applies.
    virtual Ref<IRarityDefinition> UnlockRarity() const = 0;
};

class RarityUnlockPreset : public ARarityUnlockPreset {
public:
    static void Describe(TypeBuilder<RarityUnlockPreset>& type);

    Ref<IRarityDefinition> UnlockRarity() const override { return UnlockRarity_; }
    const std::vector<Ref<AModifier<>>>& Modifiers() const override { return Modifiers_; }

    // The gap {VALUE} gets the last modifier's value, and a gap that is named by a modifier's unique ID gets that
    // one's. The text is the preset's own, so each call overwrites the values of the call before.
    const OrmunLocalizedString& GetDescriptionLocalized(std::optional<Color> valueColor = {}) const;

private:
    Ref<BaseRarityDefinition> UnlockRarity_;
    OrmunLocalizedString DescriptionLocalized_;
    std::vector<Ref<AModifier<>>> Modifiers_;
};

} // namespace Qorv
