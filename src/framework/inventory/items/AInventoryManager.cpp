/*
 * Makes one inventory out of all modules among the services. Modules already there are collected
 * when the manager loads, and later ones as they are registered; the manager then listens to their
 * item events and passes them on as its own. Questions and changes go to the modules that hold
 * items, and depending on the call the first yes ends the search or every module is asked. The
 * manager also keeps the saved counter for item IDs and raises it past the IDs found in each
 * module's save. It starts and ends the runtime state of the item definitions as well.
 */
#include "framework/inventory/items/AInventoryManager.h"

#include "framework/inventory/items/AItemInstance.h"
#include "framework/inventory/items/IInventoryItemsModule.h"
#include "framework/inventory/items/ItemDefinitionsTranslator.h"
#include "framework/persistence/variables/PersistentVariables.h"

namespace Qorv {

REGISTER_TYPE(AInventoryManager);

void AInventoryManager::Describe(TypeBuilder<AInventoryManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Implements<IInventoryManager>();
    type.Field("UniqueIDProviderVariable", &AInventoryManager::UniqueIDProviderVariable_).Required();
}

Task<> AInventoryManager::LoadRoutine(Action<float> progress) {
    // These modules were registered earlier; those that come later arrive through
    // OnServiceRegistered.
    for (const auto& [key, module] : AGame::ServicesOfType<IInventoryModule>())
        RegisterModule(module);
    Initialize();
    co_return;
}

void AInventoryManager::Initialize() {
    // Runs after the modules found at loading are registered. OnDestroy makes the matching
    // TerminateRuntime calls.
    for (const auto& definition : GetAllItemDefinitions())
        definition->InitializeRuntime();
}

void AInventoryManager::OnDestroy() {
    // Walks a copy, since UnregisterModule erases from the list itself. The last module registered
    // goes first.
    for (const auto& module : std::vector(inventoryModules_.rbegin(), inventoryModules_.rend()))
        UnregisterModule(module);
    for (const auto& definition : GetAllItemDefinitions())
        definition->TerminateRuntime();
    ALoadableServiceManager::OnDestroy();
}

void AInventoryManager::OnServiceRegistered(const Ref<Object>& service, std::type_index key) {
    // Every service is reported here, and those that are not inventory modules are passed over.
    if (const auto module = service.As<IInventoryModule>()) RegisterModule(module);
}

void AInventoryManager::OnServiceUnregistered(const Ref<Object>& service, std::type_index key) {
    if (const auto module = service.As<IInventoryModule>()) UnregisterModule(module);
}

void AInventoryManager::RegisterModule(const Ref<IInventoryModule>& module) {
    // A module can be met more than once, by LoadRoutine and by OnServiceRegistered. Hooking it up
    // twice would pass on each of its events twice.
    if (std::ranges::count(inventoryModules_, module) > 0) return;
    inventoryModules_.push_back(module);
    // A module without items is still listed and announced, but has no events to listen to.
    if (const auto items = module.As<IInventoryItemsModule>()) {
        using Self = AInventoryManager;
        items->InventoryChangedSignal().AddEOFListener(Bind<&Self::OnInventoryChanged>(this));
        items->ItemBaseAddedEvent().AddListener(Bind<&Self::HandleItemAddedEvent>(this));
        items->ItemBaseRemovedEvent().AddListener(Bind<&Self::HandleItemRemovedEvent>(this));
        items->ItemBaseStateChangedEvent().AddListener(Bind<&Self::HandleItemStateChangedEvent>(this));
        // Done before the module is announced, so that a listener which creates items gets IDs
        // that are still free.
        PassOverIDsOf(items->GetSavedItems());
    }
    moduleRegisteredEvent_.Dispatch(module);
}

// The cloud settles each variable by itself. So the saved counter can be that of a device which has seen fewer items,
// and would hand out their IDs a second time.
void AInventoryManager::PassOverIDsOf(const ItemList& items) {
    // An ID beyond this comes from a damaged entry, and would leave none for the items to come.
    constexpr int highestSoundID = std::numeric_limits<int>::max() / 2;
    int lastID = UniqueIDProviderVariable_->GetValue();
    // Entries without an ID are skipped. With the counter at 5 and saved IDs 3 and 9, lastID ends
    // at 9 and the next item gets 10.
    for (const Ref<IItemInstance>& item : items)
        if (const auto saved = item.As<AItemInstance<>>();
            saved && saved->HasUniqueID() && saved->UniqueID() <= highestSoundID)
            lastID = std::max(lastID, saved->UniqueID());
    // The counter only ever rises here, and is not marked for saving when nothing changed.
    if (lastID > UniqueIDProviderVariable_->GetValue())
        UniqueIDProviderVariable_->SetValue(lastID, DirtyFlag::OnEndOfFrame);
}

void AInventoryManager::UnregisterModule(const Ref<IInventoryModule>& module) {
    if (const auto items = module.As<IInventoryItemsModule>()) {
        using Self = AInventoryManager;
        // Mirrors RegisterModule: each listener added there has to be removed here, or the module
        // would go on calling this manager.
        items->InventoryChangedSignal().RemoveEOFListener(Bind<&Self::OnInventoryChanged>(this));
        items->ItemBaseAddedEvent().RemoveListener(Bind<&Self::HandleItemAddedEvent>(this));
        items->ItemBaseRemovedEvent().RemoveListener(Bind<&Self::HandleItemRemovedEvent>(this));
        items->ItemBaseStateChangedEvent().RemoveListener(Bind<&Self::HandleItemStateChangedEvent>(this));
    }
    // The argument may be an entry of this very list, which erasing would overwrite.
    std::erase(inventoryModules_, Ref(module));
}

void AInventoryManager::OnInventoryChanged() {
    inventoryChangedSignal_.Dispatch();
}

void AInventoryManager::HandleItemAddedEvent(const Ref<IItemInstance>& item, const Ref<IInventoryModule>& module) {
    itemAddedEvent_.Dispatch(item, module);
}

void AInventoryManager::HandleItemRemovedEvent(const Ref<IItemInstance>& item, const Ref<IInventoryModule>& module) {
    itemRemovedEvent_.Dispatch(item, module);
}

void AInventoryManager::HandleItemStateChangedEvent(const Ref<IItemInstance>& item,
                                                    const Ref<IInventoryModule>& module) {
    itemStateChangedEvent_.Dispatch(item, module);
}

// Asks the modules in turn and stops at the first that says yes. The question may therefore also
// be an action that just one module should carry out.
template <class Question> bool AInventoryManager::AskItemsModules(const Question& question) const {
    return std::ranges::any_of(GetModules<IInventoryItemsModule>(), question);
}

bool AInventoryManager::IsCompatible(const Ref<IItemInstance>& item) const {
    return AskItemsModules([&](const auto& module) { return module->IsCompatible(item); });
}

bool AInventoryManager::TryAddItem(const Ref<IItemInstance>& item) {
    // The item goes to the first module that takes it, and the rest are not asked.
    return AskItemsModules([&](const auto& module) { return module->TryAddItem(item); });
}

bool AInventoryManager::HasItem(const Ref<IItemInstance>& item) const {
    return AskItemsModules([&](const auto& module) { return module->HasItem(item); });
}

bool AInventoryManager::HasItem(int itemID) const {
    return AskItemsModules([&](const auto& module) { return module->HasItem(itemID); });
}

bool AInventoryManager::TryGetItem(int itemID, Ref<IItemInstance>& item) const {
    // A module leaves the item alone when it finds nothing, so without this a failed search would
    // hand back the caller's old item.
    item = nullptr;
    return AskItemsModules([&](const auto& module) { return module->TryGetBaseItem(itemID, item); });
}

bool AInventoryManager::RemoveItem(const Ref<IItemInstance>& item) {
    bool isRemoved = false;
    // Unlike removal by ID, this asks every module even after one has removed the item.
    for (const auto& module : GetModules<IInventoryItemsModule>())
        isRemoved |= module->RemoveItem(item);
    return isRemoved;
}

bool AInventoryManager::RemoveItem(int itemID) {
    return AskItemsModules([&](const auto& module) { return module->RemoveItem(itemID); });
}

ItemList AInventoryManager::GetAllItems(const ItemFilter<>& filter) const {
    ItemList items;
    // The result is grouped by module, each keeping its own order.
    for (const auto& module : GetModules<IInventoryItemsModule>())
        std::ranges::move(module->GetItems(filter), std::back_inserter(items));
    return items;
}

void AInventoryManager::ResetInventory(DirtyFlag flag) {
    for (const auto& module : GetModules<IInventoryItemsModule>())
        module->ResetInventory(flag);
    // Goes out even if no module holds items.
    OnInventoryChanged();
}

int AInventoryManager::TakeNextItemID() {
    // The counter holds the last ID given out, so 40 leads to 41. It is set before returning, so
    // the next call gets another number, even if the save has not been written yet.
    const int id = UniqueIDProviderVariable_->GetValue() + 1;
    UniqueIDProviderVariable_->SetValue(id, DirtyFlag::OnEndOfFrame);
    return id;
}

std::vector<Ref<IItemDefinition>> AInventoryManager::GetAllItemDefinitions() const {
    const auto translator = ItemDefinitionsTranslator::Instance();
    // Without a translator there are no definitions, and the loops in Initialize and OnDestroy do
    // nothing.
    if (!translator) return {};
    return translator->GetDefinitions<IItemDefinition>();
}

} // namespace Qorv
