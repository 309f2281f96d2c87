#pragma once
// Shows a multi reward: inside an object of its own if it names a parent for the children, and otherwise by putting
// the children straight into the region. Its static functions are how any reward gets into a region and out again.

#include "framework/rewards/display/ABaseRewardInstanceDisplay.h"
#include "framework/rewards/display/RewardInstanceDisplayPreset.h"

namespace Qorv {

class MultiRewardInstance;
using DisplayAssignedEvent = Event<const Ref<IRewardInstance>&, ABaseRewardInstanceDisplay&>;

class IRewardInstanceDisplayContainer {
public:
    virtual ~IRewardInstanceDisplayContainer() = default;
    // If not, DisplayInstance is called on the template.
    virtual bool ShouldCreateInstance() const = 0;
    virtual void DisplayInstance(const Ref<IRewardInstance>& reward, const Ref<Transform>& parent,
                                 const RewardDisplayPresets& presets, const DisplayAssignedEvent& onAssigned) const = 0;
};

class MultiRewardInstanceDisplay : public ABaseRewardInstanceDisplay, public virtual IRewardInstanceDisplayContainer {
public:
    static void Describe(TypeBuilder<MultiRewardInstanceDisplay>& type);

    // Adds a display of the first preset that fits. A multi reward that has none is shown child by child.
    static bool DisplayRewardInstance(const Ref<IRewardInstance>& reward, const Ref<Transform>& parent,
                                      const RewardDisplayPresets& presets, const DisplayAssignedEvent& onAssigned = {});
    // Releases the displays among the children.
    static void ReleaseToPool(const Ref<Transform>& parent);

    bool CanDisplay(const Ref<IRewardInstance>& reward) const override;
    bool ShouldCreateInstance() const override { return bool(CustomParentTransform_); }
    void DisplayInstance(const Ref<IRewardInstance>& reward, const Ref<Transform>& parent,
                         const RewardDisplayPresets& presets, const DisplayAssignedEvent& onAssigned) const override;
    void ReleaseToPool() override;

protected:
    virtual bool DisplaySubInstance(const Ref<IRewardInstance>& subReward, const Ref<Transform>& parent,
                                    const RewardDisplayPresets& presets, const DisplayAssignedEvent& onAssigned) const;
    void DisplayRewardInstance(const Ref<IRewardInstance>& reward) override;
    // For subclasses that show something of the whole.
    virtual void DisplayRewardInstance(MultiRewardInstance& multi, float totalWeight) {}

private:
    Ref<Transform> CustomParentTransform_;
};

} // namespace Qorv
