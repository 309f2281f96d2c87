#pragma once
// What is saved of the news: when the player has last opened each, and last used its button. In UTC.

#include "engine/base/OrderedMap.h"
#include "framework/data/values/UDateTime.h"
#include "framework/persistence/variables/APersistentVariableDirty.h"

namespace Qorv {

class NewsSO : public APersistentVariableSaveObjectDirty {
public:
    static void Describe(TypeBuilder<NewsSO>& type);

    bool TryGetOpened(const std::string& newsID, DateTime& time) const { return TryGet(openedNews_, newsID, time); }
    // The time at which any was last opened, or the earliest there is.
    DateTime LastOpened() const;
    void SetOpened(const std::string& newsID, DateTime time) { Set(openedNews_, newsID, time); }
    bool TryGetActionCompleted(const std::string& newsID, DateTime& time) const {
        return TryGet(actionCompletedNews_, newsID, time);
    }
    void SetActionCompleted(const std::string& newsID, DateTime time) { Set(actionCompletedNews_, newsID, time); }
    void Clear();

private:
    using TimesByID = OrderedMap<std::string, UDateTime>;

    static bool TryGet(const TimesByID& times, const std::string& newsID, DateTime& time);
    void Set(TimesByID& times, const std::string& newsID, DateTime time);

    TimesByID actionCompletedNews_;
    TimesByID openedNews_;
};

class NewsDataVariable : public APersistentVariableDirty<NewsSO> {};

} // namespace Qorv
