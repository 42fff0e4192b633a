-- A flight around the island. Escape leads back to the hangar.
Level4 = require('scene.SceneScript'):extend()

local Input, Key = CS.OrrinEngine.Input, CS.OrrinEngine.Key

function Level4:Update()
    if Input.WasPressed(Key.Escape) then CS.Zarn.Loader.LoadSceneAsync('Level2') end
end
