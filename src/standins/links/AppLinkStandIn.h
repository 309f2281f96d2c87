#pragma once
// Stands in for the platform's receiver of app links. `--do 1:link:act=shop` starts the game by one.

#include "framework/core/services/AService.h"
#include "framework/links/deep/IAppLinkReceiver.h"
#include "standins/StandIns.h"

namespace StandIns {

class AppLinkStandIn : public AService<IAppLinkReceiver>, public virtual IAppLinkReceiver {
public:
    static void Describe(TypeBuilder<AppLinkStandIn>& type);

    Event<const DeepLinkData&>& LinkActivated() override { return linkActivated_; }

protected:
    void OnFrame() override;

private:
    Event<const DeepLinkData&> linkActivated_;
};

} // namespace StandIns
