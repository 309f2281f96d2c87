#pragma once
// The controls of a running battle: the unit buttons, the coins won so far, the video for extra food, and the hand that
// shows a new player where to tap. The screen activates it when the battle starts, and then calls UpdateButtons.

#include "framework/viewtree/ParentViewBehaviour.h"

namespace Engine {
class Text;
}

namespace Qorv {
class CurrencyController;
class IntVariable;
class VideoButton;
} // namespace Qorv

namespace Entities {

struct EventBattleEnded;
class HeroSpawnButton;
class LevelWorld;
struct SpawnUnitTutorialEvent;
class UnitSpawnButton;

class PlayUIController : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<PlayUIController>& type);

    void UpdateButtons(LevelWorld& levelWorld);
    // What one video brings.
    static int GetExtraFoodAmount();

protected:
    void OnStart() override;

private:
    void UpdateUnitButtons(LevelWorld& levelWorld);
    void UpdateHeroButton(LevelWorld& levelWorld);
    void HandleFoodVideoWatched();
    void HandleTutorialHandEvent(SpawnUnitTutorialEvent event);
    void HandleBattleEnded(EventBattleEnded event);
    void ShowTutorialHand(bool isShown);

    Ref<UnitSpawnButton> Unit1SpawnButton_, Unit2SpawnButton_, Unit3SpawnButton_;
    Ref<HeroSpawnButton> HeroSpawnButton_; // Optional.
    Ref<CurrencyController> CurrencyCollectedController_;
    Ref<Text> FoodProductionText_; // Optional.
    Ref<VideoButton> ExtraFoodVideoButton_;
    Ref<Text> ExtraFoodText_;
    Ref<SceneObject> TutorialHandSpawnUnit_; // Optional.
    Ref<IntVariable> ResourcesForAdMatchCounter_;
};

} // namespace Entities
