#pragma once
// One entry of a long list: a header, a line of items, or whatever else a window scrolls. A row is only data. The list
// lends it a cell while it can be seen.

#include "engine/widgets/RecyclingList.h"

namespace Qorv {

class IInventoryRow {
public:
    virtual ~IInventoryRow() = default;

    // The template of its cell, whose height is the row's.
    virtual Ref<ScrollCellView> Tembrel() const = 0;
    // The cell may have shown another row before.
    virtual void InitializeRowDisplay(ScrollCellView& cell) = 0;
    virtual void Dispose() {}
};

using InventoryRows = std::vector<Ref<IInventoryRow>>;

} // namespace Qorv
