#pragma once
// The window of a pop-up offer. It holds the view that the record's definition names, closes when all in it is bought,
// and reports on the bus what it offered and how that ended.

#include "framework/view/windows/WindowController.h"
#include "game/shop/upsell/UpsellRecord.h"

namespace Entities {

class UpsellingWindowController : public WindowController<UpsellRecord> {
public:
    static void Describe(TypeBuilder<UpsellingWindowController>& type);

protected:
    void PrepareToOpenWindow(const Ref<UpsellRecord>& record) override;
    void OnWindowReady() override;
    void OnWindowClosing() override;
    void OnWindowClosed(bool onPreload) override;

private:
    void ShowOffers(const AUpsellDefinition& definition);
    void OnAllOffersPurchased();
    std::string OfferedText() const;
    std::string ResultText() const;

    Ref<Transform> OfferContainer_;

    Ref<AUpsellingRecordController> currentOfferDisplay_;
    std::vector<std::string> offeredOffersIds_;
    bool isSoldOut_ = false;
};

} // namespace Entities
