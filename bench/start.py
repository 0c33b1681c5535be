#!/usr/bin/env python3
"""Measures how long the game takes from the start of its process until the menu accepts taps, for a new player and for
one with three years of saves, and how much processor time the idle menu uses.

Usage: bench/start.py [FOLDER]

FOLDER contains the programs tessaly and YearsOfPlay; by default it is build/bench/bin.

Measures first without a display, then on one, with the renderer that players have. The limits apply only to the first:
the display has no graphics card, so OpenGL runs in software and is slow to start. Time spent waiting for a busy
processor doesn't count, so the results are also valid on a shared machine. Exits with 1 if a limit is exceeded.
"""
import os
import re
import statistics
import subprocess
import sys
import tempfile
import time

STARTS = 15
SECONDS_FOR_NEW_PLAYER = 0.25
SECONDS_FOR_VETERAN = 0.28
SECONDS_TO_REST = 30  # without a touch, until the particles stop
IDLE_SECONDS = 10
IDLE_CPU = 0.01  # of one core
WITHOUT_DISPLAY = {"QT_QPA_PLATFORM": "offscreen", "QT_QUICK_BACKEND": "software"}
PROGRAMS = os.path.join(os.path.dirname(os.path.abspath(__file__)), "../build/bench/bin/")


def open_display():
    """Returns the environment for a game that draws there, and the server process."""
    server = subprocess.Popen(["Xvfb", "-displayfd", "1", "-screen", "0", "1080x1920x24", "-noreset"],
                              stdout=subprocess.PIPE, stderr=subprocess.DEVNULL, text=True)
    return {"DISPLAY": ":" + server.stdout.readline().strip(), "QT_QPA_PLATFORM": "xcb"}, server


def processor_seconds(process):
    """Returns how long the main thread has run on a processor, and how long it has waited for one."""
    fields = open(f"/proc/{process.pid}/schedstat").read().split()
    return int(fields[0]) / 1e9, int(fields[1]) / 1e9


def processor_seconds_of_all(process):
    """Includes all threads, because the renderer has its own."""
    fields = open(f"/proc/{process.pid}/stat").read().rsplit(")", 1)[1].split()
    return (int(fields[11]) + int(fields[12])) / os.sysconf("SC_CLK_TCK")


def start(program, folder, where):
    """Returns the running game and the seconds until its menu was ready."""
    environment = dict(os.environ, **where)
    began = time.monotonic()
    game = subprocess.Popen([program, "--data-dir", folder, "--size", "1080x1920", "--verbose"], env=environment,
                            stdout=subprocess.DEVNULL, stderr=subprocess.PIPE, text=True)
    for line in game.stderr:
        if "The menu takes taps" in line:
            return game, time.monotonic() - began
    sys.exit("The game ended before its menu was there")


def stop(game):
    game.kill()
    game.wait()


def measure(name, program, folder, limit, where):
    """Returns whether the median start is fast enough."""
    game, _ = start(program, folder, where)  # creates an account and saves the new day
    time.sleep(1)
    stop(game)
    seconds, busy = [], []
    for _ in range(STARTS):
        game, passed = start(program, folder, where)
        worked, waited = processor_seconds(game)
        stop(game)
        seconds.append(passed - waited)
        busy.append(worked)
    usual = statistics.median(seconds)
    print(f"{name}  {usual * 1000:4.0f} ms (fastest {min(seconds) * 1000:.0f}, of these at work "
          f"{statistics.median(busy) * 1000:.0f}; limit {limit * 1000:.0f})")
    return usual <= limit


def share_of_core(game):
    before = processor_seconds_of_all(game)
    time.sleep(IDLE_SECONDS)
    return (processor_seconds_of_all(game) - before) / IDLE_SECONDS


def measure_menu(program, folder, where):
    """Returns whether the idle menu uses little enough processor time."""
    game, _ = start(program, folder, where)
    time.sleep(3)
    lively = share_of_core(game)
    time.sleep(SECONDS_TO_REST - IDLE_SECONDS)
    idle = share_of_core(game)
    stop(game)
    print(f"menu with particles  {lively * 100:.2f} % of one core")
    print(f"idle menu            {idle * 100:.2f} % of one core (limit {IDLE_CPU * 100:.0f})")
    return idle <= IDLE_CPU


def choose_language(folder):
    saved = os.path.join(folder, "Pelmora/SaveData/Player_SaveData.json")
    text = open(saved, encoding="utf-8").read()
    open(saved, "w", encoding="utf-8").write(re.sub(r'"language": ?(null|"")', '"language":"English"', text, count=1))


def main():
    if len(sys.argv) > 2:
        sys.exit(__doc__)
    programs = sys.argv[1] if len(sys.argv) == 2 else PROGRAMS
    program = os.path.join(programs, "tessaly")
    display, server = open_display()
    is_good = True
    with tempfile.TemporaryDirectory() as new, tempfile.TemporaryDirectory() as veteran:
        game, _ = start(program, new, WITHOUT_DISPLAY)
        stop(game)
        choose_language(new)
        subprocess.run([os.path.join(programs, "YearsOfPlay"), veteran], check=True, stderr=subprocess.DEVNULL)
        for name, where in (("Without a display", WITHOUT_DISPLAY), ("On a display", display)):
            print(name, flush=True)
            in_time = [measure("new player         ", program, new, SECONDS_FOR_NEW_PLAYER, where),
                       measure("three years of play", program, veteran, SECONDS_FOR_VETERAN, where),
                       measure_menu(program, veteran, where)]
            is_good &= all(in_time) or where is display
    server.terminate()
    sys.exit(not is_good)


main()
