#pragma once
// The small views of an ability, of its type, of its level and of a list of abilities. Any of their parts may be left
// out.

#include "framework/ui/visuals/VisualSwitchers.h"
#include "game/battle/abilities/model/AbilityRequirement.h"

namespace Engine {
class TextBlock;
}

namespace Qorv {
class AToggleableBehaviour;
}

namespace Entities {

class AbilityInstance;
class AbilityListDisplay;
class AbilityTypeDefinition;
class StarLevelDisplay;

class AbilityTypeDisplay : public Component {
public:
    static void Describe(TypeBuilder<AbilityTypeDisplay>& type);

    const Ref<AbilityTypeDefinition>& Definition() const { return definition_; }
    void SetDefinition(const Ref<AbilityTypeDefinition>& definition);

private:
    ColorVisualSwitcher GraphicColors_;
    SpriteVisualSwitcher ImageSprites_;

    Ref<AbilityTypeDefinition> definition_;
};

class AbilityDefinitionDisplay : public Component {
public:
    static void Describe(TypeBuilder<AbilityDefinitionDisplay>& type);

    const Ref<AAbilityDefinition>& Definition() const { return definition_; }
    // With none, it shows an empty place.
    virtual void SetDefinition(const Ref<AAbilityDefinition>& definition);

private:
    void ShowPartners();

    Ref<TextBlock> AbilityName_, AbilityDescription_;
    ColorVisualSwitcher GraphicColors_;
    SpriteVisualSwitcher ImageSprites_;
    Ref<AbilityTypeDisplay> TypeDisplay_;
    Ref<AbilityListDisplay> EvoAbilities_;
    Ref<AToggleableBehaviour> EvoAbilitiesToggle_, IsSetToggle_, IsAcquiredToggle_;

    Ref<AAbilityDefinition> definition_;
};

class AbilityInstanceDisplay : public AbilityDefinitionDisplay {
public:
    static void Describe(TypeBuilder<AbilityInstanceDisplay>& type);

    // At the level at which it is held, or else at 0.
    void SetDefinition(const Ref<AAbilityDefinition>& definition) override;
    void SetInstance(const Ref<AAbilityDefinition>& definition, int level);
    void SetInstance(const Ref<AbilityInstance>& instance);

private:
    Ref<StarLevelDisplay> StarLevelDisplay_;
    Ref<AToggleableBehaviour> NewAbilityToggle_;
};

class AbilityListDisplay : public Component {
public:
    static void Describe(TypeBuilder<AbilityListDisplay>& type);

    // Displays that are left over show an empty place.
    void SetAbilities(const AbilityDefinitionList& abilities);

private:
    std::vector<Ref<AbilityDefinitionDisplay>> AbilityDisplays_;
};

} // namespace Entities
