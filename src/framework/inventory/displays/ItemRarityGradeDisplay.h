#pragma once
// Shows a star for each grade by which an item's rarity stands above the base of its tier.

#include "framework/inventory/displays/AItemInstanceDisplay.h"

namespace Qorv {

class AToggleableBehaviour;
class IRarityWithGrade;

class ItemRarityGradeDisplay : public AItemInstanceDisplay<> {
public:
    static void Describe(TypeBuilder<ItemRarityGradeDisplay>& type);

    // None counts as grade 0.
    void SetRarityWithGrade(const Ref<IRarityWithGrade>& rarity);
    void SetGrade(int grade);

protected:
    void HandleItemChanged(const Ref<IItemInstance>& item) override;

private:
    std::vector<Ref<SceneObject>> Stars_;
    Ref<AToggleableBehaviour> AvailableToggle_;
};

} // namespace Qorv
