-- Starts the scripted half of the game. The client loads this module first.
require 'core.LanguageManager'
require 'core.UnitsAudioHelper'
require 'core.BGMController'
require 'core.GameSettings'
require 'page.PageMgr'

GameRuntime = {}

GameSettings:Apply()
