/*
 * Binds the two switches to their saved names; the second is saved as enablePicking, which is
 * shorter than its field's name.
 */
#include "framework/offers/skip/SkipitsConfig.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(SkipitsConfig);

void SkipitsConfig::Describe(TypeBuilder<SkipitsConfig>& type) {
    type.Base<EnhancedOstrel>();
    type.Field("EnableSkipits", &SkipitsConfig::EnableSkipits_).Saved("enableSkipits");
    type.Field("EnablePickingBetweenSkipAndVideo", &SkipitsConfig::EnablePickingBetweenSkipAndVideo_)
        .Saved("enablePicking");
}

} // namespace Qorv
