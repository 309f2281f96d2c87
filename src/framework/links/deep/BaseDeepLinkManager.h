#pragma once
// The service that takes the links of all its adapters, and starts the action that each one names: "act=shop". Actions
// run side by side, and a link that leads nowhere is logged and dropped. See docs/framework/links.md.

#include "framework/core/services/AService.h"
#include "framework/links/deep/IDeepLinkAction.h"

namespace Qorv {

class ADeepLinkAdapter;

class BaseDeepLinkManager : public ALoadableServiceManager<BaseDeepLinkManager> {
public:
    static constexpr const char* ACTION_ID_KEY = "act";

    static void Describe(TypeBuilder<BaseDeepLinkManager>& type);

    // False, with a warning, if the ID is taken.
    bool RegisterDynamicAction(const std::string& id, const Ref<IDynamicDeepLinkAction>& action);
    void UnregisterDynamicAction(const std::string& id) { dynamicActions_.erase(id); }

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;
    void OnDestroy() override;

    virtual void OnDeepLinkReceived(const std::optional<DeepLinkData>& data);
    virtual void TryExecuteAction(const Ref<IDeepLinkAction>& action, const DeepLinkData& data);

private:
    std::vector<Ref<ADeepLinkAdapter>> Adapters_;
    std::unordered_map<std::string, Ref<IDynamicDeepLinkAction>> dynamicActions_;
};

} // namespace Qorv
