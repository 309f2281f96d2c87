/*
 * Describes the news asset and reads its list item by item. The converter hands each array element
 * to the serializer by itself, so an error stays within that element; it is logged, and the
 * remaining items keep their order.
 */
#include "framework/liveops/news/NewsConfig.h"

#include "engine/serialization/JsonConverter.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/WindowDefinition.h"

namespace Qorv {
namespace {

// News are written by hand, often in a hurry. One that cannot be read must not take the others with it.
class NewsListConverter : public TypedJsonConverter<NewsEntryList> {
    void WriteJson(JsonOutput& output, const NewsEntryList& news) override { output.Write(news); }
    void ReadJson(JsonInput& input, const JsonValue& json, NewsEntryList& news) override {
        // Null is let through, while any other value that isn't an array is refused as a whole,
        // before the present list is cleared.
        if (!json.IsArray() && !json.IsNull()) input.Fail("Expected an array of news.");
        news.clear();
        for (std::size_t index = 0; index < json.Size(); ++index)
            if (Ref<NewsEntry> entry = TryRead(input.Serializer(), json[index], index))
                news.push_back(std::move(entry));
    }

    // Returns null for an item that fails, which the caller leaves out. The index is the position
    // in the data: if the second of three is broken, the log names item 1 and the list ends up
    // with two.
    static Ref<NewsEntry> TryRead(JsonSerializer& serializer, const JsonValue& json, std::size_t index) {
        try {
            return serializer.Deserialize<Ref<NewsEntry>>(json);
        } catch (const std::exception& error) {
            Debug::LogErrorFormat("News item {0} cannot be read, and is passed over: {1}", index, error.what());
            return nullptr;
        }
    }
};

} // namespace

REGISTER_TYPE(NewsConfig);

void NewsConfig::Describe(TypeBuilder<NewsConfig>& type) {
    type.Base<DataAsset>();
    // The converter belongs to this field alone; other lists of news entries are read in the usual
    // way.
    type.Field("News", &NewsConfig::News_).Saved().With<NewsListConverter>();
    type.Field("WindowDefinition", &NewsConfig::WindowDefinition_);
    type.Field("ImageOnlyNewsWindow", &NewsConfig::ImageOnlyNewsWindow_);
}

} // namespace Qorv
