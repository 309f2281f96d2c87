/*
 * Runs notify-send as a child process and waits for its end, looking every 10 milliseconds whether
 * it should stop.
 */
#include "standins/reminders/DesktopNotice.h"

#include "engine/device/Folders.h"

#include <sys/wait.h>

#include <csignal>
#include <spawn.h>
#include <thread>
#include <unistd.h>
#include <vector>

namespace StandIns {

bool DesktopNotice::Show(const std::stop_token& stop) const {
    using namespace std::chrono_literals;
    // Each is one argument, which no shell sees, and behind "--" none is taken for an option.
    std::vector<std::string> words = {"notify-send", "--app-name=Two Gates"};
    if (!icon.empty()) words.push_back("--icon=" + (Engine::Folders::Assets() / (icon + ".svg")).string());
    words.insert(words.end(), {"--", title, text});
    // These point into the strings of words, which therefore must not change from here on. The
    // list has to end with a null pointer.
    std::vector<char*> arguments;
    for (std::string& word : words)
        arguments.push_back(word.data());
    arguments.push_back(nullptr);

    pid_t process = 0;
    if (posix_spawnp(&process, arguments[0], nullptr, nullptr, arguments.data(), environ) != 0) return false;
    int status = 0;
    while (waitpid(process, &status, WNOHANG) == 0) {
        // The loop goes on after the kill, so that waitpid still collects the process. A killed
        // one hasn't exited by itself and counts as failed.
        if (stop.stop_requested()) kill(process, SIGKILL);
        std::this_thread::sleep_for(10ms);
    }
    return WIFEXITED(status) && WEXITSTATUS(status) == 0;
}

} // namespace StandIns
