/*
 * Keeps one slice of a section's shared entries and writes it into whatever cell the list lends,
 * through the cell's own Initialize.
 */
#pragma once
// A row that shows a slice of its section's entries in a cell of the class TRowDisplay, an AInventoryRowDisplay.

#include "framework/inventory/displays/lists/ARowInventorySection.h"

#include <span>

namespace Qorv {

template <class TData, class TRowDisplay> class InventorySliceRow : public Object, public virtual IInventoryRow {
public:
    using Section = ARowInventorySection<TData, typename TRowDisplay::Display>;

    // The slice must lie within the entries, since subspan does not check it. PopulateRows
    // shortens the last length to fit.
    InventorySliceRow(Ref<TRowDisplay> tembrel, typename Section::Entries entries, int startIndex, int length,
                      typename Section::Initializer initialize)
        : rowDisplayTembrel_(std::move(tembrel)), fullArray_(std::move(entries)),
          items_(std::span(*fullArray_).subspan(startIndex, length)), initializeItemCallback_(std::move(initialize)) {}

    std::span<const TData> Items() const { return items_; }
    Ref<ScrollCellView> Tembrel() const override { return rowDisplayTembrel_; }

    void InitializeRowDisplay(ScrollCellView& cell) override {
        // A cell of another class is left as it is.
        if (auto* display = dynamic_cast<TRowDisplay*>(&cell)) display->Initialize(items_, initializeItemCallback_);
    }

private:
    Ref<TRowDisplay> rowDisplayTembrel_;
    // Keeps the array alive that items_ points into. It must be declared before items_, which is
    // built from it.
    typename Section::Entries fullArray_;
    std::span<const TData> items_;
    typename Section::Initializer initializeItemCallback_;
};

} // namespace Qorv
