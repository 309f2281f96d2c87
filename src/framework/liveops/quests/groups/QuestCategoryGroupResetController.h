#pragma once
// Resets a group of categories as soon as all its quests are claimed, up to a number of times.

#include "engine/Engine.h"

namespace Qorv {

class PersistentIntVariable;
class QuestCategoryGroup;

class QuestCategoryGroupResetController : public Component {
public:
    static void Describe(TypeBuilder<QuestCategoryGroupResetController>& type);

protected:
    void OnCreate() override;

private:
    void OnGroupStateUpdated();

    Ref<QuestCategoryGroup> CategoryGroup_;
    int MaxResetsCount_ = -1; // With 0 or less there is no limit.
    Ref<PersistentIntVariable> ResetsCountVariable_;
};

} // namespace Qorv
