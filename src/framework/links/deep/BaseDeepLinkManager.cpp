/*
 * Takes a link from an adapter's signal to the action it names. LoadRoutine connects and starts
 * the adapters, and OnDeepLinkReceived looks up the link's ID, first among the authored actions
 * and then among those registered at run time. The action is started and not waited for, so
 * loading and later links don't depend on how long it takes.
 */
#include "framework/links/deep/BaseDeepLinkManager.h"

#include "engine/reflection/Describe.h"
#include "framework/links/deep/ADeepLinkAdapter.h"
#include "framework/links/deep/DeepLinkAction.h"
#include "framework/utils/extensions/StringExtensions.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

Ref<DeepLinkAction> FindAuthoredAction(std::string_view id) {
    const Ref<DeepLinkActionsProvider> provider = DeepLinkActionsProvider::Instance();
    return provider ? provider->GetDefinition(id) : nullptr;
}

} // namespace

REGISTER_TYPE(ADeepLinkAdapter);
REGISTER_TYPE(BaseDeepLinkManager);

void BaseDeepLinkManager::Describe(TypeBuilder<BaseDeepLinkManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("Adapters", &BaseDeepLinkManager::Adapters_);
}

bool BaseDeepLinkManager::RegisterDynamicAction(const std::string& id, const Ref<IDynamicDeepLinkAction>& action) {
    // The authored actions are asked first, as one of them would hide a dynamic action with the
    // same ID. try_emplace leaves an existing entry as it is. A null action is accepted, and is
    // reported when a link names it.
    if (!FindAuthoredAction(id) && dynamicActions_.try_emplace(id, action).second) return true;
    DebugLite::LogWarningFormat("[DeepLink] Dynamic action with id '{0}' already registered.", id);
    return false;
}

void BaseDeepLinkManager::PopulateDependencies(TypeSet& dependencies) const {
    for (const Ref<ADeepLinkAdapter>& adapter : Adapters_)
        if (adapter) adapter->PopulateDependencies(dependencies);
}

Task<> BaseDeepLinkManager::LoadRoutine(Action<float>) {
    for (const Ref<ADeepLinkAdapter>& adapter : Adapters_) {
        if (!adapter) continue;
        adapter->DeepLinkReceived().AddListener(Bind<&BaseDeepLinkManager::OnDeepLinkReceived>(this));
        adapter->Initialize();
    }
    return {};
}

void BaseDeepLinkManager::OnDestroy() {
    ALoadableServiceManager::OnDestroy();
    for (const Ref<ADeepLinkAdapter>& adapter : Adapters_) {
        if (!adapter) continue;
        // Listening ends before the adapter is terminated, so a link it sends while stopping no
        // longer reaches this manager.
        adapter->DeepLinkReceived().RemoveListener(Bind<&BaseDeepLinkManager::OnDeepLinkReceived>(this));
        adapter->Terminate();
    }
}

void BaseDeepLinkManager::OnDeepLinkReceived(const std::optional<DeepLinkData>& data) {
    if (!data) return DebugLite::LogError("[DeepLink] Received data is null");
    const std::string* id = data->Find(ACTION_ID_KEY);
    if (!id) return DebugLite::LogError("[DeepLink] Could not parse action id from received data");
    if (const Ref<DeepLinkAction> action = FindAuthoredAction(*id)) return TryExecuteAction(action, *data);

    const auto found = dynamicActions_.find(*id);
    // The ID comes from outside. It is passed as an argument, so braces in it stay text, and a
    // line break in it can't start a second log line.
    if (found == dynamicActions_.end())
        return DebugLite::LogErrorFormat("[DeepLink] No action activated for id '{0}'",
                                         StringExtensions::WithoutControlCharacters(*id));
    // This is a copy, since the action may unregister itself.
    const Ref<IDynamicDeepLinkAction> action = found->second;
    TryExecuteAction(action, *data);
    // Execute returns at its first wait, so the ID may be free again while the action is still
    // running.
    if (action && action->RemoveAfterExecution()) UnregisterDynamicAction(*id);
}

void BaseDeepLinkManager::TryExecuteAction(const Ref<IDeepLinkAction>& action, const DeepLinkData& data) {
    if (!action) return DebugLite::LogError("[DeepLink] Action is null");
    // Execute takes the data by value, so the action keeps its own copy after the link's data is
    // gone.
    action->Execute(data).Forget();
}

} // namespace Qorv
