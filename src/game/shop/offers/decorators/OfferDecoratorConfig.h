#pragma once
// A decorator is a mark that an offer asks its display to show, such as a label or a discount. An offer lists configs,
// each of which names a decorator and, if that needs data, brings it along as a context.

#include "framework/data/definitions/ADefinitionsTranslator.h"

namespace Entities {

class AOfferDecoratorDefinition : public SavedDefinition {};

// A mark without data, which is only switched on.
class OfferDecoratorDefinition : public AOfferDecoratorDefinition {};

// The list in assets/global/offer-decorators.json.
class OfferDecoratorDefinitionsTranslator
    : public ADefinitionsTranslator<AOfferDecoratorDefinition, OfferDecoratorDefinition,
                                    OfferDecoratorDefinitionsTranslator> {};

class ADecoratorContext : public Object {
public:
    static void Describe(TypeBuilder<ADecoratorContext>&) {}
};

// OfferDecoratorWithContext<> is any decorator that needs a context, and OfferDecoratorWithContext<T> one that needs a
// T.
template <class...> class OfferDecoratorWithContext;

template <> class OfferDecoratorWithContext<> : public AOfferDecoratorDefinition {
public:
    virtual const std::type_info& ContextType() const = 0;
    virtual Ref<ADecoratorContext> GetDefaultContext() const = 0;
};

template <class TContext> class OfferDecoratorWithContext<TContext> : public OfferDecoratorWithContext<> {
public:
    const std::type_info& ContextType() const final { return typeid(TContext); }
    Ref<ADecoratorContext> GetDefaultContext() const final { return GetDefaultContextTyped(); }
    Ref<TContext> GetDefaultContextTyped() const { return New<TContext>(); }
};

struct OfferDecoratorConfig : Object {
    static void Describe(TypeBuilder<OfferDecoratorConfig>& type);

    OfferDecoratorConfig() = default;
    OfferDecoratorConfig(Ref<AOfferDecoratorDefinition> decorator, Ref<ADecoratorContext> context)
        : Decorator(std::move(decorator)), Context(std::move(context)) {}

    Ref<AOfferDecoratorDefinition> Decorator;
    Ref<ADecoratorContext> Context;
};

} // namespace Entities
