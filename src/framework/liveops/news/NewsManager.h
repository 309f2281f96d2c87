#pragma once
// The service that makes the list of news at start-up, opens them, and remembers which the player has seen. The list
// stays as it is until the next start.

#include "framework/core/services/AService.h"
#include "framework/liveops/news/NewsConfig.h"
#include "framework/liveops/news/NewsInstance.h"

namespace Qorv {

class NewsDataVariable;
class NewsSO;
class WindowDetail;

using NewsList = std::vector<Ref<NewsInstance>>;

class NewsManager : public ALoadableServiceManager<NewsManager> {
public:
    static void Describe(TypeBuilder<NewsManager>& type);

    static constexpr const char* EVENT_NEWS_INTERACTION = "news_interaction";
    static constexpr const char* PARAM_NEWS_ID = "news_id";
    static constexpr const char* PARAM_ACTION_INVOKED = "action_invoked";
    static constexpr const char* PARAM_LOCATION = "location";

    const NewsList& NewsInstances() const { return newsInstances_; }
    // For whoever changes the news while the game runs: the views then show them anew.
    Signal<>& OnNewsChanged() { return onNewsChanged_; }
    Ref<NewsSO> Data() const;
    const Ref<WindowDefinition>& GetWindowDefinition() const;

    int GetNewsCount() const { return static_cast<int>(newsInstances_.size()); }
    int GetNumberOfNewNews() const;
    // These give none where there is no such item.
    Ref<NewsInstance> TryToGetUnopenedPopupNewsInstance() const;
    Ref<NewsInstance> GetRandomNewsInstance() const;
    // Position 0 counts as none.
    Ref<NewsInstance> GetNewsInstanceOnIndex(int index) const;

    // The location is for the analytics. None if no window opens.
    Ref<WindowDetail> OpenNewsDetailWindow(const Ref<NewsInstance>& newsInstance, const std::string& location,
                                           bool isPopup);

    bool HasNewsInstanceBeenOpened(const std::string& newsID, DateTime& timestamp) const;
    bool HasNewsActionCompleted(const std::string& newsID, DateTime& timestamp) const;
    void RecordNewsInstanceOpened(const std::string& newsID);
    void RecordNewsActionCompleted(const std::string& newsID);
    void ClearHistory();

    // After each change of what is listed or opened.
    virtual void UpdateNumberOfUnreadNews() {}
    virtual void LogNewsInteraction(const std::string& newsID, const std::string& location, bool actionInvoked);

    // For authors: logs as an error whether a text is a well-formed absolute address.
    void TestUri(const std::string& uri) const;

protected:
    void OnLoaded() override;
    Task<> LoadRoutine(Action<float> progress) override;
    void PopulateDependencies(TypeSet& dependencies) const override;

private:
    enum class DisplayTest { Skip, Apply };

    void UpdateNewsDataFromTitle(const NewsEntryList& entries);
    void AddPredefinedNews();
    void TryAdd(const Ref<NewsEntry>& entry, float priorityBonus, DisplayTest test);
    void RequireOwnID(const NewsEntry& entry) const;
    Ref<NewsInstance> CreateInstance(const Ref<NewsEntry>& entry) const;
    Ref<WindowDefinition> ChooseWindow(const NewsInstance& newsInstance) const;

    NewsEntryList PredefinedNewsEntries_;
    Ref<WindowDefinition> WindowDefinition_; // For a NewsConfig without one.
    Ref<NewsDataVariable> NewsData_;
    Ref<NewsConfig> Config_;

    NewsList newsInstances_;
    Signal<> onNewsChanged_;
};

} // namespace Qorv
