#include "framework/view/screens/transitions/AScreenTransition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AScreenTransition);

void AScreenTransition::Describe(TypeBuilder<AScreenTransition>& type) {
    type.Base<DataAsset>();
    type.Implements<IScreenTransition>();
    type.Field("UseUnscaledDeltaTime", &AScreenTransition::UseUnscaledDeltaTime_);
}

Task<> AScreenTransition::Play(float duration, Ease ease, Action<float> show) {
    for (float progress = 0; progress < 1;) {
        // Beyond its end an ease turns back, and the frame that loads a scene can be a long one.
        progress = duration > 0 ? std::min(progress + DeltaTime() / duration, 1.0f) : 1;
        show(EvaluateEase(ease, progress));
        co_await Wait::NextFrame();
    }
}

} // namespace Qorv
