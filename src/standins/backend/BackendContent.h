#pragma once
// What the people who run a back-end would enter into it: boards, their invented rivals, and promotion codes. It is
// authored in assets/stand-ins/backend/, and copied from there as plain values for the worker thread.

#include "engine/assets/DataAsset.h"
#include "engine/json/JsonValue.h"
#include "framework/data/values/UDateTime.h"

#include <map>

namespace StandIns {

using namespace Qorv;

enum class BoardPeriod { AllTime, Weekly };

struct Board {
    static void Describe(TypeBuilder<Board>& type);

    std::string id;
    BoardPeriod period = BoardPeriod::AllTime;
    // The rivals' scores at some places, counted from 1. Between two of them, the scores fall by a steady factor.
    std::map<int, double> rivalScores;
};

struct PromoCode {
    static void Describe(TypeBuilder<PromoCode>& type);

    std::string code;
    UDateTime startDate;
    UDateTime expirationDate = DateTime::MaxValue.WithKind(DateTimeKind::Utc);
    int claimLimit = 0; // How many players may claim it; 0 for all.
    JsonValue actions = JsonValue::Array();
};

class BackendBoards : public DataAsset {
public:
    static void Describe(TypeBuilder<BackendBoards>& type);

    std::vector<Board> Boards;
    std::vector<std::string> Rivals;
};

class BackendCodes : public DataAsset {
public:
    static void Describe(TypeBuilder<BackendCodes>& type);

    std::vector<PromoCode> Codes;
};

} // namespace StandIns
