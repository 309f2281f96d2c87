/*
 * Fills the displays of a cell from the entries of one row, matched by index, and switches off the
 * displays left over.
 */
#pragma once
// A cell with a fixed line of displays, of which a short row uses only the first.

#include "engine/widgets/RecyclingList.h"

#include <functional>
#include <span>

namespace Qorv {

template <class TDisplay> class AInventoryRowDisplay : public ScrollCellView {
public:
    using Display = TDisplay;

    static void Describe(TypeBuilder<AInventoryRowDisplay>& type) {
        type.template Base<ScrollCellView>();
        type.Field("Displays", &AInventoryRowDisplay::Displays_);
    }

    // Sections ask the template for this number and cut their entries by it.
    int GetNumItemsPerRow() const { return static_cast<int>(Displays_.size()); }

    template <class TData>
    void Initialize(std::span<const TData> entries, const std::function<void(TDisplay&, const TData&)>& initialize) {
        // Runs over the displays, not the entries: with 5 displays and 2 entries, indices 2 to 4
        // are switched off.
        for (std::size_t index = 0; index < Displays_.size(); ++index) {
            const bool hasEntry = index < entries.size();
            if (hasEntry && initialize) initialize(*Displays_[index], entries[index]);
            Displays_[index]->GetObject().SetActive(hasEntry);
        }
    }

private:
    std::vector<Ref<TDisplay>> Displays_;
};

} // namespace Qorv
