#pragma once
// The list on the Dungeons tab: those that are open, the next one that isn't, and a tile that promises more.

#include "framework/ui/lists/DynamicStagelList.h"
#include "framework/viewtree/ParentViewBehaviour.h"

namespace Engine {
class RectTransform;
}

namespace Entities {

class DungeonEntryButtonController;

class DungeonsListController : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<DungeonsListController>& type);

protected:
    void OnShow() override;

private:
    using Tiles = DynamicStagelList<DungeonEntryButtonController>;

    void CreateList();
    void ShowDungeons();

    Ref<SceneObject> EntryButtonTembrel_;
    Ref<SceneObject> CommingSoonObjectTembrel_;
    Ref<RectTransform> Parent_;

    Ref<Tiles> tiles_;
    Ref<SceneObject> closingTile_;
};

} // namespace Entities
