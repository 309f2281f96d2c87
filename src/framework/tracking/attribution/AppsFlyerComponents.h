#pragma once
// The places for a second service that credits installs to campaigns. None is connected: nothing starts these
// components, and no link ever comes.

#include "framework/core/services/ILoadable.h"
#include "framework/links/deep/ADeepLinkAdapter.h"

namespace Qorv {

class AAppsFlyerComponent : public Component {
public:
    virtual Task<> Initialize() = 0;
};

class AppsFlyerManager : public Component {
public:
    static void Describe(TypeBuilder<AppsFlyerManager>& type);

private:
    std::string DevKey_;
    std::string AppID_;
    std::vector<Ref<AAppsFlyerComponent>> Components_;
};

// Hands over the links that the service has resolved. One that comes before anybody listens waits for the first.
class AppsFlyerDeepLinkingComponent : public AAppsFlyerComponent {
public:
    using LinkHandler = Action<const DeepLinkData&>;

    Task<> Initialize() override { return {}; }

    static void AddLinkActivated(const LinkHandler& handler);
    static void RemoveLinkActivated(const LinkHandler& handler);

    // The service's side stores a link, and then has it handed over.
    static void LastDeepLink(DeepLinkData link);
    static void DispatchLinkActivated();
};

class AppsFlyerDeepLinkAdapter : public ADeepLinkAdapter {
public:
    void Initialize() override;
    void Terminate() override;
    void PopulateDependencies(TypeSet& dependencies) const override;
    std::string GetDisplayName() const override { return "AppsFlyer Deep Link"; }

private:
    void OnLinkActivated(const DeepLinkData& link) { DeepLinkReceived().Dispatch(link); }
};

// The place for a publisher's own start-up step.
class PublisherLoader : public Component, public virtual ILoadable {
public:
    static void Describe(TypeBuilder<PublisherLoader>& type);

    Task<> Load(Action<float> progress) override { return {}; }

private:
    Ref<SceneObject> PublisherTembrel_;
};

} // namespace Qorv
