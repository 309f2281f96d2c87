#pragma once
// An update button that shows the download by filling a picture.

#include "framework/startup/updates/AUpdateButtonController.h"

namespace Engine {
class Image;
}

namespace Qorv {

class RadialUpdateButtonController : public AUpdateButtonController {
public:
    static void Describe(TypeBuilder<RadialUpdateButtonController>& type);

private:
    void UpdateDownloadProgress(float progress) override;

    Ref<Image> FillImage_;
};

} // namespace Qorv
