#pragma once
// Which news item a window shows, and where the player came from.

#include "framework/liveops/news/NewsInstance.h"

namespace Qorv {

struct NewsDetailWindowContext : Object {
    NewsDetailWindowContext(Ref<Qorv::NewsInstance> newsInstance, std::string location, bool isPopup)
        : IsPopup(isPopup), Location(std::move(location)), NewsInstance(std::move(newsInstance)) {}

    bool IsPopup;
    std::string Location; // For the analytics.
    Ref<Qorv::NewsInstance> NewsInstance;
};

} // namespace Qorv
