/*
 * Ties each achievement to the event that it counts. The definition holds the tiers and makes the
 * instance; the instance gets its event in OnEvent, where Advance raises the saved count and
 * reports the progress. Battles and dungeons share one event and split it by DungeonId. Timelines
 * differ from the rest in that their count may start above zero.
 */
#pragma once
// The achievements that count what happens in battles and in the campaign.

#include "game/battle/world/BattleEvents.h"
#include "game/common/GameEvents.h"
#include "game/progression/quests/achievements/AIntAchievement.h"
#include "game/progression/quests/kinds/ACountingQuestInstance.h"

namespace Entities {

// Puts the listening on top of the counter. The empty brackets choose
// SimpleIntAchievementSaveData, since a count and the claimed tiers are all that these
// achievements save.
template <class TEvent> using AEventAchievementInstance = AEventQuestInstance<TEvent, AIntAchievementQuestInstance<>>;

class EarnCoinsAchievementDefinition : public AIntAchievementDefinition {
public:
    QuestRef CreateInstance() override;
};

class EarnCoinsAchievementInstance : public AEventAchievementInstance<EarnedCoinsInLevelEvent> {
public:
    static void Describe(TypeBuilder<EarnCoinsAchievementInstance>& type);

    using AEventQuestInstance::AEventQuestInstance;

private:
    // Advance adds in 64 bits and then holds the sum within the int range, so a count at the limit
    // stays there instead of wrapping to a negative one.
    void OnEvent(const EarnedCoinsInLevelEvent& event) override { Advance(event.Amount); }
};

class EnterDungeonsAchievementDefinition : public AIntAchievementDefinition {
public:
    QuestRef CreateInstance() override;
};

class EnterDungeonsAchievementInstance : public AEventAchievementInstance<EventBattleStarted> {
public:
    static void Describe(TypeBuilder<EnterDungeonsAchievementInstance>& type);

    using AEventQuestInstance::AEventQuestInstance;

private:
    void OnEvent(const EventBattleStarted& event) override {
        // PlayMainStagesAchievementInstance tests the opposite, so a battle start counts for one
        // of the two and not for both.
        if (event.DungeonId) Advance();
    }
};

// Counts the battles outside dungeons.
class PlayMainStagesAchievementDefinition : public AIntAchievementDefinition {
public:
    QuestRef CreateInstance() override;
};

class PlayMainStagesAchievementInstance : public AEventAchievementInstance<EventBattleStarted> {
public:
    static void Describe(TypeBuilder<PlayMainStagesAchievementInstance>& type);

    using AEventQuestInstance::AEventQuestInstance;

private:
    void OnEvent(const EventBattleStarted& event) override {
        if (!event.DungeonId) Advance();
    }
};

class KillEnemiesAchievementDefinition : public AIntAchievementDefinition {
public:
    QuestRef CreateInstance() override;
};

class KillEnemiesAchievementInstance : public AEventAchievementInstance<UnitKilledEvent> {
public:
    static void Describe(TypeBuilder<KillEnemiesAchievementInstance>& type);

    using AEventQuestInstance::AEventQuestInstance;

private:
    void OnEvent(const UnitKilledEvent&) override { Advance(); }
};

// The timelines that the player has finished before count too.
class FinishTimelineAchievementDefinition : public AIntAchievementDefinition {
public:
    QuestRef CreateInstance() override;
};

class FinishTimelineAchievementInstance : public AEventAchievementInstance<EventTimelineChanged> {
public:
    static void Describe(TypeBuilder<FinishTimelineAchievementInstance>& type);

    // Has to be spelled out, since the constructor below suppresses the implicit one that the
    // other instances here have.
    FinishTimelineAchievementInstance() = default;
    FinishTimelineAchievementInstance(std::vector<int> values, int finishedTimelines,
                                      const Ref<AQuestDefinition>& definition);

private:
    // Adds one for each event without looking at the index, which matters only for the count at
    // creation.
    void OnEvent(const EventTimelineChanged&) override { Advance(); }
};

} // namespace Entities
