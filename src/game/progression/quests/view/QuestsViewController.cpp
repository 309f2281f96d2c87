/*
 * Holds back the start of a window's quest lists until the quest data can be read. OnCreate asks
 * for the quest manager, the manager is asked to tell when it is initialized, and only then is
 * each display initialized.
 */
#include "game/progression/quests/view/QuestsViewController.h"

#include "engine/reflection/Describe.h"
#include "game/progression/quests/KvoQuestsManager.h"
#include "game/progression/quests/view/QuestCategoryDisplays.h"

namespace Entities {

REGISTER_TYPE(QuestsViewController);

void QuestsViewController::Describe(TypeBuilder<QuestsViewController>& type) {
    type.Base<AViewBehaviour>();
    type.Field("CategoryDisplays", &QuestsViewController::CategoryDisplays_);
}

void QuestsViewController::OnCreate() {
    AViewBehaviour::OnCreate();
    AGame::OnServiceWeak<QuestManager>(Bind<&QuestsViewController::OnQuestManager>(this));
}

void QuestsViewController::OnQuestManager(Ref<QuestManager> manager) {
    // The wait matters because the displays build their rows from the category's quests.
    manager.As<KvoQuestsManager>()->WhenInitialized()->Then(Bind<&QuestsViewController::InitializeDisplays>(this));
}

void QuestsViewController::InitializeDisplays() {
    for (const Ref<ABaseQuestCategoryDisplay>& display : CategoryDisplays_)
        display->Initialize();
}

} // namespace Entities
