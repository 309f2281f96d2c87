/*
 * Saves the index under the shorter name Idx and compares elements by it alone, so two entries
 * with the same index rank as equal.
 */
#include "framework/utils/collections/ARangeIndexListElement.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ARangeIndexListElement);
void ARangeIndexListElement::Describe(TypeBuilder<ARangeIndexListElement>& type) {
    type.Field("Index", &ARangeIndexListElement::Index_).Saved("Idx");
}

int ARangeIndexListElement::CompareTo(const Ref<ARangeIndexListElement>& other) const {
    return other ? Numbers::Compare(Index_, other->Index_) : 1;
}

} // namespace Qorv
