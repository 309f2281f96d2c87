#pragma once
// One player's cloud save: a JSON value for each key. Everything here runs inside the caller's transaction.

#include "framework/online/backend/BackendRecords.h"

#include <set>

namespace StandIns {

class Database;

class SaveTable {
public:
    SaveTable(Database& database, std::string player) : database_(database), player_(std::move(player)) {}

    void Save(const Qorv::CloudValues& values);
    Qorv::CloudItems Load(const std::optional<std::set<std::string>>& keys);
    std::vector<Qorv::CloudItemKey> Keys();
    void Delete(const std::string& key);

private:
    Database& database_;
    std::string player_;
};

} // namespace StandIns
