#!/bin/sh
# desktop.sh: adds the game, as built by ./play, to the desktop's list of programs, with its name and icon. If this
# folder is deleted, the desktop no longer shows it.
set -eu
cd "$(dirname "$0")/.."
programs=${XDG_DATA_HOME:-$HOME/.local/share}/applications
here=$(printf %s "$PWD" | sed 's/[&|\\]/\\&/g')

mkdir -p "$programs"
sed "s|@folder@|$here|" app/tessaly.desktop >"$programs/tessaly.desktop"
