/*
 * Writes the level and the next value into the row's labels. The value arrives as finished text,
 * so the caller picks its format and unit, while the level is raised by one here: 0 reads as 1.
 */
#include "game/shell/upgrades/UpgradeRow.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/text/TextBinder.h"

namespace Entities {

REGISTER_TYPE(UpgradeRow);

void UpgradeRow::Describe(TypeBuilder<UpgradeRow>& type) {
    type.Base<Component>();
    type.Field("Level", &UpgradeRow::Level_).Required();
    type.Field("NextValue", &UpgradeRow::NextValue_).Required();
    type.Field("BoughtAnimation", &UpgradeRow::BoughtAnimation_);
}

void UpgradeRow::Show(int level, const std::string& nextValue) {
    Level_->SetParameterValue("LEVEL", level + 1);
    NextValue_->Content(nextValue);
}

} // namespace Entities
