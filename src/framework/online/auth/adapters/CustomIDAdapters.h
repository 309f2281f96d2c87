#pragma once
// Adapters of platforms that know a user only by an ID, which is kept in the preferences. Signing in with such an ID
// takes a server of one's own, so here signing in, linking and unlinking throw a NotSupportedException.

#include "framework/online/auth/adapters/AAuthAdapter.h"

namespace Qorv {

class ACustomIDAuthAdapter : public AAuthAdapter {
public:
    std::optional<std::string> UserID() const;
    // It is saved at once.
    void UserID(std::string_view id);

    std::optional<std::string> Identity() const override { return UserID(); }
    Task<> UnlinkAccount() override { ThrowNotSupported(); }
    Task<ZelResponse<>> SignIn(SignInRequest) override { ThrowNotSupported(); }
    Task<ZelResponse<>> LinkAccount(LinkRequest) override { ThrowNotSupported(); }

protected:
    explicit ACustomIDAuthAdapter(std::string_view userIDKey) : userIDKey_(userIDKey) {}

private:
    [[noreturn]] void ThrowNotSupported() const;

    std::string_view userIDKey_;
};

class EOSAuthData : public AAuthData {};

class EOSAuthAdapter : public ACustomIDAuthAdapter {
public:
    static constexpr std::string_view USER_ID_KEY = "Epic.CurrentUserID";

    EOSAuthAdapter() : ACustomIDAuthAdapter(USER_ID_KEY) {}

    std::string AdapterName() const override { return "Epic Online Services (CustomID)"; }
};

class CrazyGamesAuthAdapter : public ACustomIDAuthAdapter {
public:
    static constexpr std::string_view USER_ID_KEY = "CrazyGames.CurrentUserID";

    CrazyGamesAuthAdapter() : ACustomIDAuthAdapter(USER_ID_KEY) {}

    std::string AdapterName() const override { return "Crazy Games"; }
};

} // namespace Qorv
