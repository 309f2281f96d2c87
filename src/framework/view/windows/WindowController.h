#pragma once
// The bases of the game's windows, which check the context that a window is opened with:
//
//   class PauseWindow : public WindowController<> {            void PrepareToOpenWindow() override;
//   class OfferWindow : public WindowController<Offer> {       void PrepareToOpenWindow(const Ref<Offer>&) override;
//   class LevelWindow : public WindowController<int> {         void PrepareToOpenWindow(const int&) override;
//
// Their descriptions say `type.Base<AWindowController>()`.

#include "framework/view/windows/BaseWindowController.h"

namespace Qorv {

class IContextualWindowController {
public:
    virtual ~IContextualWindowController() = default;
    // That of void for a window without a context.
    virtual const std::type_info& ContextType() const = 0;
    virtual Any DefaultContext() const = 0;
};

class AWindowController : public BaseWindowController, public virtual IContextualWindowController {
public:
    static void Describe(TypeBuilder<AWindowController>& type);

    Any DefaultContext() const override { return {}; }

protected:
    [[noreturn]] void ThrowWrongContext(const Any& context) const;
};

template <class TContext = void> class WindowController : public AWindowController {
public:
    using Context = std::conditional_t<std::is_polymorphic_v<TContext>, Ref<TContext>, TContext>;

    const std::type_info& ContextType() const override { return typeid(TContext); }
    const Context& CurrentContext() const { return currentContext_; }
    void CurrentContext(Context context) { currentContext_ = std::move(context); }

protected:
    virtual void PrepareToOpenWindow(const Context& context) {}

    void PrepareToOpenWindow(const Any& context) override {
        if (!context.Is<Context>()) ThrowWrongContext(context);
        currentContext_ = context.Get<Context>();
        PrepareToOpenWindow(currentContext_);
    }

private:
    Context currentContext_{};
};

template <> class WindowController<void> : public AWindowController {
public:
    const std::type_info& ContextType() const override { return typeid(void); }

protected:
    virtual void PrepareToOpenWindow() {}
    void PrepareToOpenWindow(const Any& context) override;
};

} // namespace Qorv
