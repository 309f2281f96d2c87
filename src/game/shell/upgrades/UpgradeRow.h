#pragma once
// What the row of an upgrade shows around its value and its price: its level, what the next one brings, and the cheer
// when that is bought.

#include "framework/ui/tweens/TweenAnimationPlayer.h"

namespace Engine {
class Text;
class TextBinder;
} // namespace Engine

namespace Entities {

class UpgradeRow : public Component {
public:
    static void Describe(TypeBuilder<UpgradeRow>& type);

    // Levels count from 0, and are shown from 1.
    void Show(int level, const std::string& nextValue);
    void Cheer() { BoughtAnimation_.Play(); }

private:
    Ref<TextBinder> Level_;
    Ref<Text> NextValue_;
    TweenAnimationField BoughtAnimation_;
};

} // namespace Entities
