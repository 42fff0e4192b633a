-- Short texts about the battle. They stand on the battle's page.
TextManager = {}

local TipSeconds = 3

local function tell(text, seconds)
    local page = luaPageMgr:GetPage('HUDPage')
    if page then page:Tell(text, seconds) end
end

-- What the room announces.
function TextManager:ShowGameInfo(text) require('battle.Guide').announce(text) end

-- What a wingman answers to an order.
function TextManager:ShowCommandInfo(name, command) tell(name .. ': ' .. LanguageManager:GetValue('FightCommand_' .. command), TipSeconds) end

function TextManager:ShowDFMTip(text) tell(text, TipSeconds) end

function TextManager:ShowSmallTip(text, seconds) tell(text, seconds) end

-- Stays as long as the autopilot has the plane.
function TextManager:ShowAutoPilotInfo(text) tell(text) end

function TextManager:DismissAutoPilotInfo() tell('') end

return TextManager
