#pragma once
// A controller is what a window holds to show rewards in one of its regions.

#include "framework/rewards/display/MultiRewardInstanceDisplay.h"

namespace Qorv {

class IRewardInstanceDisplay {
public:
    virtual ~IRewardInstanceDisplay() = default;
    virtual void SetRewardInstance(const Ref<IRewardInstance>& reward) = 0;
    virtual void Hide() = 0;
};

class ARewardInstanceDisplayController : public Component, public virtual IRewardInstanceDisplay {
public:
    static void Describe(TypeBuilder<ARewardInstanceDisplayController>& type);

    virtual void CleanDisplay() = 0;
    // In place of what is shown. Without a reward, the region stays empty.
    void ShowOnly(const Ref<IRewardInstance>& reward);

protected:
    void OnDestroy() override { CleanDisplay(); }
};

// Gives each reward a display from its list of presets.
class RewardInstanceDisplayController : public ARewardInstanceDisplayController {
public:
    static void Describe(TypeBuilder<RewardInstanceDisplayController>& type);

    // Adds to what is shown.
    void SetRewardInstance(const Ref<IRewardInstance>& reward) override;
    // Both release the displays; cleaning also destroys whatever else is in the region.
    void Hide() override;
    void CleanDisplay() override;

    DisplayAssignedEvent& OnDisplayAssignedEvent() { return onDisplayAssigned_; }

protected:
    void OnDestroy() override;

private:
    Ref<AvailableRewardInstanceDisplays> AvailableDisplays_;
    Ref<Transform> ParentTransform_;
    DisplayAssignedEvent onDisplayAssigned_;
};

// The base of controllers that fill places of their own, leaf by leaf, and warn of what they have no place for.
class AListRewardInstanceDisplayController : public ARewardInstanceDisplayController {
public:
    void SetRewardInstance(const Ref<IRewardInstance>& reward) override;

protected:
    virtual bool TryDisplayReward(const Ref<IRewardInstance>& reward);
    bool TryDisplayMultiReward(const IMultiRewardInstance& multi);
};

} // namespace Qorv
