/*
 * Writes preferences, drops them with Unload and reads them again, so that the values come from
 * the file and not from memory.
 */
#include "engine/device/Preferences.h"

#include "engine/device/Files.h"
#include "engine/device/Folders.h"

#include <gmock/gmock.h>

namespace Engine::Preferences {
namespace {

TEST(Preferences, WhatWasSavedComesBackWithItsKind) {
    SetInt("count", -3);
    SetFloat("whole", 2);
    SetFloat("tenth", 0.1f);
    SetString("name", "Zoë \"7\"");
    SetInt("gone", 1);
    DeleteKey("gone");
    Save();
    // Not saved, so Unload must lose it and -3 come back.
    SetInt("count", 99);
    Unload();

    EXPECT_EQ(GetInt("count"), -3);
    EXPECT_EQ(GetFloat("whole"), 2);
    EXPECT_EQ(GetFloat("tenth"), 0.1f);
    EXPECT_EQ(GetString("name"), "Zoë \"7\"");
    // "whole" was stored as the float 2; if the file lost that kind, this would read 2 instead of
    // 7.
    EXPECT_EQ(GetInt("whole", 7), 7);
    EXPECT_FALSE(HasKey("gone"));
}

TEST(Preferences, ADamagedFileKeepsWhatStandsBeforeTheBreak) {
    Files::Write(Folders::Data() / "preferences.json", R"({"first": 1, "second": "cut)");
    EXPECT_EQ(GetInt("first"), 1);
    EXPECT_EQ(GetString("second", "fallback"), "fallback");
}

TEST(Preferences, EncryptedTextNeedsTheUsersPrivateKeyFile) {
    using std::filesystem::perms;
    const auto keyFile = Folders::Data() / "preferences.key";
    SetEncryptedString("token", "top secret");
    Save();
    Unload();

    EXPECT_EQ(GetEncryptedString("token"), "top secret");
    EXPECT_THAT(Files::ReadText(Folders::Data() / "preferences.json"), testing::Not(testing::HasSubstr("secret")));
    EXPECT_EQ(std::filesystem::status(keyFile).permissions(), perms::owner_read | perms::owner_write);

    // The next read draws a new key, with which the old text can't be opened.
    std::filesystem::remove(keyFile);
    EXPECT_EQ(GetEncryptedString("token", "fallback"), "fallback");
}

} // namespace
} // namespace Engine::Preferences
