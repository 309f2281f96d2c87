#pragma once
// The base of the full-screen formats that have an ad unit of their own. They load at their start and after each
// advert, and try a failed load again after a growing delay.

#include "framework/ads/adapters/LoadRetry.h"
#include "framework/ads/mediation/formats/AFullScreenFormat.h"

namespace Qorv {

class ASelfLoadingFormat : public AFullScreenFormat {
public:
    static void Describe(TypeBuilder<ASelfLoadingFormat>& type);

    void Initialize() override;

protected:
    virtual IMediatedFullScreen& NetworkFormat() const = 0;
    virtual UnitGetter OwnUnit() const = 0;

    bool IsLoaded_Internal() const override { return NetworkFormat().IsReady(ADUnitId()); }
    virtual void Load_Internal() { NetworkFormat().Load(ADUnitId()); }

    void RequestLoad();
    // From the request until the network's answer.
    bool IsLoadRunning() const { return isLoadRunning_; }
    void OnLoadSucceeded();
    // The warning's placeholders are the class, the delay, the error's code and its message.
    void OnLoadFailed(std::string_view warning, const MediationError& error);
    void LoadIfAutomatic();

    bool TryLoadOnFailedShowRequest_ = true;

private:
    void Start();
    void LoadOwnUnit() { Load({}); }

    float InitDelay_ = 0; // In seconds of game time.
    bool AutoLoad_ = true;

    bool isLoadRunning_ = false;
    LoadRetry retry_;
};

} // namespace Qorv
