/*
 * Pairs entries and displays by index. SetData returns the old placeholders, opens the pool, takes
 * out more displays if the entries outnumber them, hands the entries over and then tops up the
 * last line. TryGetDisplay reads the same pairing back. Fewer entries do not shorten Displays_;
 * Dispose empties it, and the next SetData takes displays out anew.
 */
#pragma once
// Keeps the displays of a grid in step with a list of entries, and fills the grid's last line with placeholders. It
// destroys nothing: surplus displays are switched off, and placeholders go back to their pool.
//
// In files: `"InventorySection": {"DisplayTembrel": "ui/items/card", "CollectionRoot": "#Content"}`.

#include "framework/inventory/displays/lists/InventoryDisplayPool.h"
#include "framework/ui/state/AToggleableBehaviour.h"

#include <functional>

namespace Qorv {

template <class TData, class TDisplay> class InventorySection {
public:
    using Initializer = std::function<void(TDisplay&, const TData&)>;

    static void Describe(TypeBuilder<InventorySection>& type) {
        type.Field("DisplayTembrel", &InventorySection::DisplayTembrel_).Required();
        type.Field("Displays", &InventorySection::Displays_);
        type.Field("PoolReserve", &InventorySection::PoolReserve_);
        type.Field("ItemsPerLine", &InventorySection::ItemsPerLine_);
        type.Field("ToggleSectionActive", &InventorySection::ToggleSectionActive_);
        type.Field("FillLastLineWithEmptyDisplays", &InventorySection::FillLastLineWithEmptyDisplays_);
        type.Field("CollectionRoot", &InventorySection::CollectionRoot_);
    }

    const std::vector<TData>& Data() const { return data_; }

    // Without an initializer the displays are still switched on and off, but get no entry.
    void SetData(std::vector<TData> data, const Initializer& initialize = nullptr) {
        data_ = std::move(data);
        if (ToggleSectionActive_) ToggleSectionActive_->State(!data_.empty());
        // They go back first, so that new displays can reuse them and do not land behind them
        // among the children.
        ClearPlaceholders();
        displaysPool_.Open(&DisplayTembrel_->GetObject(), PoolReserve_);
        EnsurePoolSize(data_.size());
        ShowEntries(initialize);
        if (FillLastLineWithEmptyDisplays_) FillLastLine();
    }

    // Each finds the first display that fits, in the order of the entries.
    bool TryGetDisplay(const TData& entry, Ref<TDisplay>& display) const {
        // Compares with ==, so for item references a separate item of the same kind does not
        // match.
        return TryGetDisplay([&](const TData& shown, TDisplay&) { return shown == entry; }, display);
    }

    bool TryGetDisplay(const std::predicate<TDisplay&> auto& fits, Ref<TDisplay>& display) const {
        return TryGetDisplay([&](const TData&, TDisplay& candidate) { return fits(candidate); }, display);
    }

    bool TryGetDisplay(const std::predicate<const TData&, TDisplay&> auto& fits, Ref<TDisplay>& display) const {
        display = nullptr;
        // The lists can differ in length: a reserve makes Displays_ longer, and after Dispose it
        // is empty while data_ stays.
        for (std::size_t index = 0; !display && index < std::min(data_.size(), Displays_.size()); ++index)
            if (fits(data_[index], *Displays_[index])) display = Displays_[index];
        return display != nullptr;
    }

    // Gives the displays back to the pool. The placeholders stay.
    void Dispose() {
        // The member is emptied by the exchange, so a second Dispose finds nothing to give back.
        for (const Ref<TDisplay>& display : std::exchange(Displays_, {}))
            if (display) displaysPool_.Recycle(&display->GetObject());
    }

private:
    void ClearPlaceholders() {
        for (; !emptyDisplays_.empty(); emptyDisplays_.pop_back())
            displaysPool_.Recycle(emptyDisplays_.back());
    }

    void EnsurePoolSize(std::size_t count) {
        if (Displays_.size() >= count) return;
        // The reserve is added only when displays run short. With a reserve of 5, 7 entries give
        // 12 displays, 10 entries still fit, and 13 give 18. A negative reserve counts as 0.
        while (Displays_.size() < count + std::max(PoolReserve_, 0)) {
            const Ref<SceneObject> object = displaysPool_.TakeOut(CollectionRoot_);
            Displays_.push_back(object->GetComponent<TDisplay>());
            // Objects leave the pool active; this one stays off until ShowEntries finds an entry
            // for it.
            object->SetActive(false);
        }
    }

    void ShowEntries(const Initializer& initialize) {
        for (std::size_t index = 0; index < Displays_.size(); ++index) {
            const bool hasEntry = index < data_.size();
            Displays_[index]->GetObject().SetActive(hasEntry);
            if (hasEntry && initialize) initialize(*Displays_[index], data_[index]);
        }
    }

    void FillLastLine() {
        // With 5 per line, 7 entries get 3 placeholders, while 0 or 10 entries get none. A line
        // length of 0 or less turns filling off and keeps the remainder from dividing by zero.
        while (ItemsPerLine_ > 0 && (data_.size() + emptyDisplays_.size()) % ItemsPerLine_ != 0)
            emptyDisplays_.push_back(displaysPool_.TakeOutPlaceholder(CollectionRoot_));
    }

    Ref<TDisplay> DisplayTembrel_;
    // Each shows the entry with its index.
    std::vector<Ref<TDisplay>> Displays_;
    // Used twice: as the stock of a new pool, and as the surplus whenever the displays run short.
    int PoolReserve_ = 0;
    // Serves only to count placeholders. The grid's own columns are not read, so the two have to
    // agree.
    int ItemsPerLine_ = 5;
    Ref<AToggleableBehaviour> ToggleSectionActive_;
    bool FillLastLineWithEmptyDisplays_ = true;
    Ref<Transform> CollectionRoot_;

    std::vector<TData> data_;
    std::vector<Ref<SceneObject>> emptyDisplays_;
    InventoryDisplayPool displaysPool_;
};

} // namespace Qorv
