#pragma once
// The game's own loader. At the end of loading it counts the start, notes the version, fixes the frame rate, tells the
// event bus, shows the banner and starts purchasing. Until then the Game answers as the last run left it, so load items
// can tell a first start.

#include "framework/loader/BaseLoaderController.h"

namespace Entities {

class LoaderController : public BaseLoaderController {
protected:
    void OnCreate() override;
    Task<> OnLoadStarting() override { return {}; }
    Task<> OnLoadEnding() override;
    void OnLoadCompleted() override;
};

} // namespace Entities
