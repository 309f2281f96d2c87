#pragma once
// A generator whose records each cover the indexes from their own up to the next record's, so they are written in
// ascending order. A subclass decides which index applies: a stage, a tier, a count of claims.

#include "framework/rewards/generators/ARecordRewardGenerator.h"

namespace Qorv {

class ARangeIndexBundleRecord : public GeneratorRecord {
public:
    static void Describe(TypeBuilder<ARangeIndexBundleRecord>& type);

    explicit ARangeIndexBundleRecord(const Ref<ARewardPreset>& preset = nullptr) : GeneratorRecord(preset) {}
    ARangeIndexBundleRecord(int index, const Ref<ARewardPreset>& preset) : GeneratorRecord(preset), Index_(index) {}

    int Index() const { return Index_; }
    void Index(int index) { Index_ = index; }
    // None comes before every record.
    int CompareTo(const Ref<ARangeIndexBundleRecord>& other) const;

private:
    int Index_ = 1;
};

class IRangeIndexBundleDefinition {
public:
    virtual ~IRangeIndexBundleDefinition() = default;
    virtual int MinIndex() const = 0;
    virtual int MaxIndex() const = 0;
};

template <class TRecord>
class ARangeIndexBundleDefinition : public ARecordRewardGenerator<TRecord>, public virtual IRangeIndexBundleDefinition {
public:
    using ARewardGenerator::TryGenerateReward;
    bool TryGenerateReward(int index, Simplify simplify, const GeneratorContext& context,
                           Ref<IRewardInstance>& reward) const {
        reward = nullptr;
        Ref<TRecord> record;
        return TryGetRecord(index, record) && record->TryGenerateReward(simplify, context, reward);
    }

    // These fail for an index below the first record's.
    bool TryGetRecord(int index, Ref<TRecord>& record) const {
        int position;
        record = TryGetRecordIndex(index, position) ? this->Records_[position] : nullptr;
        return bool(record);
    }
    bool TryGetRecordIndex(int index, int& recordIndex) const {
        for (recordIndex = static_cast<int>(this->Records_.size()) - 1; recordIndex >= 0; --recordIndex)
            if (this->Records_[recordIndex]->Index() <= index) return true;
        recordIndex = 0;
        return false;
    }
};

} // namespace Qorv
