/*
 * Each constant is a view of a string literal, which lasts as long as the program, so it can be
 * stored or passed on without a copy.
 */
#pragma once
// Symbols that make a log line stand out.

#include <string_view>

namespace Qorv::Emoji {

constexpr std::string_view Love = "\u2764";
// A check mark, whatever the name says.
constexpr std::string_view CrossMarkOk = "\u2714";
constexpr std::string_view CrossMarkNo = "\u2718";
constexpr std::string_view Biohazard = "\u2623";
constexpr std::string_view Radioactive = "\u2622";
constexpr std::string_view Skull = "\u2620";
constexpr std::string_view WhiteStar = "\u2606";
constexpr std::string_view BlackStar = "\u2605";
constexpr std::string_view ArrowLeft = "\u2190";
constexpr std::string_view ArrowRight = "\u2192";
constexpr std::string_view ArrowUp = "\u2191";
constexpr std::string_view ArrowDown = "\u2193";
constexpr std::string_view TradeMark = "\u2122";
// Written as an escape, the wide blank cannot be mistaken for an ordinary one.
constexpr std::string_view Sniper = "(\u3000-_･) ︻デ═一 ▸";
constexpr std::string_view Bug = "¯\\_(ツ)_/¯";

} // namespace Qorv::Emoji
