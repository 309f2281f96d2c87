#pragma once
// One news item as it is written, in an asset file or in remote data. The game works with the NewsInstance made of it.

#include "framework/data/logic/ICondition.h"
#include "framework/liveops/news/NewsTextConfig.h"
#include "framework/liveops/news/NewsTimeConfig.h"

namespace Engine {
class Sprite;
}

namespace Qorv {

class ANewsComponent;

struct NewsEntry : Object {
    static void Describe(TypeBuilder<NewsEntry>& type);

    std::string ID; // Also keys what is saved of the item, and its timer.
    NewsTextConfig TextConfig;
    NewsTimeConfig TimeConfig;
    bool IsDirectAction = false; // A tap in the list acts, instead of opening the item.
    bool IsPopup = false;
    // How older items say what a ControlExpressionNewsComponent says.
    std::string ControlText;
    std::string ControlExpression;
    std::vector<Ref<ANewsComponent>> Components;
    std::string MainGraphicUrl; // Is preferred.
    Ref<Sprite> MainGraphicSprite;
    std::string VideoUrl;
    bool IsFrontrunner = false;
    float Priority = 0; // The highest is listed first.
    bool OnlyForDevs = false;
    Ref<ICondition> DisplayCondition;
};

} // namespace Qorv
