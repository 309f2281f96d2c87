/*
 * Fills the parts of the ability views from a definition, with the level and the acquired mark
 * taken from the ability manager. A list hands one definition to each of its displays, and a
 * display in turn passes the type on to a type display and the evolving partners to a nested list.
 * The call is virtual, so a list whose entries are instance displays shows levels as well. Nothing
 * here listens for changes: a view shows what was true when it was last set.
 */
#include "game/battle/abilities/window/AbilityDisplays.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/battle/abilities/model/AbilityManager.h"
#include "game/common/views/StarLevelDisplay.h"

namespace Entities {

REGISTER_TYPE(AbilityTypeDisplay);
REGISTER_TYPE(AbilityDefinitionDisplay);
REGISTER_TYPE(AbilityInstanceDisplay);
REGISTER_TYPE(AbilityListDisplay);

void AbilityTypeDisplay::Describe(TypeBuilder<AbilityTypeDisplay>& type) {
    type.Base<Component>();
    type.Field("GraphicColors", &AbilityTypeDisplay::GraphicColors_);
    type.Field("ImageSprites", &AbilityTypeDisplay::ImageSprites_);
}

void AbilityTypeDisplay::SetDefinition(const Ref<AbilityTypeDefinition>& definition) {
    definition_ = definition;
    // With no type, the colours and sprites of the last one stay, and only the remembered
    // definition is cleared.
    if (!definition) return;
    GraphicColors_.ApplyPreset(definition->Colors());
    ImageSprites_.ApplyPreset(definition->Sprites());
}

void AbilityDefinitionDisplay::Describe(TypeBuilder<AbilityDefinitionDisplay>& type) {
    using Self = AbilityDefinitionDisplay;
    type.Base<Component>();
    type.Field("AbilityName", &Self::AbilityName_);
    type.Field("AbilityDescription", &Self::AbilityDescription_);
    type.Field("GraphicColors", &Self::GraphicColors_);
    type.Field("ImageSprites", &Self::ImageSprites_);
    type.Field("TypeDisplay", &Self::TypeDisplay_);
    type.Field("EvoAbilities", &Self::EvoAbilities_);
    type.Field("EvoAbilitiesToggle", &Self::EvoAbilitiesToggle_);
    type.Field("IsSetToggle", &Self::IsSetToggle_);
    type.Field("IsAcquiredToggle", &Self::IsAcquiredToggle_);
}

void AbilityDefinitionDisplay::SetDefinition(const Ref<AAbilityDefinition>& definition) {
    // The toggle is set before the early return because it is what marks the place as empty. The
    // texts and images below keep their last content when there is no definition.
    if (IsSetToggle_) IsSetToggle_->State(static_cast<bool>(definition));
    definition_ = definition;
    if (!definition) return;

    if (AbilityName_) AbilityName_->Content(definition->NameLocalized().ToString());
    if (AbilityDescription_) AbilityDescription_->Content(definition->DescriptionLocalized().ToString());
    // An ability without a type keeps the colours that were applied before.
    if (definition->Type()) GraphicColors_.ApplyPreset(definition->Type()->Colors());
    ImageSprites_.ApplyPreset(definition->Sprites());
    if (TypeDisplay_) TypeDisplay_->SetDefinition(definition->Type());
    if (IsAcquiredToggle_) IsAcquiredToggle_->State(AGame::Service<AbilityManager>()->HasAbility(definition));
    ShowPartners();
}

void AbilityDefinitionDisplay::ShowPartners() {
    const AbilityDefinitionList partners = definition_->VisibleEvolvingAbilities();
    // All three must hold: a list to fill, a definition that wants its partners shown, and at
    // least one visible partner. Without the list the toggle goes off too, so no frame appears
    // around nothing. definition_ is used unchecked, which is why this is called only after the
    // null check in SetDefinition.
    const bool show = EvoAbilities_ && definition_->ShowEvolvingAbilities() && !partners.empty();
    if (EvoAbilitiesToggle_) EvoAbilitiesToggle_->State(show);
    if (show) EvoAbilities_->SetAbilities(partners);
}

void AbilityInstanceDisplay::Describe(TypeBuilder<AbilityInstanceDisplay>& type) {
    type.Base<AbilityDefinitionDisplay>();
    type.Field("StarLevelDisplay", &AbilityInstanceDisplay::StarLevelDisplay_);
    type.Field("NewAbilityToggle", &AbilityInstanceDisplay::NewAbilityToggle_);
}

void AbilityInstanceDisplay::SetDefinition(const Ref<AAbilityDefinition>& definition) {
    Ref<AbilityInstance> held;
    AGame::Service<AbilityManager>()->TryGetAbility(definition, held);
    // An ability that the manager does not hold leaves held empty and is shown at level 0.
    SetInstance(definition, held ? held->Level() : 0);
}

void AbilityInstanceDisplay::SetInstance(const Ref<AAbilityDefinition>& definition, int level) {
    // The base class is named on purpose. A plain SetDefinition would reach the override above,
    // which calls this method again without end.
    AbilityDefinitionDisplay::SetDefinition(definition);
    if (StarLevelDisplay_) StarLevelDisplay_->SetLevel(level);
    // Levels 0 and 1 both turn the mark on, and from level 2 it is off.
    if (NewAbilityToggle_) NewAbilityToggle_->State(level < 2);
}

void AbilityInstanceDisplay::SetInstance(const Ref<AbilityInstance>& instance) {
    // Without an instance the display stays as it was; it is not emptied.
    if (instance) SetInstance(instance->Definition(), instance->Level());
}

void AbilityListDisplay::Describe(TypeBuilder<AbilityListDisplay>& type) {
    type.Base<Component>();
    type.Field("AbilityDisplays", &AbilityListDisplay::AbilityDisplays_);
}

void AbilityListDisplay::SetAbilities(const AbilityDefinitionList& abilities) {
    // The loop runs over the displays, not the abilities. With four displays and two abilities,
    // places 2 and 3 receive null and go empty; with five abilities the fifth is not shown.
    for (std::size_t index = 0; index < AbilityDisplays_.size(); ++index)
        if (const auto& display = AbilityDisplays_[index])
            display->SetDefinition(index < abilities.size() ? abilities[index] : nullptr);
}

} // namespace Entities
