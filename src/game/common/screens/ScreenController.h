#pragma once
// The base of the game's screens. Whenever it gains the focus it sets up the shared views as its author chose, and it
// can answer the back key by going to another screen.

#include "framework/currency/CurrencyTypes.h"
#include "framework/view/screens/BaseScreenController.h"

namespace Qorv {
class ScreenDefinition;
}

namespace Entities {

class ScreenController : public BaseScreenController {
public:
    static void Describe(TypeBuilder<ScreenController>& type);

    void OnScreenFocusChange(bool hasFocus) override;
    void HandleBackKeyPress() override;

protected:
    // A battle needs all the room: meanwhile the navigation bar, the top panel and the currencies stay away.
    virtual bool IsFullScreen() const { return false; }
    // Whenever that has changed.
    void SetUpSharedViews() const;

private:
    std::vector<CurrencyRef> CurrenciesInOverlay_;
    bool ChangeScreenOnBackKey_ = false;
    Ref<ScreenDefinition> TargetScreen_;
    bool HideTopPanel_ = false;
};

} // namespace Entities
