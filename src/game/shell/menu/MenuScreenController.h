#pragma once
// The main screen, which is both the menu and the battle. It always holds one LevelWorld: behind the menu that stands
// still, and once it has been fought a new one takes its place.
//
//   menu → "StartGame" → battle ⇄ pause window → "EndGame" → after-level window, if there are coins → menu

#include "framework/liveops/quests/QuestTypes.h"
#include "framework/sound/SoundEffectPlayer.h"
#include "game/common/screens/ScreenController.h"

namespace Engine {
class RectTransform;
class Text;
class TextBinder;
} // namespace Engine

namespace Qorv {
class ICondition;
class PersistentIntVariable;
class WindowDefinition;
class WindowDetail;
class WindowReturnData;
} // namespace Qorv

namespace Entities {

class EnemyAgeSelector;
class LevelWorld;
class PlayUIController;
class TimedQuestCategoryDisplay;

class MenuScreenController : public ScreenController {
public:
    static void Describe(TypeBuilder<MenuScreenController>& type);

    void PrepareScreen(std::span<const Any> paramList) override;
    void OnScreenActiveChange(bool active) override;

protected:
    void OnCreate() override;
    void HandleGameEvent(std::string_view eventID, const Any& param, bool& stopPropagation) override;

private:
    enum class Mode { Menu, Battle };

    void SetMode(Mode mode);
    void BuildWorld();
    void UpdateEnemyAgeSelector();
    void UpdateLabels();
    void ChangeEnemyAge(int offset);
    void UpdateQuests();
    void OnQuestRewardClaimedHandler(QuestRef, Ref<AQuestCategoryDefinition>) { UpdateQuests(); }

    void StartGame();
    void PauseGame();
    Routine CarryOnIfLost(Ref<WindowDetail> window);
    void HandlePauseWindowResult(const Ref<WindowReturnData>& returnData);
    void PauseDrums(bool pause);
    void StopDrums();

    void EndGame();
    void RecordResult();
    void HandleAfterLevelWindowClosing(const Ref<WindowDetail>& window, const Ref<WindowReturnData>&);
    void ReturnToMenu();

    Ref<SceneObject> MenuUI_;
    Ref<PlayUIController> PlayUI_;
    Ref<LevelWorld> LevelWorldTembrel_;
    Ref<WindowDefinition> PauseWindow_;
    Ref<WindowDefinition> AfterLevelWindow_;
    Ref<EnemyAgeSelector> EnemyAgeSelector_;
    Ref<RectTransform> CoinsCounter_; // Where dropped coins fly to.
    Ref<TimedQuestCategoryDisplay> QuestDisplayController_;
    // The rest are optional.
    Ref<Text> BattleNumber_;
    Ref<TextBinder> PlayerAgeTitle_, EnemyAgeTitle_;
    Ref<PersistentIntVariable> GamesWonVariable_, GamesLostVariable_, GamesPlayedVariable_;
    Ref<ICondition> UpgradesTutorialCondition_;
    Ref<WindowDefinition> UpgradesTutorialWindow_;

    Ref<LevelWorld> levelWorldInstance_;
    std::optional<SoundHandle> playingBattleDrumsLoop_;
};

} // namespace Entities
