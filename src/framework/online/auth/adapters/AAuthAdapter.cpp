/*
 * Looks up and removes the signed-in account's platform links through the back-end client, for
 * adapters that name their provider.
 */
#include "framework/online/auth/adapters/AAuthAdapter.h"

#include "engine/reflection/Describe.h"
#include "framework/online/backend/BackendClient.h"

namespace Qorv {

REGISTER_TYPE(AAuthAdapter);

void AAuthAdapter::Describe(TypeBuilder<AAuthAdapter>& type) {
    type.Implements<IAuthAdapter>();
}

std::optional<std::string> AAuthAdapter::IdentityAt(std::string_view provider) {
    const auto client = AGame::Service<BackendClient>();
    // Without a client or a fetched player record, the account counts as not linked.
    return client && client->PlayerInfo() ? client->PlayerInfo()->UserIdAt(provider) : std::nullopt;
}

Task<> AAuthAdapter::UnlinkFrom(std::string provider) {
    return AGame::Service<BackendClient>()->Unlink(std::move(provider));
}

} // namespace Qorv
