/*
 * Runs work in transactions on one SQLite connection, which is opened when needed and replaced
 * when its file has moved. Failed calls become exceptions, and damage has a type of its own,
 * because it alone makes RunAndRecover set the file aside and try again with a new one. Prepared
 * statements stay with the connection until Disconnect, while Rows only borrows them.
 */
#include "standins/backend/Database.h"

#include "engine/base/Finally.h"
#include "engine/base/Format.h"
#include "framework/online/backend/BackendExceptions.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <thread>
#include <unistd.h>

namespace StandIns {
namespace {

using namespace Engine;
using Qorv::RequestFailedException;

// Still a RequestFailedException, so callers who know nothing of damage can catch it as an
// unreachable server.
struct DamagedFileException : RequestFailedException {
    using RequestFailedException::RequestFailedException;
};

void ThrowIfFailed(int result) {
    if (result == SQLITE_OK || result == SQLITE_ROW || result == SQLITE_DONE) return;
    const std::string message = Format("The server can't be reached: {0}.", sqlite3_errstr(result));
    if (result == SQLITE_NOTADB || result == SQLITE_CORRUPT)
        throw DamagedFileException(RequestFailedException::Unreachable, message);
    throw RequestFailedException(RequestFailedException::Unreachable, message);
}

int Execute(sqlite3* connection, Sql script) {
    return sqlite3_exec(connection, script.text, nullptr, nullptr, nullptr);
}

} // namespace

// The statement belongs to the connection's store, so it is reset for its next use and not
// finalized. Left unfinished, it could also keep a read of the file open.
Rows::~Rows() {
    sqlite3_reset(statement_);
}

// Errors are thrown, so false means only that there are no more rows.
bool Rows::Next() {
    const int result = sqlite3_step(statement_);
    ThrowIfFailed(result);
    return result == SQLITE_ROW;
}

bool Rows::IsNull(int column) const {
    return sqlite3_column_type(statement_, column) == SQLITE_NULL;
}

// A NULL has no bytes and becomes an empty string. The length comes from SQLite, so a zero byte
// within the text does not cut it short.
std::string Rows::Text(int column) const {
    const unsigned char* const text = sqlite3_column_text(statement_, column);
    return {text, text + sqlite3_column_bytes(statement_, column)};
}

std::int64_t Rows::Integer(int column) const {
    return sqlite3_column_int64(statement_, column);
}

double Rows::Real(int column) const {
    return sqlite3_column_double(statement_, column);
}

DateTime Rows::Time(int column) const {
    const std::int64_t ticks = Integer(column);
    // A number that DateTime can't hold is treated as damage, so within RunAndRecover it leads to
    // a new file.
    if (ticks < 0 || ticks > DateTime::MaxValue.Ticks()) ThrowIfFailed(SQLITE_CORRUPT);
    return DateTime(ticks, DateTimeKind::Utc);
}

void Rows::Bind(int index, std::string_view text) {
    const char* const start = text.empty() ? "" : text.data(); // A null pointer would bind NULL.
    // SQLite makes its own copy, so the caller's text may be gone before the statement runs.
    ThrowIfFailed(sqlite3_bind_text64(statement_, index, start, text.size(), SQLITE_TRANSIENT, SQLITE_UTF8));
}

void Rows::Bind(int index, std::int64_t number) {
    ThrowIfFailed(sqlite3_bind_int64(statement_, index, number));
}

void Rows::Bind(int index, double number) {
    ThrowIfFailed(sqlite3_bind_double(statement_, index, number));
}

Database::Database(std::filesystem::path file, Sql schema, std::chrono::milliseconds busyTimeout)
    : file_(std::move(file)), schema_(schema), busyTimeout_(busyTimeout) {}

Database::~Database() {
    Disconnect();
}

// The work may run twice, so whatever it changes outside the database must bear repeating: a
// result should be assigned, not appended. Damage found the second time goes to the caller.
void Database::RunAndRecover(Sql begin, FunctionRef<void()> work) {
    try {
        ConnectIfNeeded();
        RunTransaction(begin, work);
    } catch (const DamagedFileException&) {
        SetFileAside();
        ConnectIfNeeded();
        RunTransaction(begin, work);
    }
}

void Database::RunTransaction(Sql begin, FunctionRef<void()> work) {
    Run(begin);
    // Set up only after the transaction has begun. After a commit, or when SQLite has rolled back
    // by itself, autocommit is on again and there is nothing to undo. If the work throws or the
    // commit fails, the open transaction is rolled back here.
    const Finally undoIfUnfinished([&] {
        if (!sqlite3_get_autocommit(connection_)) Execute(connection_, "ROLLBACK");
    });
    work();
    Run("COMMIT");
}

// A file that was deleted or set aside by another process would take writes that nobody ever reads again.
void Database::ConnectIfNeeded() {
    if (isReady_ && !HasFileMoved()) return;
    Disconnect();
    CreateFileIfMissing();
    // Without the flag to create, SQLite can't make a file with other rights than those given
    // above. NOMUTEX means that two threads must not use this connection at once.
    ThrowIfFailed(sqlite3_open_v2(file_.c_str(), &connection_, SQLITE_OPEN_READWRITE | SQLITE_OPEN_NOMUTEX, nullptr));
    sqlite3_busy_timeout(connection_, int(busyTimeout_.count()));
    SwitchToWriteAheadLog();
    // The cache holds 64 MB at most, which is the index of a board with a million entries.
    ThrowIfFailed(
        Execute(connection_, "PRAGMA synchronous = FULL; PRAGMA foreign_keys = ON; PRAGMA cache_size = -65536"));
    CreateTablesIfMissing();
    // Set last, so a failure in any step above makes the next call start again from the beginning.
    isReady_ = true;
}

// The file is for its owner only, and SQLite gives its log the same rights. Opening it reports what fails here.
void Database::CreateFileIfMissing() const {
    std::error_code ignored;
    std::filesystem::create_directories(file_.parent_path(), ignored);
    // O_EXCL leaves an existing file untouched. A new one is empty, which SQLite accepts as a
    // database without tables.
    const int created = open(file_.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, S_IRUSR | S_IWUSR);
    if (created >= 0) close(created);
}

// When several processes begin a new file at once, this step reports "busy" without heeding the timeout.
void Database::SwitchToWriteAheadLog() {
    const auto deadline = std::chrono::steady_clock::now() + busyTimeout_;
    while (true) {
        const int result = Execute(connection_, "PRAGMA journal_mode = WAL");
        if (result != SQLITE_BUSY || std::chrono::steady_clock::now() > deadline) return ThrowIfFailed(result);
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
    }
}

void Database::CreateTablesIfMissing() {
    // The version doubles as the mark that the tables exist. It is looked at first without a lock,
    // and again once BEGIN IMMEDIATE has kept other writers out. Tables and mark are committed
    // together, so other processes see both or neither.
    const auto hasTables = [&] { return Number("PRAGMA user_version") != 0; };
    if (hasTables()) return;
    RunTransaction("BEGIN IMMEDIATE", [&] {
        if (hasTables()) return; // Another process was quicker.
        ThrowIfFailed(Execute(connection_, schema_));
        Run("PRAGMA user_version = 1");
    });
}

bool Database::HasFileMoved() const {
    int hasMoved = 0;
    sqlite3_file_control(connection_, "main", SQLITE_FCNTL_HAS_MOVED, &hasMoved);
    return hasMoved != 0;
}

// If the file has moved, another process has done this already, and what lies there now is the new one.
void Database::SetFileAside() {
    if (!HasFileMoved()) {
        const std::string name = file_.string();
        std::error_code ignored;
        // An older log must go even if there is no present one to replace it, or it would lie
        // beside a copy it doesn't belong to. The present log moves along with its file, so the
        // new file does not meet it. One earlier copy is kept, as the next rename replaces it.
        std::filesystem::remove(name + ".bkp-wal", ignored);
        std::filesystem::rename(name + "-wal", name + ".bkp-wal", ignored);
        std::filesystem::remove(name + "-shm", ignored);
        std::filesystem::rename(name, name + ".bkp", ignored);
    }
    Disconnect();
}

// Statements go first, since SQLite refuses to close a connection that still has some. The members
// are emptied on the way, so calling this again does no harm.
void Database::Disconnect() {
    for (const auto& [sql, statement] : std::exchange(statements_, {}))
        sqlite3_finalize(statement);
    sqlite3_close(std::exchange(connection_, nullptr));
    isReady_ = false;
}

sqlite3_stmt* Database::Prepare(Sql sql) {
    // A failed prepare leaves a null pointer in the store, so the next call with this text tries
    // again.
    sqlite3_stmt*& statement = statements_[sql.text];
    if (!statement)
        ThrowIfFailed(sqlite3_prepare_v3(connection_, sql.text, -1, SQLITE_PREPARE_PERSISTENT, &statement, nullptr));
    return statement;
}

} // namespace StandIns
