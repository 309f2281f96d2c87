/*
 * Fills in the window's name and icon while it is being prepared, from the feature that its
 * context refers to. Both widgets are optional, and a missing one is skipped.
 */
#include "game/progression/features/FakeFeatureWindowController.h"

#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "game/progression/features/FakeFeatureDefinition.h"

namespace Entities {

REGISTER_TYPE(FakeFeatureWindowContext);
REGISTER_TYPE(FakeFeatureWindowController);

void FakeFeatureWindowContext::Describe(TypeBuilder<FakeFeatureWindowContext>& type) {
    type.Field("Feature", &FakeFeatureWindowContext::Feature_);
}

void FakeFeatureWindowController::Describe(TypeBuilder<FakeFeatureWindowController>& type) {
    type.Base<AWindowController>();
    type.Field("FeatureNameText", &FakeFeatureWindowController::FeatureNameText_);
    type.Field("FeatureIconImage", &FakeFeatureWindowController::FeatureIconImage_);
}

void FakeFeatureWindowController::PrepareToOpenWindow(const Ref<FakeFeatureWindowContext>& context) {
    // A missing context and one whose feature is null end alike: the text and the image aren't
    // touched.
    if (!context || !context->Feature()) return;
    if (FeatureNameText_) FeatureNameText_->Content(context->Feature()->NameLocalized());
    if (FeatureIconImage_) FeatureIconImage_->SetSprite(context->Feature()->Icon());
}

} // namespace Entities
