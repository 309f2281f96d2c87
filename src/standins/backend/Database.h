#pragma once
// One connection to the back-end's SQLite file, which other processes may have open too. Whatever goes wrong with the
// file is thrown as a RequestFailedException "unreachable".
//
//     database.Write([&] { database.Run("DELETE FROM claims WHERE code = ?", code); });

#include "engine/base/DateTime.h"
#include "engine/base/FunctionRef.h"

#include <chrono>
#include <filesystem>
#include <optional>
#include <unordered_map>

struct sqlite3;
struct sqlite3_stmt;

namespace StandIns {

// Only a constant can become SQL, so no outside text ever does.
struct Sql {
    consteval Sql(const char* constant) : text(constant) {}
    const char* text;
};

// The result of a query, row by row.
class Rows {
public:
    explicit Rows(sqlite3_stmt* statement) : statement_(statement) {}
    Rows(Rows&& other) noexcept : statement_(std::exchange(other.statement_, nullptr)) {}
    ~Rows();

    bool Next();
    bool IsNull(int column) const;
    // NULL reads as empty, or as 0.
    std::string Text(int column) const;
    std::int64_t Integer(int column) const;
    double Real(int column) const;
    Engine::DateTime Time(int column) const;

private:
    friend class Database;

    void Bind(int index, std::string_view text);
    void Bind(int index, std::int64_t number);
    void Bind(int index, int number) { Bind(index, std::int64_t(number)); }
    void Bind(int index, double number);
    void Bind(int index, Engine::DateTime time) { Bind(index, time.Ticks()); }

    sqlite3_stmt* statement_;
};

class Database {
public:
    // The schema is run on a file that is new.
    Database(std::filesystem::path file, Sql schema, std::chrono::milliseconds busyTimeout);
    ~Database();
    Database(const Database&) = delete;

    // Each runs the work as one transaction, and opens or creates the file if need be. A file that proves damaged is
    // set aside as ".bkp", and the work runs once more on a new one.
    template <class Work> auto Read(Work work) { return Transact("BEGIN", work); }
    template <class Work> auto Write(Work work) { return Transact("BEGIN IMMEDIATE", work); }

    // For the work of a transaction. The values take the places of the question marks.
    template <class... Values> Rows Query(Sql sql, const Values&... values) {
        Rows rows(Prepare(sql));
        [[maybe_unused]] int index = 0;
        (rows.Bind(++index, values), ...);
        return rows;
    }
    template <class... Values> void Run(Sql sql, const Values&... values) { Query(sql, values...).Next(); }
    template <class... Values> bool Exists(Sql sql, const Values&... values) { return Query(sql, values...).Next(); }
    // The first column of the first row.
    template <class... Values> std::int64_t Number(Sql sql, const Values&... values) {
        Rows rows = Query(sql, values...);
        return rows.Next() ? rows.Integer(0) : 0;
    }
    template <class... Values> std::optional<std::string> Text(Sql sql, const Values&... values) {
        Rows rows = Query(sql, values...);
        return rows.Next() ? std::optional(rows.Text(0)) : std::nullopt;
    }

private:
    template <class Work> auto Transact(Sql begin, Work& work) {
        if constexpr (std::is_void_v<decltype(work())>) {
            RunAndRecover(begin, work);
        } else {
            std::optional<decltype(work())> result;
            RunAndRecover(begin, [&] { result.emplace(work()); });
            return std::move(*result);
        }
    }
    void RunAndRecover(Sql begin, Engine::FunctionRef<void()> work);
    void RunTransaction(Sql begin, Engine::FunctionRef<void()> work);
    void ConnectIfNeeded();
    void CreateFileIfMissing() const;
    void SwitchToWriteAheadLog();
    void CreateTablesIfMissing();
    bool HasFileMoved() const;
    void SetFileAside();
    void Disconnect();
    sqlite3_stmt* Prepare(Sql sql);

    std::filesystem::path file_;
    Sql schema_;
    std::chrono::milliseconds busyTimeout_;
    sqlite3* connection_ = nullptr;
    bool isReady_ = false;
    std::unordered_map<const char*, sqlite3_stmt*> statements_;
};

} // namespace StandIns
