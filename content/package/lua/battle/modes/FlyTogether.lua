-- Free flight in a room: no enemies, no clock, and a runway to land on.
local Guide, RoomMode = require 'battle.Guide', require 'battle.room.RoomMode'

local FlyTogether = RoomMode.new { name = 'FlyTogether', task = 'TaskFreeFlight' }

function FlyTogether.board() end

-- The client tells it what the player's plane does on the ground.
FreeFlightController = {}

function FreeFlightController:OnPlaneStop() Guide.ask('TaskTakeOff', { CS.Zarn.PilotAction.SpeedUp }) end

function FreeFlightController:OnTakeOff() Guide.task = nil end

return FlyTogether
