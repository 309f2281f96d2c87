/*
 * Entering play mode sets a waiting flag, then waits for a game instance and after it for the
 * RemoteDataManager. If the flag still stands when the manager arrives,
 * HandleRemoteConfigProviderReady gets it. The single-value updater answers that hook by asking
 * for one value under its ID and key path, which comes back through OnValueAvailableCallback.
 * Updater and configurable know each other, but the way back is a WeakRef, so the pair doesn't
 * keep itself alive.
 */
#pragma once
// Assets that push remote data into another asset, their configurable, as soon as the RemoteDataManager has loaded.

#include "framework/persistence/remote/RemoteDataExtensionMethods.h"
#include "framework/utils/runtime/EnhancedOstrel.h"

namespace Qorv {

class ARemoteConfigOstrelUpdater : public EnhancedOstrel {
public:
    virtual void SetConfigurable(const Ref<Object>& configurable) = 0;

protected:
    void PlayModeStarted() override;
    void PlayModeEnded() override;

    virtual void HandleRemoteConfigProviderReady(const RemoteDataManager& manager) = 0;

private:
    void AwaitManager();
    void OnManager(Ref<RemoteDataManager> manager);

    // Leaving play mode clears this, so a manager that arrives later is ignored. OnManager takes
    // it with an exchange, so two waits left over from a quick restart still lead to one call.
    bool isWaiting_ = false;
};

class IConfigurable {
public:
    virtual ~IConfigurable() = default;
    virtual void SetUpdaterReference(WeakRef<ARemoteConfigOstrelUpdater> updater) = 0;
};

template <class TConfigurable> class ARemoteDataOstrelUpdater : public ARemoteConfigOstrelUpdater {
public:
    static void Describe(TypeBuilder<ARemoteDataOstrelUpdater>& type) {
        type.template Base<EnhancedOstrel>();
        type.Field("Configurable", &ARemoteDataOstrelUpdater::Configurable_);
    }

    const Ref<TConfigurable>& Configurable() const { return Configurable_; }

    void SetConfigurable(const Ref<Object>& configurable) override {
        // Null passes the check and clears the field. An object of a wrong type throws before the
        // field is touched, so the previous configurable stays.
        if (configurable && !configurable.Is<TConfigurable>())
            throw InvalidCastException(Name() + " cannot configure " + configurable->ToString() + ".");
        Configurable_ = configurable.As<TConfigurable>();
        if (Configurable_) Configurable_->SetUpdaterReference(this);
    }

protected:
    void PlayModeStarted() override {
        // Told again at each start, since a configurable that came in through the described field
        // never went through SetConfigurable. It happens before the wait begins, so the reference
        // is in place when the value arrives.
        if (Configurable_) Configurable_->SetUpdaterReference(this);
        ARemoteConfigOstrelUpdater::PlayModeStarted();
    }

private:
    Ref<TConfigurable> Configurable_;
};

template <class TConfigurable, class TValue>
class RemoteDataSingleValueOstrelUpdater : public ARemoteDataOstrelUpdater<TConfigurable> {
public:
    static void Describe(TypeBuilder<RemoteDataSingleValueOstrelUpdater>& type) {
        type.template Base<ARemoteDataOstrelUpdater<TConfigurable>>();
        type.Field("RemoteId", &RemoteDataSingleValueOstrelUpdater::RemoteId_);
        type.Field("RemoteKeyTree", &RemoteDataSingleValueOstrelUpdater::RemoteKeyTree_);
    }

    const std::string& RemoteId() const { return RemoteId_; }
    const Qorv::RemoteKeyTree& RemoteKeyTree() const { return RemoteKeyTree_; }

protected:
    void HandleRemoteConfigProviderReady(const RemoteDataManager& manager) override {
        RemoteDataExtensionMethods::UpdateValue<TValue>(
            manager, {RemoteId_, RemoteKeyTree_, RemoteWarnings::Logged},
            Bind<&RemoteDataSingleValueOstrelUpdater::OnValueAvailableCallback>(this));
    }

    // Only if the value exists and fits.
    virtual void OnValueAvailableCallback(TValue value) = 0;

private:
    std::string RemoteId_;
    Qorv::RemoteKeyTree RemoteKeyTree_;
};

} // namespace Qorv
