/*
 * Hands the download's progress unchanged to the fill amount of a picture, so 0.25 fills a quarter
 * of it. When that happens is up to the base class.
 */
#include "framework/startup/updates/RadialUpdateButtonController.h"

#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(RadialUpdateButtonController);

void RadialUpdateButtonController::Describe(TypeBuilder<RadialUpdateButtonController>& type) {
    type.Base<AUpdateButtonController>();
    type.Field("FillImage", &RadialUpdateButtonController::FillImage_).Required();
}

void RadialUpdateButtonController::UpdateDownloadProgress(float progress) {
    FillImage_->FillAmount(progress);
}

} // namespace Qorv
