/*
 * Keeps the seen offer IDs as a list in the save, in the order in which they were added. The
 * object is marked dirty only when the list has grown.
 */
#include "game/shop/packs/OffersSeenVariable.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(OffersSeenData);
REGISTER_TYPE(OffersSeenVariable);

void OffersSeenData::Describe(TypeBuilder<OffersSeenData>& type) {
    type.Base<APersistentVariableSaveObjectDirty>();
    type.Saved("SeenChapterPacks", &OffersSeenData::seen_);
}

void OffersSeenData::Add(const std::string& offerID) {
    if (Contains(offerID)) return;
    seen_.push_back(offerID);
    SetDirty(DirtyFlag::OnEndOfFrame);
}

} // namespace Entities
