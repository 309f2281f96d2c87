#pragma once
// A named list of equipment, from which rewards draw. Saves and remote data refer to it by its ID.

#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "framework/heroequip/gear/ABaseHeroEquipItemDefinition.h"

namespace Qorv {

class ItemCollection : public SavedDefinition {
public:
    static void Describe(TypeBuilder<ItemCollection>& type);

    template <class T = ABaseHeroEquipItemDefinition>
    std::vector<Ref<T>> GetItemDefinitions(const std::type_identity_t<ItemFilter<T>>& filter = nullptr) const {
        std::vector<Ref<T>> found;
        for (const Ref<ABaseHeroEquipItemDefinition>& item : Items_)
            if (Ref<T> match = item.As<T>(); match && (!filter || filter(match))) found.push_back(std::move(match));
        return found;
    }

private:
    std::vector<Ref<ABaseHeroEquipItemDefinition>> Items_;
};

class ItemCollectionDefinitionTranslator
    : public ADefinitionsTranslator<ItemCollection, ItemCollectionDefinitionTranslator> {};

} // namespace Qorv
