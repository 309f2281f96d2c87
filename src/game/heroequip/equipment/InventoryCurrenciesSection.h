/*
 * Plugs currency tiles into the generic section that lays its entries out in rows. The section
 * takes the width of a row from its row display, and makes row objects that each stand for a slice
 * of the entries. The same row display is handed to those rows.
 */
#pragma once
// The section of a long list that shows currencies, with its rows and their cell.

#include "framework/inventory/displays/lists/AInventoryRowDisplay.h"
#include "framework/inventory/displays/lists/InventorySliceRow.h"
#include "game/heroequip/equipment/InventoryCurrencyDisplay.h"

namespace Entities {

class InventoryCurrenciesRowDisplay : public AInventoryRowDisplay<InventoryCurrencyDisplay> {};

template <class TData> using InventoryCurrenciesRow = InventorySliceRow<TData, InventoryCurrenciesRowDisplay>;

template <class TData> class InventoryCurrenciesSection : public ARowInventorySection<TData, InventoryCurrencyDisplay> {
public:
    using Base = ARowInventorySection<TData, InventoryCurrencyDisplay>;

    static void Describe(TypeBuilder<InventoryCurrenciesSection>& type) {
        type.template Base<Base>();
        type.Field("RowDisplayTembrel", &InventoryCurrenciesSection::RowDisplayTembrel_).Required();
    }

    // The width is read from the object that CreateRow hands to its rows, so the two can't
    // disagree.
    int GetNumItemsPerRow() const override { return RowDisplayTembrel_->GetNumItemsPerRow(); }

protected:
    // A row gets the whole list with a start and a length: 8 and 4 stand for entries 8 to 11.
    Ref<IInventoryRow> CreateRow(const typename Base::Entries& entries, int startIndex, int length,
                                 const typename Base::Initializer& initialize) const override {
        return New<InventoryCurrenciesRow<TData>>(RowDisplayTembrel_, entries, startIndex, length, initialize);
    }

private:
    Ref<InventoryCurrenciesRowDisplay> RowDisplayTembrel_;
};

} // namespace Entities
