#!/usr/bin/env python3
"""Plays a moment of a battle in each of the six ages, and makes the film "six-ages" of the news out of them, with the
picture that stands for it. Run it again when the battles look different.
"""
import json
import os
import subprocess
import tempfile
from pathlib import Path

ROOT = Path(__file__).parent.parent
NEWS = ROOT / "assets/stand-ins/web/news"
GAME = ROOT / "build/dev/two-gates"
FILM = ROOT / "build/dev/film"

AGES = 6
SCREEN = "640x1138"
LANE = "0,364,640x360"
BATTLE_BUTTON = "320,935"
CARDS = ["85,1020", "230,1020", "390,1020"]  # One for each kind of unit.

START = 200
FIRST = START + 520  # By then the armies have met.
PICTURES_PER_SECOND = 12
SECONDS = 1.5
STEP = 60 // PICTURES_PER_SECOND
END = FIRST + int(SECONDS * 60)


def main():
    subprocess.run([ROOT / "tools/build.sh", "dev", "two-gates", "film"], check=True)
    with tempfile.TemporaryDirectory() as folder:
        pictures = [picture for age in range(AGES) for picture in play(age, Path(folder, str(age)))]
        subprocess.run([FILM, NEWS / "six-ages.ogv", str(PICTURES_PER_SECOND), LANE, *pictures], check=True)


def play(age, folder):
    write_save(age, folder)
    frames = range(FIRST, END, STEP)
    pictures = [folder / f"{frame}.png" for frame in frames]
    script = ["--tap", f"{START}:{BATTLE_BUTTON}"]
    for frame in range(START + 60, END, 20):
        script += ["--tap", f"{frame}:{CARDS[frame // 20 % len(CARDS)]}"]
    for frame, picture in zip(frames, pictures):
        script += ["--screenshot", f"{frame}:{picture}"]
    subprocess.run([GAME, "--headless", "--seed", str(age + 1), "--size", SCREEN, *script],
                   env=os.environ | {"XDG_DATA_HOME": str(folder)}, check=True, stderr=subprocess.DEVNULL)
    return pictures


def write_save(age, folder):
    """A player who fights an army of the same age, with all units and plenty of food, and has read the news."""
    progress = {"PlAge": age, "UnlEnAge": AGES - 1, "SelEnAge": age, "U2Unl": True, "U3Unl": True, "ProdLvl": 120}
    read = {name: {"_dateTime": "2026-01-01T00:00:00Z"} for name in ("welcome-code", "six-ages", "wanted-sheep")}
    variables = {"gameProgress": json.dumps(progress), "spawnHintDone": "true", "skillCatchUpDone": "true",
                 "news": json.dumps({"OpenedNews": read})}
    saves = folder / "two-gates"
    saves.mkdir(parents=True)
    with open(saves / "game.dat", "wb") as file:
        subprocess.run([ROOT / "tools/save-file.py", "encrypt", "ContainerPassword"], stdout=file, check=True,
                       input=json.dumps({"D": variables}).encode())


main()
