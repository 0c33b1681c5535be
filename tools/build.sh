#!/bin/sh
# build.sh PRESET [TARGET...]: configures and builds. Shows its progress on a terminal; logs get only the errors.
set -eu
cd "$(dirname "$0")/.."
preset=$1
shift

if [ ! -f "build/$preset/build.ninja" ]; then
    echo "The first build takes some minutes"
    cmake --preset "$preset" >/dev/null
fi
[ -t 1 ] || set -- --quiet "$@"
# With a fixed seed Qt generates the same files in every clone, so that ccache can reuse them.
QT_HASH_SEED=0 NINJA_STATUS='[%p, %f of %t] ' cmake --build "build/$preset" -- "$@"
