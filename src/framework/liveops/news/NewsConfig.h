#pragma once
// The list of news, which remote data can replace, and the windows in which they open.

#include "framework/liveops/news/NewsEntry.h"

namespace Qorv {

class WindowDefinition;

using NewsEntryList = std::vector<Ref<NewsEntry>>;

class NewsConfig : public DataAsset {
public:
    static void Describe(TypeBuilder<NewsConfig>& type);

    const NewsEntryList& News() const { return News_; }
    const Ref<WindowDefinition>& GetWindowDefinition() const { return WindowDefinition_; }
    const Ref<WindowDefinition>& ImageOnlyNewsWindow() const { return ImageOnlyNewsWindow_; }

private:
    NewsEntryList News_;
    Ref<WindowDefinition> WindowDefinition_;
    Ref<WindowDefinition> ImageOnlyNewsWindow_;
};

} // namespace Qorv
