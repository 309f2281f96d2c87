/*
 * Works out which cards of a module the player lacks, shows the count and hands the missing
 * definitions to the derived view. Showing the view starts listening to the inventory and
 * refreshes at once, and hiding it stops the listening.
 */
#include "game/battle/skills/lists/CardCollectionViews.h"

#include "engine/text/TextBinder.h"

namespace Entities {

template <class TModule> void ACardCollectionView<TModule>::Describe(TypeBuilder<ACardCollectionView>& type) {
    type.template Base<ParentViewBehaviour>();
    type.Field("FoundText", &ACardCollectionView::FoundText_).Required();
}

template <class TModule> void ACardCollectionView<TModule>::OnShow() {
    ParentViewBehaviour::OnShow();
    // Without the module there is no listener, which is why OnHide tests module_ as well.
    if (!AGame::TryGetService(module_)) return;
    module_->InventoryChangedSignal().AddEOFListener(Bind<&ACardCollectionView::Refresh>(this));
    Refresh();
}

template <class TModule> void ACardCollectionView<TModule>::OnHide() {
    if (module_) module_->InventoryChangedSignal().RemoveEOFListener(Bind<&ACardCollectionView::Refresh>(this));
    ParentViewBehaviour::OnHide();
}

template <class TModule> void ACardCollectionView<TModule>::Refresh() {
    const auto all = module_->AllItemDefinitions();
    // Starts from all definitions and strikes out the owned ones. A second copy of a card finds
    // nothing more to erase, so 3 different cards out of 10 leave 7, and FOUND is 3.
    std::vector<Ref<ACardDefinition>> missing(all.begin(), all.end());
    for (const auto& card : module_->GetAllItems())
        std::erase(missing, card->Definition());
    // A stable sort keeps the module's order among cards of equal rarity.
    std::ranges::stable_sort(missing, {}, [](const auto& definition) { return definition->ItemRarity()->SortIndex(); });

    FoundText_->SetParameterValue("FOUND", static_cast<int>(all.size() - missing.size()));
    FoundText_->SetParameterValue("ALL", static_cast<int>(all.size()));
    ShowMissing(missing);
}

// The bodies of the template are in this file, so it must be instantiated here for each module.
template class ACardCollectionView<PassiveCardsInventoryItemsModule>;
template class ACardCollectionView<EquippedCardsInventoryItemsModule>;

REGISTER_TYPE(ArtefactCollectionView);
REGISTER_TYPE(SkillCollectionView);

void ArtefactCollectionView::Describe(TypeBuilder<ArtefactCollectionView>& type) {
    type.Base<ACardCollectionView>();
    type.Field("Silhouettes", &ArtefactCollectionView::Silhouettes_);
}

void ArtefactCollectionView::ShowMissing(const std::vector<Ref<ACardDefinition>>& definitions) {
    const int count = static_cast<int>(definitions.size());
    Silhouettes_.UpdateActiveState(count, MissingItems::Create);
    for (int index = 0; index < count; ++index) {
        Silhouettes_[index]->SetDefinition(definitions[index]);
        // Moving each to the end in turn puts them behind their other siblings, in the order of
        // the definitions.
        Silhouettes_[index]->GetTransform().SetAsLastSibling();
    }
}

} // namespace Entities
