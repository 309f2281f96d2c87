#pragma once
// Named values as the query of an address: "page?x=1&y=2". Writing leaves "&" and "=" in a value as they are, so not
// every value can be read back.

#include "engine/Engine.h"
#include "engine/base/OrderedMap.h"

namespace Qorv::UriUtils {

using Parameters = OrderedMap<std::string, std::string>;

// A repeated key is numbered: a, a2, a3. What lacks a key or a "=" is passed over.
Parameters DecodeParameters(std::string_view query);
// The same with plain values: "%20" becomes a blank. A "+" stays, and so does a "%" that begins no escape.
Parameters DecodeAndUnescape(std::string_view query);
std::string Encode(const Parameters& parameters, std::string_view url = {});

} // namespace Qorv::UriUtils
