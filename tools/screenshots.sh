#!/bin/bash
# tools/screenshots.sh FOLDER [OPTION]...: writes a picture of each main screen and window, as a player of the second
# timeline sees it. Further options go to the game, such as --notch or --size 540x1260.
set -euo pipefail
folder=$(realpath -m "${1:?tools/screenshots.sh FOLDER [OPTION]...}")
options=("${@:2}")
cd "${0%/*}/.."
preset=${PRESET:-release}
tools/build.sh "$preset" two-gates
mkdir -p "$folder"

# By frame 300 the game has started again as a veteran's.
shoot() {
    local name=$1 home
    home=$(mktemp -d)
    if ! XDG_DATA_HOME=$home "build/$preset/two-gates" --headless --seed 1 --do 1:veteran "${options[@]}" "${@:2}" \
        --screenshot "$folder/$name.png" >"$home/log" 2>&1 || grep '^error: ' "$home/log"; then
        echo "$name failed." >&2
    fi
    rm -rf "$home"
}

# The banner lifts the navigation bar by 100.
tab() {
    echo --tap "340:$1,1110"
}

shoot menu --frames 440
shoot shop $(tab 70) --frames 460
shoot shop-deals $(tab 70) --drag 440-470:360,900:360,230 --frames 560
shoot armoury $(tab 210) --frames 460
shoot skills $(tab 210) --tap 440:540,345 --frames 540
shoot dungeons $(tab 650) --frames 460
shoot dungeon $(tab 650) --tap 440:360,250 --frames 540
shoot battle --tap 340:360,945 --tap 940:110,1030 --frames 1140
shoot equipment --do 340:window:windows/equipment --frames 440
shoot merge --do 340:window:windows/merge --frames 440
shoot quests --do 340:window:windows/quests --frames 440
shoot daily --do 340:window:windows/daily --frames 440
shoot pass --do 340:pass-points:1450 --do 350:window:windows/pass --frames 460
shoot ranks --do 340:window:windows/ranks --back 400 --frames 500
shoot settings --do 340:window:windows/settings --frames 440
shoot settings-account --do 340:window:windows/account --frames 440
shoot chest --do 340:chest:chests/kinds/royal --frames 420
shoot claim --do 340:chest:chests/kinds/royal --tap 460:620,85 --frames 620
