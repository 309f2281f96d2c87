#pragma once
// A controller is what a window holds to show, in one of its regions, what a definition can give.

#include "framework/rewards/definitions/ARewardDefinition.h"

namespace Qorv {

class ABaseRewardDefinitionDisplay;
class AvailableRewardDefinitionDisplays;

class ARewardDefinitionDisplayController : public Component {
public:
    virtual void SetRewardDefinition(const Ref<IRewardDefinition>& definition) = 0;
    virtual void Hide() = 0;
    virtual void CleanDisplay() = 0;
};

// Gives each definition a display from its list of presets.
class RewardDefinitionDisplayController : public ARewardDefinitionDisplayController {
public:
    static void Describe(TypeBuilder<RewardDefinitionDisplayController>& type);

    // Adds to what is shown: to replace it, clean first.
    void SetRewardDefinition(const Ref<IRewardDefinition>& definition) override;
    void Hide() override { CleanDisplay(); }
    // Releases the displays, and destroys whatever else is in the region.
    void CleanDisplay() override;

private:
    Ref<AvailableRewardDefinitionDisplays> AvailableDisplays_;
    Ref<Transform> ParentTransform_;
};

// Fills the one display that it was authored with.
class SingleRDDisplayController : public ARewardDefinitionDisplayController {
public:
    static void Describe(TypeBuilder<SingleRDDisplayController>& type);

    void SetRewardDefinition(const Ref<IRewardDefinition>& definition) override;
    void Hide() override;
    void CleanDisplay() override {}

private:
    Ref<ABaseRewardDefinitionDisplay> RewardDefinitionDisplay_;
};

} // namespace Qorv
