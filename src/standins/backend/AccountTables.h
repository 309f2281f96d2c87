#pragma once
// Players, with their tokens, identities, names and notices. Everything here runs inside the caller's transaction.

#include "framework/online/backend/BackendRecords.h"

namespace StandIns {

class Database;

class AccountTables {
public:
    using Text = const std::string&;

    explicit AccountTables(Database& database) : database_(database) {}

    // These three give a player's ID.
    std::string CreatePlayer();
    std::string PlayerWithToken(Text token);
    std::string PlayerWithIdentity(Text provider, Text user, Qorv::SignInRequest request);

    std::string IssueToken(Text player);
    Qorv::BackendSession Session(Text player, Text token);
    Qorv::PlayerAccountInfo Record(Text player);

    void Link(Text player, Text provider, Text user, Qorv::LinkRequest request);
    void Unlink(Text player, Text provider);
    // Gives the full name.
    std::string Rename(Text player, Text name);
    // With all that belongs to the player, in every table.
    void Delete(Text player);

    void AddNotice(Text player, Text message);
    std::vector<Qorv::PlayerNotification> Notices(Text player);

private:
    std::optional<std::string> OwnerOf(Text provider, Text user);
    int FreeSuffix(Text name);
    std::string FullName(Text player);
    std::optional<std::int64_t> NewestNoticeDate(Text player);

    Database& database_;
};

} // namespace StandIns
