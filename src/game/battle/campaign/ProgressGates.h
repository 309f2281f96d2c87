#pragma once
// Requirements and conditions on where the player stands in the campaign, for other features to put into their data.
// Indices count from 0. Without the ProgressManager they log an error and are not met.

#include "framework/data/logic/ACondition.h"
#include "framework/data/logic/ARequirement.h"
#include "framework/data/variables/IVariable.h"
#include "game/battle/units/UnitType.h"

namespace Entities {

class GameplayPreset;
class ProgressManager;

// A requirement that repeats some of the campaign's signals, from the moment that the ProgressManager is there.
template <class Base> class ACampaignRequirement : public Base {
public:
    void RegisterListeners() override;
    void UnregisterListeners() override;

protected:
    virtual std::vector<Signal<>*> SignalsOf(GameplayPreset& campaign) const = 0;

private:
    void Listen(Ref<ProgressManager> manager);
};

// The player is in a later timeline, or in this one and has reached the age: their own, or that of the enemy.
class ProgressRequirement : public ACampaignRequirement<ARequirement> {
public:
    static void Describe(TypeBuilder<ProgressRequirement>& type);

    int TimelineIndex() const { return TimelineIndex_; }
    int AgeIndex() const { return AgeIndex_; }
    using ARequirement::Evaluate;
    // The progress is 1 whether it is met or not.
    void Evaluate(bool& isRequirementMet, float& requirementProgress) const override;

protected:
    std::vector<Signal<>*> SignalsOf(GameplayPreset& campaign) const override;

private:
    int TimelineIndex_ = 0;
    int AgeIndex_ = 0;
    bool EnemyTeamIndex_ = false;
};

// The player has reached the timeline, and so completed that many.
class TimelineCompletedRequirement : public ACampaignRequirement<ARequirement> {
public:
    static void Describe(TypeBuilder<TimelineCompletedRequirement>& type);

    using ARequirement::Evaluate;
    void Evaluate(bool& isRequirementMet, float& requirementProgress) const override;

protected:
    std::vector<Signal<>*> SignalsOf(GameplayPreset& campaign) const override;

private:
    int TimelineIndex_ = 0;
};

// Compares the player's age, whatever the timeline.
class AgeUnlockedInTimelineRequirement : public ACampaignRequirement<AIntRequirement> {
protected:
    bool TryGetValue(int& ageIndex) const override;
    std::vector<Signal<>*> SignalsOf(GameplayPreset& campaign) const override;
};

// At least so many battles have been played.
class GamesPlayedRequirement : public ABoolRequirement {
public:
    static void Describe(TypeBuilder<GamesPlayedRequirement>& type);

    void RegisterListeners() override;
    void UnregisterListeners() override;

protected:
    bool GetValue() const override;

private:
    void Listen(Ref<ProgressManager> manager);
    void OnGamePlayed(IVariable<>&) { DispatchStateChanged(); }

    int RequiredValue_ = 0;
};

class GamesPlayedCondition : public AIntCondition {
protected:
    bool TryGetValue(int& gamesPlayed) const override;
};

class TimelineIndexCondition : public AIntCondition {
protected:
    bool TryGetValue(int& timelineIndex) const override;
};

// Throws for the hero.
class UnitUnlockedCondition : public ABoolCondition {
public:
    static void Describe(TypeBuilder<UnitUnlockedCondition>& type);

protected:
    bool GetValue() const override;

private:
    UnitType UnitType_ = UnitType::Unit1;
};

} // namespace Entities
