#pragma once
// A record that is kept in the preferences as JSON, and that its owner changes in place and then saves. Where the text
// is missing or unreadable, the variable starts with a new record.

#include "engine/reflection/Describe.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/data/variables/APravelVariable.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

template <class TRecord> class AJsonPravelVariable : public APravelVariable<Ref<TRecord>> {
public:
    // Unlike other such variables, it leaves it to the preferences when they go to the disk.
    void SaveValue() override {
        Preferences::SetString(this->SaveID(), JsonNetDataStorageUtils::Serialize(this->Value()));
    }
    void ApplyInitialValue() override { this->value_ = New<TRecord>(); }

protected:
    Ref<TRecord> LoadValue() override {
        try {
            const std::string text = Preferences::GetString(this->SaveID());
            if (auto record = JsonNetDataStorageUtils::Deserialize<Ref<TRecord>>(text)) return record;
        } catch (const Exception& error) {
            // The line must not name this variable as its context: that would show the value, and so load it again.
            Debug::LogWarningFormat("{0}Unable to read '{1}': {2}", Log::I(this), this->SaveID(), error.what());
        }
        return New<TRecord>();
    }
};

} // namespace Qorv
