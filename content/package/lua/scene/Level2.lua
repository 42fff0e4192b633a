-- The hangar.
Level2 = require('scene.SceneScript'):extend()

function Level2:Start()
    luaPageMgr:ShowBasePage('MainPage')
    require('core.PageHelper'):CatchUp()
end
