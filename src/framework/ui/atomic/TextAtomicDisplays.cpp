/*
 * Writes the name or the description of a source into an authored text block. Each
 * DisplayTargetType asks its source for the text at the moment of the call and keeps no copy, so a
 * later change shows only after another call. The availability types add nothing but their
 * registration.
 */
#include "framework/ui/atomic/TextAtomicDisplays.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"

namespace Qorv {

REGISTER_TYPE(NameTextAtomicUI);
REGISTER_TYPE(DescriptionTextAtomicUI);
REGISTER_TYPE(NameTextAvailabilityAtomicUI);
REGISTER_TYPE(DescriptionTextAvailabilityAtomicUI);

void NameTextAtomicUI::Describe(TypeBuilder<NameTextAtomicUI>& type) {
    type.Base<AChildAtomicDisplay<>>();
    type.Field("NameText", &NameTextAtomicUI::NameText_);
}

void NameTextAtomicUI::DisplayTargetType(INameTextSource& target) {
    // The text block is optional: without one the source isn't even asked.
    if (NameText_) NameText_->Content(target.NameText());
}

void DescriptionTextAtomicUI::Describe(TypeBuilder<DescriptionTextAtomicUI>& type) {
    type.Base<AChildAtomicDisplay<>>();
    type.Field("DescriptionText", &DescriptionTextAtomicUI::DescriptionText_);
}

void DescriptionTextAtomicUI::DisplayTargetType(IDescriptionTextSource& target) {
    if (DescriptionText_) DescriptionText_->Content(target.Description());
}

} // namespace Qorv
