/*
 * Settles which ad unit a format uses: the global data's unit for the current platform or, for
 * callers of TakeUnit, the component's own ID when there is no such data.
 */
#include "framework/ads/mediation/formats/AMediationFormat.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

void AMediationFormat::Describe(TypeBuilder<AMediationFormat>& type) {
    type.Base<Component>();
    type.Field("AndroidIdObsolete", &AMediationFormat::AndroidIdObsolete_).Was("ADUnitId").Was("AndroidId");
    type.Field("IosIdObsolete", &AMediationFormat::IosIdObsolete_).Was("IosId");
}

bool AMediationFormat::TryTakeGlobalUnit(UnitGetter unit) {
    const auto data = GlobalData::Get<ApplovinMaxGlobalData>();
    // Without the data adUnitId_ keeps its value.
    if (data) adUnitId_ = (data->CurrentPlatformUnitIDs().*unit)();
    return bool(data);
}

void AMediationFormat::TakeUnit(UnitGetter unit) {
    if (!TryTakeGlobalUnit(unit)) adUnitId_ = AndroidIdObsolete_;
}

} // namespace Qorv
