/*
 * Funnels both the steps and the forced completion through SetCount, which stores the count and
 * then reports the progress. The texts and the fraction are derived from the count and target_.
 */
#include "game/progression/quests/kinds/ACountingQuestInstance.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Describe.h"
#include "game/progression/quests/TitleAmount.h"

namespace Entities {

REGISTER_TYPE(ACountingQuestInstance);

void ACountingQuestInstance::Describe(TypeBuilder<ACountingQuestInstance>& type) {
    type.Base<ABaseQuestInstance>();
}

// A target of 0 counts as done and gives 1, which also avoids a division by zero.
float ACountingQuestInstance::CurrentProgress() const {
    return target_ > 0 ? static_cast<float>(Count()) / static_cast<float>(target_) : 1;
}

std::string ACountingQuestInstance::GetProgressText() const {
    return ProgressAmounts(Count(), target_);
}

void ACountingQuestInstance::PopulateLocalizeParams(LocalizedString& localizedString) const {
    ABaseQuestInstance::PopulateLocalizeParams(localizedString);
    localizedString.Variables().Set("VALUE", TitleValue());
    localizedString.Variables().Set("COUNT", target_);
}

TextValue ACountingQuestInstance::TitleValue() const {
    return Format("{0}x", target_);
}

// Adds in 64 bits, so 2147483640 + 10 is held at the int maximum in SetCount instead of
// overflowing.
void ACountingQuestInstance::Advance(int steps) {
    SetCount(std::int64_t{Count()} + steps);
}

// With 3 of 4 done, 5 steps end at 4.
void ACountingQuestInstance::AdvanceUpToTarget(int steps) {
    SetCount(std::min<std::int64_t>(std::int64_t{Count()} + steps, target_));
}

void ACountingQuestInstance::SetCount(std::int64_t count) {
    SaveData().CurrentValue(Numbers::SaturateToInt(count));
    OnQuestProgressed();
}

} // namespace Entities
