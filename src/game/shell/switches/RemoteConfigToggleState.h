#pragma once
// Switches a view on or off by a remote truth value, once, so that its look can change without a new build. Without
// that value the view keeps the state of its template.

#include "framework/persistence/remote/RemoteValues.h"

namespace Qorv {
class AToggleableBehaviour;
}

namespace Entities {

class RemoteConfigToggleState : public Component {
public:
    static void Describe(TypeBuilder<RemoteConfigToggleState>& type);

protected:
    void OnCreate() override;

private:
    void Apply(RemoteDataValue value, RemoteUpdateResolveResult result);

    RemoteConfigValueUpdater RemoteConfigBoolValue_;
    Ref<AToggleableBehaviour> ToggleState_;
};

} // namespace Entities
