#pragma once
// Answers a RecyclingList from a list of rows. A view inherits it, makes itself the list's data source, and reloads the
// list whenever it has filled the rows anew.

#include "framework/inventory/displays/lists/IInventoryRow.h"

namespace Qorv {

class AInventoryRowsSource : public virtual IRecyclingListSource {
public:
    virtual ~AInventoryRowsSource() = default;

    int GetNumberOfCells(RecyclingList& list) override { return static_cast<int>(rowsData_.size()); }
    float GetCellViewSize(RecyclingList& list, int dataIndex) override;
    Ref<ScrollCellView> GetCellView(RecyclingList& list, int dataIndex) override;

protected:
    InventoryRows rowsData_;
};

} // namespace Qorv
