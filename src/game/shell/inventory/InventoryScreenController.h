#pragma once
// The screen that switches between the hero's artefacts, with which it starts, and the skills.

#include "game/common/screens/ScreenController.h"

namespace Engine {
class Button;
}

namespace Qorv {
class AToggleableBehaviour;
}

namespace Entities {

class InventoryScreenController : public ScreenController {
public:
    static void Describe(TypeBuilder<InventoryScreenController>& type);

protected:
    void OnCreate() override;

private:
    enum class Tab { Artefacts, Skills };

    void SelectArtefactsTab() { Select(Tab::Artefacts); }
    void SelectSkillsTab() { Select(Tab::Skills); }
    void Select(Tab tab);

    Ref<SceneObject> ArtefactsView_, SkillsView_;
    Ref<AToggleableBehaviour> ArtefactsToggle_, SkillsToggle_, HeroesToggle_; // Optional.
    Ref<Button> SwitchToArtefactsButton_, SwitchToSkillsButton_;
};

} // namespace Entities
