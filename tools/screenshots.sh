#!/bin/bash
# tools/screenshots.sh FOLDER [OPTION]...: writes a picture of the real game for each target in docs/art/screens, under
# the same name, mostly as a player of the second timeline sees it. Further options go to the game, such as --notch or
# --size 540x1260. LANG=de_DE takes them in German.
set -euo pipefail
folder=$(realpath -m "${1:?tools/screenshots.sh FOLDER [OPTION]...}")
options=("${@:2}")
cd "${0%/*}/.."
preset=${PRESET:-release}
tools/build.sh "$preset" two-gates
mkdir -p "$folder"

shoot() {
    local name=$1 home
    home=$(mktemp -d)
    if ! XDG_DATA_HOME=$home "build/$preset/two-gates" --headless --seed 1 "${player[@]}" "${options[@]}" "${@:2}" \
        --screenshot "$folder/$name.png" >"$home/log" 2>&1 || grep '^error: ' "$home/log"; then
        echo "$name failed." >&2
    fi
    rm -rf "$home"
}

tab() {
    echo --tap "340:$1,1210"
}

window() {
    echo --do "340:window:windows/$1"
}

# By frame 300 the game has started again as a veteran's.
player=(--do 1:veteran)
shoot menu-banner --frames 440
player+=(--do 310:no-adverts)
shoot menu --frames 440
shoot battle --tap 340:360,1045 --tap 400:110,1130 --tap 700:110,1130 --tap 1000:280,1130 --tap 1400:610,1130 \
    --tap 1440:297,891 --frames 1520
shoot shop $(tab 70) --frames 460
shoot shop-deals $(tab 70) --drag 440-470:360,900:360,420 --frames 560
shoot armoury $(tab 210) --frames 460
shoot skills $(tab 210) --tap 440:540,345 --frames 540
shoot upgrades $(tab 505) --frames 460
shoot dungeons $(tab 650) --frames 460
shoot dungeon $(tab 650) --tap 440:360,250 --frames 540
shoot equipment $(window equipment) --frames 440
shoot item $(window equipment) --tap 440:70,250 --frames 540
shoot merge $(window merge) --tap 440:360,880 --tap 500:100,750 --tap 560:100,750 --frames 620
shoot quests $(window quests) --frames 440
shoot daily $(window daily) --frames 440
shoot pass --do 330:pass-points:1450 $(window pass) --frames 460
shoot pass-end --do 330:pass-points:11800 --do 335:pass-track:pass/tracks/golden $(window pass) --frames 460
shoot ranks $(window ranks) --back 400 --frames 500
shoot ranks-prizes $(window ranks) --back 400 --tap 460:640,396 --frames 540
shoot settings $(window settings) --frames 440
shoot settings-account $(window account) --frames 440
shoot chest --do 340:chest:chests/kinds/royal --tap 430:360,900 --frames 490
shoot claim --do 340:chest:chests/kinds/royal --tap 460:620,85 --frames 620

# The starter pack is offered before the season is.
player=(--do 60:age:1 --do 61:battles:8)
shoot offer --tap 200:654,300 --frames 300
