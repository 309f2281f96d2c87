// A process that saves all the time is killed at a random moment, again and again, and each successor says what it
// found.

#include "framework/persistence/storage/DataStorageUtils.h"
#include "framework/persistence/storage/JsonNetDataStorageDirty.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

#include <atomic>
#include <csignal>
#include <random>
#include <sys/mman.h>
#include <sys/wait.h>
#include <thread>

namespace Qorv {
namespace {

struct Ledger : ASaveObjectDirty {
    static void Describe(TypeBuilder<Ledger>& type) {
        type.Base<ASaveObjectDirty>();
        type.Saved("lines", &Ledger::lines).Replace();
    }
    void WriteDefaults() override { Fill(0); }
    void Fill(int round) { lines.assign(200, round); }
    int Round() const { return std::ranges::count(lines, lines.at(0)) == 200 ? lines[0] : -1; }

    std::vector<int> lines;
};

REGISTER_TYPE(Ledger);

// Rounds are counted for each file. One that is torn reads as -1.
struct Progress {
    std::atomic<int> found, beingSaved;
};

// In memory that the test and its victims share.
struct Report {
    Progress ledger, container;
    std::atomic<int> partings; // Of the container and its twin, which are always saved in the same frame.
    std::atomic<bool> hasLoaded;
};

void SaveForEver(TestGame& game, Report& report) {
    const auto ledger = JsonNetDataStorageDirty<Ledger>::Create({.uniqueSaveID = "ledger", .password = "key"});
    const auto twin = JsonNetDataStorageDirty<Ledger>::Create({.uniqueSaveID = "twin"});
    const auto earned = CreatePersistent<PersistentIntVariable>("earned");
    const auto spent = CreatePersistent<PersistentIntVariable>("spent");
    report.ledger.found = ledger->Data()->Round();
    report.container.found = earned->GetValue() == spent->GetValue() ? earned->GetValue() : -1;
    report.partings += twin->Data()->Round() != report.container.found;
    report.ledger.beingSaved = report.ledger.found.load();
    report.container.beingSaved = report.container.found.load();
    report.hasLoaded = game.TakeErrors().empty();

    while (report.hasLoaded) {
        const int round = ++report.ledger.beingSaved;
        ledger->Data()->Fill(round);
        if (round % 2 == 0)
            ledger->SetDirty(DirtyFlag::Immediate);
        else
            ledger->SaveAsync(nullptr);
        earned->SetValue(++report.container.beingSaved, DirtyFlag::OnEndOfFrame);
        spent->SetValue(earned->GetValue(), DirtyFlag::Manual);
        twin->Data()->Fill(earned->GetValue());
        twin->SetDirty(DirtyFlag::OnEndOfFrame);
        game.RunFrames();
        ledger->FinishAsyncWork();
    }
}

// These two are false if the victim ended by itself.
bool AwaitVictim(pid_t victim, const std::function<bool()>& isThere) {
    while (!isThere()) {
        if (waitpid(victim, nullptr, WNOHANG) != 0) return false;
        std::this_thread::sleep_for(std::chrono::microseconds(100));
    }
    return true;
}

// The victim's first round of saves is the measure for the rest of its life, so that a slow machine gets as far.
bool RunAndKill(TestGame& game, Report& report, double furtherRounds) {
    report.hasLoaded = false;
    const pid_t victim = fork();
    if (victim < 0) return false;
    if (victim == 0) {
        constexpr unsigned SecondsForAHang = 30;
        alarm(SecondsForAHang);
        Logger::Guard([&] { SaveForEver(game, report); });
        _exit(1);
    }
    if (!AwaitVictim(victim, [&] { return report.hasLoaded.load(); })) return false;
    const auto start = std::chrono::steady_clock::now();
    if (!AwaitVictim(victim, [&] { return report.ledger.beingSaved > report.ledger.found + 1; })) return false;
    std::this_thread::sleep_for((std::chrono::steady_clock::now() - start) * furtherRounds);
    kill(victim, SIGKILL);
    int status = 0;
    waitpid(victim, &status, 0);
    return WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL;
}

TEST(SuddenDeath, EveryRestartFindsAWholeStateAtMostOneSaveOld) {
    // Under the sanitizers a fork has gigabytes of shadow memory to map.
    constexpr int Kills = __has_feature(address_sanitizer) ? 20 : 200;
    TestGame game;
    LoadGlobalData(game, {});
    SaveSerializer::GlobalJsonSerializer();
    void* shared = mmap(nullptr, sizeof(Report), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    const Finally unmap([&] { munmap(shared, sizeof(Report)); });
    Report& report = *new (shared) Report();
    std::minstd_rand random(std::random_device{}());

    for (int kill = 0; kill < Kills; ++kill) {
        const int ledger = report.ledger.beingSaved, container = report.container.beingSaved;
        ASSERT_TRUE(RunAndKill(game, report, std::uniform_real_distribution(0.0, 1.0)(random))) << kill;
        ASSERT_THAT(report.ledger.found.load(), testing::AnyOf(ledger, ledger - 1)) << kill;
        ASSERT_THAT(report.container.found.load(), testing::AnyOf(container, container - 1)) << kill;
    }
    EXPECT_GT(report.container.found, 0);
    EXPECT_EQ(report.partings, 0);

    // Opening a file clears away the halves that were left beside it.
    JsonNetDataStorageDirty<Ledger>::Create({.uniqueSaveID = "ledger", .password = "key"});
    JsonNetDataStorageDirty<Ledger>::Create({.uniqueSaveID = "twin"});
    CreatePersistent<PersistentIntVariable>("earned")->GetValue();
    EXPECT_THAT(*DataStorageUtils::GetAvailableSaveFiles(), testing::ElementsAre("game.dat", "ledger.dat", "twin.dat"));
}

} // namespace
} // namespace Qorv
