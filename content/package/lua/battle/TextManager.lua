-- Short texts about the battle. They stand on the battle's page.
TextManager = {}

local TipSeconds = 3
local RoomNewsSeconds = 5

local function tell(text, seconds, isDone)
    local page = luaPageMgr:GetPage('HUDPage')
    if page then page:Tell(text, seconds, isDone) end
end

local function hasLock()
    local plane = CS.Zarn.BattleContext.PlayerUnitManager
    return plane and plane.Action.LockedTarget ~= nil
end

-- What the room announces.
function TextManager:ShowGameInfo(text) require('battle.Guide').announce(text, RoomNewsSeconds) end

-- What a wingman answers to an order: the order's number, or words.
function TextManager:ShowCommandInfo(name, command)
    local words = type(command) == 'string' and command or LanguageManager:GetValue('FightCommand_' .. command)
    tell(name .. ': ' .. words, TipSeconds)
end

function TextManager:ShowRewardInfo(name, amount) tell(name .. ' +' .. amount, TipSeconds) end

-- Why a dog fight or a manoeuvre can't begin. The advice to lock a plane goes once there is a lock.
function TextManager:ShowDFMTip(text) tell(text, TipSeconds, text == LanguageManager:GetValue('DFMMsg1') and hasLock) end

for _, kind in ipairs { 'FlagInfo', 'TaskInfo', 'NavalBattleTitle', 'FieldPlayerStateInfo', 'X2damange', 'ReduceDamge' } do
    TextManager['Show' .. kind] = function(_, text) tell(text, TipSeconds) end
end

function TextManager:ShowSmallTip(text, seconds) tell(text, seconds) end

-- Stays as long as the autopilot has the plane.
function TextManager:ShowAutoPilotInfo(text) tell(text) end

function TextManager:DismissAutoPilotInfo() tell('') end

return TextManager
