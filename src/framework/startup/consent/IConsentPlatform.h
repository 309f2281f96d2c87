#pragma once
// The outside service that knows where the law asks for a consent form, shows that form and keeps the answer.

#include "engine/Engine.h"

#include <optional>

namespace Qorv {

enum class ConsentStatus { Unknown, NotRequired, Required, Obtained };
enum class PrivacyOptionsRequirementStatus { Unknown, NotRequired, Required };

struct ConsentFormError {
    static constexpr int NoInternet = 2;
    static constexpr int Timeout = 4;

    int code = 0;
    std::string message;
};

class IConsentPlatform {
public:
    // Finishes on the main thread, with none if all went well. That of a form finishes when the form is dismissed.
    using Call = Task<std::optional<ConsentFormError>>;

    virtual ~IConsentPlatform() = default;

    virtual Call UpdateConsentInformation() = 0;
    virtual bool CanRequestAds() const = 0;
    virtual Call LoadAndShowConsentFormIfRequired() = 0;
    virtual ConsentStatus GetConsentStatus() const = 0;
    virtual PrivacyOptionsRequirementStatus GetPrivacyOptionsRequirementStatus() const = 0;
    virtual Call ShowPrivacyOptionsForm() = 0;
    // The player may take any time over a form; without one, the platform's silence counts as a failure.
    virtual bool IsFormShown() const = 0;
};

} // namespace Qorv
