-- The map of the territory war.
WorldMapScene = require('scene.SceneScript'):extend()

-- Whoever is signed out while the map loads has to sign in first.
function WorldMapScene:Start()
    if not CS.Zarn.QX4.GWGroupMgr.Exist then return CS.Zarn.Loader.LoadSceneAsync('Level1') end
    luaPageMgr:ShowBasePage('WorldMapPage')
end
