/*
 * Wraps a callback as a deep link action, so that the code and the flag for one-time use travel in
 * one object. Nothing here acts on the flag; whoever runs the action has to ask for it.
 */
#pragma once
// A deep link's action that is written in code:
//
//   links->RegisterDynamicAction("invite", New<DynamicDeepLinkAction>(/*removeAfterExecution=*/true,
//                                                                     Bind<&Friends::ShowInvitation>(this)));

#include "framework/links/deep/IDeepLinkAction.h"

namespace Qorv {

using DeepLinkTaskDelegate = Callback<Task<>(DeepLinkData)>;

class DynamicDeepLinkAction : public Object, public virtual IDynamicDeepLinkAction {
public:
    DynamicDeepLinkAction(bool removeAfterExecution, DeepLinkTaskDelegate task)
        : removeAfterExecution_(removeAfterExecution), task_(std::move(task)) {}

    bool RemoveAfterExecution() const override { return removeAfterExecution_; }
    Task<> Execute(DeepLinkData data) override {
        // An empty callback makes the action finish at once without an error. Otherwise it ends,
        // or fails, together with the callback's task.
        if (task_) co_await task_(std::move(data));
    }

private:
    bool removeAfterExecution_;
    DeepLinkTaskDelegate task_;
};

} // namespace Qorv
