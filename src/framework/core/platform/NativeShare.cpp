#include "framework/core/platform/NativeShare.h"

#include "framework/core/game/AGame.h"

namespace Qorv {

void NativeShare::ShareText(const std::string& text, const std::string& subject, bool asJson) {
    if (const auto sheet = AGame::Service<IShareSheet>())
        sheet->Share(text, subject, asJson ? "text/json" : "text/plain");
}

} // namespace Qorv
