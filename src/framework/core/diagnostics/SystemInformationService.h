#pragma once
// A report on the device, the build, the display, the run and the graphics driver, for a console or a support message.
// Enumerations appear by their names. Without a graphics device, its rows are empty, zero or false.

#include "engine/Engine.h"
#include "engine/base/OrderedMap.h"
#include "framework/utils/files/FileHelper.h"

namespace Qorv::SystemInformationService {

using InfoValue = std::variant<std::string, int, float, bool>;
using Report = OrderedMap<std::string, OrderedMap<std::string, InfoValue>>;

// By category, then by row. The private rows tell who the player is.
Report CreateReport(bool includePrivate = false);

inline std::string GetBytesReadable(std::int64_t bytes) {
    return FileUtils::GetReadableBytesSize(bytes);
}

class InfoEntry {
public:
    InfoEntry(std::string title, std::function<InfoValue()> getter, bool isPrivate = false)
        : title_(std::move(title)), getter_(std::move(getter)), isPrivate_(isPrivate) {}
    InfoEntry(std::string title, InfoValue value, bool isPrivate = false)
        : InfoEntry(
              std::move(title), [value] { return value; }, isPrivate) {}

    const std::string& Title() const { return title_; }
    bool IsPrivate() const { return isPrivate_; }
    // Names the kind of error, if the getter throws.
    InfoValue Value() const;

private:
    std::string title_;
    std::function<InfoValue()> getter_;
    bool isPrivate_;
};

} // namespace Qorv::SystemInformationService
