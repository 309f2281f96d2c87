/*
 * Starts and stops watching a requirement, with the steps of one in the reverse order of the
 * other.
 */
#include "framework/data/logic/IRequirement.h"

namespace Qorv {

void Watch(const Ref<IRequirement>& requirement, const Action<>& listener) {
    if (!requirement) return;
    requirement->RegisterListeners();
    if (const Ref<Signal<>> signal = requirement->StateChangedSignal()) signal->AddListener(listener.Weak());
}

void Unwatch(const Ref<IRequirement>& requirement, const Action<>& listener) {
    if (!requirement) return;
    // Pass the same action that Watch was given, although Watch added its weak form.
    if (const Ref<Signal<>> signal = requirement->StateChangedSignal()) signal->RemoveListener(listener);
    requirement->UnregisterListeners();
}

} // namespace Qorv
