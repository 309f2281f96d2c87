#!/bin/bash
# Installs those of tools/packages.txt that are missing. With all of them there it needs neither root nor a network.
set -euo pipefail

if ! command -v dpkg-query >/dev/null; then
    echo "This is not Debian: assuming that the counterparts of tools/packages.txt are installed." >&2
    exit 0
fi

wanted=$(grep -vE '^(#|$)' "${0%/*}/packages.txt" | sort)
installed=$(dpkg-query --show --showformat '${db:Status-Status} ${Package}\n' | sed -n 's/^installed //p' | sort -u)
mapfile -t missing < <(comm -23 <(echo "$wanted") <(echo "$installed"))
((${#missing[@]})) || exit 0

echo "Installing ${missing[*]}" >&2
asRoot=()
((EUID == 0)) || asRoot=(sudo)
"${asRoot[@]}" apt-get update -qq >&2
"${asRoot[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -qq --no-install-recommends "${missing[@]}" >&2
