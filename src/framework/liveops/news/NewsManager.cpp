/*
 * Builds the list of news while loading, first from the config and then from the predefined
 * entries, and afterwards serves lookups, opens windows and keeps the history. TryAdd takes an
 * entry through the ID check, the making of its instance and, for config entries, the display
 * test. The history lives in the data object behind NewsData_, and an item asks this service for
 * its record there when its opened state is needed. Without that object nothing is remembered, and
 * each item counts as new.
 */
#include "framework/liveops/news/NewsManager.h"

#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"
#include "framework/analytics/IAnalytics.h"
#include "framework/data/logic/ControlExpressionsManager.h"
#include "framework/liveops/news/NewsDataVariable.h"
#include "framework/liveops/news/NewsDetailWindowContext.h"
#include "framework/liveops/news/components/ControlExpressionNewsComponent.h"
#include "framework/liveops/news/components/NewsImageOnlyWindowComponent.h"
#include "framework/persistence/remote/RemoteDataManager.h"
#include "framework/persistence/timers/TimerUtils.h"
#include "framework/utils/random/RandomHelper.h"
#include "framework/view/ControlExpressionsHandlers.h"
#include "framework/view/windows/OpenWindowAndWait.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowDetail.h"
#include "framework/web/fetch/WebAssetManager.h"

namespace Qorv {

REGISTER_TYPE(NewsManager);

// These names are the keys by which an asset gives the fields, as the JSON in the tests does.
void NewsManager::Describe(TypeBuilder<NewsManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("PredefinedNewsEntries", &NewsManager::PredefinedNewsEntries_);
    type.Field("WindowDefinition", &NewsManager::WindowDefinition_);
    type.Field("NewsData", &NewsManager::NewsData_);
    type.Field("Config", &NewsManager::Config_);
}

void NewsManager::PopulateDependencies(TypeSet& dependencies) const {
    ALoadableServiceManager::PopulateDependencies(dependencies);
    // LoadRoutine already asks for web sprites and starts countdowns, so the services behind them
    // are named here.
    dependencies.Add<WebAssetManager, RemoteDataManager, ControlExpressionsManager, ITimerManager>();
}

Task<> NewsManager::LoadRoutine(Action<float>) {
    // A repeated load must start from an empty list, or RequireOwnID would reject each listed item
    // as its own duplicate.
    newsInstances_.clear();
    // Config entries go first, so a predefined entry that shares an ID with a listed one is the
    // one refused.
    if (Config_) UpdateNewsDataFromTitle(Config_->News());
    AddPredefinedNews();
    co_return;
}

void NewsManager::OnLoaded() {
    ALoadableServiceManager::OnLoaded();
    // Needed even with neither a config nor predefined entries, as then LoadRoutine has not called
    // it.
    UpdateNumberOfUnreadNews();
}

// The bonus lists items of equal priority as they are written.
void NewsManager::UpdateNewsDataFromTitle(const NewsEntryList& entries) {
    constexpr float HighestBonus = 0.1f;
    const auto count = static_cast<float>(entries.size());
    for (std::size_t index = 0; index < entries.size(); ++index) {
        // With four entries the bonuses are 0.075, 0.05, 0.025 and 0. Null and hidden entries
        // count towards the four. As a bonus stays below 0.1, it cannot lift an item past one
        // whose priority is higher by 0.1 or more.
        const float partBehind = 1 - static_cast<float>(index + 1) / count;
        TryAdd(entries[index], partBehind * HighestBonus, DisplayTest::Apply);
    }
    UpdateNumberOfUnreadNews();
}

void NewsManager::AddPredefinedNews() {
    if (PredefinedNewsEntries_.empty()) return;
    // These skip the display test, so an OnlyForDevs entry or one outside its interval is listed
    // too.
    for (const Ref<NewsEntry>& entry : PredefinedNewsEntries_)
        TryAdd(entry, 0, DisplayTest::Skip);
    UpdateNumberOfUnreadNews();
}

// Most items come from outside, and a broken one must not keep the others away, let alone the game.
void NewsManager::TryAdd(const Ref<NewsEntry>& entry, float priorityBonus, DisplayTest test) {
    if (!entry) return;
    try {
        // Comes before the instance is made, since the timer is keyed by the ID and a duplicate
        // would reset the timer of the first item.
        RequireOwnID(*entry);
        const Ref<NewsInstance> news = CreateInstance(entry);
        news->Priority(news->Priority() + priorityBonus);
        if (test == DisplayTest::Skip || news->ShouldBeDisplayed()) newsInstances_.push_back(news);
    } catch (const std::exception& error) {
        Debug::LogErrorFormat("{0}News item \"{1}\" is passed over: {2}", Log::I(this), entry->ID, error.what());
    }
}

void NewsManager::RequireOwnID(const NewsEntry& entry) const {
    if (entry.ID.empty()) throw InvalidDataException("It has no ID.");
    // Only listed items are compared: the ID of an item that failed the display test is free
    // again.
    if (std::ranges::find(newsInstances_, entry.ID, [](const auto& news) { return news->ID(); }) !=
        newsInstances_.end())
        throw InvalidDataException("Another one has the same ID.");
}

Ref<NewsInstance> NewsManager::CreateInstance(const Ref<NewsEntry>& entry) const {
    Ref<IDynamicSpriteAssetController> mainGraphic = New<ClassicDynamicSpriteAssetController>(entry->MainGraphicSprite);
    if (const auto web = AGame::Service<WebAssetManager>(); web && !entry->MainGraphicUrl.empty())
        mainGraphic = web->GetWebSprite(entry->MainGraphicUrl, /*loadInstantly=*/false);

    // A copy, so that the entry keeps its own list unchanged. Nulls must go because
    // InitializeComponents calls each component.
    NewsInstance::ComponentList components = entry->Components;
    std::erase(components, nullptr);
    // Appended last, so TryGetComponentOfType finds a component of the same type from the entry's
    // own list first.
    if (!entry->ControlExpression.empty())
        components.push_back(New<ControlExpressionNewsComponent>(entry->ControlExpression, entry->ControlText));
    return New<NewsInstance>(entry, mainGraphic, std::move(components));
}

Ref<NewsSO> NewsManager::Data() const {
    return NewsData_ ? NewsData_->GetValue() : nullptr;
}

const Ref<WindowDefinition>& NewsManager::GetWindowDefinition() const {
    return Config_ && Config_->GetWindowDefinition() ? Config_->GetWindowDefinition() : WindowDefinition_;
}

// Counted anew at each call, so an item whose reminder comes due raises the number without a new
// record.
int NewsManager::GetNumberOfNewNews() const {
    return static_cast<int>(
        std::ranges::count_if(newsInstances_, [](const auto& news) { return !news->HasBeenOpened(); }));
}

Ref<NewsInstance> NewsManager::TryToGetUnopenedPopupNewsInstance() const {
    // Takes the first in load order; priority plays no part here.
    const auto found = std::ranges::find_if(newsInstances_,
                                            [](const auto& news) { return news->IsPopup() && !news->HasBeenOpened(); });
    return found != newsInstances_.end() ? *found : nullptr;
}

Ref<NewsInstance> NewsManager::GetRandomNewsInstance() const {
    return RandomHelper::RandomItem(newsInstances_);
}

Ref<NewsInstance> NewsManager::GetNewsInstanceOnIndex(int index) const {
    return index >= 1 && index < GetNewsCount() ? newsInstances_[index] : nullptr;
}

Ref<WindowDetail> NewsManager::OpenNewsDetailWindow(const Ref<NewsInstance>& newsInstance, const std::string& location,
                                                    bool isPopup) {
    return TryOpenWindow(ChooseWindow(*newsInstance), New<NewsDetailWindowContext>(newsInstance, location, isPopup));
}

Ref<WindowDefinition> NewsManager::ChooseWindow(const NewsInstance& newsInstance) const {
    Ref<ICustomWindowNewsComponent> custom;
    Ref<WindowDefinition> definition;
    // A custom component that gives no definition falls through to the image-only test and then to
    // the regular window.
    if (newsInstance.TryGetComponentOfType(custom) && custom->TryGetCustomWindowDefinition(definition))
        return definition;
    Ref<NewsImageOnlyWindowComponent> imageOnly;
    if (!newsInstance.TryGetComponentOfType(imageOnly)) return GetWindowDefinition();
    if (Config_ && Config_->ImageOnlyNewsWindow()) return Config_->ImageOnlyNewsWindow();
    Debug::LogError("[NewsManager] Image only window definition is null, opening as regular window");
    return GetWindowDefinition();
}

bool NewsManager::HasNewsInstanceBeenOpened(const std::string& newsID, DateTime& timestamp) const {
    const Ref<NewsSO> data = Data();
    return data && data->TryGetOpened(newsID, timestamp);
}

bool NewsManager::HasNewsActionCompleted(const std::string& newsID, DateTime& timestamp) const {
    const Ref<NewsSO> data = Data();
    return data && data->TryGetActionCompleted(newsID, timestamp);
}

void NewsManager::RecordNewsInstanceOpened(const std::string& newsID) {
    if (const Ref<NewsSO> data = Data()) data->SetOpened(newsID, TimerUtils::UtcNow());
    UpdateNumberOfUnreadNews();
}

void NewsManager::RecordNewsActionCompleted(const std::string& newsID) {
    // No new count here: whether an item is unread depends on its opening, not on its action.
    if (const Ref<NewsSO> data = Data()) data->SetActionCompleted(newsID, TimerUtils::UtcNow());
}

void NewsManager::ClearHistory() {
    if (const Ref<NewsSO> data = Data()) data->Clear();
    UpdateNumberOfUnreadNews();
}

void NewsManager::LogNewsInteraction(const std::string& newsID, const std::string& location, bool actionInvoked) {
    if (const auto analytics = AGame::Service<IAnalytics>())
        analytics->LogEvent(EVENT_NEWS_INTERACTION)
            .Param(PARAM_NEWS_ID, newsID)
            .Param(PARAM_ACTION_INVOKED, actionInvoked)
            .Param(PARAM_LOCATION, location);
}

void NewsManager::TestUri(const std::string& uri) const {
    Debug::LogErrorFormat("[NewsManager] Valid URI -> {0}", IsWellFormedAbsoluteUri(uri) ? "True" : "False");
}

} // namespace Qorv
