-- Base of all pages. A page's module returns Page:extend(name); the client makes an object of it for the page it shows and calls
-- OnCreate (once), OnBringIn, OnFinishBringIn, OnRefresh, OnDismiss, OnFinishDismiss, OnTapClose, Update(seconds) and OnDestroy.
-- It fills self.model (page/Model.lua), and the bindings of its template show that and call its methods.
local Model = require 'page.Model'
local UI = CS.OrrinEngine

local Page = {}

-- The class is also a global of that name, by which the client finds it.
function Page:extend(name)
    local class = setmetatable({ Name = name }, { __index = self })
    _G[name] = class
    return class
end

function Page:new(host)
    local page = setmetatable({ Host = host, heard = {} }, { __index = self })
    page.model = Model.new(page, host.View)
    return page
end

-- What the page was shown with.
function Page:Param(key) return self.Host.Param:get_Item(key) end

function Page:Close() self.Host:Hide(true) end

local function report(ok, ...)
    if ok then return ... end
    UI.Log.Error(...)
    CS.ErrorPage.Show(...)
end

-- Runs what the player has asked for, and shows him a mistake in it. A page on its way out has had its answer, and the guard of one that appears during a
-- flight (CS.Zarn.AnswerGuard) holds back what was meant for the flight.
function Page:Act(action, ...)
    if self.Host.Dismissing or self.guard and not self.guard.LetsThrough then return end
    return report(pcall(action, ...))
end

-- The rest reaches widgets directly, for what no binding can do.

-- Parts are found by their name in the template, however deep they lie.
function Page:Text(name) return self.Host:Part(name, UI.Text) end

function Page:SetText(name, text) self:Text(name).text = text end

function Page:SetActive(name, active) self.Host:Find(name).WorldObject:SetActive(active) end

function Page:OnClick(name, action) self:Listen(self.Host:Part(name, UI.Button).OnClick, function() self:Act(action, self) end) end

-- Hears an event of a widget.
function Page:Listen(event, action)
    self.heard[#self.heard + 1] = event
    event:AddListener(function(...) report(pcall(action, ...)) end)
end

-- Runs a method when Enter ends the typing in a text field. If the player is still there afterwards, the field takes the next letters.
function Page:OnEnter(name, action)
    local field = self.Host:Part(name, UI.InputField)
    self:Listen(field.OnEndEdit, function()
        if not UI.Input.WasPressed(UI.Key.Enter) and not UI.Input.WasPressed(UI.Key.PadEnter) then return end
        action(self)
        if UI.EventSystem.Selected == field.WorldObject then field:ActivateInputField() end
    end)
end

-- A listener knows its page, and would keep it for ever.
function Page:OnDestroy()
    for _, event in ipairs(self.heard) do event:RemoveAllListeners() end
end

function Page.Upper(text) return CS.UIBinding.TextBinding.ModifierText(CS.UIBinding.Modifier.ToUppercase, text, nil) end

-- Puts a copy of a part's template below another part.
function Page:Add(parent, template)
    return UI.Engine.Instantiate(CS.Zarn.Loader.UIPrefabLoader('part_' .. template), self.Host:Find(parent))
end

function Page.Clear(parent)
    for i = parent.ChildCount - 1, 0, -1 do UI.Engine.DestroyNow(parent:Child(i).WorldObject) end
end

return Page
