#pragma once
// The panel along the top of the menus. It starts hidden; the screen or window that has the focus decides on it.

#include "framework/currency/overlay/DynamicCurrencyOverlayItem.h"
#include "framework/viewtree/ParentViewBehaviour.h"

namespace Entities {

class TopPanelController : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<TopPanelController>& type);

    void SetVisibility(bool isVisible) { Root_->SetActive(isVisible); }

protected:
    void OnCreate() override;

private:
    Ref<SceneObject> Root_;
};

// The game's entry in the currency bar beside the panel.
class HexDynamicCurrencyOverlayItem : public DynamicCurrencyOverlayItem {};

} // namespace Entities
