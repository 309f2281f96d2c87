#pragma once
// A source of deep links: app links, tapped reminders, push messages, campaigns. The manager owns its adapters, and
// listens before it initialises them, so one may hand over at once a link that it has kept.

#include "framework/core/game/AGame.h"
#include "framework/core/services/ILoadable.h"
#include "framework/links/deep/IDeepLinkAction.h"

namespace Qorv {

class ADeepLinkAdapter : public Object {
public:
    // On the main thread. The data is missing if the source has reported a link without any.
    Signal<const std::optional<DeepLinkData>&>& DeepLinkReceived() { return deepLinkReceived_; }

    // All adapters of one class are equal, whatever their settings.
    bool Equals(const Ref<ADeepLinkAdapter>& other) const {
        const Object* object = other.AsObject();
        return object && typeid(*object) == typeid(*this);
    }
    std::size_t Hash() const { return typeid(*this).hash_code(); }
    std::string ToString() const override { return GetDisplayName(); }

    virtual void Initialize() = 0;
    virtual void Terminate() = 0;
    virtual void PopulateDependencies(TypeSet& dependencies) const {}
    virtual std::string GetDisplayName() const = 0;

private:
    Signal<const std::optional<DeepLinkData>&> deepLinkReceived_;
};

// An adapter whose links come from a service. Without that service it stays silent.
template <class TService> class AServiceDeepLinkAdapter : public ADeepLinkAdapter {
public:
    void PopulateDependencies(TypeSet& dependencies) const override { dependencies.Add<TService>(); }
    void Initialize() override {
        if (const Ref<TService> service = AGame::Service<TService>()) Initialize(*service);
    }
    void Terminate() override {
        if (const Ref<TService> service = AGame::Service<TService>()) Terminate(*service);
    }

protected:
    virtual void Initialize(TService& service) = 0;
    virtual void Terminate(TService& service) = 0;
};

} // namespace Qorv
