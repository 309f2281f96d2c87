#include "framework/rewards/display/RewardDisplaysPool.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/display/ABaseRewardInstanceDisplay.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(RewardDisplaysPool);

void RewardDisplaysPool::Describe(TypeBuilder<RewardDisplaysPool>& type) {
    type.Base<ABaseServiceManager>();
    type.Field("RewardDisplayPresets", &RewardDisplaysPool::RewardDisplayPresets_);
}

void RewardDisplaysPool::OnStart() {
    for (const auto& preset : RewardDisplayPresets_) {
        if (!preset || !preset->Pooled()) continue;
        for (int made = 0; made < preset->InitInstances(); ++made)
            if (const auto root = preset->InstantiateForPool(); !TryPark(*preset, *root)) Discard(*root);
    }
}

Ref<ABaseRewardInstanceDisplay> RewardDisplaysPool::GetDisplay(RewardInstanceDisplayPreset& preset,
                                                               const Ref<Transform>& parent, Keep keep) {
    const Ref<Transform> root = preset.Pooled() ? GetPooledObject(preset) : nullptr;
    if (!root) return preset.GetNewRewardInstanceDisplay(parent, keep);
    if (parent) root->SetParent(parent, keep);
    root->GetObject().SetActive(true);
    return root->GetComponent<ABaseRewardInstanceDisplay>();
}

Ref<Transform> RewardDisplaysPool::GetPooledObject(const IPooledObject& kind) {
    auto& stack = pools_[kind.GetPoolID()];
    if (stack.empty()) return nullptr;
    const Ref<Transform> root = stack.back();
    stack.pop_back();
    if (!root) Debug::LogError("[RewardDisplaysPool] Pooled object contained reference to destroyed object");
    return root;
}

void RewardDisplaysPool::ReleaseDisplay(ABaseRewardInstanceDisplay& display) {
    const auto& preset = display.Preset();
    if (!preset || !preset->Pooled() || !TryPark(*preset, display.GetTransform())) Discard(display.GetTransform());
}

bool RewardDisplaysPool::TryPark(const IPooledObject& kind, Transform& root) {
    auto& stack = pools_[kind.GetPoolID()];
    if (std::ssize(stack) >= kind.GetMaxPoolSize()) return false;
    stack.push_back(&root);
    root.GetObject().SetActive(false);
    root.SetParent(&GetTransform(), Keep::LocalPlacement);
    return true;
}

void RewardDisplaysPool::Discard(Transform& root) {
    root.GetObject().SetActive(false);
    root.SetParent(nullptr, Keep::LocalPlacement);
    Destroy(&root.GetObject());
}

} // namespace Qorv
