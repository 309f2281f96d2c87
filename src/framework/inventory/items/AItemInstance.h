#pragma once
// The base of all items: AItemInstance<> of any, AItemInstance<T> of those whose definition is a T. An item is a node
// of its module's save tree, and announces each change of its state with UpdateState.
//
// The copy constructor takes over neither the ID nor any listener, so GetCopy is `return New<Sword>(*this);`.

#include "framework/inventory/items/BaseItemDefinition.h"
#include "framework/inventory/items/IItemInstance.h"
#include "framework/inventory/items/SavedDefinitionRef.h"
#include "framework/persistence/variables/SaveTree.h"

namespace Qorv {

template <class TDefinition = void> class AItemInstance;

template <>
class AItemInstance<void>
    : public APersistentSaveNode, public virtual IItemInstance, public virtual IItemInstanceProvider {
public:
    static void Describe(TypeBuilder<AItemInstance>& type);

    int UniqueID() const final;
    // Whether UniqueID would answer without drawing a new one.
    bool HasUniqueID() const { return uniqueID_ > 0; }
    bool IsValid() const override;
    SignalWithEOF<const Ref<IItemInstance>&>& OnItemChangeSignal() final { return stateUpdatedSignal_; }
    Ref<IItemInstance> GetItem() final { return this; }
    // A few words for the log.
    virtual std::string PrintItemInfo() const;
    void Dispose() override;

protected:
    AItemInstance() = default;
    AItemInstance(const AItemInstance&) : APersistentSaveNode() {}

    void TakeNewID();
    void UpdateState(bool setDirty);

private:
    int uniqueID_ = 0; // 0 or less while it has none.
    SignalWithEOF<const Ref<IItemInstance>&> stateUpdatedSignal_;
};

template <class TDefinition> class AItemInstance : public AItemInstance<>, public virtual IItemInstanceOf<TDefinition> {
public:
    static void Describe(TypeBuilder<AItemInstance>& type) {
        type.template Base<AItemInstance<>>();
        type.Field("Definition", &AItemInstance::Definition_).Saved("ItmDef");
    }

    const Ref<TDefinition>& Definition() const final { return Definition_.Get(); }
    Ref<IItemDefinition> BaseDefinition() const final { return Definition_.Stored(); }
    bool IsValid() const override { return Definition() && AItemInstance<>::IsValid(); }

protected:
    // For items that are read from a save or an asset.
    AItemInstance() = default;
    explicit AItemInstance(const Ref<TDefinition>& definition) {
        TakeNewID();
        Definition_ = definition;
    }

private:
    SavedDefinitionRef<TDefinition, BaseItemDefinition> Definition_;
};

} // namespace Qorv
