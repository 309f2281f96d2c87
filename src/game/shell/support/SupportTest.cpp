/*
 * Checks both ways to support. Without a conversation service, a click must open the web page;
 * with one whose installation throws, loading must still finish, and later requests must reach
 * that service.
 */
#include "engine/widgets/Button.h"
#include "framework/core/game/AGame.h"
#include "game/shell/support/HelpshiftManager.h"
#include "testing/BootedGame.h"
#include "testing/OpenedLinks.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using testing::ElementsAre;

struct BrokenSupportDesk : Object, virtual ISupportConversation {
    void Install(const std::string& appID, const std::string& domain, const Configuration&) override {
        // The message carries both arguments, so the test can see that they arrived in the right
        // order.
        throw std::runtime_error("no " + appID + " at " + domain);
    }
    void ShowConversation(const Configuration&) override { ++conversations; }

    int conversations = 0;
};

TEST(Support, WithoutAServiceTheButtonOpensTheWebPageOnce) {
    BootedGame game;
    const auto links = New<OpenedLinks>();
    const auto button = game.Build(R"({"template": "ui/settings/support-button"})");
    // Disables and enables the button's component once more: a handler left behind would open the
    // page twice and fail the match below.
    button->SetActive(false);
    button->SetActive(true);
    button->GetComponent<Button>()->OnClick().Invoke();
    EXPECT_THAT(links->Take(), ElementsAre("https://two-gates.test/support"));
}

TEST(Support, AFailedInstallationIsOneLineAndStartUpGoesOn) {
    TestGame game;
    const auto desk = New<BrokenSupportDesk>();
    // Registered before Load, because the manager looks for the service only there.
    AGame::RegisterService<ISupportConversation>(desk);
    const auto support =
        game.Build(R"({"components": [{"$type": "HelpshiftManager", "AppId": "app", "DomainName": "desk.test"}]})")
            ->GetComponent<HelpshiftManager>();
    game.Finish(support->Load({}));
    EXPECT_THAT(game.TakeErrors(), ElementsAre(testing::HasSubstr("HelpshiftSdk: no app at desk.test")));

    support->ShowConversation();
    EXPECT_EQ(desk->conversations, 1);
}

} // namespace
} // namespace Entities
