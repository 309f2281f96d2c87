/*
 * Checks promo codes against their configured terms and records claims in the database. Validate
 * and Claim normalize the entered code and pass it to Refusal, which gives an error text or
 * nothing; only Claim then adds a row. Since Refusal reads the table that Claim fills, both steps
 * of a claim must share one write transaction, or two claims could pass the same limit check.
 */
#include "standins/backend/PromoCodeModule.h"

#include "engine/base/Clock.h"
#include "game/progression/codes/PromotionCodeDefinition.h"
#include "standins/backend/Database.h"

namespace StandIns {
namespace {

// The window does this as the player types, but a link's code comes as it was written.
constexpr auto NormalizeCode = &Entities::PromotionCodeDefinition::Normalize;

constexpr const char* EmptyCode = "0";
constexpr const char* InvalidCode = "-1";
constexpr const char* AlreadyRedeemed = "-2";
constexpr const char* ExpiredCode = "-3";

// The game reads this as it reads a save.
std::string DefinitionOf(const PromoCode& code) {
    const auto saved = [](const UDateTime& date) { return JsonValue::Object({{"_dateTime", date.ToText()}}); };
    const JsonValue definition = JsonValue::Object({{"startDate", saved(code.startDate)},
                                                    {"expirationDate", saved(code.expirationDate)},
                                                    {"claimLimit", code.claimLimit},
                                                    {"code", code.code},
                                                    {"actions", code.actions}});
    return definition.ToString();
}

} // namespace

PromoCodeModule::PromoCodeModule(Database& database, const std::vector<PromoCode>& codes) : database_(database) {
    // Keys are normalized just as entered codes are, so that the two can match. Of two codes that
    // normalize alike, the later one stays.
    for (const PromoCode& code : codes)
        codes_[NormalizeCode(code.code)] = code;
}

std::string PromoCodeModule::Validate(const std::string& player, const std::string& enteredCode) {
    const std::string code = NormalizeCode(enteredCode);
    if (const auto refusal = Refusal(player, code)) return *refusal;
    // No refusal means that the code was found, so at() can't throw here.
    return DefinitionOf(codes_.at(code));
}

std::string PromoCodeModule::Claim(const std::string& player, const std::string& enteredCode) {
    const std::string code = NormalizeCode(enteredCode);
    if (const auto refusal = Refusal(player, code)) return *refusal;
    database_.Run("INSERT INTO claims VALUES (?, ?)", code, player);
    return DefinitionOf(codes_.at(code));
}

std::optional<std::string> PromoCodeModule::Refusal(const std::string& player, const std::string& code) {
    if (code.empty()) return EmptyCode;
    const auto known = codes_.find(code);
    if (known == codes_.end()) return InvalidCode;

    const PromoCode& terms = known->second;
    const DateTime now = Clock::UtcNow();
    // The start moment itself already counts as begun, and the expiration moment as expired.
    if (now < DateTimeExtensions::ConvertToUtc(terms.startDate)) return InvalidCode;
    // Asked before the expiry, so a player who has claimed a code still gets "-2" after it ends.
    if (database_.Exists("SELECT 1 FROM claims WHERE code = ? AND player = ?", code, player)) return AlreadyRedeemed;
    if (now >= DateTimeExtensions::ConvertToUtc(terms.expirationDate)) return ExpiredCode;
    // A limit of 0 or less means no limit. With a limit of 3, the third claim counts 2 rows and
    // passes, and the fourth counts 3 and is refused.
    if (terms.claimLimit > 0 &&
        database_.Number("SELECT count(*) FROM claims WHERE code = ?", code) >= terms.claimLimit)
        return ExpiredCode;
    return std::nullopt;
}

} // namespace StandIns
