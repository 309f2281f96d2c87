/*
 * Turns short texts into reward trees and back. The reading functions share one string_view by
 * reference, and each cuts off the front what it has understood, so the rest is ready for the
 * next. Printing walks the tree with the same signs, nesting through PrintReward and PrintRewards.
 */
#include "testing/TestRewards.h"

#include "framework/rewards/currency/CurrencyRewardInstances.h"

namespace Qorv {
namespace {

// Has none of the interfaces that PrintUnclaimed asks for, and so ends up as its fallback, "item".
struct Item : ARewardInstance {
    Ref<IRewardInstance> GetCopy(CopyDepth) const override { return New<Item>(*this); }
};

struct Holder : ARewardInstance, virtual IRewardInstanceHolder {
    explicit Holder(Ref<IRewardInstance> held) : held(std::move(held)) {}
    Ref<IRewardInstance> RewardInstance() const override { return held; }
    // The held reward is copied as well, so the copy does not share it with the original.
    Ref<IRewardInstance> GetCopy(CopyDepth depth) const override { return New<Holder>(held->GetCopy(depth)); }
    Ref<IRewardInstance> held;
};

// Cuts the word off only if the text starts with it; otherwise the text stays as it was.
bool Skip(std::string_view& text, std::string_view word) {
    if (!text.starts_with(word)) return false;
    text.remove_prefix(word.size());
    return true;
}

// Declared ahead because the reading is recursive: a bracket's content is read by Read again.
Ref<IRewardInstance> Read(std::string_view& text);

// "[]" gives an empty list. If the end is missing, Read finally meets an empty text and std::stoi
// throws, so the loop cannot run forever.
RewardList ReadUntil(std::string_view& text, std::string_view end) {
    RewardList rewards;
    while (!Skip(text, end))
        rewards.push_back(Read(text));
    return rewards;
}

Ref<IRewardInstance> ReadUnclaimed(std::string_view& text) {
    if (Skip(text, "[")) return New<MultiRewardInstance>(ReadUntil(text, "]"));
    // A holder takes the first reward inside and drops others; "()" throws.
    if (Skip(text, "(")) return New<Holder>(ReadUntil(text, ")").at(0));
    if (Skip(text, "item")) return New<Item>();
    // Tested before the numbers, so "-5c" reads as an empty reward and not as a negative amount.
    if (Skip(text, "-")) return New<EmptyRewardInstance>();
    // std::stoi reports how many characters it used. For "12c 2g" the value is 12 and digits is 2,
    // the letter at 2 is "c", and cutting 3 characters leaves " 2g". Any letter but "c" means
    // gems.
    std::size_t digits = 0;
    const int value = std::stoi(std::string(text), &digits);
    const char* currency = text.at(digits) == 'c' ? "currencies/coins" : "currencies/gems";
    text.remove_prefix(digits + 1);
    return New<CurrencyIntRewardInstance>(Assets::Load<ABaseCurrencyDefinition>(currency), value);
}

Ref<IRewardInstance> Read(std::string_view& text) {
    const auto reward = ReadUnclaimed(text);
    // The star follows the whole reward: "[5c item]*" marks the multi reward, "[5c* item]" only
    // the coins. The space goes last, so that the next reward or closing bracket stands in front.
    reward->IsClaimed(Skip(text, "*"));
    Skip(text, " ");
    return reward;
}

std::string PrintUnclaimed(const Ref<IRewardInstance>& reward) {
    if (const auto multi = reward.As<IMultiRewardInstance>()) return "[" + PrintRewards(multi->Rewards()) + "]";
    if (const auto holder = reward.As<Holder>()) return "(" + PrintReward(holder->held) + ")";
    if (const auto currency = reward.As<ICurrencyRewardInstance>())
        return currency->CurrencyAmount()->GetFormattedValue(false) + currency->CurrencyAmount()->GetID().front();
    return reward.Is<IEmptyRewardInstance>() ? "-" : "item";
}

} // namespace

// Reads one reward and ignores the rest: "5c 2g" gives only the coins, so several need brackets.
Ref<IRewardInstance> ParseReward(std::string_view text) {
    return Read(text);
}

std::string PrintReward(const Ref<IRewardInstance>& reward) {
    return reward ? PrintUnclaimed(reward) + (reward->IsClaimed() ? "*" : "") : "none";
}

std::string PrintRewards(const RewardList& rewards) {
    std::string text;
    for (const auto& reward : rewards)
        text += (text.empty() ? "" : " ") + PrintReward(reward);
    return text;
}

} // namespace Qorv
