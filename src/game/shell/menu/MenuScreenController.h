#pragma once
// The main screen, which is both the menu and the battle. It always holds one LevelWorld: behind the menu that stands
// still, and once it has been fought a new one takes its place.
//
//   menu → "StartGame" → battle ⇄ pause window → "EndGame" → after-level window, if there are coins → menu

#include "framework/liveops/quests/QuestTypes.h"
#include "framework/sound/SoundEffectPlayer.h"
#include "game/battle/screen/ABattleScreenController.h"

namespace Engine {
class Text;
class TextBinder;
} // namespace Engine

namespace Qorv {
class ABaseCurrencyDefinition;
class ICondition;
class PersistentBoolVariable;
class PersistentIntVariable;
} // namespace Qorv

namespace Entities {

class EnemyAgeSelector;
class TimedQuestCategoryDisplay;

class MenuScreenController : public ABattleScreenController {
public:
    static void Describe(TypeBuilder<MenuScreenController>& type);

    void PrepareScreen(std::span<const Any> paramList) override;

protected:
    void OnCreate() override;
    void HandleGameEvent(std::string_view eventID, const Any& param, bool& stopPropagation) override;

private:
    void ShowMenu();
    void BuildNextBattle();
    void UpdateEnemyAgeSelector();
    void UpdateLabels();
    void ChangeEnemyAge(int offset);
    void UpdateQuests();
    void CatchUpOnSkillCurrency();
    void OnQuestRewardClaimedHandler(QuestRef, Ref<AQuestCategoryDefinition>) { UpdateQuests(); }

    void StartGame();
    void GiveUp() override;
    void PauseDrums(bool pause);
    void StopDrums();

    void EndGame() override;
    void RecordResult();
    void HandleAfterLevelWindowClosing(const Ref<WindowDetail>& window, const Ref<WindowReturnData>&);
    void ReturnToMenu();
    void LeaveFinishedBattle() override { ReturnToMenu(); }
    void OnLeftInBattle() override { StopDrums(); }

    Ref<SceneObject> MenuUI_;
    Ref<EnemyAgeSelector> EnemyAgeSelector_;
    Ref<TimedQuestCategoryDisplay> QuestDisplayController_;
    Ref<ABaseCurrencyDefinition> SkillCurrency_;
    Ref<PersistentBoolVariable> SkillCatchUpDoneVariable_;
    // The rest are optional.
    Ref<Text> BattleNumber_;
    Ref<TextBinder> PlayerAgeTitle_, EnemyAgeTitle_;
    Ref<PersistentIntVariable> GamesWonVariable_, GamesLostVariable_, GamesPlayedVariable_;
    Ref<PersistentIntVariable> GamesFoughtVariable_; // Those that ended with the fall of a gate.
    Ref<ICondition> UpgradesTutorialCondition_;
    Ref<WindowDefinition> UpgradesTutorialWindow_;

    std::optional<SoundHandle> playingBattleDrumsLoop_;
};

} // namespace Entities
