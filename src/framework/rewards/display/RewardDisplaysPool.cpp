/*
 * Keeps inactive displays for reuse, in one stack for each pool ID. GetDisplay takes a parked
 * object if there is one and otherwise has the preset make a new display. ReleaseDisplay goes the
 * other way, parking the object or destroying it when its preset is missing, isn't pooled or has a
 * full stack.
 */
#include "framework/rewards/display/RewardDisplaysPool.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/display/ABaseRewardInstanceDisplay.h"
#include "framework/rewards/display/definitions/ABaseRewardDefinitionDisplay.h"
#include "framework/rewards/display/definitions/RewardDefinitionDisplayPreset.h"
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
        // The size limit holds here too: with 5 initial instances and a limit of 3, the last two
        // are made and discarded again.
        for (int made = 0; made < preset->InitInstances(); ++made)
            ParkOrDiscard(preset, *preset->InstantiateForPool());
    }
}

Ref<ABaseRewardInstanceDisplay> RewardDisplaysPool::GetDisplay(RewardInstanceDisplayPreset& preset,
                                                               const Ref<Transform>& parent, Keep keep) {
    const auto root = Unpark(preset, parent, keep);
    return root ? root->GetComponent<ABaseRewardInstanceDisplay>() : preset.GetNewRewardInstanceDisplay(parent, keep);
}

Ref<ABaseRewardDefinitionDisplay> RewardDisplaysPool::GetDisplay(RewardDefinitionDisplayPreset& preset,
                                                                 const Ref<Transform>& parent, Keep keep) {
    const auto root = Unpark(preset, parent, keep);
    if (!root) return preset.GetNewRewardDefinitionDisplay(parent, keep);
    return root->GetComponent<ABaseRewardDefinitionDisplay>();
}

Ref<Transform> RewardDisplaysPool::Unpark(const ARewardDisplayPreset& preset, const Ref<Transform>& parent, Keep keep) {
    const Ref<Transform> root = preset.Pooled() ? GetPooledObject(preset) : nullptr;
    if (!root) return nullptr;
    // Moved while still inactive, so the object becomes active in its new place and not under the
    // pool.
    if (parent) root->SetParent(parent, keep);
    root->GetObject().SetActive(true);
    return root;
}

Ref<Transform> RewardDisplaysPool::GetPooledObject(const IPooledObject& kind) {
    auto& stack = pools_[kind.GetPoolID()];
    if (stack.empty()) return nullptr;
    const Ref<Transform> root = stack.back();
    // Popped even if the object has been destroyed in the meantime. The caller then gets null and
    // makes a new display, and the dead entry isn't met again.
    stack.pop_back();
    if (!root) Debug::LogError("[RewardDisplaysPool] Pooled object contained reference to destroyed object");
    return root;
}

void RewardDisplaysPool::ReleaseDisplay(ABaseRewardInstanceDisplay& display) {
    ParkOrDiscard(display.Preset(), display.GetTransform());
}

void RewardDisplaysPool::ReleaseDisplay(ABaseRewardDefinitionDisplay& display) {
    ParkOrDiscard(display.DisplayPreset(), display.GetTransform());
}

void RewardDisplaysPool::ParkOrDiscard(const Ref<ARewardDisplayPreset>& preset, Transform& root) {
    // The order counts: the preset is checked before it is used, and TryPark, which does the
    // parking itself, runs last.
    if (!preset || !preset->Pooled() || !TryPark(*preset, root)) Discard(root);
}

bool RewardDisplaysPool::TryPark(const IPooledObject& kind, Transform& root) {
    auto& stack = pools_[kind.GetPoolID()];
    // Presets with the same pool ID fill one stack, but each is held to its own limit. A limit of
    // 0 parks nothing.
    if (std::ssize(stack) >= kind.GetMaxPoolSize()) return false;
    stack.push_back(&root);
    root.GetObject().SetActive(false);
    root.SetParent(&GetTransform(), Keep::LocalPlacement);
    return true;
}

void RewardDisplaysPool::Discard(Transform& root) {
    root.GetObject().SetActive(false);
    // Detaching takes the object out of its old parent's children at once, whenever the
    // destruction itself takes effect.
    root.SetParent(nullptr, Keep::LocalPlacement);
    Destroy(&root.GetObject());
}

} // namespace Qorv
