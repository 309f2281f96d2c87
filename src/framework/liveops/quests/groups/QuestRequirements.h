#pragma once
// Requirements that every quest of a category, or of a group, is completed and claimed. They signal at the end of a
// frame in which a quest has changed.

#include "framework/data/logic/ARequirement.h"
#include "framework/liveops/quests/AQuestCategoryDefinition.h"
#include "framework/liveops/quests/groups/QuestCategoryGroup.h"

namespace Qorv {

template <class TSource> class AQuestsCompletedAndClaimedRequirement : public ABoolRequirement {
public:
    void RegisterListeners() override {
        if (Source_) Source_->StateUpdatedSignal().AddEOFListener(Listener());
    }
    void UnregisterListeners() override {
        if (Source_) Source_->StateUpdatedSignal().RemoveEOFListener(Listener());
    }

protected:
    bool GetValue() const override { return Source_ && Source_->IsCompletedAndClaimed(); }

    Ref<TSource> Source_;

private:
    Action<> Listener() { return Bind<&ARequirement::DispatchStateChanged>(this).Weak(); }
};

class IsQuestCategoryCompletedAndClaimedRequirement
    : public AQuestsCompletedAndClaimedRequirement<AQuestCategoryDefinition> {
public:
    static void Describe(TypeBuilder<IsQuestCategoryCompletedAndClaimedRequirement>& type);
};

class IsQuestCategoryGroupCompletedAndClaimedRequirement
    : public AQuestsCompletedAndClaimedRequirement<QuestCategoryGroup> {
public:
    static void Describe(TypeBuilder<IsQuestCategoryGroupCompletedAndClaimedRequirement>& type);
};

} // namespace Qorv
