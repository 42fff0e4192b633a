-- The hangar.
Level2 = require('scene.SceneScript'):extend()

local PageHelper = require 'core.PageHelper'

function Level2:Start() luaPageMgr:ShowBasePage('MainPage') end

function Level2:Update() PageHelper:CatchUp() end
