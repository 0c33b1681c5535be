import Game.Core

KeyboardController {}
