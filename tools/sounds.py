#!/usr/bin/env python3
"""Creates assets/Sounds: short notes that sound like a small marimba."""
import math
import os
import struct
import wave

RATE = 44100

# name: (start in seconds, frequency, volume) of each note, and how fast the notes fade
SOUNDS = {
    "LightImpact": ([(0, 660, 0.22)], 70),
    "Success": ([(0, 523, 0.35), (0.11, 659, 0.35), (0.22, 784, 0.35), (0.33, 1047, 0.45)], 7),
    "Failure": ([(0, 392, 0.35), (0.18, 311, 0.4)], 7),
}


def samples(notes, fading):
    length = notes[-1][0] + 5 / fading
    for i in range(int(length * RATE)):
        total = 0
        for start, frequency, loudness in notes:
            t = i / RATE - start
            if t < 0:
                continue
            rise = min(1, t / 0.002)
            tone = math.sin(2 * math.pi * frequency * t) + 0.25 * math.exp(-t * 30) * math.sin(8 * math.pi * frequency * t)
            total += loudness * rise * math.exp(-t * fading) * tone
        yield max(-1, min(1, total))


folder = os.path.join(os.path.dirname(__file__), "../assets/Sounds")
os.makedirs(folder, exist_ok=True)
for name, (notes, fading) in SOUNDS.items():
    with wave.open(os.path.join(folder, name + ".wav"), "wb") as file:
        file.setnchannels(1)
        file.setsampwidth(2)
        file.setframerate(RATE)
        file.writeframes(b"".join(struct.pack("<h", int(32000 * value)) for value in samples(notes, fading)))
