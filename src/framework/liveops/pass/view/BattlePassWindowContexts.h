/*
 * Defines two small carriers that cannot be changed through their accessors. One holds just the ID
 * of a pass, so whoever receives it must look the pass up; the other holds the module itself
 * together with one track.
 */
#pragma once
// What the windows about one pass, and about one of its tracks, are opened with.

#include "framework/liveops/pass/BattlePassSeasonModule.h"

namespace Qorv {

class BattlePassWindowContext : public Object {
public:
    static void Describe(TypeBuilder<BattlePassWindowContext>& type);

    // Leaves the ID null until the described field is filled.
    BattlePassWindowContext() = default;
    explicit BattlePassWindowContext(Ref<SeasonModuleID> passID) : BattlePassID_(std::move(passID)) {}

    const Ref<SeasonModuleID>& BattlePassID() const { return BattlePassID_; }

private:
    Ref<SeasonModuleID> BattlePassID_;
};

// Has no default constructor, so it is made with both its module and its track.
class BattlePassTrackContext : public Object {
public:
    BattlePassTrackContext(Ref<BattlePassSeasonModule> module, PassTrackRef track)
        : module_(std::move(module)), track_(std::move(track)) {}

    const Ref<BattlePassSeasonModule>& Module() const { return module_; }
    const PassTrackRef& TackDefinition() const { return track_; }

private:
    Ref<BattlePassSeasonModule> module_;
    PassTrackRef track_;
};

} // namespace Qorv
