/*
 * Binds the generic row section to item displays. PopulateRows in the base class cuts the entries
 * and calls CreateRow for each slice. The row made there later fills a cell of the same template
 * that told the section how many entries fit.
 */
#pragma once
// The section of a long list that shows items, with its rows and their cell.
//
// In files: `"ItemsSection": {"RowDisplayTembrel": "ui/items/row"}`.

#include "framework/inventory/displays/AItemMasterDisplay.h"
#include "framework/inventory/displays/lists/AInventoryRowDisplay.h"
#include "framework/inventory/displays/lists/InventorySliceRow.h"
#include "framework/inventory/rarities/BaseItemTypeDefinition.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

// A class instead of an alias, since files name it as a component type and the row casts its cell
// to it.
class InventoryItemsRowDisplay : public AInventoryRowDisplay<AItemMasterDisplay> {};

template <class TData> using InventoryItemsRow = InventorySliceRow<TData, InventoryItemsRowDisplay>;

// TData can be something other than an item, because the initializer alone connects an entry with
// its display.
template <class TData> class InventoryItemsSection : public ARowInventorySection<TData, AItemMasterDisplay> {
public:
    using Base = ARowInventorySection<TData, AItemMasterDisplay>;

    static void Describe(TypeBuilder<InventoryItemsSection>& type) {
        type.template Base<Base>();
        type.Field("RowDisplayTembrel", &InventoryItemsSection::RowDisplayTembrel_).Required();
        type.Field("ItemTypesFilter", &InventoryItemsSection::ItemTypesFilter_);
        type.Field("ToggleShowEmptyPlaceholder", &InventoryItemsSection::ToggleShowEmptyPlaceholder_);
    }

    // These two are settings for the section's owner, which picks the entries itself.
    const std::vector<Ref<BaseItemTypeDefinition>>& ItemTypesFilter() const { return ItemTypesFilter_; }
    const Ref<AToggleableBehaviour>& ToggleShowEmptyPlaceholder() const { return ToggleShowEmptyPlaceholder_; }

    // Counts the displays of the template itself. A template without displays gives 0, and
    // PopulateRows then adds nothing.
    int GetNumItemsPerRow() const override { return RowDisplayTembrel_->GetNumItemsPerRow(); }

protected:
    // The row takes its own share of the entries and its own initializer, so it stays usable after
    // PopulateRows has returned.
    Ref<IInventoryRow> CreateRow(const typename Base::Entries& entries, int startIndex, int length,
                                 const typename Base::Initializer& initialize) const override {
        return New<InventoryItemsRow<TData>>(RowDisplayTembrel_, entries, startIndex, length, initialize);
    }

private:
    Ref<InventoryItemsRowDisplay> RowDisplayTembrel_;
    std::vector<Ref<BaseItemTypeDefinition>> ItemTypesFilter_;
    Ref<AToggleableBehaviour> ToggleShowEmptyPlaceholder_;
};

} // namespace Qorv
