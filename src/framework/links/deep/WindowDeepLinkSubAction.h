#pragma once
// The step of an action that opens a window. It ends when the window is open, and fails if it never comes. A subclass
// of the abstract one chooses the window and its context by the link's values.

#include "engine/objects/Any.h"
#include "framework/links/deep/DeepLinkAction.h"

namespace Qorv {

class WindowDefinition;

class AWindowDeepLinkSubAction : public ADeepLinkSubAction {
public:
    Task<> Execute(DeepLinkData data) override;

protected:
    virtual Ref<WindowDefinition> GetWindow(const DeepLinkData& data) const = 0;
    virtual Any ResolveWindowContext(const DeepLinkData& data) const { return {}; }
};

class WindowDeepLinkSubAction : public AWindowDeepLinkSubAction {
public:
    static void Describe(TypeBuilder<WindowDeepLinkSubAction>& type);

protected:
    Ref<WindowDefinition> GetWindow(const DeepLinkData&) const override { return Window_; }

private:
    Ref<WindowDefinition> Window_;
};

} // namespace Qorv
