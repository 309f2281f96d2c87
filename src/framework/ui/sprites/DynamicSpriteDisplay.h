#pragma once
// Shows a dynamic sprite: a loading mark while it is pending, and a fallback while there is no picture. It listens only
// while it is shown, and catches up when it is shown again.

#include "framework/ui/sprites/DynamicSprites.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Image;
}

namespace Qorv {

class AToggleableBehaviour;

class DynamicSpriteDisplay : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<DynamicSpriteDisplay>& type);

    // With none, what is shown stays.
    void SetDynamicSprite(Ref<IDynamicSpriteAssetController> dynamicSprite);

protected:
    void OnShow() override { Listen(); }
    void OnHide() override { StopListening(); }

private:
    void Listen();
    void StopListening();
    void Refresh();

    Ref<Image> Image_;
    Ref<AToggleableBehaviour> LoadingToggle_;
    Ref<Sprite> FallbackSprite_;
    Ref<IDynamicSpriteAssetController> source_;
};

} // namespace Qorv
