#pragma once
// The base of items that come in stacks. A subclass says whether an empty stack stays in the inventory.

#include "framework/inventory/items/AItemInstance.h"
#include "framework/inventory/items/IItemWithStack.h"

namespace Qorv {

template <class TDefinition>
class AItemStackInstance : public AItemInstance<TDefinition>, public virtual IItemWithStack {
public:
    static void Describe(TypeBuilder<AItemStackInstance>& type) {
        type.template Base<AItemInstance<TDefinition>>();
        type.template Implements<IItemWithStack>();
        type.Field("StackCount", &AItemStackInstance::StackCount_).Saved("StCnt");
    }

    StackChangeSignal<IItemWithStack>& OnItemStackChangeEvent() final { return onItemStackChangeEvent_; }

    int StackCount() const final { return StackCount_; }
    // The item counts as changed even if the count is the same.
    void StackCount(int count) override {
        const int change = count - std::exchange(StackCount_, count);
        if (change != 0) onItemStackChangeEvent_.Dispatch(this, change);
        this->UpdateState(/*setDirty=*/true);
    }

    bool TryToMergeItemToStack(const Ref<IItemWithStack>& other) override {
        const auto stack = other.As<AItemStackInstance>();
        if (!stack || stack->BaseDefinition() != this->BaseDefinition()) return false;
        StackCount(StackCount_ + 1);
        return true;
    }

protected:
    AItemStackInstance() = default;
    explicit AItemStackInstance(const Ref<TDefinition>& definition, int stackCount = 1)
        : AItemInstance<TDefinition>(definition), StackCount_(stackCount) {}

    int StackCount_ = 1;

private:
    StackChangeSignal<IItemWithStack> onItemStackChangeEvent_;
};

} // namespace Qorv
