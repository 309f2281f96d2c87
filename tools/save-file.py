#!/usr/bin/env python3
"""Turns a save file into JSON and back, with nothing of the game's code: to look into a save, or to make one up.

    tools/save-file.py decrypt ContainerPassword < game.dat
    tools/save-file.py encrypt ContainerPassword < game.json > game.dat

The second argument names a password of assets/settings/SaveKeys.json, or is the password itself.
"""
import hashlib
import json
import re
import subprocess
import sys
from pathlib import Path

if len(sys.argv) != 3 or sys.argv[1] not in ("encrypt", "decrypt"):
    sys.exit(__doc__)
settings = (Path(__file__).parent.parent / "assets/settings/SaveKeys.json").read_text()
keys = json.loads(re.sub(r"^\s*//.*", "", settings, flags=re.MULTILINE))
password = keys.get(sys.argv[2], sys.argv[2])
derived = hashlib.pbkdf2_hmac("sha1", password.encode(), bytes.fromhex(keys["Salt"]), 2, 32)
direction = "-e" if sys.argv[1] == "encrypt" else "-d"
sys.exit(subprocess.call(["openssl", "enc", direction, "-aes-128-cbc", "-base64", "-A",
                          "-K", derived[:16].hex(), "-iv", derived[16:].hex()]))
