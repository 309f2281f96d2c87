#pragma once
// The server module "PromoCodes". Both of its functions answer with a code's definition, or with why there is none:
// "0" empty, "-1" unknown or not begun, "-2" claimed by this player, "-3" expired or used up. They run inside the
// caller's transaction.

#include "standins/backend/BackendContent.h"

namespace StandIns {

class Database;

class PromoCodeModule {
public:
    PromoCodeModule(Database& database, const std::vector<PromoCode>& codes);

    std::string Validate(const std::string& player, const std::string& enteredCode);
    std::string Claim(const std::string& player, const std::string& enteredCode);

private:
    std::optional<std::string> Refusal(const std::string& player, const std::string& code);

    Database& database_;
    std::map<std::string, PromoCode> codes_;
};

} // namespace StandIns
