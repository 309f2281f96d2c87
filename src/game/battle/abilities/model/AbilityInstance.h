#pragma once
// One ability that the player holds. It provides the modifiers of its level, and a change of level takes effect at
// once.

#include "framework/modifiers/ModifiableVariables.h"
#include "game/battle/abilities/model/AAbilityDefinition.h"

namespace Entities {

class IStartingLevelVariableOwner : public virtual IModifierReceiver {
public:
    virtual IntModifiableVariable& StartingLevel() = 0;
};

class AbilityInstance : public AModifiableBehaviourContainer<AAbilityDefinition>,
                        public virtual IModifierProvider,
                        public virtual IStartingLevelVariableOwner {
public:
    static constexpr int MAX_LEVEL = 5;

    using AModifiableBehaviourContainer::AModifiableBehaviourContainer;
    bool operator==(const AbilityInstance& other) const { return Definition() == other.Definition(); }

    // Its place among the held abilities of its category.
    int SlotIndex() const { return slotIndex_; }
    void SlotIndex(int index) { slotIndex_ = index; }

    int Level() const { return level_; }
    bool IsMaxLevel() const { return level_ >= MAX_LEVEL; }
    IntModifiableVariable& StartingLevel() override { return startingLevel_; }
    // Takes the starting level, so it is called once modifiers have reached that.
    virtual void Initialize();
    void IncrementLevel() { ChangeLevel(std::clamp(level_ + 1, 1, MAX_LEVEL)); }
    void DecrementLevel() { ChangeLevel(std::clamp(level_ - 1, 1, MAX_LEVEL)); }

    ModifierList GetCurrentModifiers() override { return Definition()->GetModifiers(level_, this); }
    Signal<IModifierProvider&>& ModifiersUpdatedSignal() override { return modifiersUpdatedSignal_; }
    ModifiableVariableList GetAllModifiableVariables() override;

    void NotifyStateUpdated() override;
    void Dispose() override;

protected:
    virtual void PopulateModifiableVariables(ModifiableVariableList& variables) {
        variables.push_back(&startingLevel_);
    }

private:
    void ChangeLevel(int level);

    int slotIndex_ = 0;
    int level_ = 1;
    IntModifiableVariable startingLevel_ = 1;
    Signal<IModifierProvider&> modifiersUpdatedSignal_;
};

} // namespace Entities
