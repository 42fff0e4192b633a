-- Fetches what has changed on the game server.
GameWatchdog = {}

-- The profile takes everything from the reply.
function GameWatchdog:PutEvent_RequestUpdateUserProfile() CS.Zarn.AsyncJsonRPC.Request('UpdateUserProfile') end

return GameWatchdog
