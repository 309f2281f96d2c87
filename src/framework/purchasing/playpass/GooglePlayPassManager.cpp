/*
 * Works out the state of the pass from the store's product and keeps it in a persistent variable.
 * Loading only asks to be called with the purchasing service; UpdateState then weighs receipt and
 * deferral. Both outcomes end in the PlayPassState setter, which saves and announces a state only
 * if it differs from the old one.
 */
#include "framework/purchasing/playpass/GooglePlayPassManager.h"

#include "engine/reflection/Describe.h"
#include "framework/purchasing/IPurchasingManager.h"

namespace Qorv {

REGISTER_TYPE(GooglePlayPassManager);

void GooglePlayPassManager::Describe(TypeBuilder<GooglePlayPassManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("PlayPassProductId", &GooglePlayPassManager::PlayPassProductId_);
    type.Field("PlayPassSaveData", &GooglePlayPassManager::PlayPassSaveData_).Required();
}

Task<> GooglePlayPassManager::LoadRoutine(Action<float>) {
    // Loading doesn't wait for the store. Until the service is there, the saved state answers.
    AGame::OnServiceWeak<IPurchasingManager>(Bind<&GooglePlayPassManager::UpdateState>(this));
    co_return;
}

void GooglePlayPassManager::UpdateState(Ref<IPurchasingManager> purchasing) {
    const Ref<StoreProduct> pass = purchasing->GetProduct(PlayPassProductId_);
    // A receipt is there before a deferred payment is.
    if (pass && pass->HasReceipt() && !purchasing->IsProductDeferred(PlayPassProductId_))
        OnPlayPassActivated();
    else
        OnPlayPassMissing();
}

void GooglePlayPassManager::OnPlayPassActivated() {
    // A pass that is Active stays so and isn't set back to NewlyActivated.
    if (!IsPlayPassActive()) PlayPassState(Qorv::PlayPassState::NewlyActivated);
}

void GooglePlayPassManager::OnPlayPassMissing() {
    using enum Qorv::PlayPassState;
    // Inactive and Expired stay as they are, so a player who once had the pass can be told from
    // one who never did.
    if (IsPlayPassActive())
        PlayPassState(Expired);
    else if (PlayPassState() == Undefined)
        PlayPassState(Inactive);
}

bool GooglePlayPassManager::IsPlayPassActive() const {
    using enum Qorv::PlayPassState;
    return PlayPassState() == Active || PlayPassState() == NewlyActivated;
}

void GooglePlayPassManager::PlayPassState(Qorv::PlayPassState state) {
    PlayPassSaveObject pass = PlayPassSaveData_->GetValue();
    const Qorv::PlayPassState oldState = std::exchange(pass.PlayPassState, state);
    if (oldState == state) return;
    // Stored before the dispatch, because listeners read the state back through IsPlayPassActive.
    PlayPassSaveData_->SetValue(pass, DirtyFlag::OnEndOfFrame);
    onPlayPassStateChanged_.Dispatch(oldState, state);
}

} // namespace Qorv
