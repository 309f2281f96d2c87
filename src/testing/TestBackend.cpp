#include "testing/TestBackend.h"

namespace Qorv {

Ref<BackendClient> AddBackend(TestGame& game) {
    return game
        .Build(R"({"name": "Backend", "components": [
            {"$type": "BackendStandIn", "Boards": "stand-ins/backend/boards", "Codes": "stand-ins/backend/codes"},
            {"$type": "PlatformSignInStandIn"},
            {"$type": "BackendClient"}]})")
        ->GetComponent<BackendClient>();
}

Ref<BackendClient> AddSignedInBackend(TestGame& game) {
    const Ref<BackendClient> client = AddBackend(game);
    game.Finish(client->Initialize({}));
    game.Finish(client->SignInAnonymously({.createAccount = true}));
    return client;
}

} // namespace Qorv
