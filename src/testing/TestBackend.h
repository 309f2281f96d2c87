#pragma once
// The back-end for a TestGame: the client, and behind it the stand-ins with the game's boards and codes, on a real file
// in the test's data folder.
//
//   TestGame game;
//   const Ref<BackendClient> client = AddSignedInBackend(game);

#include "framework/online/backend/BackendClient.h"
#include "testing/TestGame.h"

namespace Qorv {

// The client is not initialised yet.
Ref<BackendClient> AddBackend(TestGame& game);
// Signs in anonymously: as a new player, or as the one whose token is stored.
Ref<BackendClient> AddSignedInBackend(TestGame& game);

// The code of the RequestFailedException of that class with which the work fails; 0 if it doesn't fail that way.
template <class Kind = RequestFailedException> int FailureCodeOf(const std::function<void()>& work) {
    try {
        work();
    } catch (const RequestFailedException& failure) {
        if (dynamic_cast<const Kind*>(&failure)) return failure.ErrorCode();
    }
    return 0;
}

} // namespace Qorv
