/*
 * Tells the reflection system under which names the boards, their rivals and the promotion codes
 * are read into plain members.
 */
#include "standins/backend/BackendContent.h"

#include "engine/reflection/Describe.h"

namespace StandIns {

REGISTER_ENUM(BoardPeriod, AllTime, Weekly);
REGISTER_TYPE(BackendBoards);
REGISTER_TYPE(BackendCodes);

void Board::Describe(TypeBuilder<Board>& type) {
    // The quoted names are those used in the authored content and differ from the members in case.
    // Renaming a member is free, but a changed string must be changed in the assets as well.
    type.Field("ID", &Board::id);
    type.Field("Period", &Board::period);
    type.Field("RivalScores", &Board::rivalScores);
}

void PromoCode::Describe(TypeBuilder<PromoCode>& type) {
    type.Field("StartDate", &PromoCode::startDate);
    type.Field("ExpirationDate", &PromoCode::expirationDate);
    type.Field("ClaimLimit", &PromoCode::claimLimit);
    type.Field("Code", &PromoCode::code);
    type.Field("Actions", &PromoCode::actions);
}

void BackendBoards::Describe(TypeBuilder<BackendBoards>& type) {
    type.Base<DataAsset>();
    type.Field("Boards", &BackendBoards::Boards);
    type.Field("Rivals", &BackendBoards::Rivals);
}

void BackendCodes::Describe(TypeBuilder<BackendCodes>& type) {
    type.Base<DataAsset>();
    type.Field("Codes", &BackendCodes::Codes);
}

} // namespace StandIns
