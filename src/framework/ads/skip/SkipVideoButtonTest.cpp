/*
 * Taps a skip button in a built scene and checks what its listeners hear and what the balance
 * loses. SkipStall places the button together with its video button and writes their signals and
 * the adverts' into one list, so that a test sees their order as well as their number. The tests
 * go from the table of states to the choice in the bubble, the payment without one, and a price
 * that gets out of reach while the bubble is open.
 */
#include "framework/ads/skip/CurrencySkipVideoButton.h"

#include "engine/canvas/RectTransform.h"
#include "engine/reflection/Describe.h"
#include "framework/ads/skip/SkipRequestButton.h"
#include "framework/view/windows/WindowManager.h"
#include "testing/VideoStall.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using enum VideoWithSkipType;
using testing::ElementsAre;
using testing::IsEmpty;

// Its second price can never be paid.
struct TwoPricesButton : CurrencySkipVideoButton {
    // The million coins go in first, and the base adds the gem price behind them. Two prices make
    // the state Choice even without videos, as long as one of them can be paid.
    bool TryGetSkipOptions(SkipOptions& options) override {
        options.push_back(New<CurrencySkipRequestContext>(
            Assets::Load<ABaseCurrencyDefinition>("currencies/coins")->CreateAmount(1'000'000)));
        return CurrencySkipVideoButton::TryGetSkipOptions(options);
    }
};
REGISTER_TYPE(TwoPricesButton);

struct SkipStall : VideoStall {
    SkipStall() {
        // Adds the bare location to the list, which is "chest" for the button placed below.
        ads->RewardedVideoWatchSkippedSignal().AddListener([this](const std::string& at) { heard.push_back(at); });
    }

    // It takes the place of the one before.
    void Place(const std::string& settings = R"("SkipPrices": ["5 gems"])",
               const std::string& type = "CurrencySkipVideoButton") {
        if (button) button->GetObject().SetActive(false);
        button = Show(R"({"template": "ui/kit/pressable", "name": "Offer", "components": [{"$type": ")" + type + R"(",
            "VideoButton": "#Video", "SkipButton": "#.", "InfoBubbleTembrel": "ui/bubbles/skip-options",
            "CurrencyDisplays": ["#First", "#Second"], )" +
                      settings + R"(}], "children": [
            {"template": "ui/currency/price", "name": "First"}, {"template": "ui/currency/price", "name": "Second"},
            {"template": "ui/kit/video-button", "name": "Video", "rect": {"position": [0, -300]},
             "set": {"#:VideoButton": {"UniqueLocationID": "chest"}}}]})")
                     ->GetComponent<ASkipVideoButton>();
        // Each placed button gets its own listeners, while the list goes on through the whole
        // test.
        button->VideoButton()->SignalVideoWatched().AddListener([this] { heard.push_back("watched"); });
        button->SignalVideoSkipped().AddListener([this](SkipOption) { heard.push_back("skipped"); });
    }
    void Choose(int option) {
        // The bubble keeps the order of the options: while there are videos, 0 is the video and 1
        // the price.
        Tap(&windows->TopUI()->GetComponentsInChildren<SkipRequestButton>().at(option)->GetObject());
    }

    Ref<ASkipVideoButton> button;
    std::vector<std::string> heard;
};

TEST(SkipVideoButton, ItsStateFollowsItsSettingsTheAdvertsAndTheBalance) {
    struct Case {
        std::string settings;
        int gems;
        VideoWithSkipType withVideos, withoutVideos;
        std::string type = "CurrencySkipVideoButton";
    };
    const std::string priced = R"("SkipPrices": ["5 gems"])";
    // With "SkipEnabled" at "OnAdsDisabled", 5 gems would cover the price, but skipping is off
    // while there are videos, which leaves Video. Removing the adverts turns it on and gives Skip.
    const Case cases[] = {
        {priced, 5, Choice, Skip},
        {priced, 4, Video, Skip},
        {priced + R"(, "ShowInsufficientSkipCurrency": "Never")", 4, Video, Disabled},
        {priced + R"(, "ShowInsufficientSkipCurrency": "Always")", 4, Choice, Skip},
        {priced + R"(, "SkipEnabled": "Never")", 5, Video, Disabled},
        {priced + R"(, "SkipEnabled": "OnAdsDisabled")", 5, Video, Skip},
        {R"("SkipPrices": [])", 5, Video, Disabled},
        {priced, 5, Choice, Choice, "TwoPricesButton"},
    };
    SkipStall stall;
    for (const Case& test : cases) {
        stall.Balance("gems", test.gems);
        stall.Place(test.settings, test.type);
        for (const bool removed : {false, true}) {
            // The first pass also brings back the adverts that the row before had removed.
            stall.ads->ForceRemoveAds(removed);
            SkipOptions options;
            // The distance of the row's address from the start of the array is its index.
            EXPECT_EQ(stall.button->CurrentSkipState(options), removed ? test.withoutVideos : test.withVideos)
                << "case " << &test - cases;
        }
    }
}

TEST(SkipVideoButton, AsksBeforeItTakesAPriceWhileThereAreVideos) {
    SkipStall stall;
    stall.Balance("gems", 12);
    stall.Place();
    EXPECT_EQ(stall.TextOf("First"), "5");
    // There is one amount for two displays, so ShowOn() has hidden the second.
    EXPECT_FALSE(stall.Find("Second"));
    stall.Tap("Offer");
    // Closes the bubble without a choice, which answers none: nothing is paid and nobody is told.
    stall.TapElsewhere();
    EXPECT_THAT(stall.heard, IsEmpty());

    stall.Tap("Offer");
    stall.Choose(1);
    // The order is that of SkipVideo(): the video button, then the adverts with the location, then
    // the skip button itself.
    EXPECT_THAT(stall.heard, ElementsAre("watched", "chest", "skipped"));
    EXPECT_EQ(stall.video->shows, 0);

    stall.Tap("Offer");
    stall.Choose(0);
    EXPECT_EQ(stall.video->shows, 1);
    // 12 less the 5 of the one paid skip. Choosing the video cost nothing.
    EXPECT_EQ(stall.Balance("gems"), 7);
}

TEST(SkipVideoButton, WithoutVideosItPaysAtOnceAllOrNothing) {
    SkipStall stall;
    stall.ads->ForceRemoveAds(true);
    stall.Balance("gems", 12);
    stall.Balance("coins", 3);
    stall.Place(R"("SkipPrices": ["5 gems", "3 coins", "-2 tickets"])");
    SkipOption option;
    EXPECT_TRUE(stall.button->TryGetDefaultSkipRequestContext(option));
    stall.Tap("Offer");
    EXPECT_FALSE(stall.button->TryGetDefaultSkipRequestContext(option));
    // The first tap took 5 gems and all 3 coins. The 7 gems left would cover their part, but
    // without coins the whole price fails and they stay. The negative tickets were passed over, so
    // that balance is still 0.
    stall.Tap("Offer");
    EXPECT_THAT(stall.heard, ElementsAre("watched", "chest", "skipped"));
    EXPECT_EQ(stall.Balance("gems"), 7);
    EXPECT_EQ(stall.Balance("tickets"), 0);
}

TEST(SkipVideoButton, APriceThatWentOutOfReachUnderTheBubbleGrantsNothing) {
    SkipStall stall;
    stall.Balance("gems", 5);
    stall.Place();
    stall.Tap("Offer");
    // The bubble opened with enough gems, but the payment checks again and finds 4 against a price
    // of 5.
    stall.Balance("gems", 4);
    stall.Choose(1);
    EXPECT_THAT(stall.heard, IsEmpty());
    EXPECT_THAT(stall.TakeErrors(), ElementsAre("[CurrencySkipVideoButton] Unable to consume skip resources in request "
                                                "context: CurrencySkipRequestContext"));
}

} // namespace
} // namespace Qorv
