/*
 * Reads the older save into four public maps, under the same keys as QuestDataSO but without its
 * migrated flag.
 */
#include "framework/liveops/quests/QuestDataSOOld.h"

#include "framework/liveops/quests/AQuestInstance.h"

namespace Qorv {

REGISTER_TYPE(QuestDataSOOld);

void QuestDataSOOld::Describe(TypeBuilder<QuestDataSOOld>& type) {
    type.Base<AJsonNetSaveObjectDirty>();
    type.Saved("currQuests", &QuestDataSOOld::CurrentQuests);
    type.Saved("archive", &QuestDataSOOld::QuestArchive);
    type.Saved("rsts", &QuestDataSOOld::CategoryResetsCount);
    type.Saved("catData", &QuestDataSOOld::CategorySaveData);
}

// Empties all four maps, which is the state of a player without any quests.
void QuestDataSOOld::WriteDefaults() {
    CurrentQuests.clear();
    QuestArchive.clear();
    CategoryResetsCount.clear();
    CategorySaveData.clear();
}

} // namespace Qorv
