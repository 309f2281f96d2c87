#pragma once
// Shows a multi definition: first the entries that stand by themselves, then those of which one is drawn by weight,
// with dividers between them. If it names a parent for neither, they go straight into the region. Its static functions
// are how any definition gets into a region and out again.

#include "framework/rewards/display/definitions/RandomRewardDefinitionDisplays.h"
#include "framework/rewards/display/definitions/RewardDefinitionDisplayPreset.h"

namespace Qorv {

class MultiRewardDefinition;

class IRewardDefinitionDisplayContainer {
public:
    virtual ~IRewardDefinitionDisplayContainer() = default;
    // If not, DisplayDefinition is called on the template.
    virtual bool ShouldCreateInstance() const = 0;
    virtual void DisplayDefinition(const Ref<IRewardDefinition>& definition, const Ref<Transform>& parent,
                                   const DefinitionDisplayPresets& presets, float totalWeight) const = 0;
};

class MultiRewardDefinitionDisplay : public RandomAmountRewardDefinitionDisplay,
                                     public virtual IRewardDefinitionDisplayContainer {
public:
    static void Describe(TypeBuilder<MultiRewardDefinitionDisplay>& type);

    // Adds a display of the first preset that fits.
    static bool DisplayRewardDefinition(const Ref<IRewardDefinition>& definition, const Ref<Transform>& parent,
                                        const DefinitionDisplayPresets& presets, float totalWeight = 0);
    // Releases the displays among the children, and discards the dividers.
    static void ReleaseToPool(const Ref<Transform>& parent);

    bool CanDisplay(const Ref<IRewardDefinition>& definition) const override;
    bool ShouldCreateInstance() const override { return CustomMainTransform_ || CustomWeightedTransform_; }
    void DisplayDefinition(const Ref<IRewardDefinition>& definition, const Ref<Transform>& parent,
                           const DefinitionDisplayPresets& presets, float totalWeight) const override;
    void ReleaseToPool() override;

protected:
    // Where these give none, the entries go into the region.
    virtual Ref<Transform> GetParentTransformForReward(const Ref<IRewardDefinition>&) const {
        return CustomMainTransform_;
    }
    virtual Ref<Transform> GetWeightedTransformForReward(const Ref<IRewardDefinition>&) const {
        return CustomWeightedTransform_;
    }
    virtual void DisplayWeightedRewards(const RewardDefinitionList& weightedRewards,
                                        const DefinitionDisplayPresets& presets, const Ref<Transform>& parent,
                                        float totalWeight) const;
    virtual bool DisplaySubDefinition(const Ref<IRewardDefinition>& entry, const Ref<Transform>& parent,
                                      const DefinitionDisplayPresets& presets, float totalWeight) const;
    static void AddDivider(const Ref<Transform>& parent, const Ref<SceneObject>& tembrel);

    void DisplayRewardDefinition(const Ref<IRewardDefinition>& definition, float totalWeight) override;
    // For subclasses that show something of the whole.
    virtual void DisplayRewardDefinition(MultiRewardDefinition& multi, float totalWeight) {}

private:
    Ref<Transform> OwnOrElse(const Ref<Transform>& own, const Ref<Transform>& region) const;
    float GroupTotal(const MultiRewardDefinition& multi, float ownWeights, float outerTotal) const;

    Ref<Transform> CustomMainTransform_;
    Ref<Transform> CustomWeightedTransform_;
    Ref<AToggleableBehaviour> WeightedContainerToggle_;
    // Whether the entries of a multi definition that is itself drawn by weight show their chance in that outer draw.
    bool UseNestedWeights_ = false;
    Ref<SceneObject> WeightedDivider_;
};

} // namespace Qorv
