/*
 * Sends each log line to stderr and then to the subscribed listeners. The short calls all lead to
 * Write, which builds the entry and holds the feed's lock while it prints and tells. A
 * LogSubscription registers the address of its own function under the same lock, and its
 * destructor takes it out again.
 */
#include "engine/base/Logger.h"

#include "engine/base/Exceptions.h"
#include "engine/objects/Object.h"

#include <cstdio>
#include <mutex>
#include <vector>

namespace Engine {
namespace {

struct Feed {
    // Recursive, because a listener that logs enters Write again on the thread that already holds
    // the lock.
    std::recursive_mutex lock;
    std::vector<const std::function<void(const LogEntry&)>*> listeners;
    bool printsToConsole = true;
    bool isTelling = false;
};

// Never freed: static destructors may still log.
Feed& TheFeed() {
    static auto& feed = *new Feed;
    return feed;
}

const char* Label(LogType type) {
    switch (type) {
    case LogType::Log: return "info";
    case LogType::Warning: return "warning";
    default: return "error";
    }
}

void Print(const LogEntry& entry) {
    const std::string origin = entry.origin.empty() ? "" : " (" + entry.origin + ")";
    std::fprintf(stderr, "%s: %s%s\n", Label(entry.type), entry.message.c_str(), origin.c_str());
}

void TellListeners(Feed& feed, const LogEntry& entry) {
    // A listener that logs, or fails, would hear itself for ever.
    if (feed.isTelling) return;
    feed.isTelling = true;
    // An index, unlike an iterator, survives a listener that subscribes another one and so makes
    // the vector move. Guard holds back what a listener throws, so the rest still hear the line
    // and the flag is reset.
    for (std::size_t index = 0; index < feed.listeners.size(); ++index)
        Logger::Guard([&] { (*feed.listeners[index])(entry); });
    feed.isTelling = false;
}

} // namespace

void Logger::Write(LogType type, std::string message, const Object* context) {
    // The object's ToString runs before the lock is taken, so other threads needn't wait for it.
    const LogEntry entry{type, std::move(message), context ? context->ToString() : ""};
    Feed& feed = TheFeed();
    const std::scoped_lock locked(feed.lock);
    if (feed.printsToConsole) Print(entry);
    TellListeners(feed, entry);
}

void Logger::Info(std::string message, const Object* context) {
    Write(LogType::Log, std::move(message), context);
}

void Logger::Warning(std::string message, const Object* context) {
    Write(LogType::Warning, std::move(message), context);
}

void Logger::Error(std::string message, const Object* context) {
    Write(LogType::Error, std::move(message), context);
}

void Logger::Exception(const std::exception_ptr& error, const Object* context) {
    Write(LogType::Exception, DescribeError(error), context);
}

void Logger::PrintToConsole(bool print) {
    const std::scoped_lock locked(TheFeed().lock);
    TheFeed().printsToConsole = print;
}

LogSubscription::LogSubscription(std::function<void(const LogEntry&)> listener) : listener_(std::move(listener)) {
    const std::scoped_lock locked(TheFeed().lock);
    TheFeed().listeners.push_back(&listener_);
}

LogSubscription::~LogSubscription() {
    // Waits until a line being told on another thread is finished; after that, no other thread can
    // call the function that is about to go.
    const std::scoped_lock locked(TheFeed().lock);
    std::erase(TheFeed().listeners, &listener_);
}

} // namespace Engine
