-- The keys of a flight, as pages tell them to the player: the buttons of a gamepad while he holds one.
local Input = CS.OrrinEngine.Input
local Keys, Action, Practice = CS.Zarn.PilotKeys, CS.Zarn.PilotAction, CS.Zarn.KeyPractice

local FlightKeys = {}

local function keysOf(...)
    local keys = {}
    for i, action in ipairs { ... } do keys[i] = Keys.NameOf(action) end
    return keys
end

local function named(key) return { LanguageManager:GetValue(key) } end

local function hint(text, ...) return { text = text, keys = keysOf(...), actions = { ... } } end

-- What a new pilot needs first, and the keys for it. The weapons' keys stand on their buttons.
function FlightKeys.flying()
    local hasPad = Input.UsesGamepad
    local steering = table.concat(keysOf(Action.NoseUp, Action.TurnLeft, Action.NoseDown, Action.TurnRight))
    return {
        { text = 'Steer', keys = hasPad and named('LeftStick') or { LanguageManager:GetValue('Mouse'), steering } },
        hint('SpeedUp', Action.SpeedUp),
        hint('SpeedDown', Action.SpeedDown),
        hint('Roll', Action.RollLeft, Action.RollRight),
        hint('TurnBack', Action.TurnBack),
        hint('ClimbOut', Action.ClimbOut),
        hint('OtherView', Action.SwitchCamera),
        { text = 'Pause', keys = { hasPad and 'Start' or 'Esc' } },
    }
end

-- The same without what he does by heart already: one of a hint's keys is enough. Empty when only steering and the pause are left.
function FlightKeys.unlearnt()
    local hints, hasNews = {}, false
    for _, entry in ipairs(FlightKeys.flying()) do
        local isLearnt = false
        for _, action in ipairs(entry.actions or {}) do isLearnt = isLearnt or Practice.Knows(action) end
        hasNews = hasNews or entry.actions and not isLearnt
        if not isLearnt then hints[#hints + 1] = entry end
    end
    return hasNews and hints or {}
end

-- A weapon on a mouse button also has a key.
local function triggersOf(action)
    return Input.UsesGamepad and keysOf(action) or { Keys.NameOf(action), Keys.KeyNameOf(action) }
end

function FlightKeys.fighting()
    return {
        { text = 'KeyCannon', keys = triggersOf(Action.Cannon) },
        { text = 'KeyMissile', keys = triggersOf(Action.Missile) },
        { text = 'KeyDecoy', keys = keysOf(Action.Decoy) },
        { text = 'KeyDogFight', keys = keysOf(Action.DogFight) },
        { text = 'KeyNextTarget', keys = keysOf(Action.NextTarget) },
        { text = 'KeyGroundMissile', keys = keysOf(Action.GroundMissile) },
        { text = 'KeyMissileCamera', keys = keysOf(Action.MissileCamera) },
        { text = 'KeyLookAround', keys = named(Input.UsesGamepad and 'RightStick' or 'MiddleMouseButton') },
        { text = 'ColorSmoke', keys = keysOf(Action.Smoke) },
        { text = 'KeyOrders', keys = Input.UsesGamepad and { 'Back', '← ↑ →' } or keysOf(Action.OrderAttack, Action.OrderCover, Action.OrderGather) },
    }
end

-- A text that names keys has a twin for the gamepad, whose language key ends in "_Pad".
function FlightKeys.text(key, ...)
    local twin = key .. '_Pad'
    return LanguageManager:GetValue(Input.UsesGamepad and CS.LanguageManager.ContainsKey(twin) and twin or key, ...)
end

-- The same for a tip that only says what keys do. On a touch screen it is empty.
function FlightKeys.tip(key)
    return CS.OrrinEngine.Host.IsDesktop and FlightKeys.text(key) or ''
end

-- True for a page that has not told its keys yet, or those of the other device.
function FlightKeys.areStale(page)
    local hasPad = Input.UsesGamepad
    if page.hasPad == hasPad then return false end
    page.hasPad = hasPad
    return true
end

-- One of the lists above as items of a page's model, for part/KeyHint or part/KeyRow.
function FlightKeys.items(list)
    local items = {}
    for i, hint in ipairs(list) do items[i] = { Text = hint.text, Keys = hint.keys } end
    return items
end

return FlightKeys
