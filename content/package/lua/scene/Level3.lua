-- Shows the loading page while the next scene is read. Who leads here says which one in _Level3.NextLevel.
Level3 = require('scene.SceneScript'):extend()

function Level3:Start()
    luaPageMgr:ShowBasePage('LoadingPage')
    CS.Zarn.Loader.LoadSceneAsync(_Level3 and _Level3.NextLevel or 'Level4')
end
