/*
 * Defines the back-end's tables, with players at the centre: every other table refers to a
 * player's row and asks for its own rows to go when that player is deleted. SQLite does this only
 * on connections that have foreign keys switched on. The inserts into saves and claims give their
 * values by position, so the order of those columns matters too.
 */
#pragma once
// The tables of the back-end's file. Times are the ticks of a UTC DateTime, unless a comment says otherwise.

#include "standins/backend/Database.h"

namespace StandIns {

// The statements lack IF NOT EXISTS, so they fail on a file that already has these tables. In
// full_name, "Ann" with suffix 42 gives "Ann#42", and without a suffix just "Ann". Invented rivals
// may share a name despite UNIQUE, since SQLite counts nulls as different from each other. The key
// of claims lets a player claim a code once.
inline constexpr Sql BackendSchema = R"sql(
CREATE TABLE players(
    id TEXT PRIMARY KEY,
    name TEXT,
    suffix INTEGER, -- Invented rivals have none.
    created INTEGER NOT NULL,
    full_name TEXT AS (name || coalesce('#' || suffix, '')),
    UNIQUE(name, suffix));

CREATE TABLE tokens(
    sha256 TEXT PRIMARY KEY,
    player TEXT NOT NULL REFERENCES players ON DELETE CASCADE);
CREATE INDEX tokens_of_player ON tokens(player);

CREATE TABLE identities(
    provider TEXT NOT NULL,
    user TEXT NOT NULL,
    player TEXT NOT NULL REFERENCES players ON DELETE CASCADE,
    PRIMARY KEY(provider, user),
    UNIQUE(player, provider));

CREATE TABLE notices(
    id INTEGER PRIMARY KEY,
    player TEXT NOT NULL REFERENCES players ON DELETE CASCADE,
    case_id TEXT NOT NULL,
    type TEXT NOT NULL,
    message TEXT NOT NULL,
    created INTEGER NOT NULL); -- Milliseconds since 1970.
CREATE INDEX notices_of_player ON notices(player, created);

CREATE TABLE saves(
    player TEXT NOT NULL REFERENCES players ON DELETE CASCADE,
    key TEXT NOT NULL,
    value TEXT NOT NULL,
    write_lock TEXT NOT NULL,
    created INTEGER NOT NULL,
    modified INTEGER NOT NULL,
    PRIMARY KEY(player, key));

CREATE TABLE entries(
    board TEXT NOT NULL,
    version INTEGER NOT NULL,
    player TEXT NOT NULL REFERENCES players ON DELETE CASCADE,
    score REAL NOT NULL,
    seq INTEGER NOT NULL, -- The order of arrival among equal scores.
    metadata TEXT NOT NULL,
    updated INTEGER NOT NULL,
    PRIMARY KEY(player, board, version));
CREATE INDEX ranking ON entries(board, version, score DESC, seq);

-- Unlike a join, this looks up no name for the rows that an offset passes over.
CREATE VIEW named_entries AS
    SELECT player, (SELECT full_name FROM players WHERE id = player), score, seq, metadata, updated, board, version
    FROM entries;

CREATE TABLE claims(
    code TEXT NOT NULL,
    player TEXT NOT NULL REFERENCES players ON DELETE CASCADE,
    PRIMARY KEY(code, player));
CREATE INDEX claims_of_player ON claims(player);
)sql";

} // namespace StandIns
