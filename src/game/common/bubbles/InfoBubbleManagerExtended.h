#pragma once
// The game's bubble service, which can also show any two texts. It is registered as the InfoBubbleManager:
//
//     if (const auto bubbles = AGame::Service<InfoBubbleManager>().As<InfoBubbleManagerExtended>())
//         bubbles->ShowUniversalBubble(item.Name(), item.Description(), &tile.GetTransform());

#include "framework/view/bubbles/InfoBubbleManager.h"

namespace Entities {

namespace InfoBubbles {
class UniversalInfoBubbleController;
}

class InfoBubbleManagerExtended : public InfoBubbleManager {
public:
    static void Describe(TypeBuilder<InfoBubbleManagerExtended>& type);

    // The texts are already translated.
    void ShowUniversalBubble(std::string title, std::string desc, const Ref<Transform>& targetTransform,
                             InfoBubblePlacement preferredPlacement = InfoBubblePlacement::TopMiddle,
                             bool hideAfterTime = false, float showDuration = 2);

private:
    Ref<InfoBubbles::UniversalInfoBubbleController> UniversalInfoBubble_;
};

} // namespace Entities
