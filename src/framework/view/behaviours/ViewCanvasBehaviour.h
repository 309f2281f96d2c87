#pragma once
// On the canvas of a screen: while its parent hides it, nothing on the canvas is drawn or hit.

#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class CanvasGroup;
class Raycaster;
} // namespace Engine

namespace Qorv {

class ViewCanvasBehaviour : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<ViewCanvasBehaviour>& type);

    void OnShowView(const Ref<ABaseParentViewBehaviour>& parentView) override;
    void OnHideView(const Ref<ABaseParentViewBehaviour>& parentView) override;

protected:
    void OnCreate() override;

private:
    void SwitchCanvas(bool isOn);

    Ref<CanvasGroup> canvasGroup_;
    Ref<Raycaster> graphicRaycaster_;
};

} // namespace Qorv
