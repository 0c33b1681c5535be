#!/usr/bin/env python3
"""How long the game takes from the start of its process to a menu that takes taps, and what the idle menu costs.

Usage: bench/start.py build/release/bin/tessaly
Draws in software without a display, with services that answer at once. Exits with 1 when a limit is passed.
"""
import os
import re
import statistics
import subprocess
import sys
import tempfile
import time

STARTS = 7
SECONDS_TO_MENU = 0.35
IDLE_SECONDS = 10
IDLE_CPU = 0.01  # of one core


def processor_seconds(process):
    fields = open(f"/proc/{process.pid}/stat").read().rsplit(")", 1)[1].split()
    return (int(fields[11]) + int(fields[12])) / os.sysconf("SC_CLK_TCK")


def seconds_in_queue(process):
    """Ready to run, while other programs had the processors."""
    return int(open(f"/proc/{process.pid}/schedstat").read().split()[1]) / 1e9


def start(program, folder):
    """Answers the running game and the seconds until its menu was there, as on a machine with nothing else to do."""
    environment = dict(os.environ, QT_QPA_PLATFORM="offscreen", QT_QUICK_BACKEND="software", SERVICE_LATENCY="0")
    began = time.monotonic()
    game = subprocess.Popen([program, "--data-dir", folder, "--size", "1080x1920", "--verbose"], env=environment,
                            stdout=subprocess.DEVNULL, stderr=subprocess.PIPE, text=True)
    for line in game.stderr:
        if "The menu takes taps" in line:
            return game, time.monotonic() - began - seconds_in_queue(game)
    sys.exit("The game ended before its menu was there")


def stop(game):
    game.kill()
    game.wait()


def main():
    if len(sys.argv) != 2:
        sys.exit(__doc__)
    program = os.path.abspath(sys.argv[1])
    with tempfile.TemporaryDirectory() as folder:
        game, first = start(program, folder)
        time.sleep(1)
        stop(game)
        saved = os.path.join(folder, "Pelmora/SaveData/Player_SaveData.json")
        text = open(saved, encoding="utf-8").read()
        open(saved, "w", encoding="utf-8").write(re.sub(r'"language": ?(null|"")', '"language":"English"', text, 1))

        times = []
        for _ in range(STARTS):
            game, seconds = start(program, folder)
            times.append(seconds)
            stop(game)
        game, _ = start(program, folder)
        time.sleep(3)
        before = processor_seconds(game)
        time.sleep(IDLE_SECONDS)
        idle = (processor_seconds(game) - before) / IDLE_SECONDS
        stop(game)
    usual = statistics.median(times)
    print(f"first start  {first * 1000:6.0f} ms")
    print(f"later starts {usual * 1000:6.0f} ms (fastest {min(times) * 1000:.0f}, limit {SECONDS_TO_MENU * 1000:.0f})")
    print(f"idle menu    {idle * 100:6.2f} % of one core (limit {IDLE_CPU * 100:.0f})")
    sys.exit(usual > SECONDS_TO_MENU or idle > IDLE_CPU)


main()
