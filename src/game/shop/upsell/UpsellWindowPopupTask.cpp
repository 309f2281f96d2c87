/*
 * Asks the UpsellingManager for a list once, then works through it in order, waiting for each
 * window's result before the next. With nothing to show it ends without opening a window.
 */
#include "game/shop/upsell/UpsellWindowPopupTask.h"

#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowDetail.h"
#include "game/shop/upsell/UpsellingManager.h"

namespace Entities {

REGISTER_TYPE(UpsellWindowPopupTask);

Task<> UpsellWindowPopupTask::Execute(CancellationToken token) {
    const auto upselling = AGame::Service<UpsellingManager>();
    UpsellRecords records;
    if (!upselling->TryGetOffersToDisplay(records)) co_return;

    const Ref<WindowDefinition> window = upselling->PopupWindowDefinition();
    for (const Ref<UpsellRecord>& record : records) {
        // The record's own cool-down starts when its turn comes, whereas the global one and the
        // battle count were already set by the choice.
        upselling->RecordDisplayedOffer(*record);
        record->Definition()->OnUpsellRecordDisplayed();
        // The next pop-up opens while the one before it is still closing.
        if (record != records.back())
            co_await OpenAndWaitForWindowResult(window, /*waitForCloseAnimation=*/false, record);
        else
            co_await OpenAndWaitForWindowResult(window, record);
    }
}

} // namespace Entities
