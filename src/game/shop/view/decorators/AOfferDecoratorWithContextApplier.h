#pragma once
// Draws the data of one kind of mark. AOfferDecoratorWithContextApplier<> is any applier, and
// AOfferDecoratorWithContextApplier<T> one for contexts that are a T.

#include "game/shop/offers/decorators/OfferDecoratorConfig.h"

namespace Entities {

template <class...> class AOfferDecoratorWithContextApplier;

template <> class AOfferDecoratorWithContextApplier<> : public Component {
public:
    static void Describe(TypeBuilder<AOfferDecoratorWithContextApplier>& type);

    virtual const std::type_info& ContextType() const = 0;
    // A context of another class, or none, is refused with an error.
    virtual void ApplyContext(const Ref<ADecoratorContext>& context) = 0;

protected:
    void LogInvalidContext() const;
};

template <class TContext>
class AOfferDecoratorWithContextApplier<TContext> : public AOfferDecoratorWithContextApplier<> {
public:
    const std::type_info& ContextType() const final { return typeid(TContext); }

    void ApplyContext(const Ref<ADecoratorContext>& context) final {
        const Ref<TContext> typed = context.As<TContext>();
        if (!typed) return LogInvalidContext();
        ApplyContext(*typed);
    }

protected:
    virtual void ApplyContext(TContext& context) = 0;
};

} // namespace Entities
