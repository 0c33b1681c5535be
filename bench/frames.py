#!/usr/bin/env python3
"""Finds the longest frames of a walk through the whole game, with their screen and what was tapped there.

Usage: bench/frames.py [FOLDER]

FOLDER contains the program Journeys; by default it is build/bench/bin.

Uses the shortest time of each frame in three walks, because a busy machine delays some of them. Also prints what the
game did in the longest frames. Exits with 1 if a frame is too long. Takes about ten minutes.

The first walks draw in software, the others use the renderer that players have. There, "drawing" is the time in which
the game prepares a picture, without the work of the renderer's own thread.
"""
import os
import re
import subprocess
import sys

WALKS = 3
MILLISECONDS = 16
PROGRAMS = os.path.join(os.path.dirname(os.path.abspath(__file__)), "../build/bench/bin")


def walk(folder, on_display):
    environment = dict(os.environ, **({"ON_DISPLAY": "1"} if on_display else {}))
    return subprocess.run([os.path.join(folder, "Journeys"), "--gtest_filter=WorstFrames.*"], env=environment,
                          stdout=subprocess.PIPE, stderr=subprocess.STDOUT, text=True).stdout


def read(output):
    """Returns the milliseconds by part and place, and what the game did by place."""
    frames = {(part, place): float(time)
              for time, part, place in re.findall(r"^ *([\d.]+) ms (work|drawing)  (.*), after", output, re.M)}
    deeds = dict(re.findall(r"^ *[\d.]+ ms  (.*)\n((?: {8}.*\n)*)", output, re.M))
    return frames, deeds


def report(folder, on_display):
    """Returns whether every frame was ready in time."""
    walks = [read(walk(folder, on_display)) for _ in range(WALKS)]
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
    return not long


def main():
    if len(sys.argv) > 2:
        sys.exit(__doc__)
    folder = sys.argv[1] if len(sys.argv) == 2 else PROGRAMS
    in_time = True
    for name, on_display in (("In software", False), ("With the renderer that players have", True)):
        print(name, flush=True)
        in_time &= report(folder, on_display)
    sys.exit(not in_time)


main()
