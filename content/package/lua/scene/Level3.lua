-- Shows the loading page while the next scene is read. Who leads here says which one in _Level3.NextLevel.
Level3 = require('scene.SceneScript'):extend()

local Mode = CS.OrrinEngine.SceneMode

-- A battle comes behind the page; the client takes the page away when everything is there.
function Level3:Start()
    luaPageMgr:ShowBasePage('LoadingPage')
    collectgarbage() -- what scripts knew of the last scene is small here, but holds its models and pictures
    local next = _Level3.NextLevel
    if next == 'Level4' then luaPageMgr:GetPage('LoadingPage'):ShowSides() end
    CS.OrrinEngine.Landscape.Preload('scene_' .. next)
    CS.Zarn.Loader.LoadSceneAsync(next, next == 'Level4' and Mode.Additive or Mode.Single)
end
