#pragma once
// How rare an item is, and the items, definitions and modules that have to do with rarities.

#include "framework/data/definitions/AUniqueDefinition.h"
#include "framework/inventory/rarities/ISortIndexComparable.h"

namespace Qorv {

class IRarityDefinition : public virtual IUniqueDefinition, public virtual ISortIndexComparable<IRarityDefinition> {
public:
    // False for the placeholder of a rarity that has left the game.
    virtual bool IsValid() const = 0;
};

class IRarityWithGrade : public virtual IRarityDefinition {
public:
    // 0 is the base step of a tier, and 1, 2 and so on are its enhanced steps.
    virtual int Grade() const = 0;
};

class IRarityWithMaxItemLevel {
public:
    virtual ~IRarityWithMaxItemLevel() = default;
    virtual int MaxItemLevel() const = 0;
};

class IItemWithRarity {
public:
    virtual ~IItemWithRarity() = default;
    virtual Ref<IRarityDefinition> Rarity() const = 0;
    virtual bool TrySetRarity(const Ref<IRarityDefinition>& newRarity) = 0;
};

// A definition whose items all have one rarity.
class ISingleRarityItem {
public:
    virtual ~ISingleRarityItem() = default;
    virtual Ref<IRarityDefinition> ItemRarity() const = 0;
};

// An items module that knows the rarities that its items can have.
class IItemRarityDefinitionsProvider {
public:
    virtual ~IItemRarityDefinitionsProvider() = default;
    virtual std::vector<Ref<IRarityDefinition>> AllRarityDefinitions() const = 0;
};

template <class TRarity> class IItemRarityDefinitionsProviderOf : public virtual IItemRarityDefinitionsProvider {
public:
    virtual std::vector<Ref<TRarity>> AllTypedRarityDefinitions() const = 0;

    std::vector<Ref<IRarityDefinition>> AllRarityDefinitions() const final {
        const auto rarities = AllTypedRarityDefinitions();
        return {rarities.begin(), rarities.end()};
    }
};

} // namespace Qorv
