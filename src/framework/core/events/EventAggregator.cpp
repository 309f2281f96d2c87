/*
 * Delivers records to the handlers registered for a type. Each type has a channel with two
 * priority groups; Dispatch walks one after the other, and within a group the newest registration
 * is called first. Handlers may change the registrations during a walk, so a removal is a mark
 * that Sweep clears once no walk of that group is under way. Stops live in the channel and are
 * reset when its outermost dispatch begins. After Dispose, lookups throw, but removing a handler
 * by its type returns quietly.
 */
#include "framework/core/events/EventAggregator.h"

#include "engine/base/Finally.h"
#include "framework/utils/logging/Debug.h"

#include <algorithm>
#include <array>

namespace Qorv {

// The registrations of one type and one priority, oldest first. While the list is being walked, also by dispatches
// from inside its own handlers, a removal only leaves a mark; the end of the outermost walk sweeps.
struct EventAggregator::Handlers {
    struct Registration {
        BaseCallback handler;
        Calls calls;
        std::optional<std::uint64_t> removedAtWalk;
    };

    std::vector<Registration> items;
    std::uint64_t walksBegun = 0;
    int walksUnderWay = 0;
};

// Everything about one type of record. Dispatches share it, so that it outlives a Dispose from inside a handler.
struct EventAggregator::Channel {
    // Empty while nothing has been registered for the type: Stop and Dispatch may create a channel
    // too.
    std::optional<Kind> kind;
    std::array<Handlers, 2> groups;
    std::shared_ptr<void> defaultRecord;
    Propagation propagation = Propagation::Running;
    int dispatchesUnderWay = 0;

    // A stop counts for the dispatch that asked for it, not for all later ones.
    auto EnterDispatch() {
        if (dispatchesUnderWay++ == 0) propagation = Propagation::Running;
        return Finally([this] { --dispatchesUnderWay; });
    }
};

void EventAggregator::Add(const Kind& kind, const BaseCallback& handler, HandlerPriority priority, Calls calls) {
    if (!handler) throw ArgumentNullException("The handler is empty.");
    const auto channel = ChannelOf(kind.type);
    channel->kind = kind;
    channel->groups.at(static_cast<std::size_t>(priority)).items.push_back({handler, calls});
    ++numberOfHandlers_;
}

void EventAggregator::Remove(std::type_index type, const BaseCallback& handler) {
    if (isDisposed_) return;
    if (const auto channel = FindChannel(type)) Remove(*channel, handler);
}

void EventAggregator::Remove(Channel& channel, const BaseCallback& handler) {
    for (Handlers& group : channel.groups) {
        const auto oldest = std::ranges::find_if(
            group.items, [&](const auto& item) { return !item.removedAtWalk && item.handler == handler; });
        if (oldest == group.items.end()) continue;
        oldest->removedAtWalk = group.walksBegun;
        --numberOfHandlers_;
        Sweep(group);
    }
}

void EventAggregator::Trigger(std::type_index eventType) {
    const auto channel = FindChannel(eventType);
    if (!channel || !channel->kind) return;
    if (!channel->kind->makeDefault) throw InvalidOperationException("The event has no default record.");
    // Made on the first trigger and reused by later ones.
    if (!channel->defaultRecord) channel->defaultRecord = channel->kind->makeDefault();
    Dispatch(channel->defaultRecord.get(), eventType, eventType);
}

void EventAggregator::Dispatch(const void* record, std::type_index ownType, std::type_index asType) {
    const auto channel = FindChannel(asType);
    if (!channel) return;
    // A handler may drop the last reference to this bus, while the walk still needs its members.
    const Ref<Object> staysDuringTheCall(this);
    const auto ownChannel = ownType == asType ? channel : ChannelOf(ownType);
    const auto dispatch = channel->EnterDispatch();
    const auto ownDispatch = ownChannel->EnterDispatch();

    std::exception_ptr firstError;
    for (Handlers& group : channel->groups) {
        try {
            Walk(*channel, group, record, *ownChannel);
        } catch (...) {
            // Either way the rest of the group that threw isn't called. Delaying lets the other
            // group have its turn before the first error is rethrown.
            if (!DelayExceptionsOnTrigger) throw;
            Debug::LogError("[EventAggregator] Exception caught: " + DescribeError(std::current_exception()));
            if (!firstError) firstError = std::current_exception();
        }
        if (channel->propagation != Propagation::Running) break;
    }
    if (firstError) std::rethrow_exception(firstError);
}

void EventAggregator::Walk(Channel& channel, Handlers& group, const void* record, const Channel& ownChannel) {
    const std::uint64_t walk = ++group.walksBegun;
    ++group.walksUnderWay;
    const Finally end([&] {
        --group.walksUnderWay;
        Sweep(group);
    });
    // Starts from the size at this moment, so handlers added during the walk wait for the next
    // one. Positions stay valid, since nothing is erased while a walk is under way.
    for (std::size_t position = group.items.size(); position-- > 0;) {
        // A copy, because the handler may add others and so reallocate the vector.
        const Handlers::Registration item = group.items[position];
        // A handler removed during walk 5 is marked 5 and still gets its turn in walk 5, while a
        // nested walk 6 passes it over. Add refuses empty handlers, so one found here has become
        // empty since.
        if (!item.handler || item.removedAtWalk.value_or(walk) < walk) continue;
        channel.kind->call(item.handler, record);
        // If the call throws, this isn't reached and the handler stays registered.
        if (item.calls == Calls::Once) Remove(channel, item.handler);
        if (ownChannel.propagation == Propagation::StoppedImmediately) break;
    }
}

void EventAggregator::Sweep(Handlers& group) {
    if (group.walksUnderWay > 0) return;
    // Let go of last: a handler may hold the only reference to its target, whose destructor may come back here.
    std::vector<BaseCallback> swept;
    std::erase_if(group.items, [&](const Handlers::Registration& item) {
        if (item.handler && !item.removedAtWalk) return false;
        // Remove has already subtracted the marked ones; only those that became empty are left to
        // count here.
        if (!item.removedAtWalk) --numberOfHandlers_;
        swept.push_back(item.handler);
        return true;
    });
}

void EventAggregator::Stop(std::type_index type, Propagation stop) {
    Propagation& propagation = ChannelOf(type)->propagation;
    // The stronger stop wins, so a later, weaker one can't undo it.
    propagation = std::max(propagation, stop);
}

EventAggregator::Propagation EventAggregator::PropagationOf(std::type_index type) const {
    const auto channel = FindChannel(type);
    return channel ? channel->propagation : Propagation::Running;
}

void EventAggregator::Dispose() {
    // Set first: destructors that run while the channels are cleared may call Remove, which then
    // returns at once.
    isDisposed_ = true;
    channels_.clear();
}

std::shared_ptr<EventAggregator::Channel> EventAggregator::ChannelOf(std::type_index type) {
    if (const auto channel = FindChannel(type)) return channel;
    return channels_[type] = std::make_shared<Channel>();
}

std::shared_ptr<EventAggregator::Channel> EventAggregator::FindChannel(std::type_index type) const {
    if (isDisposed_) throw ObjectDisposedException("The event bus has been disposed of.");
    const auto found = channels_.find(type);
    return found == channels_.end() ? nullptr : found->second;
}

} // namespace Qorv
