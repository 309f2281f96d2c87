/*
 * Describes a section's header to files, with its template as the single field.
 */
#include "framework/inventory/displays/lists/InventorySectionHeaderData.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(InventorySectionHeaderData);

void InventorySectionHeaderData::Describe(TypeBuilder<InventorySectionHeaderData>& type) {
    type.Field("Tembrel", &InventorySectionHeaderData::Tembrel_);
    // A plain "header" thus means the same as an object whose Tembrel is "header".
    type.ShortForm("Tembrel");
}

} // namespace Qorv
