#pragma once
// The base of the cells in a board's list. A kind of row derives from ALeaderboardElementView<ItsData>.

#include "engine/widgets/RecyclingList.h"

namespace Entities {

class ALeaderboardElementDisplay : public ScrollCellView {
public:
    static void Describe(TypeBuilder<ALeaderboardElementDisplay>& type);

    // Gives back what the row has borrowed. It comes when the row leaves the view, and before it is destroyed.
    virtual void Clear() {}

protected:
    void OnDestroy() override { Clear(); }
};

template <class TData> class ALeaderboardElementView : public ALeaderboardElementDisplay {
public:
    const Ref<TData>& Data() const { return data_; }
    virtual void SetData(const Ref<TData>& data) { data_ = data; }

private:
    Ref<TData> data_;
};

} // namespace Entities
