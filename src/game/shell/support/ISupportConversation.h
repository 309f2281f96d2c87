#pragma once
// What the game asks of an outside service for talking to its support. A port that has one registers it under this key
// before the game's services load; the desktop has none.

#include <map>
#include <string>

namespace Entities {

class ISupportConversation {
public:
    using Configuration = std::map<std::string, std::string>;

    virtual ~ISupportConversation() = default;

    // Also puts the service's own default listeners in place. It may throw.
    virtual void Install(const std::string& appID, const std::string& domain, const Configuration& configuration) = 0;
    virtual void ShowConversation(const Configuration& configuration) = 0;
};

} // namespace Entities
