#pragma once
// Gives its rectangle one layout on a phone and another on a wide screen.

#include "framework/data/values/RectTransformSnapshot.h"
#include "framework/ui/responsive/AResponsiveBehaviour.h"

namespace Qorv {

class ResponsiveRectTransform : public AWidescreenResponsiveBehaviour {
public:
    static void Describe(TypeBuilder<ResponsiveRectTransform>& type);

protected:
    virtual Ref<RectTransform> GetRectTransform() const { return GetComponent<RectTransform>(); }
    void OnWidescreenStateChange(bool state) override;

private:
    RectTransformSnapshot PortraitPreset_;
    RectTransformSnapshot WidescreenPreset_;
};

} // namespace Qorv
