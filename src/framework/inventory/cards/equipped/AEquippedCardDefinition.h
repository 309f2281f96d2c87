#pragma once
// The definition of a card that the player puts into a slot of its type.

#include "framework/inventory/cards/ACardDefinition.h"
#include "framework/inventory/rarities/BaseItemTypeDefinition.h"

namespace Qorv {

class EquippedCardItemInstance;

class AEquippedCardDefinition : public ACardDefinition {
public:
    static void Describe(TypeBuilder<AEquippedCardDefinition>& type);

    const Ref<BaseItemTypeDefinition>& Type() const { return Type_; }
    virtual Ref<EquippedCardItemInstance> GenerateItemInstance(const Ref<BaseRarityDefinition>& rarity, int level) = 0;

private:
    Ref<BaseItemTypeDefinition> Type_;
};

} // namespace Qorv
