#pragma once
// Loading windows ahead of time: the load item for a window manager that doesn't preload by itself, and the count of
// what a pass has loaded.

#include "framework/core/services/ILoadable.h"

#include <unordered_set>

namespace Qorv {

class WindowDefinition;

class WindowPreloader : public Object, public virtual ILoadable, public virtual IDependencyOwner {
public:
    static void Describe(TypeBuilder<WindowPreloader>& type);

    Task<> Load(Action<float> progress) override;
    TypeSet GetDependencies() const override;
};

class WindowsPreloadProgressHandler : public Object {
public:
    WindowsPreloadProgressHandler(int totalWindowCount, Action<float> reportProgressCallback)
        : totalWindowCount_(totalWindowCount), reportProgressCallback_(std::move(reportProgressCallback)) {}

    void Report(const Ref<WindowDefinition>& loadedWindow);

private:
    int totalWindowCount_;
    std::unordered_set<Ref<WindowDefinition>> loadedWindows_;
    Action<float> reportProgressCallback_;
};

} // namespace Qorv
