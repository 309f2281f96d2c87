#pragma once
// A dungeon's tile in the list. It shows the selected level, and a tap opens the dungeon's window unless it is locked.

#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Button;
}

namespace Entities {

class DungeonDefinition;
class DungeonEntryView;

class DungeonEntryButtonController : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<DungeonEntryButtonController>& type);

    void SetDefinition(const Ref<DungeonDefinition>& definition);

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void Refresh() const;
    void OnClick() const;

    Ref<DungeonDefinition> Definition_;
    Ref<DungeonEntryView> View_;
    Ref<Button> Button_;
};

} // namespace Entities
