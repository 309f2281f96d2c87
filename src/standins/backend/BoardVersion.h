#pragma once
// One period of a board. It follows from the clock alone, so nothing has to run when a week turns. Weeks begin on
// Monday at 00:00 UTC, and that day's date is their ID.

#include "standins/backend/BackendContent.h"

namespace StandIns {

class BoardVersion {
public:
    static BoardVersion At(BoardPeriod period, DateTime utc);
    // None if no version of such a board has this ID.
    static std::optional<BoardVersion> WithId(BoardPeriod period, const std::string& id);

    // The weeks since year 1, or 0 for the one version of a board that never resets.
    int Number() const { return number_; }
    std::string Id() const;
    DateTime Start() const;
    // DateTime::MinValue if it never ends.
    DateTime End() const;
    BoardVersion Earlier(int weeks) const { return {period_, number_ - weeks}; }

private:
    BoardVersion(BoardPeriod period, int number) : period_(period), number_(number) {}

    BoardPeriod period_;
    int number_;
};

} // namespace StandIns
