/*
 * Registers the saved index of a record and compares records by it, in the ascending order that
 * the generator's search from the last record backwards relies on.
 */
#include "framework/rewards/generators/ARangeIndexBundleDefinition.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ARangeIndexBundleRecord);

void ARangeIndexBundleRecord::Describe(TypeBuilder<ARangeIndexBundleRecord>& type) {
    type.Base<GeneratorRecord>();
    type.Field("Index", &ARangeIndexBundleRecord::Index_).Saved();
}

int ARangeIndexBundleRecord::CompareTo(const Ref<ARangeIndexBundleRecord>& other) const {
    return other ? Numbers::Compare(Index_, other->Index_) : 1;
}

} // namespace Qorv
