/*
 * The list reuses its cells, so one cell shows different offers in turn and is cleared in between,
 * by setting no offer.
 */
#pragma once
// One card of an OfferScrollerController's list.

#include "engine/Engine.h"
#include "engine/widgets/RecyclingList.h"

namespace Entities {

class OfferController;
class OfferDefinitionProvider;

class OfferScrollCellView : public ScrollCellView {
public:
    static void Describe(TypeBuilder<OfferScrollCellView>& type);

    void SetData(const Ref<OfferDefinitionProvider>& offer);
    void ClearData() { SetData(nullptr); }

private:
    Ref<OfferController> Display_;
};

} // namespace Entities
