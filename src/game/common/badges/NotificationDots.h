#pragma once
// The game's red dots are the framework's badges. Its one service wires up the tree for every feature.

#include "framework/ui/badges/NotificationIconDisplay.h"
#include "framework/ui/badges/NotificationIconsManager.h"

namespace Entities {

class NotificationDotsManager : public ANotificationTreeManager<NotificationDotsManager> {};

class NotificationDotDisplay : public NotificationIconDisplay {};

} // namespace Entities
