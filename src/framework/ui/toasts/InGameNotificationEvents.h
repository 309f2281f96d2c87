#pragma once
// With these on the event bus, any code can raise a toast without knowing its manager. An empty title makes a toast of
// one line.

#include "engine/Engine.h"
#include "framework/core/events/EventAggregator.h"
#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Engine {
class Sprite;
}

namespace Qorv {

struct CustomNotificationEvent : IEvent {
    std::string TitleText;
    std::string InfoText;
    Ref<Sprite> Icon;
    Color TitleColor = Color::White();
};

struct CustomUniversalNotificationEvent : IEvent {
    OrmunLocalizedString Translation;
    Ref<Sprite> Icon;
};

struct CustomLocalizedNotificationEvent : IEvent {
    std::string TitleTerm;
    std::string InfoTerm;
    Ref<Sprite> Icon;
    Color TitleColor = Color::White();
    TextVariables LocalizeParams;
};

} // namespace Qorv
