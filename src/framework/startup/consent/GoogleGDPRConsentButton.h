#pragma once
// A button for the settings that opens the consent platform's form again. It is off where no such form is required.

#include "engine/Engine.h"

namespace Engine {
class Button;
}

namespace Qorv {

class AToggleableBehaviour;

class GoogleGDPRConsentButton : public Component {
public:
    static void Describe(TypeBuilder<GoogleGDPRConsentButton>& type);

protected:
    void OnStart() override;

private:
    void OnClicked() { ShowPrivacyOptions().Forget(); }
    Task<> ShowPrivacyOptions();
    void UpdateDisabledState() const;

    Ref<Button> Button_;
    Ref<AToggleableBehaviour> DisableToggle_;
};

} // namespace Qorv
