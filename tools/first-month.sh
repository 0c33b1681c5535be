#!/bin/sh
# Plays the first month of three players in virtual time, and prints what they saw, earned and were offered each day.
set -eu
cd "$(dirname "$0")/.."

./tools/setup.sh
./tools/build.sh check FirstMonthTests >&2
for player in 0 1 2; do
    GTEST_TOTAL_SHARDS=3 GTEST_SHARD_INDEX=$player build/check/bin/FirstMonthTests \
        >build/check/first-month-$player.txt 2>/dev/null &
done
wait
cat build/check/first-month-?.txt | grep -E '^(#|\||$)|Failure$|FAILED|nothing new|in a row|run' | cat -s
