#pragma once
// A safe area that also keeps clear of the banner at its foot, for as long as the advert settings reserve that room.

#include "framework/ui/responsive/SafeAreaController.h"

namespace Qorv {

class SafeAreaWithSmartBanner : public SafeAreaController {
protected:
    Rect GetSafeArea() override;
};

} // namespace Qorv
