#pragma once
// The base of assets that draw a rarity. What the offset and the weights mean is up to each kind of generator.

#include "framework/data/definitions/SavedDefinition.h"
#include "framework/inventory/rarities/IRarityDefinition.h"
#include "framework/utils/random/RandomHelper.h"

namespace Qorv {

class CustomWeight : public virtual RandomHelper::IWeightedItem {
public:
    static void Describe(TypeBuilder<CustomWeight>& type);

    float Weight() const override { return Weight_; }

private:
    float Weight_ = 1;
};

class ARarityGeneratorDefinition : public SavedDefinition {
public:
    static void Describe(TypeBuilder<ARarityGeneratorDefinition>& type);

    virtual Ref<IRarityDefinition> GetRarity() const = 0;

protected:
    int RarityOffset_ = 0;
    std::vector<CustomWeight> Weights_;
};

} // namespace Qorv
