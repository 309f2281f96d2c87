#!/bin/bash
# Compiles through ccache, shared by all work trees on the machine, wherever they lie.
# A precompiled header holds its tree's paths, so each tree builds its own; what it was made from is summed
# beside it, and ccache compares the sum.
root=$(cd "${0%/*}/.." && pwd)
export CCACHE_BASEDIR=$root CCACHE_NOHASHDIR=1 CCACHE_PCH_EXTSUM=1
export CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime CCACHE_MAXSIZE=12G
args=("${@//$PWD\//}")
out=; for ((i = 0; i < ${#args[@]}; ++i)); do [ "${args[i]}" = -o ] && out=${args[i + 1]}; done
[[ $out == *.pch ]] || exec ccache "${args[@]}"
"${args[@]}" || exit
{ echo "${args[@]//$root/}"; "$1" --version; sed 's/[ \\]\+/\n/g' "$out.d" | grep "^$root/" | sort -u | xargs cat; } | sha256sum > "$out.sum"
