#pragma once
// Puts a view into the state that a remote text names, once, so that its look can change without a new build. Without
// that value the view keeps the state of its template.

#include "framework/persistence/remote/RemoteValues.h"

namespace Qorv {
class AMultiStateBehaviour;
}

namespace Entities {

class RemoteConfigMultiStateSwitcher : public Component {
public:
    static void Describe(TypeBuilder<RemoteConfigMultiStateSwitcher>& type);

protected:
    void OnCreate() override;

private:
    void Apply(RemoteDataValue value, RemoteUpdateResolveResult result);

    RemoteConfigValueUpdater RemoteConfigStringValue_;
    Ref<AMultiStateBehaviour> MultiState_;
};

} // namespace Entities
