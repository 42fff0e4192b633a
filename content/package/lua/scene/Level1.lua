-- Where the player signs in, or plays without a server.
Level1 = require('scene.SceneScript'):extend()

function Level1:Start()
    luaPageMgr:ShowBasePage('LoginPage')
    local checker = CS.Zarn.ServerStateChecker
    if checker.URL ~= '' then checker.Inst:StartScheduleCheck() end
end
