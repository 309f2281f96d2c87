#pragma once
// The view of one hint message. It plays its animation once, and then asks to be taken back into its pool.

#include "engine/tween/Storyboard.h"
#include "game/common/pools/SpawnPool.h"

namespace Engine {
class Image;
class Sprite;
class Text;
} // namespace Engine

namespace Qorv {
class AToggleableBehaviour;
class TweenAnimationController;
} // namespace Qorv

namespace Entities {

class MessageController : public Component, public virtual ISpawnCallbacks {
public:
    static void Describe(TypeBuilder<MessageController>& type);

    void SetTitle(const std::string& text);
    void SetColor(Color color);
    void SetIcon(const Ref<Sprite>& icon);

    void Animate(float delay);
    void Despawn() { requestDespawn_.Dispatch(this); }
    Signal<const Ref<MessageController>&>& RequestDespawnSignal() { return requestDespawn_; }

    void OnDespawned() override;

private:
    Ref<TweenAnimationController> TweenAnimation_;
    Ref<Text> TitleText_;
    Ref<Image> Icon_;
    Ref<AToggleableBehaviour> HasIconToggle_;

    Storyboard sequence_;
    Signal<const Ref<MessageController>&> requestDespawn_;
};

// A message with a description under its title.
class MessageControllerWithImage : public MessageController {
public:
    static void Describe(TypeBuilder<MessageControllerWithImage>& type);

    void SetDescription(const std::string& text);

private:
    Ref<Text> Desc_;
};

} // namespace Entities
