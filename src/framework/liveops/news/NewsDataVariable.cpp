/*
 * Keeps two maps from news ID to time, one for opening and one for the button. Reads and writes of
 * both go through TryGet and Set, and every change marks the object dirty so that it gets saved.
 */
#include "framework/liveops/news/NewsDataVariable.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(NewsSO);
REGISTER_TYPE(NewsDataVariable);

void NewsSO::Describe(TypeBuilder<NewsSO>& type) {
    type.Base<APersistentVariableSaveObjectDirty>();
    type.Saved("ActionCompletedNews", &NewsSO::actionCompletedNews_);
    type.Saved("OpenedNews", &NewsSO::openedNews_);
}

DateTime NewsSO::LastOpened() const {
    DateTime last = DateTime::MinValue;
    for (const auto& [newsID, time] : openedNews_)
        last = std::max(last, time.Value());
    return last;
}

void NewsSO::Clear() {
    actionCompletedNews_ = openedNews_ = {};
    SetDirty(DirtyFlag::OnEndOfFrame);
}

bool NewsSO::TryGet(const TimesByID& times, const std::string& newsID, DateTime& time) {
    const UDateTime* found = times.Find(newsID);
    // Written even if nothing is found, so a time left over from the caller never passes for a
    // result.
    time = found ? found->Value() : DateTime::MinValue;
    return found;
}

void NewsSO::Set(TimesByID& times, const std::string& newsID, DateTime time) {
    // Replaces any earlier time for this ID. The map must be one of this object's own, since it is
    // this object that is marked dirty.
    times[newsID] = time;
    SetDirty(DirtyFlag::OnEndOfFrame);
}

} // namespace Qorv
