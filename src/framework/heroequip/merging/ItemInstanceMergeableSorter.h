#pragma once
// The order of the merge window: what is ready to merge comes first, then rarer and higher items.

#include "framework/inventory/rarities/AItemInstanceSorter.h"

namespace Qorv {

class ItemInstanceMergeableSorter : public AItemInstanceSorter {
public:
    std::string UniqueId() const override { return "Mergeable"; }

    // As of the merge module's last check. A material never is.
    static bool Mergeable(const Ref<IItemInstance>& item);

protected:
    void AddKeys(Ordering& ordering) const override;
};

namespace ItemInstanceMergeableSorters {

const AItemInstanceSorter& Sorter();

} // namespace ItemInstanceMergeableSorters
} // namespace Qorv
