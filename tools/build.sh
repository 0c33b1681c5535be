#!/bin/sh
# build.sh PRESET [TARGET...]: configures and builds. Shows its progress on a terminal; logs get only the errors.
set -eu
cd "$(dirname "$0")/.."
preset=$1
shift

# CMake stores absolute paths, so a clone that was copied or moved has to be configured again.
built_for=$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "build/$preset/CMakeCache.txt" 2>/dev/null) || true
[ "$built_for" -ef . ] || rm -rf "build/$preset"

# With a cache that it can't write, ccache compiles nothing.
cache=$(ccache -k cache_dir 2>/dev/null) || true
{ mkdir -p "$cache" && [ -w "$cache" ]; } 2>/dev/null || export CCACHE_DISABLE=1

if [ ! -f "build/$preset/build.ninja" ]; then
    echo "The first build takes some minutes"
    cmake --preset "$preset" >/dev/null
fi
[ -t 1 ] || set -- --quiet "$@"
# With a fixed seed Qt generates the same files in every clone, so that ccache can reuse them.
QT_HASH_SEED=0 NINJA_STATUS='[%p, %f of %t] ' cmake --build "build/$preset" -- "$@"
