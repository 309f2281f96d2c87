#pragma once
// Part of an effect's graphic: colours the figure that it is put on, for as long as it is there. A figure wears only
// one veil at a time.

#include "engine/Engine.h"

namespace Entities {

class FlashMaterialController;

class UnitVeil : public Component {
public:
    static void Describe(TypeBuilder<UnitVeil>& type);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    Color Color_; // Its alpha says how much of the figure's own colours it covers.

    Ref<FlashMaterialController> figure_;
};

} // namespace Entities
