-- The keys of a flight, as pages tell them to the player: the buttons of a gamepad while he holds one.
local Input = CS.OrrinEngine.Input
local Keys, Action = CS.Zarn.PilotKeys, CS.Zarn.PilotAction

local FlightKeys = {}

local function keysOf(...)
    local keys = {}
    for i, action in ipairs { ... } do keys[i] = Keys.NameOf(action) end
    return keys
end

-- What can be done, in the order in which a new pilot needs it, and the keys for it.
function FlightKeys.list()
    local hasPad = Input.UsesGamepad
    local list = {
        { text = 'Steer', keys = { LanguageManager:GetValue(hasPad and 'LeftStick' or 'Mouse') } },
        { text = 'SpeedUp', keys = keysOf(Action.SpeedUp) },
        { text = 'SpeedDown', keys = keysOf(Action.SpeedDown) },
        { text = 'Roll', keys = keysOf(Action.RollLeft, Action.RollRight) },
        { text = 'TurnBack', keys = keysOf(Action.TurnBack) },
        { text = 'ClimbOut', keys = keysOf(Action.ClimbOut) },
        { text = 'ColorSmoke', keys = keysOf(Action.Smoke) },
        { text = 'OtherView', keys = keysOf(Action.SwitchCamera) },
        { text = 'Pause', keys = { hasPad and 'Start' or 'Esc' } },
    }
    if not hasPad then table.insert(list, 2, { text = 'Steer', keys = keysOf(Action.NoseUp, Action.TurnLeft, Action.NoseDown, Action.TurnRight) }) end
    return list
end

-- A text that names keys has a twin for the gamepad, whose language key ends in "_Pad".
function FlightKeys.text(key)
    local twin = key .. '_Pad'
    return LanguageManager:GetValue(Input.UsesGamepad and CS.LanguageManager.ContainsKey(twin) and twin or key)
end

-- True for a page that has not told its keys yet, or those of the other device.
function FlightKeys.areStale(page)
    local hasPad = Input.UsesGamepad
    if page.hasPad == hasPad then return false end
    page.hasPad = hasPad
    return true
end

-- Fills a part of a page with a line for each.
function FlightKeys.show(page, parent)
    local Text = CS.OrrinEngine.Text
    page.Clear(page.Host:Find(parent))
    for _, hint in ipairs(FlightKeys.list()) do
        local line = page:Add(parent, 'KeyHint').Transform
        line:Find('Label').WorldObject:GetComponent(Text).text = LanguageManager:GetValue(hint.text)
        for _, key in ipairs(hint.keys) do
            local cap = CS.OrrinEngine.Engine.Instantiate(CS.Zarn.Loader.UIPrefabLoader('part_KeyCap'), line:Find('Keys'))
            cap.Transform:Find('Label').WorldObject:GetComponent(Text).text = key
        end
    end
end

return FlightKeys
