#pragma once
// Say how many of a module's cards the player has found, and can end its grid with the silhouettes of the others. Such
// a view stands above the one that fills the grid, so that it comes second.

#include "framework/inventory/cards/equipped/EquippedCardsInventoryItemsModule.h"
#include "framework/inventory/cards/passive/PassiveCardsInventoryItemsModule.h"
#include "framework/inventory/displays/ItemDefinitionDisplays.h"
#include "framework/ui/lists/DynamicStagelList.h"
#include "framework/viewtree/ParentViewBehaviour.h"

namespace Engine {
class TextBinder;
}

namespace Entities {

template <class TModule> class ACardCollectionView : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<ACardCollectionView>& type);

protected:
    void OnShow() override;
    void OnHide() override;

    // The least rare come first.
    virtual void ShowMissing(const std::vector<Ref<ACardDefinition>>& definitions) {}

private:
    void Refresh();

    Ref<TextBinder> FoundText_;
    Ref<TModule> module_;
};

class ArtefactCollectionView : public ACardCollectionView<PassiveCardsInventoryItemsModule> {
public:
    static void Describe(TypeBuilder<ArtefactCollectionView>& type);

private:
    void ShowMissing(const std::vector<Ref<ACardDefinition>>& definitions) override;

    DynamicStagelList<ItemDefinitionDisplay> Silhouettes_;
};

// The grid of the skills lists the missing ones by itself.
class SkillCollectionView : public ACardCollectionView<EquippedCardsInventoryItemsModule> {};

} // namespace Entities
