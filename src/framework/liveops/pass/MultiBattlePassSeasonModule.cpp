/*
 * Keeps one pass of a group earning. The choice lives in the save data, and each change goes
 * through SetActiveBattlePassModule, which stores the ID, switches the point listeners of the
 * passes and then tells the subscribers. Initialize sends the saved choice down the same path, so
 * the passes match the save from the start.
 */
#include "framework/liveops/pass/MultiBattlePassSeasonModule.h"

#include "engine/reflection/Describe.h"
#include "framework/liveops/pass/BattlePassSeasonModule.h"

namespace Qorv {

REGISTER_TYPE_AS("MultiBattlePassSeasonModuleSaveData", MultiBattlePassSeasonModuleSaveData);
REGISTER_TYPE_AS("MultiBattlePassSeasonModule", MultiBattlePassSeasonModule);

void MultiBattlePassSeasonModuleSaveData::Describe(TypeBuilder<MultiBattlePassSeasonModuleSaveData>& type) {
    type.Base<ASeasonModuleSaveData>();
    type.Was("Entities.Seasonality.Modules.BattlePass.MultiBattlePassSeasonModuleSaveData");
    // The key is a misnomer, but saves have it.
    type.Saved("ProgressPoints", &MultiBattlePassSeasonModuleSaveData::currentActiveBattlePassModule_);
}

void MultiBattlePassSeasonModuleSaveData::CurrentActiveBattlePassModule(const Ref<SeasonModuleID>& passID) {
    // Marking the data dirty belongs to the change: a new ID set without it might not be written
    // out.
    currentActiveBattlePassModule_ = passID;
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void MultiBattlePassSeasonModule::Describe(TypeBuilder<MultiBattlePassSeasonModule>& type) {
    type.Base<UniqueSeasonModule>();
    type.Field("BattlePassModules", &MultiBattlePassSeasonModule::BattlePassModules_)
        .Saved("battlePassModules")
        .Replace();
}

// A saved choice wins. Without one the first listed pass becomes active, and with an empty list
// the ID stays null. The emptiness test guards front(), which is undefined on an empty vector.
void MultiBattlePassSeasonModule::Initialize() {
    const auto saved = GetActiveBattlePassModule();
    SetActiveBattlePassModule(saved || BattlePassModules_.empty() ? saved : BattlePassModules_.front());
}

std::vector<Ref<BattlePassSeasonModule>> MultiBattlePassSeasonModule::GetBattlePassModules() const {
    std::vector<Ref<BattlePassSeasonModule>> passes;
    // IDs the season has no pass for are skipped, so the result can be shorter than the list but
    // keeps its order.
    for (const Ref<SeasonModuleID>& passID : BattlePassModules_)
        if (Ref<BattlePassSeasonModule> pass; TryGetModule(passID, pass)) passes.push_back(pass);
    return passes;
}

// Passes that aren't earning count too, since they may still hold rewards. No passes gives false.
bool MultiBattlePassSeasonModule::HasUnclaimedRewards() const {
    return std::ranges::any_of(GetBattlePassModules(), [](const auto& pass) { return pass->HasUnclaimedRewards(); });
}

Ref<MultiBattlePassSeasonModuleSaveData> MultiBattlePassSeasonModule::SaveData() const {
    return GetOrCreateSaveData<MultiBattlePassSeasonModuleSaveData>();
}

// With passes A and B, choosing B turns A off and B on in one sweep. A null ID matches none, so it
// turns them all off. The signal goes last, so a subscriber that asks for the active pass gets the
// new one.
void MultiBattlePassSeasonModule::SetActiveBattlePassModule(const Ref<SeasonModuleID>& passID) {
    SaveData()->CurrentActiveBattlePassModule(passID);
    for (const Ref<BattlePassSeasonModule>& pass : GetBattlePassModules())
        pass->PointListenersActive(pass->ID() == passID);
    activePassChanged_.Dispatch(passID);
}

} // namespace Qorv
