#pragma once
// Knows whether the player has the Google Play Pass, which the store sells as a product like any other. The pass is
// looked up once in each session, when the purchasing service is there, and lasts for as long as it has a receipt.

#include "framework/core/services/AService.h"
#include "framework/purchasing/playpass/PlayPassSaveData.h"

namespace Qorv {

class IPurchasingManager;

class GooglePlayPassManager : public ALoadableServiceManager<GooglePlayPassManager> {
public:
    static void Describe(TypeBuilder<GooglePlayPassManager>& type);

    const std::string& PlayPassProductId() const { return PlayPassProductId_; }
    Qorv::PlayPassState PlayPassState() const { return PlayPassSaveData_->GetValue().PlayPassState; }
    void PlayPassState(Qorv::PlayPassState state);
    bool IsPlayPassActive() const;
    // Takes the old and the new state.
    Signal<Qorv::PlayPassState, Qorv::PlayPassState>& OnPlayPassStateChanged() { return onPlayPassStateChanged_; }

    // The store has shown a receipt for the pass.
    void OnPlayPassActivated();

protected:
    Task<> LoadRoutine(Action<float> progress) override;

private:
    void UpdateState(Ref<IPurchasingManager> purchasing);
    void OnPlayPassMissing();

    std::string PlayPassProductId_;
    Ref<PlayPassSaveData> PlayPassSaveData_;

    Signal<Qorv::PlayPassState, Qorv::PlayPassState> onPlayPassStateChanged_;
};

} // namespace Qorv
