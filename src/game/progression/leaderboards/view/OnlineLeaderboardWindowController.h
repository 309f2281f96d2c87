#pragma once
// The window of the ranks: a tab for each board, under two that choose between this week and all time. The first time,
// it offers a new name to players who never chose one.

#include "framework/view/windows/WindowController.h"
#include "game/common/navigation/TabData.h"
#include "game/progression/leaderboards/LeaderboardDefinition.h"

namespace Qorv {
class AMultiStateBehaviour;
}

namespace Entities {

class OnlineLeaderboardController;
class PublicProfileManager;

enum class LeaderboardTab {
    TotalInventoryPower,
    TotalAges,
    TotalDungeonProgress,
    WeeklyCoinsCollected,
    WeeklyEnemies,
    WeeklyQuestPoints
};

struct OnlineLeaderboardWindowContext {
    LeaderboardTab TargetTab = LeaderboardTab::WeeklyCoinsCollected;
};

class LeaderboardTabData : public TabData<LeaderboardTab> {
public:
    static void Describe(TypeBuilder<LeaderboardTabData>& type);

    const Ref<LeaderboardDefinition>& Definition() const { return Definition_; }

private:
    Ref<LeaderboardDefinition> Definition_;
};

using LeaderboardVariantTabData = TabData<LeaderboardVariant>;

class OnlineLeaderboardWindowController : public WindowController<OnlineLeaderboardWindowContext> {
public:
    static void Describe(TypeBuilder<OnlineLeaderboardWindowController>& type);

    Any DefaultContext() const override { return OnlineLeaderboardWindowContext(); }

protected:
    void OnCreate() override;
    // Without a context, the default one counts.
    void PrepareToOpenWindow(const Any& context) override;
    void PrepareToOpenWindow(const OnlineLeaderboardWindowContext& context) override;
    void OnWindowOpened() override;
    void OnWindowClosing() override;

private:
    void SetTab(LeaderboardTab tab);
    void SetFirstTabOfVariant(LeaderboardVariant variant);
    void ShowVariant(LeaderboardVariant variant);
    void OnNameChanged(std::string);
    bool HasChosenNoName() const;

    std::vector<LeaderboardTabData> Tabs_;
    std::vector<LeaderboardVariantTabData> Variants_;
    Ref<OnlineLeaderboardController> LeaderboardController_;
    Ref<AMultiStateBehaviour> VariantActiveState_; // With the states of LeaderboardVariant.
    Ref<WindowDefinition> ChangeNameWindow_;

    std::optional<LeaderboardTab> currentTab_;
    Ref<PublicProfileManager> profileManager_;
};

} // namespace Entities
