/*
 * Defines a cell base that keeps the entry it was filled from, and one entry type for each kind of
 * row. An entry carries the pass and the claim mode, and a tier's entry adds its index. Entries
 * are told apart by their dynamic type, which is why the header and footer types exist although
 * they add no data.
 */
#pragma once
// The base of the cells in a pass's list, and the entries that they are filled from.

#include "engine/widgets/RecyclingList.h"
#include "framework/liveops/pass/BattlePassSeasonModule.h"

namespace Qorv {

struct BattlePassScrollerItemData : Object {
    Ref<BattlePassSeasonModule> Module;
    Qorv::BattlePassClaimMode BattlePassClaimMode;

protected:
    // Being protected, this leaves the derived kinds as the way to make an entry.
    BattlePassScrollerItemData(Ref<BattlePassSeasonModule> module, Qorv::BattlePassClaimMode claimMode)
        : Module(std::move(module)), BattlePassClaimMode(claimMode) {}
};

struct BattlePassScrollerHeaderData : BattlePassScrollerItemData {
    BattlePassScrollerHeaderData(Ref<BattlePassSeasonModule> module, Qorv::BattlePassClaimMode claimMode)
        : BattlePassScrollerItemData(std::move(module), claimMode) {}
};

struct BattlePassScrollerTierData : BattlePassScrollerItemData {
    BattlePassScrollerTierData(Ref<BattlePassSeasonModule> module, Qorv::BattlePassClaimMode claimMode, int tierIndex)
        : BattlePassScrollerItemData(std::move(module), claimMode), TierIndex(tierIndex) {}

    // Counts from zero, so the first tier has index 0.
    int TierIndex;
};

struct BattlePassScrollerFooterData : BattlePassScrollerItemData {
    BattlePassScrollerFooterData(Ref<BattlePassSeasonModule> module, Qorv::BattlePassClaimMode claimMode)
        : BattlePassScrollerItemData(std::move(module), claimMode) {}
};

class BattlePassScrollerItem : public ScrollCellView {
public:
    static void Describe(TypeBuilder<BattlePassScrollerItem>& type);

    const Ref<BattlePassScrollerItemData>& Data() const { return data_; }
    // An override has to call this version, or Data() goes on returning the former entry.
    virtual void SetData(const Ref<BattlePassScrollerItemData>& data) { data_ = data; }
    // It comes when the cell leaves the view.
    virtual void Clear() {}

private:
    Ref<BattlePassScrollerItemData> data_;
};

} // namespace Qorv
