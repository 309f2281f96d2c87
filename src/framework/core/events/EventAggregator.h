#pragma once
// The typed event bus, which carries small records between parts of the game that don't know each other.
//
//   struct UnitKilledEvent : IEvent { int Team = 0; };
//   AGame::GlobalEventAggregator()->Register<UnitKilledEvent>(Bind<&Quest::OnUnitKilled>(this));
//   AGame::GlobalEventAggregator()->Trigger(UnitKilledEvent{.Team = 2});
//
// Handlers run inside Trigger: High before Normal, and within a priority the newest first. One that is registered twice
// runs twice, and an exception leaves the dispatch. A plain record is copied for each handler; a record that is also an
// Object is triggered as a Ref, and all handlers get that one object by reference.

#include "framework/core/services/IService.h"

#include <memory>
#include <typeindex>
#include <unordered_map>

namespace Qorv {

struct IEvent {
    bool operator==(const IEvent&) const = default;
};

struct ICallbackEvent : IEvent {
    virtual ~ICallbackEvent() = default;
    virtual Event<ICallbackEvent&>& OnComplete() = 0;
};

enum class HandlerPriority { High, Normal };

template <std::derived_from<IEvent> T> using EventParameter = std::conditional_t<std::is_polymorphic_v<T>, T&, T>;
template <class T> using EventHandler = Action<EventParameter<T>>;

class IEventAggregator {
public:
    virtual ~IEventAggregator() = default;

    template <class T>
    void Register(const EventHandler<T>& handler, HandlerPriority priority = HandlerPriority::Normal) {
        Add(KindOf<T>(), handler, priority, Calls::Every);
    }
    template <class T>
    void RegisterOnce(const EventHandler<T>& handler, HandlerPriority priority = HandlerPriority::Normal) {
        Add(KindOf<T>(), handler, priority, Calls::Once);
    }
    // Takes away the oldest equal registration of each priority. A walk that is under way still calls it.
    template <class T> void Unregister(const EventHandler<T>& handler) { Remove(typeid(T), handler); }
    virtual int GetNumberOfHandlers() const = 0;

    // Reaches the handlers of the record's own type, and no others.
    template <std::derived_from<IEvent> T> void Trigger(const T& record) {
        Dispatch(WholeObject(record), typeid(record), typeid(record));
    }
    template <class T> void Trigger(Ref<T> record) { Trigger(*record); }
    // Reaches the handlers of T, a base of the record's type.
    template <class T> void TriggerAs(const std::type_identity_t<T>& record) {
        Dispatch(&record, typeid(record), typeid(T));
    }
    // With a default record, the same one every time.
    virtual void Trigger(std::type_index eventType) = 0;

    // For handlers: the dispatch ends after the handlers of this priority, or right after this handler.
    template <class T> void StopPropagation(const T& record) { Stop(typeid(record), Propagation::Stopped); }
    template <class T> void StopPropagationImmediately(const T& record) {
        Stop(typeid(record), Propagation::StoppedImmediately);
    }
    template <class T> bool IsStoppedImmediately(const T& record) const {
        return PropagationOf(typeid(record)) == Propagation::StoppedImmediately;
    }

    // Lets go of all handlers. Afterwards everything but Unregister and the count throws.
    virtual void Dispose() = 0;

protected:
    enum class Calls { Every, Once };
    enum class Propagation { Running, Stopped, StoppedImmediately };

    // What the bus has to know of one type of record.
    struct Kind {
        std::type_index type;
        void (*call)(const BaseCallback& handler, const void* record);
        std::shared_ptr<void> (*makeDefault)();
    };

    virtual void Add(const Kind& kind, const BaseCallback& handler, HandlerPriority priority, Calls calls) = 0;
    virtual void Remove(std::type_index type, const BaseCallback& handler) = 0;
    // The record is given as the address of its `asType` part.
    virtual void Dispatch(const void* record, std::type_index ownType, std::type_index asType) = 0;
    virtual void Stop(std::type_index type, Propagation stop) = 0;
    virtual Propagation PropagationOf(std::type_index type) const = 0;

private:
    template <class T> static Kind KindOf() {
        const auto call = [](const BaseCallback& handler, const void* record) {
            handler.Invoke<void, EventParameter<T>>(*static_cast<T*>(const_cast<void*>(record)));
        };
        if constexpr (std::is_default_constructible_v<T>)
            return {typeid(T), call, [] { return std::shared_ptr<void>(new T()); }};
        else
            return {typeid(T), call, nullptr};
    }

    template <class T> static const void* WholeObject(const T& record) {
        if constexpr (std::is_polymorphic_v<T>)
            return dynamic_cast<const void*>(&record);
        else
            return &record;
    }
};

class IGlobalEventAggregator : public virtual IEventAggregator, public virtual IService {};

class EventAggregator : public Object, public virtual IEventAggregator {
public:
    using IEventAggregator::Trigger;

    int GetNumberOfHandlers() const override { return numberOfHandlers_; }
    void Trigger(std::type_index eventType) override;
    void Dispose() override;

    // Lets the later priorities run after a handler has thrown; the first exception is thrown again at the end.
    bool DelayExceptionsOnTrigger = false;

protected:
    void Add(const Kind& kind, const BaseCallback& handler, HandlerPriority priority, Calls calls) override;
    void Remove(std::type_index type, const BaseCallback& handler) override;
    void Dispatch(const void* record, std::type_index ownType, std::type_index asType) override;
    void Stop(std::type_index type, Propagation stop) override;
    Propagation PropagationOf(std::type_index type) const override;

private:
    struct Handlers;
    struct Channel;

    std::shared_ptr<Channel> ChannelOf(std::type_index type);
    std::shared_ptr<Channel> FindChannel(std::type_index type) const;
    void Walk(Channel& channel, Handlers& group, const void* record, const Channel& ownChannel);
    void Remove(Channel& channel, const BaseCallback& handler);
    void Sweep(Handlers& group);

    std::unordered_map<std::type_index, std::shared_ptr<Channel>> channels_;
    int numberOfHandlers_ = 0;
    bool isDisposed_ = false;
};

class GlobalEventAggregator : public EventAggregator, public virtual IGlobalEventAggregator {};

} // namespace Qorv
