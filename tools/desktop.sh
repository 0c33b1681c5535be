#!/bin/sh
# desktop.sh: puts the game, as ./play builds it, into the desktop's list of programs, with its name and picture. Once
# this folder is gone, the desktop no longer shows it.
set -eu
cd "$(dirname "$0")/.."
programs=${XDG_DATA_HOME:-$HOME/.local/share}/applications
here=$(printf %s "$PWD" | sed 's/[&|\\]/\\&/g')

mkdir -p "$programs"
sed "s|@folder@|$here|" app/tessaly.desktop >"$programs/tessaly.desktop"
