#pragma once
// Redeems promotion codes. The back-end judges a code and says what it does; this service does that, and then has the
// back-end book the claim.
//
//     const PromoCodeState outcome = co_await AGame::Service<PromoCodeManager>()->Redeem("WELCOME");

#include "framework/core/services/AService.h"

namespace Qorv {
class WindowDefinition;
}

namespace Entities {

class APromoCodeAction;
class PromotionCodeDefinition;

enum class PromoCodeState {
    Default, // Nothing has been redeemed yet.
    PromoCodeNotValid,
    PromoCodeAlreadyRedeemed,
    PromoCodeRedeemed,
    PromoCodeCouldntBeRedeemed
};

class PromoCodeManager : public ALoadableServiceManager<PromoCodeManager> {
public:
    static void Describe(TypeBuilder<PromoCodeManager>& type);

    // Runs on, and pays, also if nobody waits for it any longer. Requests wait for one another, and for the claim of
    // the one before: until the back-end has booked that, the same code would pay again.
    Task<PromoCodeState> Redeem(std::string code);

    // The code's definition as a text, or the back-end's short word for why there is none. Nothing if the call fails.
    Task<std::optional<std::string>> ValidatePromoCodeWithServer(std::string code);
    Task<> ClaimPromoCodeWithServer(std::string code);

    // Pays nothing unless all of the code's rewards can be paid.
    bool HandlePromoCodeActions(const PromotionCodeDefinition& definition, const std::string& code);
    bool ParsePromoCodeAction(const Ref<APromoCodeAction>& action);

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float>) override { return {}; }

private:
    PromoCodeState Apply(const std::optional<std::string>& answer, const std::string& code);

    Ref<WindowDefinition> SpecialPromoCodeWindow_;

    bool isValidating_ = false;
    Task<> lastClaim_;
};

} // namespace Entities
