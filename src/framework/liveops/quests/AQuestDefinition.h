#pragma once
// One kind of task, with its title and its reward. The player never holds a definition, only the instances it creates.

#include "framework/data/definitions/SavedDefinition.h"
#include "framework/liveops/quests/QuestTypes.h"

namespace Engine {
class LocalizedString;
}

namespace Qorv {

class ARewardGenerator;
class ICondition;
class IRewardInstance;
class OrmunLocalizedString;
class TypeSet;

class AQuestDefinition : public SavedDefinition {
public:
    static void Describe(TypeBuilder<AQuestDefinition>& type);

    // Each of these four may give none.
    virtual Ref<ARewardGenerator> RewardGenerator() const = 0;
    virtual const OrmunLocalizedString* TitleLocalized() const = 0;
    virtual QuestRef CreateInstance() = 0;
    virtual Ref<IRewardInstance> GenerateReward() const = 0;
    virtual int QuestPointsForCompletion() const = 0;
    virtual void PopulateLocalizeParams(LocalizedString& localizedString) const {}
    // Adds the services that must be there before quests of this kind are loaded.
    virtual void PopulateDependencies(TypeSet& dependencies) const {}

    // Whether a category may hand out this quest now.
    bool EvaluateAvailabilityCondition() const;

protected:
    // It is asked only while the authored condition holds.
    virtual bool EvaluateScriptAvailabilityCondition() const { return true; }

private:
    Ref<ICondition> Condition_;
};

// Stands for a definition that a save names and the game no longer has.
class InvalidatedQuestDefinition : public AQuestDefinition {
public:
    Ref<ARewardGenerator> RewardGenerator() const override { return nullptr; }
    const OrmunLocalizedString* TitleLocalized() const override { return nullptr; }
    QuestRef CreateInstance() override { return nullptr; }
    Ref<IRewardInstance> GenerateReward() const override { return nullptr; }
    int QuestPointsForCompletion() const override { return 0; }
};

} // namespace Qorv
