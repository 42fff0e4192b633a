-- Red dots for scripts. A page that has marks calls Marks.open() before they are enabled, in its function new.
-- What the player has seen is kept in the preferences, so it belongs to this machine.
local json = require 'rapidjson'
local Preferences, Patches = CS.OrrinEngine.Preferences, CS.OrrinEngine.LuaPatches
local Manager, Storage, String = CS.UIMark.MarkMgr, CS.UIMark.MarkStorage, CS.System.String
local Strings = CS.System.Collections.Generic.List(String)

local Marks = {}
local handlers = {}

-- The stores

-- Nil for a store that is missing or damaged.
local function read(store)
    local ok, stored = pcall(json.decode, Preferences.GetString('Marks_' .. store, ''))
    return ok and type(stored) == 'table' and stored or nil
end

local function write(store, value) Preferences.SetString('Marks_' .. store, json.encode(value)) end

local function toList(texts)
    local list = Strings()
    for _, text in ipairs(type(texts) == 'table' and texts or {}) do list:Add(tostring(text)) end
    return list
end

local function toSequence(list)
    local texts = {}
    for _, text in pairs(list) do texts[#texts + 1] = text end
    return texts
end

local hooks = {}

function hooks.LoadList(store) return toList(read(store)) end

function hooks.SaveList(store, list) write(store, toSequence(list)) end

function hooks.DeleteCache(store) Preferences.DeleteKey('Marks_' .. store) end

-- The periods are texts; the other maps hold lists of texts.
function hooks.LoadDic(store, map)
    for key, value in pairs(read(store) or {}) do map:set_Item(tostring(key), store == 'periodUse' and tostring(value) or toList(value)) end
end

function hooks.SaveDic(store, map)
    local plain = {}
    for key, value in pairs(map) do plain[key] = type(value) == 'string' and value or toSequence(value) end
    write(store, plain)
end

-- Handlers

local typesOfValues = { boolean = CS.System.Boolean, number = CS.System.Int32, string = String }

local function declare(id, handler)
    Manager.Declare(id, false, function(mark)
        local value = handler.value(mark.SubKey) or false
        mark:ActiveTip(typesOfValues[type(value)], value)
    end)
    if handler.onClick then Manager.Declare(id, true, function(mark) handler.onClick(mark.SubKey) end) end
end

-- Says what the marks of a ConstMark show: value(subKey) returns true, a count, a text or nothing. onClick(subKey) is optional.
function Marks.handle(id, value, onClick)
    assert(not handlers[id], 'The mark has a handler already.')
    handlers[id] = { value = value, onClick = onClick }
    if Manager.Exist then declare(id, handlers[id]) end
end

-- The manager goes with its scene.
function Marks.open()
    if Manager.Exist then return end
    for name, hook in pairs(hooks) do Patches.Set(Storage, name, hook) end
    Manager.Init()
    for id, handler in pairs(handlers) do declare(id, handler) end
end

-- Whether a single-use mark still shows. Its name is that of a ConstMark.
function Marks.isNew(name, subKey) return Manager.Storage:NeedSingleClick(name, tostring(subKey or '')) end

-- Ends a single-use mark without a click on it.
function Marks.see(name, subKey)
    if not Marks.isNew(name, subKey) then return end
    Manager.Storage:SingleUseClick(name, { tostring(subKey or '') })
    Manager.Inst:BroadCastToAll()
end

return Marks
