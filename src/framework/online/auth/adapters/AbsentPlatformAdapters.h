/*
 * Fills in the two steps of AAuthAdapterBase for platforms that can give no proof. Authenticate
 * ends the base's SignIn and LinkAccount early, so the second-step overrides are reached only when
 * called directly. Identity and UnlinkAccount do work, through the back-end client and the
 * adapter's provider name, and so HasIdentity can be true for an account that is already linked.
 */
#pragma once
// Two-step adapters whose platforms aren't in this build. They see and remove a link that was made elsewhere, but a
// sign-in or a new link only logs that it is not supported.

#include "framework/online/auth/adapters/AAuthAdapter.h"

namespace Qorv {

class AppleGameCenterAuthData : public AAuthData {
public:
    // Leaves isAuthenticated false; this is the form that Authenticate returns.
    AppleGameCenterAuthData() = default;
    AppleGameCenterAuthData(std::string signature, std::string teamPlayerID, std::string salt, std::string publicKeyUrl,
                            std::uint64_t timestamp, bool isAuthenticated)
        : AAuthData(isAuthenticated), Signature(std::move(signature)), TeamPlayerID(std::move(teamPlayerID)),
          Salt(std::move(salt)), PublicKeyUrl(std::move(publicKeyUrl)), Timestamp(timestamp) {}

    // Constant, so a proof can't change between its creation and its use.
    const std::string Signature, TeamPlayerID, Salt, PublicKeyUrl;
    const std::uint64_t Timestamp = 0;
};

class AppleGameCenterAuthAdapter : public AAuthAdapterBase<AppleGameCenterAuthData> {
public:
    using AAuthAdapterBase::LinkAccount;

    // Identity and UnlinkAccount share this key, so both concern the same link.
    static constexpr const char* Provider = "second-platform";

    std::string AdapterName() const override { return "Apple Game Center"; }
    std::optional<std::string> Identity() const override { return IdentityAt(Provider); }
    Task<> UnlinkAccount() override { return UnlinkFrom(Provider); }

    Task<Ref<AppleGameCenterAuthData>> Authenticate(bool automatic) override;
    Task<> SignInWithPlatform(Ref<AppleGameCenterAuthData>, SignInRequest) override { return Refuse(); }
    Task<> LinkAccount(Ref<AppleGameCenterAuthData>, LinkRequest) override { return Refuse(); }

private:
    // Logs but doesn't throw. The failed response of a sign-in comes from the missing proof, not
    // from here.
    Task<> Refuse() const;
};

// Has no constructor that takes a flag, so it is unauthenticated when created.
class EOSOpenIDAuthData : public AAuthData {};

class EOSOpenIDAuthAdapter : public AAuthAdapterBase<EOSOpenIDAuthData> {
public:
    using AAuthAdapterBase::LinkAccount;

    static void Describe(TypeBuilder<EOSOpenIDAuthAdapter>& type);

    std::string AdapterName() const override { return "EOS OpenID"; }
    std::optional<std::string> Identity() const override { return IdentityAt(IdentityProviderName_); }
    Task<> UnlinkAccount() override { return UnlinkFrom(IdentityProviderName_); }

    Task<Ref<EOSOpenIDAuthData>> Authenticate(bool automatic) override;
    Task<> SignInWithPlatform(Ref<EOSOpenIDAuthData>, SignInRequest) override { return Refuse(); }
    Task<> LinkAccount(Ref<EOSOpenIDAuthData>, LinkRequest) override { return Refuse(); }

private:
    Task<> Refuse() const;

    // Read at each call, so a value set through Describe's field applies to lookup and unlinking
    // alike.
    std::string IdentityProviderName_ = "oidc-eos";
};

} // namespace Qorv
