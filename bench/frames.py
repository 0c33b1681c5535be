#!/usr/bin/env python3
"""The longest frames of a walk through the whole game, by the screen and what was tapped there.

Usage: bench/frames.py [FOLDER], that of the program Journeys; without it, build/bench/bin

Walks three times, one after the other, and counts the quickest: a busy machine makes some frames long that are not.
Prints also what the game did in them. Exits with 1 when a frame takes longer than its time. Takes about five minutes.
"""
import os
import re
import subprocess
import sys

WALKS = 3
MILLISECONDS = 16
PROGRAMS = os.path.join(os.path.dirname(os.path.abspath(__file__)), "../build/bench/bin")


def walk(folder):
    environment = dict(os.environ, QT_QPA_PLATFORM="offscreen")
    return subprocess.run([os.path.join(folder, "Journeys"), "--gtest_filter=WorstFrames.*"], env=environment,
                          stdout=subprocess.PIPE, stderr=subprocess.STDOUT, text=True).stdout


def read(output):
    """Answers the milliseconds by part and place, and what the game did by place."""
    frames = {(part, place): float(time)
              for time, part, place in re.findall(r"^ *([\d.]+) ms (work|drawing)  (.*), after", output, re.M)}
    deeds = dict(re.findall(r"^ *[\d.]+ ms  (.*)\n((?: {8}.*\n)*)", output, re.M))
    return frames, deeds


def main():
    if len(sys.argv) > 2:
        sys.exit(__doc__)
    folder = sys.argv[1] if len(sys.argv) == 2 else PROGRAMS
    walks = [read(walk(folder)) for _ in range(WALKS)]
    if not all(frames for frames, _ in walks):
        sys.exit("A walk ended without its frames")
    first, deeds = walks[0]
    usual = {frame: min(frames.get(frame, 0) for frames, _ in walks) for frame in first}
    worst = sorted(usual, key=usual.get, reverse=True)
    long = [frame for frame in worst if usual[frame] > MILLISECONDS]
    for part, place in long:
        print(f"{usual[part, place]:5.1f} ms {part}  {place}\n{deeds.get(place, '')}")
    for part, place in worst[:len(long) + 20]:
        print(f"{usual[part, place]:5.1f} ms {part:8} {place}")
    sys.exit(bool(long))


main()
