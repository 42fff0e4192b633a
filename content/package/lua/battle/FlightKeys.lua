-- The keys of a flight, as pages tell them to the player.
local Keys, Action = CS.Zarn.PilotKeys, CS.Zarn.PilotAction

local FlightKeys = {}

local function keysOf(...)
    local keys = {}
    for i, action in ipairs { ... } do keys[i] = Keys.NameOf(action) end
    return keys
end

-- What can be done, in the order in which a new pilot needs it, and the keys for it.
function FlightKeys.list()
    return {
        { text = 'Steer', keys = { LanguageManager:GetValue('Mouse') } },
        { text = 'Steer', keys = keysOf(Action.NoseUp, Action.TurnLeft, Action.NoseDown, Action.TurnRight) },
        { text = 'SpeedUp', keys = keysOf(Action.SpeedUp) },
        { text = 'SpeedDown', keys = keysOf(Action.SpeedDown) },
        { text = 'Roll', keys = keysOf(Action.RollLeft, Action.RollRight) },
        { text = 'TurnBack', keys = keysOf(Action.TurnBack) },
        { text = 'ClimbOut', keys = keysOf(Action.ClimbOut) },
        { text = 'ColorSmoke', keys = keysOf(Action.Smoke) },
        { text = 'OtherView', keys = keysOf(Action.SwitchCamera) },
        { text = 'Pause', keys = { 'Esc' } },
    }
end

-- Adds a line for each below a part of a page, or another template that has "Keys" and a "Label".
function FlightKeys.show(page, parent, template)
    local Text = CS.OrrinEngine.Text
    for _, hint in ipairs(FlightKeys.list()) do
        local line = page:Add(parent, template or 'KeyHint').Transform
        line:Find('Label').WorldObject:GetComponent(Text).text = LanguageManager:GetValue(hint.text)
        for _, key in ipairs(hint.keys) do
            local cap = CS.OrrinEngine.Engine.Instantiate(CS.Zarn.Loader.UIPrefabLoader('part_KeyCap'), line:Find('Keys'))
            cap.Transform:Find('Label').WorldObject:GetComponent(Text).text = key
        end
    end
end

return FlightKeys
