#pragma once
// Marks the place for cheats beside the purchasing service. There are none, so it removes itself.

#include "engine/Engine.h"

namespace Qorv {

class IAPManagerCheats : public Component {
public:
    static void Describe(TypeBuilder<IAPManagerCheats>& type);

protected:
    void OnStart() override { Destroy(this); }
};

} // namespace Qorv
