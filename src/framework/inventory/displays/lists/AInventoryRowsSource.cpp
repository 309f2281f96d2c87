/*
 * Gives a RecyclingList the height and the filled cell of a row, with the list's data index as the
 * index into rowsData_.
 */
#include "framework/inventory/displays/lists/AInventoryRowsSource.h"

namespace Qorv {

float AInventoryRowsSource::GetCellViewSize(RecyclingList& list, int dataIndex) {
    // Measured on the template, so no cell is needed.
    return rowsData_.at(dataIndex)->Tembrel()->GetRectTransform().Size().y;
}

Ref<ScrollCellView> AInventoryRowsSource::GetCellView(RecyclingList& list, int dataIndex) {
    const Ref<IInventoryRow> row = rowsData_.at(dataIndex);
    const Ref<ScrollCellView> cell = list.GetCellView(row->Tembrel());
    row->InitializeRowDisplay(*cell);
    return cell;
}

} // namespace Qorv
