import Game.Core

WordRowController {}
