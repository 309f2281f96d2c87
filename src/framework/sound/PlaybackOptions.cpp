/*
 * Registers both kinds of transition with the reflection system, so that data can fill their
 * private fields by the names given here.
 */
#include "framework/sound/PlaybackOptions.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(TransitionParameters);
REGISTER_TYPE(TransitionParametersPreset);

void TransitionParameters::Describe(TypeBuilder<TransitionParameters>& type) {
    type.Implements<ITransitionParameters>();
    type.Field("Duration", &TransitionParameters::Duration_);
    type.Field("InEase", &TransitionParameters::InEase_);
    type.Field("OutEase", &TransitionParameters::OutEase_);
}

void TransitionParametersPreset::Describe(TypeBuilder<TransitionParametersPreset>& type) {
    type.Base<DataAsset>();
    type.Implements<ITransitionParameters>();
    // The preset nests its whole TransitionParameters under one name instead of repeating the
    // three fields.
    type.Field("Parameters", &TransitionParametersPreset::Parameters_);
}

} // namespace Qorv
