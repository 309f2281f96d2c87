/*
 * Plays through the news as a player would, with the game's own items or with items that a test
 * writes as JSON. Start must come first in each test, because the game is held before its boot
 * scene so that assets can still be replaced. After that a test starts the menu's queue or a task
 * for pop-ups, or opens the list or an item's window. Results are read from the windows on screen,
 * the notification holder and the journal of analytics calls.
 */
#include "engine/base/Clock.h"
#include "engine/canvas/Image.h"
#include "engine/graphics/Sprite.h"
#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/video/VideoPlayer.h"
#include "engine/widgets/Button.h"
#include "framework/liveops/news/NewsManager.h"
#include "framework/liveops/news/TryOpenNewsPopupTask.h"
#include "framework/liveops/news/view/NewsComponentDisplays.h"
#include "framework/liveops/news/view/NewsInstancePreviewButtonController.h"
#include "framework/taskqueue/TaskQueueDefinition.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "standins/Journal.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"

#include <gmock/gmock.h>

#include <set>

namespace Entities {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

// Gives something, and brings a window of its own.
struct Gift : ARewardNewsComponent, virtual ICustomWindowNewsComponent {
    Ref<IRewardInstance> Reward() const override { return nullptr; }
    bool IsAlreadyClaimed(const NewsInstance&) const override { return false; }
    // A refusal is the default; a test sets isToBeHad to let the claim succeed.
    bool ClaimReward(const NewsInstance&) override { return isToBeHad; }
    bool TryGetCustomWindowDefinition(Ref<WindowDefinition>& window) const override {
        // The assignment hands out the window, and its conversion to bool tells whether there is
        // one.
        return bool(window = Assets::Load<WindowDefinition>("windows/news"));
    }
    bool isToBeHad = false;
};
REGISTER_TYPE(Gift);

// The real game without offers that pop up, and with the news that a test gives it.
struct GameNews : testing::Test {
    // Items are JSON objects separated by commas, without the brackets around them. An empty
    // string leaves the game's own news config in place. The definitions have to stand before
    // game.Start().
    void Start(const std::string& items = "") {
        Assets::Define("upsell/config", R"({"$type": "UpsellingDataConfig"})");
        if (!items.empty())
            Assets::Define("news/config", R"({"$type": "NewsConfig", "WindowDefinition": "windows/news-item",
                "ImageOnlyNewsWindow": "windows/news-item", "News": [)" +
                                              items + "]}");
        game.Start();
        game.FinishLoading();
        game.RunSeconds(0.6);
    }
    // Entries whose ID isn't in the set lose their pop-up flag, so the set is the complete list of
    // what may pop up.
    static void LetPopUp(const std::set<std::string>& ids) {
        for (const Ref<NewsEntry>& entry : Assets::Load<NewsConfig>("news/config")->News())
            entry->IsPopup = ids.contains(entry->ID);
    }
    void OpenList() {
        AGame::Service<WindowManager>()->OpenWindowOnRoot(Assets::Load<WindowDefinition>("windows/news"));
        game.RunSeconds(0.6);
    }
    // The title of the item that pops up when the menu shows. It is closed again.
    std::string PopUp() {
        // Starts the queue by hand, so a test can ask for a pop-up repeatedly without leaving the
        // menu. An empty result means that no item's window appeared.
        Assets::Load<TaskQueueDefinition>("queues/main-menu")->TryStartExecution();
        game.RunSeconds(0.8);
        if (!game.Find("NewsItemWindow")) return "";
        const std::string title = game.TextOf("NewsItemWindow/Ribbon");
        game.TapAndWait("NewsItemWindow/Close");
        return title;
    }
    std::vector<Ref<NewsInstancePreviewButtonController>> ShownCards() const {
        return game.Find("NewsWindow")->GetComponentsInChildren<NewsInstancePreviewButtonController>();
    }
    // Takes the first text found in each card as its title, in the order in which the cards are
    // found.
    std::vector<std::string> ListedTitles() const {
        std::vector<std::string> titles;
        for (const auto& card : ShownCards())
            titles.push_back(card->GetComponentInChildren<Text>()->Content());
        return titles;
    }
    // The cards are looked up anew on each call, so the index refers to the present order. An
    // index beyond the shown cards throws.
    void OpenCard(int index) {
        ShownCards().at(index)->GetComponent<Button>()->OnClick().Invoke();
        game.RunSeconds(0.6);
    }
    // As "ID location action_invoked".
    static std::vector<std::string> Interactions() {
        // The journal also holds other calls and events, so lines without a name or with a
        // different one are skipped. An item "a" opened from the list and closed without its
        // action reads "a newsWindow 0".
        std::vector<std::string> interactions;
        for (const JsonValue& line : StandIns::Journal("analytics")) {
            const JsonValue& event = line["arguments"];
            const JsonValue* name = event.Find("name");
            if (!name || name->AsString() != NewsManager::EVENT_NEWS_INTERACTION) continue;
            const JsonValue& parameters = event["parameters"];
            interactions.push_back(Format("{0} {1} {2}", parameters["news_id"].AsString(),
                                          parameters["location"].AsString(), parameters["action_invoked"].AsInt64()));
        }
        return interactions;
    }

    BootedGame game{BootedGame::Until::BeforeTheBootScene};
};

TEST_F(GameNews, EachItemPopsUpOnceFromTheBronzeAgeOnOneADayAndWaitsInTheList) {
    Start();
    LetPopUp({"welcome-code", "six-ages", "wanted-sheep"});
    const auto dot = Assets::Load<GlobalNotificationHolder>("badges/news");
    EXPECT_EQ(dot->TotalNotificationsCount(), 3);
    // The campaign is still in its first age, so nothing may pop up although three items wait.
    EXPECT_EQ(PopUp(), "");
    CurrentCampaign().CurrentPlayerAgeIndex(1);
    EXPECT_EQ(PopUp(), "A gift for you");
    EXPECT_EQ(dot->TotalNotificationsCount(), 2);
    // Each round first asks again on the same day and gets nothing, then moves the clock by a day.
    // The gift came on the first day, "Six ages, one road" follows on the second and "Wanted!" on
    // the third. The last round expects nothing even after another day, as all three have been
    // shown.
    for (const std::string next : {"Six ages, one road", "Wanted!", ""}) {
        EXPECT_EQ(PopUp(), "");
        Clock::Advance(TimeSpan::FromDays(1));
        EXPECT_EQ(PopUp(), next);
    }
    EXPECT_FALSE(dot->OwnUnseenEnabled());

    // What has been opened must survive a restart: no item pops up again, yet all of them stay in
    // the list.
    game.Reboot();
    game.RunSeconds(0.6);
    EXPECT_EQ(PopUp(), "");
    OpenList();
    EXPECT_THAT(ListedTitles(), ElementsAre("A gift for you", "Six ages, one road", "Wanted!"));
}

// What has been opened goes behind the others, so the first card is always the next item.
TEST_F(GameNews, EachItemOfTheGameKeepsItsPromise) {
    Start();
    OpenList();
    OpenCard(0);
    // Read before the action, because the check below is for a gain of exactly 100 and not for a
    // total.
    const int gems = Gems();
    game.TapAndWait("NewsItemWindow/Action", 1);
    EXPECT_TRUE(game.RunUntil([&] { return Gems() == gems + 100; }));
    game.RunSeconds(0.5);
    // The claim window lies between the player and the code window, so it goes first and at once.
    AGame::Service<WindowManager>()->CloseWindowImmediately("claim");
    game.RunSeconds(0.5);
    game.TapAndWait("RedeemCodeWindow/Close");

    OpenCard(0);
    const auto player = game.ComponentOf<VideoPlayer>("NewsItemWindow/Player");
    // How long the first picture of the video takes isn't fixed, so the test waits for the picture
    // itself before it looks at the sprite's size.
    EXPECT_TRUE(game.RunUntil([&] { return player->HasPicture(); }));
    EXPECT_EQ(game.ComponentOf<Image>("NewsItemWindow/Picture")->GetSprite()->TextureRect().Size(), Vector2(640, 360));
    EXPECT_FALSE(game.Find("NewsItemWindow/Action"));
    game.TapAndWait("NewsItemWindow/Close");

    OpenCard(0);
    EXPECT_EQ(game.ComponentOf<Image>("NewsItemWindow/Sheet")->GetSprite()->TextureRect().Size(), Vector2(924, 1140));
    EXPECT_FALSE(game.Find("NewsItemWindow/Article"));
}

TEST_F(GameNews, AnActionThatClosesTheWindowIsLoggedAsCarriedOut) {
    Start(
        R"({"ID": "a", "Components": [{"$type": "ControlExprNewsComp", "ControlExpression": "OpenWindow*settings"}]})");
    OpenList();
    OpenCard(0);
    // The first visit ends without the action and the second with it, which gives the 0 and the 1
    // in the expected interactions. The second must be logged with 1 although the action itself
    // closes the window.
    game.TapAndWait("NewsItemWindow/Close");
    OpenCard(0);
    game.TapAndWait("NewsItemWindow/Action");
    EXPECT_TRUE(game.Find("SettingsWindow"));
    EXPECT_FALSE(game.Find("NewsItemWindow"));
    EXPECT_THAT(Interactions(), ElementsAre("a newsWindow 0", "a newsWindow 1"));
}

TEST_F(GameNews, AButtonAmongTheWindowsPartsActsFirstAndThenClosesIt) {
    Start(
        R"({"ID": "a", "Components": [{"$type": "ControlExprNewsComp", "ControlExpression": "OpenWindow*settings"}]})");
    OpenList();
    OpenCard(0);
    // This part isn't in the window's own layout. It is placed under the open window's body and
    // given its component by hand, to stand for a window that carries its own action button.
    Assets::Define("test/part", R"({"rect": {}, "components": [{"$type": "Button"},
        {"$type": "ControlExpressionNewsComponentDisplay", "Button": "#"}]})");
    const auto part = Instantiate(Assets::Load<ControlExpressionNewsComponentDisplay>("test/part"),
                                  Ref<Transform>(&game.Find("NewsItemWindow/Body")->GetTransform()));
    const auto news = AGame::Service<NewsManager>()->NewsInstances().at(0);
    part->DisplayComponent(news->Components().at(0), news);
    part->GetComponent<Button>()->OnClick().Invoke();
    game.RunSeconds(0.6);
    EXPECT_TRUE(game.Find("SettingsWindow"));
    EXPECT_FALSE(game.Find("NewsItemWindow"));
    // One entry only: the click on the part and the closing that follows must not be logged as two
    // interactions.
    EXPECT_THAT(Interactions(), ElementsAre("a newsWindow 1"));
}

TEST_F(GameNews, AComponentCanBringItsWindowAndARewardThatMayBeRefused) {
    Start(R"({"ID": "a", "Components": [{"$type": "Gift"}]})");
    const auto manager = AGame::Service<NewsManager>();
    const auto news = manager->NewsInstances().at(0);
    manager->OpenNewsDetailWindow(news, "test", /*isPopup=*/false);
    game.RunSeconds(0.6);
    // The config names "windows/news-item" for items, so finding NewsWindow proves that the
    // component's own definition was used.
    EXPECT_TRUE(game.Find("NewsWindow"));

    const auto part = game.Build(R"({"rect": {}, "components": [{"$type": "Button"},
        {"$type": "ToggleStagel", "OnStagel": "#Claimed"},
        {"$type": "RewardNewsComponentDisplay", "ClaimedToggle": "#", "ClaimButton": "#"}],
        "children": [{"name": "Claimed"}]})");
    part->GetComponent<RewardNewsComponentDisplay>()->DisplayComponent(news->Components().at(0), news);
    // The refused claim comes first, while the toggle is still off: a click alone must not switch
    // it on. The second click, with the reward to be had, must.
    for (const bool isToBeHad : {false, true}) {
        news->Components().at(0).As<Gift>()->isToBeHad = isToBeHad;
        part->GetComponent<Button>()->OnClick().Invoke();
        EXPECT_EQ(part->GetComponent<IToggleable>()->State(), isToBeHad);
    }
}

TEST_F(GameNews, TheListBeginsWithWhatIsUnopenedAndUnfoldsInSteps) {
    std::string items;
    // Seven items, because the list shows three cards at first and three more with each step: 3,
    // then 6, then the remaining 1.
    for (const std::string id : {"a", "b", "c", "d", "e", "f", "g"})
        items += R"({"ControlExpression": "OpenWindow*nowhere", "IsDirectAction": true, "ID": ")" + id +
                 R"(", "TextConfig": {"TitlePlain": ")" + id + "\"}},";
    // Removes the comma after the last item, which a JSON array doesn't allow.
    items.pop_back();
    Start(items);
    OpenList();
    EXPECT_THAT(ListedTitles(), ElementsAre("a", "b", "c"));
    OpenCard(0);
    EXPECT_THAT(Interactions(), ElementsAre("a newsWindow 0"));
    game.ComponentOf<Button>("NewsWindow/More")->OnClick().Invoke();
    // The opened "a" has moved behind the unopened items, so it is the seventh and still hidden
    // after the first step. The second step shows it, and the button disappears as nothing is left
    // to unfold.
    EXPECT_THAT(ListedTitles(), ElementsAre("b", "c", "d", "e", "f", "g"));
    game.ComponentOf<Button>("NewsWindow/More")->OnClick().Invoke();
    EXPECT_EQ(ListedTitles().size(), 7u);
    EXPECT_FALSE(game.Find("NewsWindow/More"));
}

TEST_F(GameNews, WhatCannotBeFetchedIsOneLineEachAndTheItemOpensAllTheSame) {
    Start(R"({"ID": "a", "TextConfig": {"TitlePlain": "Lost"}, "MainGraphicUrl": "https://two-gates.test/lost.png",
              "VideoUrl": "https://two-gates.test/lost.ogv"})");
    OpenList();
    // Opening the item twice shows how often each failure is reported: the lost image gives a
    // single error for both visits, the lost video a warning for each. The picture falls back to
    // "front-page" both times.
    for (int time = 0; time < 2; ++time) {
        OpenCard(0);
        EXPECT_EQ(game.ComponentOf<Image>("NewsItemWindow/Picture")->GetSprite()->Name(), "front-page");
        game.TapAndWait("NewsItemWindow/Close");
    }
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("lost.png")));
    EXPECT_THAT(game.TakeWarnings(), Contains(HasSubstr("lost.ogv")).Times(2));
}

TEST_F(GameNews, TheFrameworksTaskShowsOneItemAfterAnother) {
    Start(R"({"ID": "a"}, {"ID": "b"}, {"ID": "c", "Components": [
              {"$type": "NewsReminderComp", "IsPeriodicReminder": true}]})");
    // "b" is left out and must be passed over, so two windows are expected from three items.
    LetPopUp({"a", "c"});
    const auto task = New<TryOpenNewsPopupTask>();
    // The task is started but not awaited here, since it can only go on while the test runs the
    // game and closes the windows.
    const Task<> run = task->Execute({});
    for (int window = 0; window < 2; ++window) {
        game.RunSeconds(0.6);
        // The task must still be waiting while a window is open; it is done only after the second
        // one has closed.
        EXPECT_FALSE(run.IsDone());
        game.TapAndWait("NewsItemWindow/Close");
    }
    EXPECT_TRUE(run.IsDone());
    EXPECT_THAT(Interactions(), ElementsAre("a taskQueuePopup 0", "c taskQueuePopup 0"));
}

} // namespace
} // namespace Entities
