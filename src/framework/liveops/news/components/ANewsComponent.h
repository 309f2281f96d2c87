#pragma once
// The base of all components of news. They lie in an asset, and so outlive the instance that they belong to: whoever
// listens to one does so weakly.

#include "framework/liveops/news/components/INewsComponent.h"

namespace Qorv {

class ANewsComponent : public Object, public virtual INewsComponent {
public:
    static void Describe(TypeBuilder<ANewsComponent>& type);

    // At each start of the game.
    virtual void Initialize() {}
};

} // namespace Qorv
