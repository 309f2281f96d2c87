#pragma once
// A saved reference to a definition whose class is narrower than TBase, the class that its translator serves. For an ID
// that has left the game the translator hands out a TBase, which a Ref<TDefinition> would refuse, and the whole read
// with it. This reads as none then, and keeps the placeholder so that the ID is written back.
//
//   SavedDefinitionRef<HeroRarity, BaseRarityDefinition> Rarity_;
//   type.Field("Rarity", &HeroItem::Rarity_).Saved("Rrt");

#include "engine/reflection/Describe.h"

namespace Qorv {

template <class TDefinition, class TBase> class SavedDefinitionRef {
public:
    static void Describe(TypeBuilder<SavedDefinitionRef>& type) {
        type.Wraps(&SavedDefinitionRef::Stored, &SavedDefinitionRef::Store);
    }

    SavedDefinitionRef() = default;
    SavedDefinitionRef(const Ref<TDefinition>& definition) : stored_(definition), definition_(definition) {}

    const Ref<TDefinition>& Get() const { return definition_; }
    // The definition, or its placeholder.
    const Ref<TBase>& Stored() const { return stored_; }
    bool IsValid() const { return definition_ && definition_->IsValid(); }

private:
    void Store(const Ref<TBase>& stored) {
        stored_ = stored;
        definition_ = stored.template As<TDefinition>();
    }

    Ref<TBase> stored_;
    Ref<TDefinition> definition_;
};

} // namespace Qorv
