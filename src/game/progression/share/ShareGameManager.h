#pragma once
// Lets the player send the game to friends, proposes it at good moments, and pays for the first time. Its object also
// carries a ShareGameAnalyticsModule.

#include "framework/core/platform/NativeShare.h"
#include "framework/core/services/AService.h"
#include "framework/ui/localization/OrmunLocalizedString.h"
#include "game/progression/share/ShareGameEvents.h"

namespace Qorv {
class IClaimMetaData;
class WindowDefinition;
class WindowDetail;
} // namespace Qorv

namespace Entities {

class ShareGameConfig;

class ShareGameManager : public AServiceManager<ShareGameManager> {
public:
    static void Describe(TypeBuilder<ShareGameManager>& type);

    const ShareGameConfig& Config() const { return *Config_; }
    // Whether this service has ever opened the window.
    bool HasShownPopUp() const;
    void HasShownPopUp(bool hasShown);
    bool HasReceivedReward() const;
    void HasReceivedReward(bool hasReceived);
    // However the window was opened.
    bool HasSeenShareWindow() const;
    void HasSeenShareWindow(bool hasSeen);

    bool IsSharingEnabled() const;
    bool IsRewardAvailable() const;

    // These open the window if it is time for it. The first does so only once.
    bool TryShowShareGameWindowAfterLevel();
    bool TryShowShareGameWindowAfterEvolution();
    bool IsReadyToShowAfterLevel() const;
    bool IsReadyToShowAfterEvolution() const;
    void ShowShareGameWindow();

    // The callback hears how it went, once the platform says so.
    void Share(const Action<ShareGameResult>& resultCallback = {});
    // The player has closed the window without sharing.
    void ReportIgnored();
    bool TryGrantReward();

private:
    void OnWindowOpened(const Ref<WindowDetail>&);
    Task<> ShareThroughSheet(Ref<IShareSheet> sheet, bool isWithReward, Action<ShareGameResult> resultCallback);
    ShareGameResult CopyToClipboard(bool isWithReward);

    Ref<ShareGameConfig> Config_;
    Ref<WindowDefinition> WindowDefinition_;
    Ref<IClaimMetaData> RewardClaimMetaData_;
    OrmunLocalizedString LinkCopiedToClipboardTerm_;
};

} // namespace Entities
