#pragma once
// The base of passive and equipped cards. The player has one such item for each definition, and its stack counts the
// copies that haven't been spent on levels yet.

#include "framework/data/logic/ARequirement.h"
#include "framework/inventory/cards/ACardDefinition.h"
#include "framework/inventory/cards/ICardItemInstance.h"
#include "framework/inventory/growth/LevelUpStackDefinition.h"
#include "framework/inventory/items/AItemStackInstance.h"

namespace Qorv {

template <std::derived_from<ACardDefinition> TDefinition>
class ACardItemInstance : public AItemStackInstance<TDefinition>, public virtual ICardItemInstance {
    using Base = AItemStackInstance<TDefinition>;

public:
    using Base::Definition;

    static void Describe(TypeBuilder<ACardItemInstance>& type) {
        type.template Base<Base>();
        type.Field("Rarity", &ACardItemInstance::Rarity_).Saved("Rrt");
        type.Field("Level", &ACardItemInstance::Level_).Saved("Lvl");
    }

    bool IsValid() const override { return Base::IsValid() && Rarity_ && Rarity_->IsValid(); }
    bool DeleteOnZeroStack() const override { return Definition()->DeleteOnZeroStack(); }
    Ref<ICondition> UnlockCondition() const override { return Definition()->UnlockRequirement(); }

    Ref<IRarityDefinition> Rarity() const override { return Rarity_; }
    bool TrySetRarity(const Ref<IRarityDefinition>& newRarity) override {
        if (!newRarity.Is<BaseRarityDefinition>()) return false;
        Rarity_ = newRarity.As<BaseRarityDefinition>();
        AnnounceChange();
        return true;
    }

    int Level() const override { return Level_; }
    // Takes any number: lists show a card that isn't owned as one of level -1.
    bool TrySetLevel(int level) override {
        Level_ = level;
        AnnounceChange();
        return true;
    }

    int GetStackRequirement(const Ref<IItemWithLevel>& item) const override {
        return Definition()->LevelUpStackDefinition()->GetStackRequirement(item);
    }
    bool CanLevelUp() override { return StackCount() >= GetStackRequirement(this); }
    // Spending the last copies is no removal, so the card stays in the inventory whatever DeleteOnZeroStack says.
    bool TryLevelUp() override {
        if (!CanLevelUp()) return false;
        StackCount(StackCount() - GetStackRequirement(this));
        return TrySetLevel(Level_ + 1);
    }

    ModifierList GetCurrentModifiers() override { return Definition()->GetCurrentModifiersFor(this); }
    // Without an override, these two name the card as the provider.
    ModifierList GetModifiersForLevel(int level, const Ref<IModifierProvider>& overrideProvider) override {
        return Definition()->GetModifiersForLevel(this, OrSelf(overrideProvider), level);
    }
    ModifierList GetModifiersForNextLevel(const Ref<IModifierProvider>& overrideProvider) override {
        return Definition()->GetModifiersForNextLevel(this, OrSelf(overrideProvider));
    }
    Signal<IModifierProvider&>& ModifiersUpdatedSignal() override { return modifiersUpdatedSignal_; }
    void UpdateModifiers() { modifiersUpdatedSignal_.Dispatch(*this); }

protected:
    ACardItemInstance() = default;
    ACardItemInstance(const Ref<TDefinition>& definition, const Ref<BaseRarityDefinition>& rarity, int level)
        : Base(definition), Rarity_(rarity), Level_(level) {}
    // A copy is one single card, however many the original stands for.
    ACardItemInstance(const ACardItemInstance& other) : Base(other), Rarity_(other.Rarity_), Level_(other.Level_) {
        this->StackCount_ = 1;
    }

private:
    void AnnounceChange() {
        UpdateModifiers();
        this->UpdateState(/*setDirty=*/true);
    }
    Ref<IModifierProvider> OrSelf(const Ref<IModifierProvider>& provider) {
        return provider ? provider : Ref<IModifierProvider>(this);
    }

    Ref<BaseRarityDefinition> Rarity_;
    int Level_ = 1;
    Signal<IModifierProvider&> modifiersUpdatedSignal_;
};

} // namespace Qorv
