#pragma once
// The step of start-up that asks the player to accept the terms, and whether adverts may be personalised: with the
// consent platform's form where the law asks for it, elsewhere with a popup of our own. Each is asked once.
//
// It is no service, and destroys its object when it is done. Whatever uses personal data names it as a dependency, and
// then reads the static properties.

#include "framework/core/services/ILoadable.h"
#include "framework/startup/consent/IConsentPlatform.h"

namespace Engine {
class RectTransform;
}

namespace Qorv {

class ConsentController;
class ErrorMessageDisplay;

class ConsentManager : public Component, public virtual ILoadable, public virtual IDependencyOwner {
public:
    static constexpr const char* PRIVACY_POLICY_AND_TOS_CONSENT_NAME = "PP&ToSConsent";
    static constexpr const char* PERSONALIZED_ADS_CONSENT_DISPLAYED_NAME = "PAConsentDisplayed";
    static constexpr const char* PERSONALIZED_ADS_CONSENT_NAME = "PAConsent";

    static void Describe(TypeBuilder<ConsentManager>& type);

    // The player's answers. A write reaches the disk at once.
    static bool PPToSConsentReceived();
    static void PPToSConsentReceived(bool isReceived);
    static bool PersonalizedAdsConsentDisplayed();
    static void PersonalizedAdsConsentDisplayed(bool isDisplayed);
    static bool PersonalizedAdsConsentReceived();
    static void PersonalizedAdsConsentReceived(bool isReceived);

    // What the consent platform reports. Without one, all are false.
    static bool IsSubjectToGDPR();
    static bool GDPRConsentRequired() { return IsSubjectToGDPR(); }
    static bool CMPConsentObtained();
    static bool CMPConsentNotRequired();

    bool SkipPersonalizedAds() const { return SkipPersonalizedAds_; }

    TypeSet GetDependencies() const override;
    Task<> Load(Action<float> progress) override;

    // True if it has opened the popup with the terms.
    bool TryGetPPToSConsent();
    void TryGetAndroidPAConsent();

private:
    static constexpr const char* NoInternetText =
        "Internet connection is necessary to continue. Please restart the game when the connection is established.";

    void OnTermsAnswered(bool isAccepted);
    void GoOnToPersonalizedAds();
    Task<> GetPersonalizedAdsConsent();
    // None if the platform has failed.
    Task<std::optional<ConsentStatus>> ShowConsentFormIfRequired();
    void ReportFormError(const ConsentFormError& error) const;
    void ActOn(ConsentStatus status);
    void AskWithOwnPopup();
    void OnPersonalizedAdsAnswered(bool isAllowed);
    void ShowErrorPanel(const std::string& message, const std::string& details = {}) const;
    Ref<RectTransform> PopupParent() const;

    bool ShowInWindowManager_ = true;
    Ref<RectTransform> RootTransform_;
    Ref<ConsentController> PrivacyPolicyAndToSTembrel_;
    bool SkipPersonalizedAds_ = false;
    Ref<ConsentController> PersonalizedAdsPopup_;
    Ref<ErrorMessageDisplay> ErrorMessageTembrel_;
    bool TCFConsentRequired_ = true; // Whether a failure of the platform stops the game.
    // Each is the text itself, or its term.
    std::string AndroidNoInternet_ = NoInternetText;
    std::string AndroidTimeout_ = NoInternetText;
    std::string ConsentNotObtained_ = "Your privacy choice could not be recorded. Please restart the game.";

    bool confirmationsFinished_ = false;
};

} // namespace Qorv
