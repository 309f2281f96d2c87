#pragma once
// All that is saved of the player's quests, under the save IDs of their categories, and the variable that holds it.
// It only keeps the lists: whether a quest listens and who hears of a change is the category's business.
// Every change asks for a save at the end of the frame.

#include "engine/base/OrderedMap.h"
#include "framework/liveops/quests/QuestTypes.h"
#include "framework/persistence/variables/APersistentVariableDirty.h"

namespace Qorv {

class AQuestCategorySaveData;

class QuestDataSO : public APersistentVariableSaveObjectDirty {
public:
    using Category = AQuestCategoryDefinition;
    template <class T> using ByCategory = OrderedMap<std::string, T>;

    static void Describe(TypeBuilder<QuestDataSO>& type);

    // The flag that a change inside a quest raises.
    DirtyFlag QuestChangedDirtyFlag() const { return questChangedDirtyFlag_; }
    void QuestChangedDirtyFlag(DirtyFlag flag) { questChangedDirtyFlag_ = flag; }
    // Makes it hear of the changes inside the quests that were read from the save.
    void RegisterQuests();

    const QuestList& GetCurrentQuestsForCategory(const Category& category) const;
    const QuestList& GetQuestArchiveForCategory(const Category& category) const;
    int GetResetsCountForCategory(const Category& category) const;
    void IncrementResetsCountForCategory(const Category& category);
    Ref<AQuestCategorySaveData> GetCategorySaveData(const Category& category) const;
    void SetCategorySaveData(const Category& category, Ref<AQuestCategorySaveData> data);

    // Both pass over missing quests.
    void AddQuests(const QuestList& quests, const Category& category);
    void AddQuest(const QuestRef& quest, const Category& category);
    // The new quest takes the old one's place, if that is among the current ones.
    void ReplaceQuest(QuestRef oldQuest, QuestRef newQuest, const Category& category);

    // Moves the current quests that pass, last first, and gives them in that order.
    QuestList ArchiveQuests(const Category& category, const QuestFilter& filter);
    // Only this one drops the quest if the category keeps no archive.
    void ArchiveQuest(QuestRef quest, const Category& category);
    void ArchiveQuest(QuestRef quest);

    void ClearCurrentQuestsForCategory(const Category& category);
    // Drops the current quests that pass, last first, and gives them in that order.
    QuestList ClearCurrentQuestsForCategory(const Category& category, const QuestFilter& filter);
    void ClearQuestArchiveForCategory(const Category& category);
    // Drops it from every list, whichever category is named.
    void ClearQuest(QuestRef quest, const Category& category);

private:
    void DropMissingQuests();
    void Append(QuestList& list, const QuestRef& quest);
    QuestList TakeCurrentQuests(const Category& category, const QuestFilter& filter);
    void DropList(ByCategory<QuestList>& lists, const Category& category);
    void Hook(const QuestRef& quest);
    void Unhook(const QuestRef& quest);
    void OnQuestChanged() { SetDirty(questChangedDirtyFlag_); }
    void MarkChanged() { SetDirty(DirtyFlag::OnEndOfFrame); }

    ByCategory<QuestList> questArchive_;
    ByCategory<QuestList> currentQuests_;
    ByCategory<int> categoryResetsCount_;
    ByCategory<Ref<AQuestCategorySaveData>> categorySaveData_;
    bool migrated_ = false; // Saves have this key, and keep it as it is.
    DirtyFlag questChangedDirtyFlag_ = DirtyFlag::OnEndOfFrame;
};

class QuestsDataVariable : public APersistentVariableDirty<QuestDataSO> {
public:
    static void Describe(TypeBuilder<QuestsDataVariable>& type);

private:
    void ListAssets();

    // What saved quests refer to by name, because no translator knows it.
    std::vector<Ref<DataAsset>> Assets_;
};

} // namespace Qorv
