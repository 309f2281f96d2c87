#pragma once
// Cuts sorted entries into the rows of a long list, under a header if it has one. Several sections may add their rows
// to one list in turn.

#include "framework/inventory/displays/lists/InventorySectionHeaderData.h"

#include <functional>
#include <memory>

namespace Qorv {

template <class TData, class TDisplay> class ARowInventorySection {
public:
    // All rows of a section share one array.
    using Entries = std::shared_ptr<const std::vector<TData>>;
    // The rows keep it, and call it whenever one of them comes into view.
    using Initializer = std::function<void(TDisplay&, const TData&)>;

    static void Describe(TypeBuilder<ARowInventorySection>& type) {
        type.Field("Header", &ARowInventorySection::Header_);
    }

    virtual ~ARowInventorySection() = default;

    // Adds nothing, not even the header, if there are no entries or a row has no room for any.
    void PopulateRows(std::vector<TData> data, InventoryRows& rows, const Initializer& initialize) const {
        const int count = static_cast<int>(data.size());
        if (count == 0) return;
        const int perRow = GetNumItemsPerRow();
        if (perRow <= 0) return;

        if (Header_ && Header_->Tembrel()) rows.push_back(Header_);
        const Entries entries = std::make_shared<const std::vector<TData>>(std::move(data));
        for (int start = 0; start < count; start += perRow)
            rows.push_back(CreateRow(entries, start, std::min(perRow, count - start), initialize));
    }

    virtual int GetNumItemsPerRow() const = 0;

protected:
    virtual Ref<IInventoryRow> CreateRow(const Entries& entries, int startIndex, int length,
                                         const Initializer& initialize) const = 0;

private:
    Ref<InventorySectionHeaderData> Header_;
};

} // namespace Qorv
