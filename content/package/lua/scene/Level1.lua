-- Where the player signs in, or plays without a server.
Level1 = require('scene.SceneScript'):extend()

function Level1:Start() luaPageMgr:ShowBasePage('LoginPage') end
