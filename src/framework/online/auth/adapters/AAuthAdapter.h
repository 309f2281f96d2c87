#pragma once
// The bases of the sign-in adapters. Those on AAuthAdapterBase work in two steps: they get a proof from the platform,
// and then take it to the back-end.

#include "framework/online/auth/adapters/IAuthAdapter.h"

namespace Qorv {

class AAuthAdapter : public Object, public virtual IAuthAdapter {
public:
    static void Describe(TypeBuilder<AAuthAdapter>& type);

    bool HasIdentity() const override { return false; }
    // The platform's ID of the user to whom the account is linked.
    virtual std::optional<std::string> Identity() const = 0;
    virtual std::string AdapterName() const = 0;
    Task<> Prepare() override { return {}; }
    void Terminate() override {}

    bool IsCurrentlySigningIn() const { return isCurrentlySigningIn_; }
    void IsCurrentlySigningIn(bool isSigningIn) { isCurrentlySigningIn_ = isSigningIn; }

protected:
    // These two work on the account that is signed in.
    static std::optional<std::string> IdentityAt(std::string_view provider);
    static Task<> UnlinkFrom(std::string provider);

private:
    bool isCurrentlySigningIn_ = false;
};

// A platform's proof of who the user is.
class AAuthData : public Object {
public:
    bool IsAuthenticated() const { return isAuthenticated_; }

protected:
    explicit AAuthData(bool isAuthenticated = false) : isAuthenticated_(isAuthenticated) {}

private:
    bool isAuthenticated_;
};

template <std::derived_from<AAuthData> TAuthData> class AAuthAdapterBase : public AAuthAdapter {
public:
    // That of the last sign-in or link.
    const Ref<TAuthData>& AuthData() const { return authData_; }
    void AuthData(Ref<TAuthData> data) { authData_ = std::move(data); }

    bool HasIdentity() const override { return Identity().has_value(); }

    Task<ZelResponse<>> SignIn(SignInRequest request) override {
        return WithProof([=, this](const Ref<TAuthData>& data) { return SignInWithPlatform(data, request); });
    }
    Task<ZelResponse<>> LinkAccount(LinkRequest request) override {
        return WithProof([=, this](const Ref<TAuthData>& data) { return LinkAccount(data, request); });
    }

    // An automatic authentication never asks the player.
    virtual Task<Ref<TAuthData>> Authenticate(bool automatic) = 0;
    virtual Task<> SignInWithPlatform(Ref<TAuthData> data, SignInRequest request) = 0;
    virtual Task<> LinkAccount(Ref<TAuthData> data, LinkRequest request) = 0;

private:
    Task<ZelResponse<>> WithProof(std::function<Task<>(const Ref<TAuthData>&)> secondStep) {
        try {
            authData_ = co_await Authenticate(/*automatic=*/false);
            if (!authData_ || !authData_->IsAuthenticated())
                co_return ZelResponse<>::GetInvalidResponse("Player Auth Failed");
            co_await secondStep(authData_);
            co_return ZelResponse<>::GetValidResponse();
        } catch (...) {
            co_return ZelResponse<>::GetInvalidResponse(std::current_exception());
        }
    }

    Ref<TAuthData> authData_;
};

} // namespace Qorv
