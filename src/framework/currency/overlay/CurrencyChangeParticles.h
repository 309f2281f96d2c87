#pragma once
// Throws sparks in the currency's colour whenever an entry of the bar beside it changes. As a service it lends them to
// others.

#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class ParticleSystem;
}

namespace Qorv {

class ColorVisualID;
class DynamicCurrencyOverlayItem;

class CurrencyChangeParticles : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<CurrencyChangeParticles>& type);

    void SpawnParticles(Vector2 screenPosition, int count, Color color);

protected:
    void OnCreate() override;
    void OnDestroy() override;
    void OnShow() override;
    void OnHide() override;

private:
    void OnItemUpdated(DynamicCurrencyOverlayItem& item);

    Ref<ParticleSystem> ParticleSystem_;
    int EmitCountPerChange_ = 3;
    Ref<ColorVisualID> ParticleColorID_;
};

} // namespace Qorv
