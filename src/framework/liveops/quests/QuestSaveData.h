#pragma once
// What a kind of quest, or of category, keeps in the save besides the members that all have.

#include "engine/Engine.h"

namespace Qorv {

class AQuestSaveData : public Object {
protected:
    AQuestSaveData() = default;
};

// The form for int is registered already; any other needs a REGISTER_TYPE.
template <class T> class PrimitiveQuestSaveData : public AQuestSaveData {
public:
    static void Describe(TypeBuilder<PrimitiveQuestSaveData>& type) {
        type.template Base<AQuestSaveData>();
        type.Saved("val", &PrimitiveQuestSaveData::currentValue_);
    }

    const T& CurrentValue() const { return currentValue_; }
    void CurrentValue(T value) { currentValue_ = std::move(value); }

private:
    T currentValue_{};
};

class AQuestCategorySaveData : public Object {
protected:
    AQuestCategorySaveData() = default;
};

} // namespace Qorv
