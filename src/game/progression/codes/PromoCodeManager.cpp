/*
 * Redeems promo codes in two steps around the payment. Redeem() has the server validate a code,
 * reads the answer as a definition and carries out its actions on the device; only then is the
 * server told to book the code as used. Between payment and booking the code stands in a saved
 * list, which stops a second payment and lets the next start repeat the booking. Validation runs
 * for one code at a time, while bookings run unattended.
 */
#include "game/progression/codes/PromoCodeManager.h"

#include "engine/base/Finally.h"
#include "engine/reflection/Describe.h"
#include "framework/data/json/SaveSerializer.h"
#include "framework/online/core/OrmunGameServicesManager.h"
#include "framework/online/functions/CloudCodeManager.h"
#include "framework/persistence/storage/SavingManager.h"
#include "framework/persistence/variables/PersistentListVariables.h"
#include "framework/rewards/claiming/RewardPayment.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowManager.h"
#include "game/progression/codes/PromotionCodeDefinition.h"
#include "game/shop/claiming/ClaimMetaData.h"

namespace Entities {
namespace {

constexpr const char* ServerModule = "PromoCodes";

// Validation answers with one of these marks or with the definition itself, so Apply() must rule
// them out before it parses.
constexpr std::string_view EmptyCode = "0";
constexpr std::string_view InvalidCode = "-1";
constexpr std::string_view AlreadyRedeemed = "-2";
constexpr std::string_view ExpiredCode = "-3";

Task<ZelResponse<std::string>> Call(const char* function, const std::string& code) {
    return AGame::Service<CloudCodeManager>()->CallModuleEndpoint<std::string>(
        ServerModule, function, JsonValue::Object({{"promoCode", code}}));
}

// A code that does something unknown isn't valid before the update that knows it, or it would be used up for nothing.
Ref<PromotionCodeDefinition> ReadDefinition(const std::string& answer) {
    // The switch is shared by all who use the serializer, so it is turned off just for this read
    // and put back on the way out, also when parsing throws.
    bool& passesOverUnknown = SaveSerializer::IgnoreMissingTypeInBinder;
    const Finally restore([&, usual = std::exchange(passesOverUnknown, false)] { passesOverUnknown = usual; });
    try {
        return JsonNetDataStorageUtils::Deserialize<Ref<PromotionCodeDefinition>>(answer);
    } catch (const std::exception&) {
        return nullptr;
    }
}

// An action that isn't a reward passes, as there is nothing to pay. A reward needs a claimer that
// can take all of it.
bool IsPayable(const Ref<APromoCodeAction>& action) {
    const auto reward = action.As<RewardPromoCodeAction>();
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    return !reward || (claimer && claimer->CanBeFullyClaimed(reward->RewardInstance()));
}

} // namespace

REGISTER_ENUM(PromoCodeState, Default, PromoCodeNotValid, PromoCodeAlreadyRedeemed, PromoCodeRedeemed,
              PromoCodeCouldntBeRedeemed);
REGISTER_TYPE(PromoCodeManager);

void PromoCodeManager::Describe(TypeBuilder<PromoCodeManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("SpecialPromoCodeWindow", &PromoCodeManager::SpecialPromoCodeWindow_);
    type.Field("UnbookedCodes", &PromoCodeManager::UnbookedCodes_).Required();
}

void PromoCodeManager::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<OrmunGameServicesManager>();
}

Task<> PromoCodeManager::LoadRoutine(Action<float>) {
    // Loops over a copy, because a booking removes its code from the list. Loading doesn't wait
    // for the server.
    for (const std::string& code : std::vector(UnbookedCodes_->List()))
        ClaimPromoCodeWithServer(code).Forget();
    return {};
}

Task<PromoCodeState> PromoCodeManager::Redeem(std::string code) {
    code = PromotionCodeDefinition::Normalize(code); // However it is written, it is the same code.
    // Calls queue up here. The list must be searched after the wait, since the call ahead may just
    // have paid out the same code.
    while (isValidating_)
        co_await Wait::NextFrame();
    // The reward has been paid but the server may not know yet, and would then call the code
    // valid. So it isn't asked; the booking is tried again instead.
    if (std::ranges::count(UnbookedCodes_->List(), code) > 0) {
        ClaimPromoCodeWithServer(code).Forget();
        co_return PromoCodeState::PromoCodeAlreadyRedeemed;
    }
    isValidating_ = true;
    // Lowers the flag even if the request throws; otherwise each later call would wait for ever.
    const Finally end([this] { isValidating_ = false; });
    co_return Apply(co_await ValidatePromoCodeWithServer(code), code);
}

Task<std::optional<std::string>> PromoCodeManager::ValidatePromoCodeWithServer(std::string code) {
    const auto response = co_await Call("ValidatePromoCode", code);
    if (response.Sucessfull()) co_return response.Value();
    Debug::LogError("Failed to validate promo code: " + response.FailureReason().value_or(""));
    co_return std::nullopt;
}

PromoCodeState PromoCodeManager::Apply(const std::optional<std::string>& answer, const std::string& code) {
    using enum PromoCodeState;
    if (answer == AlreadyRedeemed) return PromoCodeAlreadyRedeemed;
    // A failed request arrives as no answer at all and is reported like an unknown code; nothing
    // has been paid, so the player can try again.
    if (!answer || answer->empty() || answer == EmptyCode || answer == InvalidCode || answer == ExpiredCode)
        return PromoCodeNotValid;
    const auto definition = ReadDefinition(*answer);
    if (!definition) return PromoCodeNotValid;
    return HandlePromoCodeActions(*definition, code) ? PromoCodeRedeemed : PromoCodeCouldntBeRedeemed;
}

bool PromoCodeManager::HandlePromoCodeActions(const PromotionCodeDefinition& definition, const std::string& code) {
    const auto& actions = definition.Actions();
    const auto carryOut = [this](const Ref<APromoCodeAction>& action) { return ParsePromoCodeAction(action); };
    // Everything is checked before anything is paid: if the second of two rewards can't be claimed
    // in full, the first isn't paid either. A definition without actions passes both tests and
    // counts as redeemed.
    if (!std::ranges::all_of(actions, IsPayable) || !std::ranges::all_of(actions, carryOut)) {
        Debug::LogError("Failed to parse promo code action.");
        return false;
    }
    // Noted before the booking starts, so that a game closed before the server answers finds the
    // code at its next start.
    SetUnbooked(code, true);
    ClaimPromoCodeWithServer(code).Forget();
    return true;
}

// It is saved with the rewards, at the end of the frame.
void PromoCodeManager::SetUnbooked(const std::string& code, bool isUnbooked) {
    std::vector<std::string>& codes = UnbookedCodes_->List();
    // Removing first keeps a code from standing in the list twice.
    std::erase(codes, code);
    if (isUnbooked) codes.push_back(code);
    UnbookedCodes_->SetDirty(DirtyFlag::OnEndOfFrame);
}

bool PromoCodeManager::ParsePromoCodeAction(const Ref<APromoCodeAction>& action) {
    if (const auto reward = action.As<RewardPromoCodeAction>())
        return TryPay(reward->RewardInstance(), New<OpenWindowClaimMetaData>(ClaimWindowBehavior::ShowOnlySummary));
    if (const auto special = action.As<ASpecialPromoCodeAction>()) {
        // The window opens only once the claim has succeeded, and receives the action as its
        // context.
        if (!special->TryClaimReward()) return false;
        AGame::Service<WindowManager>()->OpenWindowOnRoot(SpecialPromoCodeWindow_, special);
    }
    return true;
}

// On a full disk the rewards may still be lost, and then the code must be good for another try.
Task<> PromoCodeManager::ClaimPromoCodeWithServer(std::string code) {
    // The list is saved at the end of a frame, so the start of a later one is where the outcome
    // can be seen. Until a save succeeds, the server isn't told.
    co_await Wait::Until(&SavingManager::HasSavedLastFrame).At(FramePoint::FrameStart);
    const auto response = co_await Call("ClaimPromoCode", code);
    if (!response.Sucessfull())
        Debug::LogError("Failed to redeem promo code: " + response.FailureReason().value_or(""));
    // With these two errors the server hasn't judged the code, so it stays in the list for the
    // next start or the next attempt to redeem it.
    const bool isAnswered = response.ErrorCode() != RequestFailedException::Unreachable &&
                            response.ErrorCode() != RequestFailedException::InvalidToken;
    if (isAnswered) SetUnbooked(code, false); // A refusal is an answer too.
}

} // namespace Entities
