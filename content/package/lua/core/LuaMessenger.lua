-- The client's event bus for events without arguments. CS.Zarn.MessengerExt has the others.
local Bus = CS.Zarn.MessengerExt

LuaMessenger = {}

function LuaMessenger:AddListener(name, listener) Bus.AddListener(name, listener) end

function LuaMessenger:RemoveListener(name, listener) Bus.RemoveListener(name, listener) end

function LuaMessenger:Broadcast(name) Bus.Broadcast(name) end

MessengerName = CS.MessengerName

return LuaMessenger
