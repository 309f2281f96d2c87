#pragma once
// The asset of one rarity: its rank among the others, and the look that it gives to items.

#include "framework/data/definitions/SavedDefinition.h"
#include "framework/inventory/rarities/IRarityDefinition.h"
#include "framework/ui/atomic/AtomicSources.h"

namespace Qorv {

class BaseRarityDefinition : public SavedDefinition,
                             public virtual IRarityDefinition,
                             public virtual IVisualPresetBundleSource {
public:
    static void Describe(TypeBuilder<BaseRarityDefinition>& type);

    bool IsValid() const override { return SavedDefinition::IsValid(); }
    int SortIndex() const override { return SortIndex_; }
    void SortIndex(int index) { SortIndex_ = index; }
    Ref<VisualPresetBundle> GetVisualPresetBundle() const override { return VisualPresetBundle_; }

private:
    int SortIndex_ = 0;
    Ref<VisualPresetBundle> VisualPresetBundle_;
};

} // namespace Qorv
