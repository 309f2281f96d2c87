/*
 * Passes a text to the registered share sheet and returns without waiting; the task is let go, so
 * no caller learns the outcome.
 */
#include "framework/core/platform/NativeShare.h"

#include "engine/reflection/Enum.h"
#include "framework/core/game/AGame.h"

namespace Qorv {

REGISTER_ENUM(ShareOutcome, Unknown, Shared, NotShared);

void NativeShare::ShareText(const std::string& text, const std::string& subject, bool asJson) {
    if (const auto sheet = AGame::Service<IShareSheet>())
        sheet->Share(text, subject, asJson ? "text/json" : PlainText).Forget();
}

} // namespace Qorv
