/*
 * Lists the store names in a native and a custom group, and joins them into one list against which
 * names from data can be checked.
 */
#pragma once
// The names under which the store client knows the stores.

#include <array>
#include <string_view>
#include <vector>

namespace Qorv::PurchasingUtils {

inline constexpr std::string_view IOS_STORE = "AppleAppStore";
inline constexpr std::string_view ANDROID_STORE = "GooglePlay";
inline constexpr std::string_view MAC_STORE = "MacAppStore";
inline constexpr std::string_view WEB_SHOP = "WebShop";

// The count must match the names: a larger one would add empty names, which StoreIDs() would then
// list as stores.
inline constexpr std::array<std::string_view, 5> NATIVE_STORE_IDS = {IOS_STORE, ANDROID_STORE, "AmazonApps", MAC_STORE,
                                                                     "WinRT"};
inline constexpr std::array<std::string_view, 1> CUSTOM_STORE_IDS = {WEB_SHOP};

// Native names come first. The views point to string literals, so they outlive the returned
// vector.
inline std::vector<std::string_view> StoreIDs() {
    std::vector<std::string_view> names(NATIVE_STORE_IDS.begin(), NATIVE_STORE_IDS.end());
    names.insert(names.end(), CUSTOM_STORE_IDS.begin(), CUSTOM_STORE_IDS.end());
    return names;
}

} // namespace Qorv::PurchasingUtils
