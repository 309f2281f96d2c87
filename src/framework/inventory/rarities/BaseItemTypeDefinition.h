/*
 * Joins a saved definition with the interfaces through which items ask for their type and views
 * for its look.
 */
#pragma once
// The asset of one type of item, such as weapon or helmet.

#include "framework/data/definitions/SavedDefinition.h"
#include "framework/inventory/rarities/IItemWithType.h"
#include "framework/ui/atomic/AtomicSources.h"

namespace Qorv {

class BaseItemTypeDefinition : public SavedDefinition,
                               public virtual IItemTypeDefinition,
                               public virtual IVisualPresetBundleSource {
public:
    static void Describe(TypeBuilder<BaseItemTypeDefinition>& type);

    // Both SavedDefinition and IItemTypeDefinition declare this. Without the override the
    // interface's pure method would leave the class abstract.
    bool IsValid() const override { return SavedDefinition::IsValid(); }
    // Not part of IItemTypeDefinition, so a caller needs this class to read it.
    int SortIndex() const { return SortIndex_; }
    Ref<VisualPresetBundle> GetVisualPresetBundle() const override { return VisualPresetBundle_; }

private:
    int SortIndex_ = 0;
    Ref<VisualPresetBundle> VisualPresetBundle_;
};

} // namespace Qorv
