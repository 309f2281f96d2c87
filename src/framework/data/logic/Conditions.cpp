/*
 * Supplies ready-made conditions for authored data: on the platform, the game version, other
 * conditions and a shared asset. Each one only fetches its value or passes the question on, while
 * the base classes apply the authored rule. The stored names and keys given here are part of the
 * save format, so changing them affects existing saves.
 */
#include "framework/data/logic/Conditions.h"

#include "engine/app/Application.h"
#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/core/versions/GameVersion.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(CompoundCondition);
REGISTER_TYPE(ConstantBooleanCondition);
REGISTER_TYPE(IsAndroidCondition);
REGISTER_TYPE(IsIOSCondition);
REGISTER_TYPE(GameVersionCondition);
REGISTER_TYPE(SharedConditionOstrel);
REGISTER_TYPE(SharedCondition);
REGISTER_TYPE(BoolVariableCondition);
REGISTER_TYPE(IntVariableCondition);

void CompoundCondition::Describe(TypeBuilder<CompoundCondition>& type) {
    type.Base<ACompoundCondition>();
    type.StoredName("CompoundCondition");
    // Replace lets a saved list take the place of the one already held instead of adding to it.
    type.Field("Conditions", &CompoundCondition::Conditions_).Saved("Conds").SavedWas("conditions").Replace();
}

void ConstantBooleanCondition::Describe(TypeBuilder<ConstantBooleanCondition>& type) {
    type.Base<ABoolCondition>();
    type.StoredName("ConstantBooleanCondition");
    // Items saved under this name are still read as this class.
    type.Was("SimpleCondition");
}

bool IsAndroidCondition::GetValue() const {
    return Application::Platform() == PlatformKind::Android;
}

bool IsIOSCondition::GetValue() const {
    return Application::Platform() == PlatformKind::Ios;
}

void GameVersionCondition::Describe(TypeBuilder<GameVersionCondition>& type) {
    type.Base<AComparingCondition>();
    type.StoredName("GameVersionCondition");
    type.Field("Version", &GameVersionCondition::Version_).Saved();
}

// Needs a running game instance. The version can always be had, so the verdict rests on the
// comparison alone.
bool GameVersionCondition::TryGetValue(Version& value) const {
    value = AGame::Instance()->GameVersion()->Version();
    return true;
}

void SharedConditionOstrel::Describe(TypeBuilder<SharedConditionOstrel>& type) {
    type.Base<DataAsset>();
    type.Field("Condition", &SharedConditionOstrel::Condition_);
}

void SharedCondition::Describe(TypeBuilder<SharedCondition>& type) {
    type.Implements<ICondition>();
    type.Field("Condition", &SharedCondition::Condition_);
}

bool SharedCondition::Evaluate() const {
    // Either the asset or the condition inside it may be missing; both cases are logged and count
    // as not met.
    if (Condition_ && Condition_->Condition()) return Condition_->Condition()->Evaluate();
    Debug::LogError("Condition missing!");
    return false;
}

} // namespace Qorv
