/*
 * Registers the type so that scene files can name it, and answers both first-open questions with
 * false and a logged error.
 */
#include "framework/core/game/DefaultGame.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(DefaultGame);

bool DefaultGame::IsFirstOpenInCurrentVersion() {
    Debug::LogError("'IsFirstOpenInCurrentVersion' not implemented!");
    return false;
}

bool DefaultGame::IsFirstOpen() {
    Debug::LogError("'IsFirstOpen' not implemented!");
    return false;
}

} // namespace Qorv
