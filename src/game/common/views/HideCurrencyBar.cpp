#include "game/common/views/HideCurrencyBar.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/definitions/CurrencyDefinition.h"
#include "game/common/views/ViewExtensions.h"

namespace Entities {

REGISTER_TYPE(HideCurrencyBar);

void HideCurrencyBar::Describe(TypeBuilder<HideCurrencyBar>& type) {
    type.Base<AWindowAttachedBehaviour>();
}

void HideCurrencyBar::OnWindowStateChanged(WindowState state) {
    if (!Enabled() || (state != WindowState::Opening && state != WindowState::Opened)) return;
    if (const Ref<ViewExtensions> views = AGame::Service<ViewExtensions>()) views->SetRequiredCurrencies({});
}

} // namespace Entities
