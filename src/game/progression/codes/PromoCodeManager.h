#pragma once
// Redeems promotion codes. The back-end judges a code and says what it does; this service does that, and then has the
// back-end book the claim. It remembers a code until that has happened, since the back-end would let it pay again.
//
//     const PromoCodeState outcome = co_await AGame::Service<PromoCodeManager>()->Redeem("WELCOME");

#include "framework/core/services/AService.h"

namespace Qorv {
class PersistentStringListVariable;
class WindowDefinition;
} // namespace Qorv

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

    // Runs on, and pays, also if nobody waits for it any longer. Requests wait for one another.
    Task<PromoCodeState> Redeem(std::string code);

    // The code's definition as a text, or the back-end's short word for why there is none. Nothing if the call fails.
    Task<std::optional<std::string>> ValidatePromoCodeWithServer(std::string code);
    Task<> ClaimPromoCodeWithServer(std::string code);

    // Pays nothing unless all of the code's rewards can be paid.
    bool HandlePromoCodeActions(const PromotionCodeDefinition& definition, const std::string& code);
    bool ParsePromoCodeAction(const Ref<APromoCodeAction>& action);

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float>) override;

private:
    PromoCodeState Apply(const std::optional<std::string>& answer, const std::string& code);
    void SetUnbooked(const std::string& code, bool isUnbooked);

    Ref<WindowDefinition> SpecialPromoCodeWindow_;
    Ref<PersistentStringListVariable> UnbookedCodes_;

    bool isValidating_ = false;
};

} // namespace Entities
