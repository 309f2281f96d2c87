#!/usr/bin/env python3
"""Checks that includes keep to the floors of tools/floors.txt, and that the code is formatted. Part of ./check."""
import hashlib
import os
import re
import subprocess
import sys
from pathlib import Path

FLOORS = Path("tools/floors.txt")
FORMATTER = "clang-format-16"
FREE_OF_FLOORS = re.compile(r"(Test|Bench)\.cpp$|^(testing|bench)/|^main\.cpp$")
INCLUDE = re.compile(r'#include "([^"]+)"')


def main():
    os.chdir(Path(__file__).parent.parent)
    sources = {path: path.read_text() for path in sorted(Path("src").rglob("*")) if path.suffix in (".h", ".cpp")}
    faults = [*check_floors(sources), *check_format(sources)]
    for fault in faults:
        print(fault)
    return 1 if faults else 0


def check_floors(sources):
    floors, exceptions = read_floors()

    def floor_of(name):
        return next((index for index, floor in enumerate(floors) if name.startswith(floor + "/")), None)

    for path, text in sources.items():
        name = path.relative_to("src").as_posix()
        if FREE_OF_FLOORS.search(name):
            continue
        own = floor_of(name)
        if own is None:
            yield f"{path}:1: this folder is on no floor. Move the file, or add the folder to {FLOORS}."
            continue
        for number, line in enumerate(text.splitlines(), 1):
            include = INCLUDE.match(line)
            if not include or any(name.startswith(user) and include[1].startswith(used) for user, used in exceptions):
                continue
            other = floor_of(include[1])
            if other is None or other > own:
                yield (f"{path}:{number}: {floors[own]} may not include {include[1]}. Move one of the two, or let the "
                       f"lower one declare an interface; failing that, name the exception in {FLOORS}.")


def read_floors():
    lines = [line for line in FLOORS.read_text().splitlines() if line and not line.startswith("#")]
    exceptions = [line.split(":")[0].split(" -> ") for line in lines if " -> " in line]
    return [line for line in lines if " -> " not in line], exceptions


def check_format(sources):
    # The formatter takes ten seconds for the whole tree, so a text that has passed once is remembered by its sum.
    memory = Path(os.environ.get("XDG_CACHE_HOME", Path.home() / ".cache"), "two-gates", "formatted")
    memory.parent.mkdir(parents=True, exist_ok=True)
    memory.touch()
    passed = set(memory.read_text().split())
    style = Path(".clang-format").read_text()
    sums = {path: hashlib.sha1((style + path.name + text).encode()).hexdigest() for path, text in sources.items()}
    unknown = [path for path in sources if sums[path] not in passed]
    if not unknown:
        return

    result = subprocess.run([FORMATTER, "--dry-run", "--Werror", "--ferror-limit=1", *unknown],
                            capture_output=True, text=True)
    lines = {Path(name): line for name, line in re.findall(r"^(src/\S+):(\d+):\d+: ", result.stderr, re.MULTILINE)}
    if result.returncode != 0 and not lines:
        yield f"{FORMATTER} failed: {result.stderr}"
        return
    for path, line in lines.items():
        yield f"{path}:{line}: not formatted. Run: {FORMATTER} -i {path}"
    with memory.open("a") as remembered:
        remembered.writelines(sums[path] + "\n" for path in unknown if path not in lines)


sys.exit(main())
