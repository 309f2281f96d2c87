#pragma once
// Marks the spot of a display at which a bubble about it should point.

#include "engine/Engine.h"

namespace Qorv {

class IInfoBubblePopupTransform {
public:
    virtual ~IInfoBubblePopupTransform() = default;
    virtual Ref<Transform> InfoBubbleTransform() const = 0;
};

class InfoBubblePopupTransform : public Component, public virtual IInfoBubblePopupTransform {
public:
    static void Describe(TypeBuilder<InfoBubblePopupTransform>& type);

    Ref<Transform> InfoBubbleTransform() const override { return InfoBubbleTransform_; }

private:
    Ref<Transform> InfoBubbleTransform_;
};

} // namespace Qorv
