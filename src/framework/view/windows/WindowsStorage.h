#pragma once
// The window manager's two stores: every instance that is loaded, and spare details for those to come.

#include "framework/view/windows/WindowDetail.h"

namespace Qorv {

class WindowsStorage {
public:
    void AddWindowDetail(const Ref<WindowDetail>& detail);
    void RemoveWindowDetail(const Ref<WindowDetail>& detail);
    // The first that was added. A window that is on its way into the pool or out of it doesn't count as pooled.
    bool TryGetWindowDetail(const Ref<WindowDefinition>& definition, WindowState state,
                            Ref<WindowDetail>& detail) const;
    void RunOnAllWindowDetails(const Action<const Ref<WindowDetail>&>& callback) const;
    void Clear() { details_.clear(); }

private:
    std::vector<Ref<WindowDetail>> details_;
};

// Last in, first out.
class WindowDetailPool {
public:
    void InitWindowDetailsPool(int size);
    Ref<WindowDetail> GetWindowDetailFromPool();
    void AddWindowDetailToPool(const Ref<WindowDetail>& detail) { spares_.push_back(detail->Recycle()); }

private:
    std::vector<Ref<WindowDetail>> spares_;
};

} // namespace Qorv
