/*
 * Defines passive cards as an interface, a template over the definition class, and the concrete
 * card. Unlike equipped cards, they add no item type, no slot behaviour and no level-up event to
 * what cards share. The template answers the interface's request for the definition with its own
 * typed one.
 */
#pragma once
// A passive card that the player owns, or that a reward holds.

#include "framework/inventory/cards/ACardItemInstance.h"
#include "framework/inventory/cards/passive/APassiveCardDefinition.h"

namespace Qorv {

class IPassiveCardItemInstance : public virtual ICardItemInstance {
public:
    virtual Ref<APassiveCardDefinition> BasePassiveCardDefinition() const = 0;
    // Callers that hold the interface use this one; in the template, a using declaration picks the
    // Definition of ACardItemInstance instead.
    Ref<APassiveCardDefinition> Definition() const { return BasePassiveCardDefinition(); }
};

template <std::derived_from<APassiveCardDefinition> TDefinition>
class APassiveCardItemInstance : public ACardItemInstance<TDefinition>, public virtual IPassiveCardItemInstance {
    using Base = ACardItemInstance<TDefinition>;

public:
    using Base::Base, Base::Definition;

    static void Describe(TypeBuilder<APassiveCardItemInstance>& type) {
        type.template Base<Base>();
        type.template Implements<IPassiveCardItemInstance>();
    }

    Ref<APassiveCardDefinition> BasePassiveCardDefinition() const override { return Definition(); }
};

class PassiveCardItemInstance : public APassiveCardItemInstance<APassiveCardDefinition> {
public:
    PassiveCardItemInstance() = default;
    PassiveCardItemInstance(const Ref<APassiveCardDefinition>& definition, const Ref<BaseRarityDefinition>& rarity,
                            int level);

    Ref<IItemInstance> GetCopy() const override;
};

} // namespace Qorv
