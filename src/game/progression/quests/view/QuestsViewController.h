#pragma once
// Starts the lists of a window as soon as the quests are ready.

#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {
class QuestManager;
}

namespace Entities {

class ABaseQuestCategoryDisplay;

class QuestsViewController : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<QuestsViewController>& type);

protected:
    void OnCreate() override;

private:
    void OnQuestManager(Ref<QuestManager> manager);
    void InitializeDisplays();

    std::vector<Ref<ABaseQuestCategoryDisplay>> CategoryDisplays_;
};

} // namespace Entities
