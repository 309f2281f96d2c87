#pragma once
// Plays the second advert network. Its adverts are the trailer, and its mode is that of all adverts.

#include "framework/ads/second/ISecondAdNetwork.h"
#include "framework/core/services/AService.h"
#include "standins/StandIns.h"

namespace StandIns {

class SecondNetworkStandIn : public AService<ISecondAdNetwork>, public virtual ISecondAdNetwork {
public:
    static void Describe(TypeBuilder<SecondNetworkStandIn>& type);

    // It knows no other thread.
    void RaiseEventsOnMainThread(bool) override {}
    void Start(Action<> onStarted) override { StartRoutine(ReportStarted(std::move(onStarted))); }
    void OpenInspector(std::function<void(const std::optional<SecondAdError>&)> onClosed) override;
    void Load(SecondAdFormat format, const std::string& unit, const SecondAdRequest& request,
              LoadCallback onAnswer) override;

private:
    Routine ReportStarted(Action<> onStarted);
    Routine RefuseInspector(std::function<void(const std::optional<SecondAdError>&)> onClosed);
    Task<> Fetch(SecondAdFormat format, std::string unit, LoadCallback onAnswer);
};

} // namespace StandIns
