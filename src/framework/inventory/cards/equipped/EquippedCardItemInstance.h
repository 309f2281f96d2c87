/*
 * Defines equipped cards in three layers: an interface that gives the definition by its base type,
 * a template that implements it for one definition class, and the concrete card. The template also
 * takes the item type from the definition, so the card stores none itself.
 */
#pragma once
// A card for a slot that the player owns, or that a reward holds. It has this name whether it sits in a slot or not.

#include "framework/core/game/AGame.h"
#include "framework/inventory/cards/ACardItemInstance.h"
#include "framework/inventory/cards/CardEvents.h"
#include "framework/inventory/cards/equipped/AEquippedCardDefinition.h"
#include "framework/inventory/slots/AEquipItem.h"

namespace Qorv {

class IEquippedCardItemInstance : public virtual ICardItemInstance,
                                  public virtual IItemInstanceWithType,
                                  public virtual IEquipItem {
public:
    virtual Ref<AEquippedCardDefinition> BaseEquippedCardDefinition() const = 0;
    // Not virtual. The template finds this name in two bases and settles on the one from
    // ACardItemInstance with a using declaration; without that, its own calls to Definition would
    // be ambiguous.
    Ref<AEquippedCardDefinition> Definition() const { return BaseEquippedCardDefinition(); }
};

template <std::derived_from<AEquippedCardDefinition> TDefinition>
class AEquippedCardItemInstance : public ACardItemInstance<TDefinition>,
                                  public AEquipItem,
                                  public virtual IEquippedCardItemInstance {
    using Base = ACardItemInstance<TDefinition>;

public:
    using Base::Base, Base::Definition;

    static void Describe(TypeBuilder<AEquippedCardItemInstance>& type) {
        type.template Base<Base>();
        type.template Implements<IEquippedCardItemInstance>();
    }

    Ref<AEquippedCardDefinition> BaseEquippedCardDefinition() const override { return Definition(); }
    Ref<IItemTypeDefinition> Type() const override { return Definition()->Type(); }

    // The base does the levelling and decides whether it succeeds, so a refused attempt returns
    // before the event. The event is sent with no card filled in, and goes out after the level has
    // changed.
    bool TryLevelUp() override {
        if (!Base::TryLevelUp()) return false;
        AGame::GlobalEventAggregator()->Trigger(EquippedCardLevelUpEvent{});
        return true;
    }
};

class EquippedCardItemInstance : public AEquippedCardItemInstance<AEquippedCardDefinition> {
public:
    EquippedCardItemInstance() = default;
    EquippedCardItemInstance(const Ref<AEquippedCardDefinition>& definition, const Ref<BaseRarityDefinition>& rarity,
                             int level);

    Ref<IItemInstance> GetCopy() const override;
};

} // namespace Qorv
