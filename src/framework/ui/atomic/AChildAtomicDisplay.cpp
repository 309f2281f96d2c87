/*
 * Describes the untyped base of the child displays, which the concrete displays name as theirs.
 */
#include "framework/ui/atomic/AChildAtomicDisplay.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AChildAtomicDisplay<>);

void AChildAtomicDisplay<>::Describe(TypeBuilder<AChildAtomicDisplay>& type) {
    type.Base<AViewBehaviour>();
    type.Implements<IAtomicDisplay<>>();
}

} // namespace Qorv
