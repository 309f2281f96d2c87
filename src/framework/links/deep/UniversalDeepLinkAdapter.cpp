/*
 * Passes the links that the platform reports on to the listeners of this adapter, from Initialize
 * until Terminate. Both ask Receiver() for the source, so a silent adapter neither adds a listener
 * nor removes one.
 */
#include "framework/links/deep/UniversalDeepLinkAdapter.h"

#include "engine/reflection/Describe.h"
#include "framework/links/deep/IAppLinkReceiver.h"
#include "framework/utils/platform/PlatformUtils.h"

namespace Qorv {

REGISTER_TYPE(UniversalDeepLinkAdapter);

void UniversalDeepLinkAdapter::Describe(TypeBuilder<UniversalDeepLinkAdapter>& type) {
    type.Base<ADeepLinkAdapter>();
    type.Field("EditorOnly", &UniversalDeepLinkAdapter::EditorOnly_);
}

void UniversalDeepLinkAdapter::Initialize() {
    if (const auto receiver = Receiver())
        receiver->LinkActivated().Add(Bind<&UniversalDeepLinkAdapter::OnLinkActivated>(this));
}

void UniversalDeepLinkAdapter::Terminate() {
    // No handle is kept from Initialize: the listener is found again by an equal binding, so
    // method and object must match there and here.
    if (const auto receiver = Receiver())
        receiver->LinkActivated().Remove(Bind<&UniversalDeepLinkAdapter::OnLinkActivated>(this));
}

Ref<IAppLinkReceiver> UniversalDeepLinkAdapter::Receiver() const {
    if (EditorOnly_ && !EditorHelper::IsEditor()) return nullptr;
    return AGame::Service<IAppLinkReceiver>();
}

} // namespace Qorv
