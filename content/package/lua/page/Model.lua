-- What a page shows: a table that the bindings of its template follow. "Pages" in content/README.md has an example.
--   model.Score = 5                         a text, number, boolean, colour or vector
--   model.Plane = { Name = 'Cinder' }       a group, bound as "Plane.Name"
--   model.Rows = { { Label = 'Time' } }     a list, whose items are models; "Rows.Count" is its length
--   model.Keys = { 'A', 'B' }               a list of plain values, which its items hold as "Value"
--   model.Buy = function(model) end         a command; a method of the page with that name does as well
-- Only names that begin with a capital letter are bound. Others keep whatever the script stores in them.
local Model = {}

-- The C# side does not refer to its model, so that both can be collected.
local modelsByContext = setmetatable({}, { __mode = 'v' })

local function stateOf(proxy) return getmetatable(proxy) end

local function isBound(name) return type(name) == 'string' and name:find('^%u') ~= nil end

-- Calls from the bindings

-- The group that holds a dotted path's last name, and that name.
local function resolve(context, path)
    local model = modelsByContext[context]
    for group in path:gmatch('([^.]+)%.') do model = model and model[group] end
    return model, path:match('[^.]*$')
end

-- A page's method gets the item or the group as its first argument, when the command belongs to one.
local function invoke(model, name, ...)
    local state = stateOf(model)
    if type(model[name]) == 'function' then return model[name](model, ...) end
    local method = state.page[name] or error(('%s has no command "%s".'):format(state.page.Name, name), 0)
    if state.isInner then return method(state.page, model, ...) end
    return method(state.page, ...)
end

local function runCommand(context, path, ...)
    local model, name = resolve(context, path)
    if not model then return end
    return stateOf(model).page:Act(invoke, model, name, ...)
end

local function takeEdit(context, path, value)
    local model, name = resolve(context, path)
    if not model then return end
    local state, handler = stateOf(model), 'On' .. name .. 'Changed'
    state.__index[name] = value
    if model[handler] or state.page[handler] then state.page:Act(invoke, model, handler, value) end
end

-- Groups and items

local set

local function newGroup(page, context, prefix, isInner)
    local values = {}
    return setmetatable({}, {
        __index = values, __newindex = set, __pairs = function() return next, values end,
        page = page, context = context, prefix = prefix, isInner = isInner,
    })
end

local function newModel(page, isItem)
    local context = CS.UIBinding.ScriptModel(runCommand, takeEdit)
    local model = newGroup(page, context, '', isItem)
    modelsByContext[context] = model
    return model
end

-- A copy, because the source may be a model that is about to be overwritten.
local function membersOf(source)
    if type(source) ~= 'table' then return { Value = source } end
    local members = {}
    for name, value in pairs(source) do members[name] = value end
    return members
end

local function fill(group, members)
    for name in pairs(group) do
        if members[name] == nil then group[name] = nil end
    end
    for name, value in pairs(members) do group[name] = value end
end

-- Lists. They are read like any sequence, and changed by assigning a whole list or with these methods.

local List = {}

function List:Insert(place, values)
    local state = stateOf(self)
    local item = newModel(state.page, true)
    fill(item, membersOf(values))
    table.insert(state.items, place, item)
    state.context:Insert(state.path, place - 1, stateOf(item).context)
    state.context:Set(state.path .. '.Count', #self)
    return item
end

function List:Add(values) return self:Insert(#self + 1, values) end

function List:Remove(place)
    local state = stateOf(self)
    table.remove(state.items, place)
    state.context:Remove(state.path, place - 1)
    state.context:Set(state.path .. '.Count', #self)
end

local function newList(page, context, path)
    local items = setmetatable({}, { __index = List })
    return setmetatable({}, {
        __index = items, __len = function() return #items end, __pairs = function() return next, items end,
        __newindex = function() error('Assign the whole list, or use its Add, Insert and Remove.', 2) end,
        page = page, context = context, path = path, items = items,
    })
end

-- Items that are there take the new values, so their views and the keyboard's focus stay.
local function fillList(list, entries)
    local state, rows, plainValues = stateOf(list), {}, {}
    for i, entry in ipairs(entries) do
        rows[i] = membersOf(entry)
        if type(entry) ~= 'table' then plainValues[#plainValues + 1] = entry end
    end
    for i = #list, #rows + 1, -1 do list:Remove(i) end
    for i, row in ipairs(rows) do
        if list[i] then fill(list[i], row) else list:Add(row) end
    end
    state.context:Set(state.path, plainValues) -- the options of a dropdown
end

-- Assignment

local function isEmpty(source)
    for _ in pairs(source) do return false end
    return true
end

-- An empty table empties what is there; where nothing is, it starts a list.
local function setTable(state, name, source)
    local path, target = state.prefix .. name, state.__index[name]
    local wasList = type(target) == 'table' and stateOf(target).items ~= nil
    local isList = source[1] ~= nil or isEmpty(source) and (wasList or type(target) ~= 'table')
    if type(target) ~= 'table' or isList ~= wasList then
        target = isList and newList(state.page, state.context, path) or newGroup(state.page, state.context, path .. '.', true)
        state.__index[name] = target
    end
    if isList then return fillList(target, source) end
    fill(target, membersOf(source))
    state.context:Set(path, true)
end

function set(group, name, value)
    local state = stateOf(group)
    local old = state.__index[name]
    if old == value then return end
    if not isBound(name) or type(value) == 'function' then
        state.__index[name] = value
    elseif type(value) == 'table' then
        setTable(state, name, value)
    else
        if type(old) == 'table' then setTable(state, name, {}) end
        state.__index[name] = value
        state.context:Set(state.prefix .. name, value)
    end
end

-- Makes the model of a page and gives it to the bindings below a RootModelView.
function Model.new(page, view)
    local model = newModel(page, false)
    view:SetContext(stateOf(model).context, true)
    return model
end

return Model
