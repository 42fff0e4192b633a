-- Base of the scripts that run a scene. The client makes one object of a class and calls Start, Update, OnDestroy …
local SceneScript = {}

function SceneScript:extend() return setmetatable({}, { __index = self }) end

function SceneScript:new() return setmetatable({}, { __index = self }) end

return SceneScript
