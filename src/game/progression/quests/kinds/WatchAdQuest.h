#pragma once
// Counts the rewarded videos that are watched to their end, and the tickets that are spent in their place.

#include "game/progression/quests/kinds/ACountingQuestInstance.h"

namespace Qorv {
class IAdInfo;
class IAds;
class SkipitsManager;
} // namespace Qorv

namespace Entities {

class WatchAdQuestDefinition : public ASingleRewardQuestDefinition {
public:
    static void Describe(TypeBuilder<WatchAdQuestDefinition>& type);

    QuestRef CreateInstance() override;

private:
    int AmountToWatch_ = 5;
};

class WatchAdQuestInstance : public ACountingQuestInstance {
public:
    static void Describe(TypeBuilder<WatchAdQuestInstance>& type);

    WatchAdQuestInstance() = default;
    WatchAdQuestInstance(int target, const Ref<AQuestDefinition>& definition)
        : ACountingQuestInstance(target, definition) {}

    void RegisterListeners() override;
    void UnRegisterListeners() override;

private:
    TextValue TitleValue() const override { return target_; }
    void ListenToVideos(Ref<IAds> ads);
    void ListenToTickets(Ref<SkipitsManager> skipits);
    void OnVideoCompleted(const std::string&, const Ref<IAdInfo>&) { Advance(); }
    void OnAdSkipped() { Advance(); }
};

} // namespace Entities
