/*
 * Opens the platform's privacy options form on a click, and keeps the button's toggle in step with
 * the platform's requirement status. The toggle is set at the start and again after each form, as
 * the status may have changed by then.
 */
#include "framework/startup/consent/GoogleGDPRConsentButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/core/game/AGame.h"
#include "framework/startup/consent/IConsentPlatform.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(GoogleGDPRConsentButton);

namespace {

bool HasPrivacyOptions(const IConsentPlatform& platform) {
    const PrivacyOptionsRequirementStatus status = platform.GetPrivacyOptionsRequirementStatus();
    switch (status) {
    case PrivacyOptionsRequirementStatus::NotRequired: return false;
    // Unknown keeps the button on, so a player isn't shut out while the status is open.
    // ConsentManager::IsSubjectToGDPR is stricter and accepts Required alone.
    case PrivacyOptionsRequirementStatus::Unknown:
    case PrivacyOptionsRequirementStatus::Required: return true;
    }
    throw ArgumentOutOfRangeException(Format("Unknown privacy options status {0}", int(status)));
}

} // namespace

void GoogleGDPRConsentButton::Describe(TypeBuilder<GoogleGDPRConsentButton>& type) {
    type.Base<Component>();
    type.Field("Button", &GoogleGDPRConsentButton::Button_).Required();
    type.Field("DisableToggle", &GoogleGDPRConsentButton::DisableToggle_);
}

void GoogleGDPRConsentButton::OnStart() {
    Button_->OnClick().Add(Bind<&GoogleGDPRConsentButton::OnClicked>(this));
    UpdateDisabledState();
}

Task<> GoogleGDPRConsentButton::ShowPrivacyOptions() {
    const std::optional<ConsentFormError> error = co_await AGame::Service<IConsentPlatform>()->ShowPrivacyOptionsForm();
    if (error)
        Debug::LogErrorFormat("{0} Error showing privacy options form with error: {1}", Engine::TypeName(typeid(*this)),
                              error->message);
    // The form can outlast this button, so the toggle is touched only if the button still exists.
    if (!IsDestroyed()) UpdateDisabledState();
}

void GoogleGDPRConsentButton::UpdateDisabledState() const {
    const auto platform = AGame::Service<IConsentPlatform>();
    // True switches the button off, which is also the result without a platform.
    if (DisableToggle_) DisableToggle_->State(!platform || !HasPrivacyOptions(*platform));
}

} // namespace Qorv
