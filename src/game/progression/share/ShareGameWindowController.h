#pragma once
// The window with the game's QR code and the button that shares it. The first share pays when the window closes.

#include "framework/view/windows/WindowController.h"
#include "game/progression/share/ShareGameEvents.h"

namespace Engine {
class Button;
class Image;
} // namespace Engine

namespace Qorv {
class AToggleableBehaviour;
class CurrencyRewardDefinitionDisplay;
} // namespace Qorv

namespace Entities {

class ShareGameManager;

class ShareGameWindowController : public WindowController<> {
public:
    static void Describe(TypeBuilder<ShareGameWindowController>& type);

protected:
    void OnCreate() override;
    void OnShow() override;
    void OnWindowClosed(bool onPreload) override;

private:
    void OnShareClicked();
    void OnShared(ShareGameResult result);
    void OnCloseClicked() { CloseWindow(); }

    Ref<Button> ShareButton_;
    Ref<Image> QRCodeImage_;
    Ref<AToggleableBehaviour> ToggleRewardAvailable_;
    Ref<CurrencyRewardDefinitionDisplay> RewardDisplay_;
    Ref<Button> CloseButton_;

    Ref<ShareGameManager> shareGameManager_;
    std::optional<ShareGameResult> result_; // Of the last share that has reported back.
};

} // namespace Entities
