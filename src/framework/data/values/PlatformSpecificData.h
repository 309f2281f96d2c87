#pragma once
// An authored value for each platform. The first record that lists a platform counts; that none does is an error, after
// which the default stands in.

#include "engine/Engine.h"
#include "engine/app/Application.h"
#include "framework/utils/logging/Debug.h"

#include <algorithm>

namespace Qorv {

template <class TData> class PlatformSpecificData {
public:
    static void Describe(TypeBuilder<PlatformSpecificData>& type) {
        type.Field("DefaultData", &PlatformSpecificData::DefaultData_).Saved("Default");
        type.Field("Records", &PlatformSpecificData::Records_).Saved();
    }

    TData GetCurrentPlatformData() const { return GetPlatformData(Application::Platform()); }
    TData GetPlatformData(PlatformKind platform) const {
        TData data{};
        return TryGetSpecificPlatformData(platform, data) ? data : DefaultData_;
    }

    bool TryGetSpecificPlatformData(PlatformKind platform, TData& data) const {
        for (const Record& record : Records_) {
            if (std::ranges::count(record.Platforms, platform) == 0) continue;
            data = record.Data;
            return true;
        }
        DebugLite::LogErrorFormat("No data found for platform: {0}", platform);
        data = TData();
        return false;
    }

private:
    struct Record {
        static void Describe(TypeBuilder<Record>& type) {
            type.Field("Data", &Record::Data).Saved();
            type.Field("Platforms", &Record::Platforms).Saved();
        }

        TData Data{};
        std::vector<PlatformKind> Platforms;
    };

    TData DefaultData_{};
    std::vector<Record> Records_;
};

} // namespace Qorv
