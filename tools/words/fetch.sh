#!/bin/sh
# Downloads the packages listed in packages.txt to a folder; build.py then works offline.
# Usage: fetch.sh FOLDER
set -eu
here=$(cd "$(dirname "$0")" && pwd)
mkdir -p "$1/debs" "$1/root" "$1/npm"
names() { awk -v kind="$1" '$1 == kind { print $2 }' "$here/packages.txt"; }

"$here/../setup.sh" $(names apt) $(command -v npm >/dev/null || echo npm)
(cd "$1/debs" && apt-get download -qq $(names deb))
for package in "$1"/debs/*.deb; do dpkg -x "$package" "$1/root"; done
npm install --prefix "$1/npm" --ignore-scripts --no-audit --no-fund $(names npm)
