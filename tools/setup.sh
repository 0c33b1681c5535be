#!/bin/sh
# setup.sh [play | PACKAGE...]: installs the missing Debian packages for building, testing and playing. With "play",
# installs only what is needed to play; with names, only these packages.
set -eu

packages="
    g++ cmake ninja-build ccache mold
    qt6-base-dev qt6-base-private-dev qt6-declarative-dev qt6-declarative-private-dev qt6-declarative-dev-tools
    qt6-svg-dev qt6-multimedia-dev qt6-qpa-plugins qt6-wayland libgl-dev
    qml6-module-qtquick qml6-module-qtqml qml6-module-qtqml-models qml6-module-qtqml-workerscript
    libssl-dev zlib1g-dev
"
case "${1:-}" in
play) ;;
"") packages="$packages libgtest-dev libgmock-dev libbenchmark-dev clang-format python3 xvfb" ;;
*) packages=$* ;;
esac

missing=""
for package in $packages; do
    dpkg-query -W -f '${Status}' "$package" 2>/dev/null | grep -q 'ok installed' || missing="$missing $package"
done
[ -n "$missing" ] || exit 0

echo "Installing what is missing:$missing"
root=""
if [ "$(id -u)" != 0 ]; then
    if ! command -v sudo >/dev/null; then
        echo "That needs root, and there is no sudo. As root: apt-get install$missing" >&2
        exit 1
    fi
    root=sudo
fi
log=$(mktemp)
trap 'rm -f "$log"' EXIT
# shellcheck disable=SC2086
if ! { $root apt-get update -qq && $root env DEBIAN_FRONTEND=noninteractive \
    apt-get install -y -qq --no-install-recommends $missing; } >"$log" 2>&1; then
    if grep -q 'Failed to fetch' "$log"; then
        echo "They can't be downloaded. Is this machine online?" >&2
    else
        grep '^E: ' "$log" >&2 || tail -n 5 "$log" >&2
    fi
    exit 1
fi
