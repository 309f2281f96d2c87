#pragma once
// Stands in for the browser, which can't reach the hosts that are served inside the program. It shows those addresses
// for which the game has a page, and names the others in a toast. It also says when a phone would open its store.

#include "standins/StandIns.h"

namespace StandIns {

class BrowserPage;

class BrowserStandIn : public Component {
public:
    static void Describe(TypeBuilder<BrowserStandIn>& type);

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    void Open(const std::string& address);

    std::vector<Ref<BrowserPage>> Pages_;
};

} // namespace StandIns
