#!/bin/bash
# tools/build.sh PRESET TARGET...: installs what is missing and builds into build/PRESET. Reports on standard error.
set -euo pipefail
cd "${0%/*}/.."
preset=$1
shift

tools/setup.sh
[[ -f build/$preset/build.ninja ]] || cmake --preset "$preset" >/dev/null
progress=()
[[ -t 2 ]] || progress=(--quiet)
ninja -C "build/$preset" -j "${JOBS:-$(nproc)}" "${progress[@]}" "$@" >&2
