/*
 * Runs gates over nodes loaded from assets, with a null input placed where a gate must not read
 * it.
 */
#include "framework/utils/logic/LogicGates.h"

#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

TEST(LogicGates, CombineNodesAndStopOnceTheyAreSure) {
    TestWorld world;
    Assets::Define("yes", R"({"$type": "GateLogicNode", "Gate": "TRUE"})");
    // NOR of one true input is false, so loading this also tests a gate that reads another gate.
    Assets::Define("no", R"({"$type": "GateLogicNode", "Gate": "NOR", "Inputs": ["yes"]})");
    const Ref<ILogicState> yes = Assets::Load<BaseLogicNode>("yes"), no = Assets::Load<BaseLogicNode>("no");
    // Stays null, and stands behind the input that settles the answer in its cases.
    const Ref<ILogicState> throwsWhenRead;

    using enum LogicGate;
    // The three true inputs show that XOR doesn't go by parity, which would make XNOR false.
    const std::tuple<LogicGate, LogicGates::Inputs, bool> cases[] = {
        {AND, {}, false},
        {NAND, {}, true},
        {AND, {yes, yes}, true},
        {AND, {no, throwsWhenRead}, false},
        {OR, {no, yes, throwsWhenRead}, true},
        {XOR, {no, yes}, true},
        {XOR, {yes, yes, throwsWhenRead}, false},
        {XNOR, {yes, yes, yes}, true},
    };
    for (const auto& [gate, inputs, expected] : cases)
        EXPECT_EQ(LogicGates::GetState(gate, inputs), expected) << ToString(gate) << " of " << inputs.size();
}

} // namespace
} // namespace Qorv
