-- The map of the territory war.
WorldMapScene = require('scene.SceneScript'):extend()

function WorldMapScene:Start() luaPageMgr:ShowBasePage('WorldMapPage') end
