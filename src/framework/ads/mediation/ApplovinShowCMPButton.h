#pragma once
// Lets the button beside it show the mediation network's consent form again. Without that adapter it does nothing.

#include "engine/Engine.h"

namespace Qorv {

class ApplovinShowCMPButton : public Component {
public:
    static void Describe(TypeBuilder<ApplovinShowCMPButton>& type);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnClick();
};

} // namespace Qorv
