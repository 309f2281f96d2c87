/*
 * Registers the campaign progress with the names it is saved under, and makes the value that a
 * reset starts from.
 */
#include "game/battle/campaign/GameProgress.h"

#include "framework/data/json/SaveSerializer.h"

namespace Entities {

REGISTER_TYPE(GameProgressData);
REGISTER_TYPE(GameProgressVariable);

void GameProgressData::Describe(TypeBuilder<GameProgressData>& type) {
    // The short names are the keys in the save. Changing one cuts that field off from the saves
    // that already exist.
    type.Field("Timeline", &GameProgressData::Timeline).Saved("TL");
    type.Field("PlayerAge", &GameProgressData::PlayerAge).Saved("PlAge");
    type.Field("UnlockedEnemyAge", &GameProgressData::UnlockedEnemyAge).Saved("UnlEnAge");
    type.Field("SelectedEnemyAge", &GameProgressData::SelectedEnemyAge).Saved("SelEnAge");
    type.Field("Unit2Unlocked", &GameProgressData::Unit2Unlocked).Saved("U2Unl");
    type.Field("Unit3Unlocked", &GameProgressData::Unit3Unlocked).Saved("U3Unl");
    type.Field("ProductionLevel", &GameProgressData::ProductionLevel).Saved("ProdLvl");
    type.Field("BaseLevel", &GameProgressData::BaseLevel).Saved("BaseLvl");
    type.Field("UpgradePerformed", &GameProgressData::UpgradePerformed).Saved("UpgPerformed");
}

void GameProgressVariable::Describe(TypeBuilder<GameProgressVariable>& type) {
    type.Base<ABasePersistentVariable<Ref<GameProgressData>>>();
    type.Field("InitialValue", &GameProgressVariable::InitialValue_);
}

// Writing the initial value out and reading it back gives a separate object. The GameplayPreset
// changes the progress in place, so handing out InitialValue_ itself would let play alter what the
// next reset returns. Without an initial value, the defaults of the struct apply.
Ref<GameProgressData> GameProgressVariable::GetDefaultValue() {
    if (!InitialValue_) return New<GameProgressData>();
    auto&& serializer = SaveSerializer::PlainSerializer();
    return serializer.Deserialize<Ref<GameProgressData>>(serializer.Serialize(InitialValue_));
}

} // namespace Entities
