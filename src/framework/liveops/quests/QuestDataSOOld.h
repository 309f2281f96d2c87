#pragma once
// The earlier form of the quests' save, when it was a file of its own. Its keys are those of QuestDataSO.

#include "framework/liveops/quests/QuestDataSO.h"
#include "framework/persistence/storage/ASaveObject.h"

namespace Qorv {

class QuestDataSOOld : public AJsonNetSaveObjectDirty {
public:
    static void Describe(TypeBuilder<QuestDataSOOld>& type);

    void WriteDefaults() override;

    QuestDataSO::ByCategory<QuestList> CurrentQuests;
    QuestDataSO::ByCategory<QuestList> QuestArchive;
    QuestDataSO::ByCategory<int> CategoryResetsCount;
    QuestDataSO::ByCategory<Ref<AQuestCategorySaveData>> CategorySaveData;
};

} // namespace Qorv
