#!/usr/bin/env python3
"""Kills the real program in the midst of claims, purchases, merges and uploads, and starts it again each time.

    tools/kills.py [KILLS [JOBS]]

Each job plays in a data folder of its own. It fails if a start fails or logs an error, or if a save file is damaged,
which the game would notice and keep as a .bkp. PRESET names the build, as for ./play.
"""
import os
import random
import shutil
import signal
import subprocess
import sys
import tempfile
import time
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

ROOT = Path(__file__).resolve().parent.parent
PRESET = os.environ.get("PRESET", "release")
PROGRAM = ROOT / "build" / PRESET / "two-gates"

# Frames of a round, and what the player does in them. Whatever a reward opens is closed by the back key.
ROUND_FRAMES = 1000
ROUND = [
    (0, "do", "finish-quest:daily"), (2, "do", "window:windows/quests"), (50, "tap", "579,550"),
    (200, "do", "chest:chests/kinds/royal"),
    (350, "do", "window:windows/merge"), (400, "tap", "306,1089"),
    (630, "tap", "468,74"), (680, "tap", "140,565"), (730, "tap", "360,780"),
    (830, "tap", "70,1110"), (860, "drag", "360,900:360,230"), (900, "tap", "120,873"), (930, "tap", "190,338"),
]
BACKS = [*range(80, 200, 30), *range(230, 340, 30), *range(530, 620, 20), *range(750, 820, 20), *range(945, 1000, 15)]
ROUNDS = 3
FIRST_FRAME = 60
LONGEST_LIFE_SECONDS = 300


def life(seed):
    """The options of one life of the program."""
    options = ["--headless", "--seed", str(seed)]
    for first in range(FIRST_FRAME, FIRST_FRAME + ROUNDS * ROUND_FRAMES, ROUND_FRAMES):
        for offset, kind, what in ROUND:
            frames = f"{first + offset}-{first + offset + 30}" if kind == "drag" else first + offset
            options += [f"--{kind}", f"{frames}:{what}"]
        for offset in BACKS:
            options += ["--back", str(first + offset)]
    return options


def play(folder, options, seconds=None):
    """Plays for so many seconds, or to the end. Returns whether that took a kill, and what went wrong."""
    log = folder / "log"
    with log.open("w") as output:
        game = subprocess.Popen([PROGRAM, *options], stdout=output, stderr=output,
                                env={**os.environ, "XDG_DATA_HOME": str(folder), "LP_NUM_THREADS": "1"})
        try:
            status = game.wait(seconds or LONGEST_LIFE_SECONDS)
        except subprocess.TimeoutExpired:
            game.kill()
            status = game.wait()
    was_killed = status == -signal.SIGKILL
    faults = [line for line in log.read_text(errors="replace").splitlines() if line.startswith("error: ")]
    faults += [f"{file.name} was damaged" for file in folder.glob("**/*.bkp")]
    if status and not (was_killed and seconds):
        faults.append(f"exit status {status}")
    return was_killed, faults


def play_and_kill(job, kills):
    """Returns how many kills the saves have survived."""
    random.seed(job)
    survived = 0
    with tempfile.TemporaryDirectory(prefix="two-gates-kills-") as name:
        folder = Path(name)
        _, faults = play(folder, ["--headless", "--do", "1:veteran", "--frames", "400"])
        start = time.monotonic()
        faults += play(folder, life(job))[1]
        length = time.monotonic() - start
        while survived < kills and not faults:
            was_killed, faults = play(folder, life(random.randrange(1 << 30)), random.uniform(0.01, length))
            survived += was_killed
        faults = faults or play(folder, life(job))[1]
        if faults:
            print(f"Job {job}, after {survived} kills:", *faults[:10], sep="\n  ", flush=True)
            shutil.copytree(folder, f"{folder}-kept")
    return 0 if faults else survived


def main():
    kills = int(sys.argv[1]) if len(sys.argv) > 1 else 1000
    jobs = int(sys.argv[2]) if len(sys.argv) > 2 else os.cpu_count()
    subprocess.run([ROOT / "tools/build.sh", PRESET, "two-gates"], check=True)
    shares = [kills // jobs + (job < kills % jobs) for job in range(jobs)]
    with ThreadPoolExecutor(jobs) as pool:
        survived = sum(pool.map(play_and_kill, range(jobs), shares))
    print(f"{survived} of {kills} kills survived")
    return survived != kills


if __name__ == "__main__":
    sys.exit(main())
