#pragma once
// What an item is, as opposed to one item that the player owns. BaseItemDefinition is the base of all of them.

#include "framework/analytics/AnalyticsID.h"
#include "framework/data/definitions/AUniqueDefinition.h"

namespace Qorv {

class ARequirement;

class IItemDefinition : public virtual IUniqueDefinition, public virtual IAnalyticsIdentifiable {
public:
    // False for the placeholder of a definition that has left the game.
    virtual bool IsValid() const = 0;
    // Once each, when the inventory manager loads and when it goes.
    virtual void InitializeRuntime() = 0;
    virtual void TerminateRuntime() = 0;
};

// Rewards offer such an item only while its requirement is met.
class IItemDefinitionWithUnlock {
public:
    virtual ~IItemDefinitionWithUnlock() = default;
    // May be none.
    virtual Ref<ARequirement> UnlockRequirement() const = 0;
};

// An items module that knows all the items that it could hold.
class IItemDefinitionsProvider {
public:
    virtual ~IItemDefinitionsProvider() = default;
    virtual std::vector<Ref<IItemDefinition>> AllItemBaseDefinitions() const = 0;
};

template <class TDefinition> class IItemDefinitionsProviderOf : public virtual IItemDefinitionsProvider {
public:
    virtual std::vector<Ref<TDefinition>> AllItemDefinitions() const = 0;

    std::vector<Ref<IItemDefinition>> AllItemBaseDefinitions() const final {
        const auto definitions = AllItemDefinitions();
        return {definitions.begin(), definitions.end()};
    }
};

} // namespace Qorv
