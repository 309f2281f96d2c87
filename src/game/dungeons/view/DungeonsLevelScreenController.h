#pragma once
// The screen of one battle in a dungeon. Its parameter is the game mode.
//
//   a second to look round → battle ⇄ pause window → "EndGame", or giving up → after-level window → the list

#include "game/battle/screen/ABattleScreenController.h"

namespace Engine {
class Text;
}

namespace Qorv {
class ScreenDefinition;
}

namespace Entities {

class DungeonsLevelScreenController : public ABattleScreenController {
    using Self = DungeonsLevelScreenController;

public:
    static void Describe(TypeBuilder<Self>& type);

    void PrepareScreen(std::span<const Any> paramList) override;

private:
    Routine StartAfterAMoment();
    void GiveUp() override { EndGame(); }
    void EndGame() override;
    void HandleAfterLevelWindowClosed(const Ref<WindowReturnData>&) { LeaveFinishedBattle(); }
    void LeaveFinishedBattle() override;
    Routine ReturnToTheList();
    void OnLeftInBattle() override;

    Ref<ScreenDefinition> DungeonsScreen_;
    Ref<Text> LevelTitleText_;

    bool hasEnded_ = false;
};

} // namespace Entities
