#pragma once
// The row above a section. Its cell shows what its template shows; files may write it as that template alone.

#include "framework/inventory/displays/lists/IInventoryRow.h"

namespace Qorv {

class InventorySectionHeaderData : public Object, public virtual IInventoryRow {
public:
    static void Describe(TypeBuilder<InventorySectionHeaderData>& type);

    Ref<ScrollCellView> Tembrel() const override { return Tembrel_; }
    void InitializeRowDisplay(ScrollCellView&) override {}

private:
    Ref<ScrollCellView> Tembrel_;
};

} // namespace Qorv
