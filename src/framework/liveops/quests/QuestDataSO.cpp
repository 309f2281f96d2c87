/*
 * Files quests under their category's save ID, in one map of current lists and one of archived
 * ones, and asks for a save when these change. A quest appended to a list gets a listener on its
 * dirty signal, so that its own progress reaches the save too; clearing takes the listener off.
 * Quests read from a save skip that path, so RegisterQuests has to run after loading.
 */
#include "framework/liveops/quests/QuestDataSO.h"

#include "framework/data/json/OstrelConverter.h"
#include "framework/liveops/quests/AQuestCategoryDefinition.h"

namespace Qorv {
namespace {

// Looks up without creating an entry. An unknown category reads as an empty list, a count of 0 or
// a null reference, all from one shared static, which lets the getters return references.
template <class T> const T& EntryOrDefault(const QuestDataSO::ByCategory<T>& entries, const std::string& saveID) {
    static const T none{};
    const T* entry = entries.Find(saveID);
    return entry ? *entry : none;
}

} // namespace

REGISTER_TYPE(QuestDataSO);
REGISTER_TYPE(QuestsDataVariable);

// The strings are the keys in existing saves, so a renamed one would no longer find its data. The
// dirty flag for quest changes is not saved and starts at its default in each session.
void QuestDataSO::Describe(TypeBuilder<QuestDataSO>& type) {
    type.Base<APersistentVariableSaveObjectDirty>();
    type.Saved("archive", &QuestDataSO::questArchive_);
    type.Saved("currQuests", &QuestDataSO::currentQuests_);
    type.Saved("rsts", &QuestDataSO::categoryResetsCount_);
    type.Saved("catData", &QuestDataSO::categorySaveData_);
    type.Saved("migrated", &QuestDataSO::migrated_);
    type.AfterDeserialize<&QuestDataSO::DropMissingQuests>();
}

// An entry that is null or of an unknown type reads as null. Taking these out here lets the loops
// and filters below dereference each quest unchecked.
void QuestDataSO::DropMissingQuests() {
    for (ByCategory<QuestList>* lists : {&currentQuests_, &questArchive_})
        for (auto& [saveID, quests] : *lists)
            std::erase(quests, nullptr);
}

void QuestDataSO::RegisterQuests() {
    for (const ByCategory<QuestList>* lists : {&currentQuests_, &questArchive_})
        for (const auto& [saveID, quests] : *lists)
            for (const QuestRef& quest : quests)
                Hook(quest);
}

const QuestList& QuestDataSO::GetCurrentQuestsForCategory(const Category& category) const {
    return EntryOrDefault(currentQuests_, category.SaveID());
}

const QuestList& QuestDataSO::GetQuestArchiveForCategory(const Category& category) const {
    return EntryOrDefault(questArchive_, category.SaveID());
}

int QuestDataSO::GetResetsCountForCategory(const Category& category) const {
    return EntryOrDefault(categoryResetsCount_, category.SaveID());
}

// A category without a count gets one of 0 first, so its first reset gives 1.
void QuestDataSO::IncrementResetsCountForCategory(const Category& category) {
    ++categoryResetsCount_[category.SaveID()];
    MarkChanged();
}

Ref<AQuestCategorySaveData> QuestDataSO::GetCategorySaveData(const Category& category) const {
    return EntryOrDefault(categorySaveData_, category.SaveID());
}

void QuestDataSO::SetCategorySaveData(const Category& category, Ref<AQuestCategorySaveData> data) {
    categorySaveData_[category.SaveID()] = std::move(data);
    MarkChanged();
}

// The list passed in must not be the category's own current list, since appending to that would
// invalidate the loop. Duplicates are not looked for.
void QuestDataSO::AddQuests(const QuestList& quests, const Category& category) {
    QuestList& current = currentQuests_[category.SaveID()];
    for (const QuestRef& quest : quests)
        if (quest) Append(current, quest);
    MarkChanged();
}

void QuestDataSO::AddQuest(const QuestRef& quest, const Category& category) {
    if (quest) AddQuests({quest}, category);
}

// Inserts before the old quest and then archives that one: with c for a, a b becomes c a b and
// then c b. The quests come by value, because the list may hold the very reference the caller
// passed.
void QuestDataSO::ReplaceQuest(QuestRef oldQuest, QuestRef newQuest, const Category& category) {
    QuestList* current = currentQuests_.Find(category.SaveID());
    if (!current || !newQuest) return;
    const auto place = std::ranges::find(*current, oldQuest);
    if (place == current->end()) return;
    current->insert(place, newQuest);
    Hook(newQuest);
    ArchiveQuest(oldQuest, category);
}

// Does not ask whether the category keeps an archive. From a b c with no filter, the archive
// receives c, b, a.
QuestList QuestDataSO::ArchiveQuests(const Category& category, const QuestFilter& filter) {
    const QuestList moved = TakeCurrentQuests(category, filter);
    for (const QuestRef& quest : moved)
        Append(questArchive_[category.SaveID()], quest);
    MarkChanged();
    return moved;
}

// The quest is archived even if it was not among the current ones.
void QuestDataSO::ArchiveQuest(QuestRef quest, const Category& category) {
    if (!quest) return;
    if (QuestList* current = currentQuests_.Find(category.SaveID())) std::erase(*current, quest);
    if (category.KeepArchivedQuests()) Append(questArchive_[category.SaveID()], quest);
    MarkChanged();
}

// Finds the category by searching the current lists, and archives under the save ID where the
// quest was. A quest found in none of them is not archived.
void QuestDataSO::ArchiveQuest(QuestRef quest) {
    for (auto& [saveID, current] : currentQuests_)
        if (std::erase(current, quest) > 0) Append(questArchive_[saveID], quest);
    MarkChanged();
}

void QuestDataSO::ClearCurrentQuestsForCategory(const Category& category) {
    DropList(currentQuests_, category);
}

QuestList QuestDataSO::ClearCurrentQuestsForCategory(const Category& category, const QuestFilter& filter) {
    const QuestList dropped = TakeCurrentQuests(category, filter);
    for (const QuestRef& quest : dropped)
        Unhook(quest);
    MarkChanged();
    return dropped;
}

void QuestDataSO::ClearQuestArchiveForCategory(const Category& category) {
    DropList(questArchive_, category);
}

// The copy in the parameter keeps the quest alive through the erasing, so that it can still be
// unhooked afterwards.
void QuestDataSO::ClearQuest(QuestRef quest, const Category& category) {
    if (!quest) return;
    for (ByCategory<QuestList>* lists : {&currentQuests_, &questArchive_})
        for (auto& [saveID, quests] : *lists)
            std::erase(quests, quest);
    Unhook(quest);
    MarkChanged();
}

void QuestDataSO::Append(QuestList& list, const QuestRef& quest) {
    list.push_back(quest);
    Hook(quest);
}

// Walks from the back. After an erase the iterator stands behind the gap, and the next decrement
// reaches the element before it, so none is skipped. Hooks and the save request are left to the
// callers.
QuestList QuestDataSO::TakeCurrentQuests(const Category& category, const QuestFilter& filter) {
    QuestList taken;
    QuestList* current = currentQuests_.Find(category.SaveID());
    if (!current) return taken;
    for (auto quest = current->end(); quest != current->begin();) {
        --quest;
        if (filter && !filter(**quest)) continue;
        taken.push_back(*quest);
        quest = current->erase(quest);
    }
    return taken;
}

// Unhooks while the list still holds the quests, then removes the whole entry and not just its
// contents.
void QuestDataSO::DropList(ByCategory<QuestList>& lists, const Category& category) {
    for (const QuestRef& quest : EntryOrDefault(lists, category.SaveID()))
        Unhook(quest);
    lists.erase(category.SaveID());
    MarkChanged();
}

void QuestDataSO::Hook(const QuestRef& quest) {
    quest->SetDirtySignal().AddListener(Bind<&QuestDataSO::OnQuestChanged>(this).Weak());
}

void QuestDataSO::Unhook(const QuestRef& quest) {
    quest->SetDirtySignal().RemoveListener(Bind<&QuestDataSO::OnQuestChanged>(this));
}

void QuestsDataVariable::Describe(TypeBuilder<QuestsDataVariable>& type) {
    type.Base<APersistentVariableDirty>();
    type.Field("Assets", &QuestsDataVariable::Assets_);
    type.AfterLoad<&QuestsDataVariable::ListAssets>();
}

// With no assets listed, no dictionary is set.
void QuestsDataVariable::ListAssets() {
    if (Assets_.empty()) return;
    const auto dictionary = New<OstrelDictionary>();
    for (const Ref<DataAsset>& asset : Assets_)
        dictionary->AddEntry(asset);
    CustomOstrelDictionary(dictionary);
}

} // namespace Qorv
