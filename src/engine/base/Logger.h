#pragma once
// Where every log line of the program ends up: on the console, and with whoever has subscribed. Any thread may write.
// The engine calls it directly; the framework and the game go through their own front, Debug.

#include <exception>
#include <functional>
#include <string>

namespace Engine {

class Object;

enum class LogType { Error, Assert, Warning, Log, Exception };

struct LogEntry {
    LogType type = LogType::Log;
    std::string message;
    std::string origin; // The object that the line is about, if any.

    bool IsFailure() const { return type != LogType::Warning && type != LogType::Log; }
};

namespace Logger {

void Write(LogType type, std::string message, const Object* context = nullptr);
void Info(std::string message, const Object* context = nullptr);
void Warning(std::string message, const Object* context = nullptr);
void Error(std::string message, const Object* context = nullptr);
void Exception(const std::exception_ptr& error, const Object* context = nullptr);

// Runs the action and logs what it throws. This is the engine's outermost catch, around every hook and listener.
template <class Action> void Guard(Action&& action, const Object* context = nullptr) {
    try {
        action();
    } catch (...) {
        Exception(std::current_exception(), context);
    }
}

// Tests switch the console off, since they provoke errors on purpose.
void PrintToConsole(bool print);

} // namespace Logger

// Hears every line for as long as it exists, on the thread that wrote the line.
class LogSubscription {
public:
    explicit LogSubscription(std::function<void(const LogEntry&)> listener);
    ~LogSubscription();
    LogSubscription(const LogSubscription&) = delete;
    LogSubscription& operator=(const LogSubscription&) = delete;

private:
    std::function<void(const LogEntry&)> listener_;
};

} // namespace Engine
