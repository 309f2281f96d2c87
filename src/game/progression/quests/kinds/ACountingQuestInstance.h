#pragma once
// A quest that counts up to a target. The target is fixed when the quest is made, and each kind saves it under a key
// of its own.

#include "game/progression/quests/ABaseQuestInstance.h"

namespace Entities {

class ACountingQuestInstance : public ABaseQuestInstance<PrimitiveQuestSaveData<int>> {
public:
    static void Describe(TypeBuilder<ACountingQuestInstance>& type);

    int Count() const { return SaveData().CurrentValue(); }
    int Target() const { return target_; }

    bool IsCompleted() const override { return Count() >= target_; }
    // The last step may carry it past 1.
    float CurrentProgress() const override;
    std::string GetProgressText() const override;
    void PopulateLocalizeParams(LocalizedString& localizedString) const override;
    void SetQuestComplete() override { SetCount(target_); }

protected:
    ACountingQuestInstance() = default;
    ACountingQuestInstance(int target, const Ref<AQuestDefinition>& definition)
        : ABaseQuestInstance(definition), target_(target) {}

    // What fills the gap VALUE of the title. It is a text like "3x", unless the kind gives the bare number.
    virtual TextValue TitleValue() const;

    void Advance(int steps = 1);
    void AdvanceUpToTarget(int steps);

    int target_ = 0;

private:
    void SetCount(std::int64_t count);
};

// A quest that hears one event of the global bus.
template <class TEvent, class TQuest = ACountingQuestInstance> class AEventQuestInstance : public TQuest {
public:
    void RegisterListeners() override {
        AGame::GlobalEventAggregator()->Register<TEvent>(Bind<&AEventQuestInstance::OnEvent>(this));
    }
    void UnRegisterListeners() override {
        if (const auto& bus = AGame::GlobalEventAggregator())
            bus->Unregister<TEvent>(Bind<&AEventQuestInstance::OnEvent>(this));
    }

protected:
    using TQuest::TQuest;

    virtual void OnEvent(const TEvent& event) = 0;
};

} // namespace Entities
