/*
 * Keeps window details in the order they were added, and a separate stack of spare ones. Adding
 * compares unique IDs, while removal compares the references themselves.
 */
#include "framework/view/windows/WindowsStorage.h"

#include <algorithm>

namespace Qorv {

void WindowsStorage::AddWindowDetail(const Ref<WindowDetail>& detail) {
    const auto isSame = [&](const Ref<WindowDetail>& other) { return other->UniqueID() == detail->UniqueID(); };
    if (std::ranges::none_of(details_, isSame)) details_.push_back(detail);
}

void WindowsStorage::RemoveWindowDetail(const Ref<WindowDetail>& detail) {
    std::erase(details_, detail);
}

bool WindowsStorage::TryGetWindowDetail(const Ref<WindowDefinition>& definition, WindowState state,
                                        Ref<WindowDetail>& detail) const {
    const auto found = std::ranges::find_if(details_, [&](const Ref<WindowDetail>& candidate) {
        // The state alone isn't enough for a pooled window: one still in use is passed over, and
        // the search goes on.
        if (state == WindowState::Pooled && candidate->IsInUse()) return false;
        return candidate->GetWindowDefinition() == definition && candidate->State() == state;
    });
    // A miss clears the caller's reference instead of leaving its old value.
    detail = found != details_.end() ? *found : nullptr;
    return detail != nullptr;
}

void WindowsStorage::RunOnAllWindowDetails(const Action<const Ref<WindowDetail>&>& callback) const {
    // Walks a copy, so that a callback may add or remove details without invalidating the loop.
    // One removed meanwhile is still visited.
    for (const Ref<WindowDetail>& detail : std::vector(details_))
        callback(detail);
}

void WindowDetailPool::InitWindowDetailsPool(int size) {
    // Resizing only makes room; the next line then replaces every slot, including spares that were
    // already there.
    spares_.resize(size);
    std::ranges::generate(spares_, [] { return New<WindowDetail>(); });
}

Ref<WindowDetail> WindowDetailPool::GetWindowDetailFromPool() {
    if (spares_.empty()) return New<WindowDetail>();
    const Ref<WindowDetail> detail = spares_.back();
    spares_.pop_back();
    return detail;
}

} // namespace Qorv
