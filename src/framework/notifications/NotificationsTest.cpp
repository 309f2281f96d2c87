/*
 * Runs the reminder service and its Android implementation against a fake phone that only keeps
 * what it is told in memory. The fixture stops the clock and defines the assets in JSON; Start
 * builds and loads a manager from them. The tests then pause and resume the application, tap
 * reminders or click the switch, and compare what the phone holds afterwards. The phone belongs to
 * the fixture, so its posts and permission outlive a manager that a test destroys.
 */
#include "engine/app/Application.h"
#include "engine/base/Clock.h"
#include "engine/base/Strings.h"
#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/links/deep/IDeepLinkAction.h"
#include "framework/notifications/NotificationsDeepLinkAdapter.h"
#include "framework/notifications/platform/OrmunNotificationSettings.h"
#include "framework/notifications/presets/LocalAutoNotificationPreset.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "testing/TestGame.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// The answer is fixed when the request is made, so AnswerTo finds it without waiting a frame.
struct GivenAnswer : Object, virtual IPermissionRequest {
    explicit GivenAnswer(PermissionRequestStatus status) : status(status) {}
    PermissionRequestStatus Status() const override { return status; }

    PermissionRequestStatus status;
};

// A phone that writes down what it is asked.
class Phone : public AService<INotificationCenter>, public virtual INotificationCenter {
public:
    Event<const NotificationIntent&>& NotificationReceived() override { return received; }
    void Initialize(PresentationOptions, const NotificationChannel&) override {}
    bool InitializePlatform() override { return works; }
    void RegisterChannel(const NotificationChannel& channel) override {
        channels.push_back(Format("{0}: {1}, {2}", channel.id, channel.name, channel.description));
    }
    // The exchange empties the field, which keeps the interface's promise that each intent is
    // given only once.
    std::optional<NotificationIntent> TakeOpeningIntent() override { return std::exchange(openingIntent, {}); }

    bool IsPostingAllowed() const override { return isAllowed; }
    bool ShouldShowRationale() const override { return false; }
    // The permission changes together with the answer, so a later IsPostingAllowed agrees with it.
    Ref<IPermissionRequest> RequestPermission() override {
        isAllowed = agrees;
        return New<GivenAnswer>(agrees ? PermissionRequestStatus::Granted : PermissionRequestStatus::Denied);
    }
    void OpenSettings() override {}

    // Indexing by ID lets a second post replace the first. The channel is kept in a map of its
    // own, which Cancel and CancelAll leave alone.
    void Post(const PlatformNotification& notification, int id, const std::string& channelID) override {
        posted[id] = notification;
        postedTo[id] = channelID;
    }
    void Cancel(int id) override { posted.erase(id); }
    void CancelAll() override { posted.clear(); }

    // The map is sorted, so the IDs come in ascending order, whatever the order of posting was.
    std::vector<int> PostedIDs() const {
        std::vector<int> ids;
        for (const auto& [id, notification] : posted)
            ids.push_back(id);
        return ids;
    }

    bool works = true, isAllowed = true, agrees = true;
    Event<const NotificationIntent&> received;
    std::optional<NotificationIntent> openingIntent;
    std::vector<std::string> channels;
    std::map<int, PlatformNotification> posted;
    std::map<int, std::string> postedTo;
};
REGISTER_SUBTYPE(Phone, ABaseService);

struct Notifications : testing::Test {
    Notifications() {
        // With the clock standing still, a fire time can be compared exactly: five seconds from
        // now is 12:00:05.
        Clock::StopAt(DateTime(2030, 1, 7, 12));
        Assets::Define("test/switch", R"({"$type": "PravelBoolVariable", "UniqueSaveID": "T", "InitialValue": true})");
        Assets::Define("test/settings", R"({"$type": "OrmunNotificationSettings", "Presets": [{}]})");
    }

    // Each entry is a reminder after so many seconds, whose ID is its place in the list, with its other settings.
    Ref<NotificationsManager> Start(const std::vector<std::pair<int, std::string>>& entries = {}) {
        // The running presetCount keeps asset names apart when one test calls Start repeatedly:
        // three entries give test/1/1, test/2/2 and test/3/3, and the next call begins with
        // test/4/1, whose ID is 1 again.
        std::vector<std::string> list;
        for (const auto& [seconds, settings] : entries) {
            const std::string id = ToText(list.size() + 1);
            const std::string asset = Format("test/{0}/{1}", ++presetCount, id);
            Assets::Define(asset, R"({"$type": "LocalAutoNotificationPreset", "UniqueID": )" + id +
                                      R"(, "ScheduleSetup": {"FirstTriggerInSeconds": )" + ToText(seconds) + "}}");
            // The settings bring their own leading comma, so they extend the object, while an
            // empty text leaves just the asset's name in it.
            list.push_back(R"({"Notification": ")" + asset + "\"" + settings + "}");
        }
        const auto manager = game.Build(R"({"components": [
                {"$type": "OrmunNotificationsImplementation", "AndroidImplementation": {
                    "$type": "OrmunMobileNotificationsImplementationAndroid",
                    "Settings": "test/settings", "IsEnabledVariable": "test/switch"}},
                {"$type": "NotificationsManager", "RegisterForPush": false, "Implementation": "#",
                 "NotificationPresetsByPriority": [)" +
                                        Strings::Join(", ", list) + "]}]}")
                                 ->GetComponent<NotificationsManager>();
        game.Finish(manager->Load({}));
        return manager;
    }

    // Declared before the phone, because members are initialised in this order and the phone is
    // added to the game.
    TestGame game;
    Ref<Phone> phone = game.Add<Phone>();
    int presetCount = 0;
};

TEST_F(Notifications, RemindersForTheTimeAwayKeepTheirDistanceAndGoWhenThePlayerIsBack) {
    const std::string spaced = R"(, "MinTimeFromOtherNotifications": 600)";
    const std::string oldSpaced = R"(, "MinSecondsFromOtherNotifications": 600)";
    const std::string skipped = R"(, "ChanceToSkip": 1)";
    struct Case {
        std::vector<std::pair<int, std::string>> entries;
        std::vector<int> posted;
    };
    // In the first two rows, 3700 is only 100 seconds after 3600 and is dropped, under either name
    // of the setting. In the third, 3700 asks for no distance and stays, but 4200 is 500 seconds
    // after it and goes. The fourth shows that exactly 600 is enough, the last that a skipped
    // reminder doesn't hold its time against others.
    const Case cases[] = {
        {{{3600, spaced}, {3700, spaced}, {7200, spaced}}, {1, 3}},
        {{{3600, ""}, {3700, oldSpaced}, {7200, ""}}, {1, 3}},
        {{{3600, ""}, {3700, ""}, {4200, spaced}}, {1, 2}},
        {{{3600, spaced}, {4200, spaced}}, {1, 2}},
        {{{3600, skipped}, {3700, spaced}}, {2}},
    };
    for (const Case& each : cases) {
        const auto manager = Start(each.entries);
        EXPECT_THAT(phone->PostedIDs(), IsEmpty());
        Application::NotifyPause(true);
        EXPECT_EQ(phone->PostedIDs(), each.posted);
        Application::NotifyPause(false);
        EXPECT_THAT(phone->PostedIDs(), IsEmpty());
        // Otherwise this manager would still be alive when the next case pauses the application.
        DestroyNow(&manager->GetObject());
    }
}

TEST_F(Notifications, OneForAFarDayDoesNotComeAtOnce) {
    // 40,000 days are 3,456,000,000 seconds, more than a 32-bit int can hold. A count that wrapped
    // round to a negative number would lie in the past, and the phone shows such a reminder at
    // once. The preset has no ID set, hence the 0 below.
    Start()->ScheduleNotification(*New<LocalAutoNotificationPreset>(), ScheduleSetup(TimeSpan::FromDays(40'000)), {});
    EXPECT_GT(phone->posted.at(0).fireTime, Clock::Now());
}

TEST_F(Notifications, ATappedReminderGivesItsDataBackAsADeepLink) {
    const NotificationData data{{"act", "shop"}, {"item", "gold pack"}};
    // Builds what the phone hands back on a tap from what was posted, so the data makes the whole
    // round trip.
    const auto intentOf = [&](int id) {
        const PlatformNotification& notification = phone->posted.at(id);
        return NotificationIntent{id, phone->postedTo.at(id), notification.title, "", notification.intentData};
    };
    Ref<NotificationsManager> manager = Start();
    EXPECT_THAT(phone->channels, ElementsAre("default: Default, General gameplay notifications"));
    manager->ScheduleNotification(5, "Gold", "", 7, "Default", data);
    manager->ScheduleNotification(5, "Plain", "", 8, "");
    // No channel has this profile, so it costs one logged error and posts nothing, while the empty
    // profile above is accepted.
    manager->ScheduleNotification(5, "Lost", "", 9, "elsewhere", data);
    EXPECT_EQ(game.TakeErrors().size(), 1u);
    EXPECT_THAT(phone->PostedIDs(), ElementsAre(7, 8));
    EXPECT_EQ(phone->posted[7].fireTime, Clock::Now().AddSeconds(5));

    // The next session is opened by the first one.
    phone->openingIntent = intentOf(7);
    // Copied now, because the restart below clears the posts and at() would throw for a missing
    // ID.
    const NotificationIntent plain = intentOf(8);
    DestroyNow(&manager->GetObject());
    manager = Start();
    EXPECT_THAT(phone->PostedIDs(), IsEmpty());
    std::vector<DeepLinkData> links;
    const Ref<ADeepLinkAdapter> adapter = New<NotificationsDeepLinkAdapter>();
    adapter->DeepLinkReceived().AddListener([&](const std::optional<DeepLinkData>& link) { links.push_back(*link); });
    adapter->Initialize();
    // The tap was reported while the manager loaded, before the adapter existed, so it arrives
    // only because the manager remembers it.
    EXPECT_THAT(std::exchange(links, {}), ElementsAre(data));

    // Each text becomes the clicked notification's data unchanged, but only the last yields a
    // link; a reminder without data and an unreadable one yield none.
    for (const std::string& query : {plain.data, std::string("nonsense"), std::string("act=daily")}) {
        Application::NotifyPause(true);
        // Set while the game is in the background, since the intent is taken on the way back.
        phone->openingIntent = {.id = 3, .data = query};
        Application::NotifyPause(false);
        EXPECT_EQ(manager->ClickedNotification()->UserData, query);
    }
    EXPECT_THAT(links, ElementsAre(DeepLinkData{{"act", "daily"}}));
}

TEST_F(Notifications, TheSwitchHeedsThePlayerAndThePhonesPermission) {
    const auto button = game.Build(R"({"rect": {}, "components": [{"$type": "Image"}, {"$type": "Button"},
        {"$type": "MultiStateStagelBehaviour", "CurrentState": "Unavailable",
         "StatePresets": {"Enabled": [], "Disabled": [], "Unavailable": []}},
        {"$type": "NotificationsToggleButton", "Button": "#", "Toggle": "#"}]})");
    const auto state = [&] { return button->GetComponent<AMultiStateBehaviour>()->CurrentState(); };
    const auto click = [&] {
        // The switch is turned by a coroutine, so it gets two frames to finish before the state is
        // read.
        button->GetComponent<Button>()->OnClick().Invoke();
        game.RunFrames(2);
    };
    // There is no manager yet, so the click must change nothing.
    click();
    EXPECT_EQ(state(), "Unavailable");

    const Ref<NotificationsManager> manager = Start();
    // Switching the button off and on makes it look at the manager that now exists.
    button->SetActive(false);
    button->SetActive(true);
    EXPECT_EQ(state(), "Enabled");
    // Gives the switch something to cancel. ID 8 below is refused because the switch is off, and
    // one check covers both.
    manager->ScheduleNotification(5, "", "", 7, "");
    click();
    EXPECT_EQ(state(), "Disabled");
    manager->ScheduleNotification(5, "", "", 8, "");
    EXPECT_THAT(phone->PostedIDs(), IsEmpty());

    for (const bool agrees : {false, true}) {
        // Taken away in each round, so that turning on has to ask. A refusal leaves the switch off
        // and logs one warning; consent turns it on without one.
        phone->isAllowed = false;
        phone->agrees = agrees;
        click();
        EXPECT_EQ(state(), agrees ? "Enabled" : "Disabled");
        EXPECT_EQ(game.TakeWarnings().size(), agrees ? 0u : 1u);
    }
}

} // namespace
} // namespace Qorv
