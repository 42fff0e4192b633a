-- The hangar: choose a fighter, its coat and a pilot, then fly.
local Page = require 'page.Page'
local MainPage = Page:extend('MainPage')

require 'page.ConfirmPage'
require 'chat.LuaIMMgr'
require 'mail.MailHandler'
local FlightKeys, Spoils = require 'battle.FlightKeys', require 'battle.Spoils'
local Marks, Pilots = require 'core.Marks', require 'profile.Pilots'
local Online, Rejoin, GroupLoadout = require 'core.Online', require 'battle.room.Rejoin', require 'core.GroupLoadout'
local Hangar, Values = require 'page.hangar.Hangar', require 'page.hangar.PlaneValues'
local UI, Preferences = CS.OrrinEngine, CS.OrrinEngine.Preferences

local GuideSeconds = 8

-- Ids of the smoke's palette that can be told apart in the sky: red, orange, yellow, green, blue and white.
local SmokeColors = { 9, 10, 1, 2, 4, 7 }

-- Tells once of each weapon that the player could now unlock.
Marks.handle(CS.UIMark.ConstMark.Refit, function()
    local weaponId = ProfileMgr.WeaponProfile:NextForCrystals()
    return weaponId and ProfileMgr.WeaponProfile:CanPay(weaponId) and Preferences.GetInt('OfferedWeapon', 0) ~= weaponId
end)

function MainPage:new(host)
    Marks.open()
    return Page.new(self, host)
end

function MainPage:OnCreate()
    local planes = {}
    for _, id in pairs(CS.Zarn.CfgDataCollection.GetPlaneEtcInfoCfgData():GetPlaneList()) do
        planes[#planes + 1] = { Id = id, Mark = CS.UIMark.ConstMark.ItemPlane .. ':' .. id }
    end
    self.model.Planes = planes
    self.model.ShowsGuide, self.guideSeconds = Marks.isNew('StartBtn'), GuideSeconds

    Hangar:Open()
    self:ShowPlane(SelectPlaneManager:GetSelectedPlane())
    self:ShowSmokes()
    self:ShowPilot()
    self:ShowWeapons()
end

function MainPage:OnBringIn()
    self.onPlane = function() -- chosen here, or on the way into a room
        GroupLoadout.bring()
        self:ShowPlane(SelectPlaneManager:GetSelectedPlane())
    end
    LuaMessenger:AddListener(SelectPlaneManager.Changed, self.onPlane)
    self.model.IsSignedIn = Online.isSignedIn()
    self.model.CanSignIn = Online.isAvailable() and not self.model.IsSignedIn
    self.model.HasWorldMap = CS.Zarn.QX4.GWGroupMgr.Exist -- with the realtime server
    BGMController:PlayInGameMusic()
    Spoils.tell()
    if not self.model.IsSignedIn then return end
    Rejoin.offer()
    if CS.Zarn.BattleReportHandler.Exist then CS.Zarn.BattleReportHandler.Inst:SyncBattleReport() end -- the mail button marks a new one
end

function MainPage:OnDismiss() LuaMessenger:RemoveListener(SelectPlaneManager.Changed, self.onPlane) end

function MainPage:ChoosePlane(card) SelectPlaneManager:Select(card.Id) end

function MainPage:ChooseCoat(card)
    ProfileMgr.CoatProfile:SetActiveCoat(self.planeId, card.Id)
    GroupLoadout.bring()
    self:ShowCoats()
end

function MainPage:ChooseSmoke(dot)
    Preferences.SetInt('SmokeColor', dot.Id)
    self:ShowSmokes()
end

function MainPage:ShowPlane(id)
    for _, card in ipairs(self.model.Planes) do card.IsChosen = card.Id == id end
    local bars = {}
    for i, value in ipairs(Values.of(id)) do bars[i] = { Label = Values.Names[i], Value = value } end
    self.planeId, self.model.Values = id, bars
    self.model.Name, self.model.Story = 'PlaneName_' .. id, 'PlaneStory_' .. id
    Marks.see('ItemPlane', id)
    self:ShowCoats()
end

function MainPage:Explain(bar)
    CS.BubbleManager.Inst:Show('TipBubble', CS.BubbleDirection.Left, CS.LuaPage.ParamOf { tip = LanguageManager:GetValue('StatTip_' .. bar.Label) })
end

function MainPage:ShowCoats()
    local planeId, coats = self.planeId, {}
    local chosen = ProfileMgr.CoatProfile:GetActiveCoat(planeId)
    for id = planeId * 100, planeId * 100 + Hangar.Coats - 1 do coats[#coats + 1] = { Id = id, IsChosen = id == chosen } end
    self.model.Coats = coats
    Hangar:Show(planeId, chosen)
end

function MainPage:ShowSmokes()
    local dots, chosen = {}, Preferences.GetInt('SmokeColor', SmokeColors[1])
    for i, id in ipairs(SmokeColors) do
        local smoke = CS.Zarn.ColorSmoke.ColorDic[id]
        dots[i] = { Id = id, Color = UI.Color(smoke.R, smoke.G, smoke.B), IsChosen = id == chosen }
    end
    self.model.Smokes = dots
end

function MainPage:ShowPilot() self.model.Portrait = Pilots.portraitOf(Pilots.chosen()) end

function MainPage:ShowWeapons() self.model.Armament = 'Weapon_' .. ProfileMgr.LocalUserProfile:GetActiveWeapon(CS.Zarn.WeaponType.Missile) end

function MainPage:Update(seconds)
    Hangar:Update(seconds)
    if self.usesGamepad ~= UI.Input.UsesGamepad then self.usesGamepad, self.model.Hint = UI.Input.UsesGamepad, FlightKeys.tip('HangarTip') end

    if self.model.ShowsGuide then self:UpdateGuide(seconds) end
end

-- The guide only advises: it takes no clicks, and leaves as soon as the player turns to something else.
function MainPage:UpdateGuide(seconds)
    local isOnFly = UI.EventSystem.Selected == self.Host.FirstSelected.WorldObject
    self.guideSeconds = self.guideSeconds - seconds
    if self.guideSeconds < 0 or self.wasOnFly and not isOnFly then self:EndGuide() end
    self.wasOnFly = isOnFly
end

-- For good: who has seen it may also fight online, without ever pressing the button that it points at.
function MainPage:EndGuide()
    self.model.ShowsGuide = false
    Marks.see('StartBtn')
end

function MainPage:Fly()
    self:EndGuide()
    luaPageMgr:ShowPopPage('FlightPage')
end

function MainPage:SignIn() Online.signIn() end

function MainPage:OpenPilots() luaPageMgr:ShowPopPage('PilotPage', { onChosen = function() self:ShowPilot() end }) end

function MainPage:OpenWeapons()
    Preferences.SetInt('OfferedWeapon', ProfileMgr.WeaponProfile:NextForCrystals() or 0)
    luaPageMgr:ShowPopPage('WeaponPage', { onEquipped = function() self:ShowWeapons() end })
end

function MainPage:OpenShop() luaPageMgr:ShowPopPage('ShopPage') end

function MainPage:OpenGroup() luaPageMgr:ShowPopPage('GroupPage') end

function MainPage:OpenChat() luaPageMgr:ShowPopPage('ChatPage') end

function MainPage:OpenWorldMap() CS.Zarn.Loader.LoadSceneAsync('WorldMap') end

function MainPage:OpenTeam() luaPageMgr:ShowPopPage('TeamPage') end

function MainPage:OpenMail() luaPageMgr:ShowPopPage('MailPage') end

function MainPage:OpenSettings() luaPageMgr:ShowPopPage('SettingsPage') end

function MainPage:AskToQuit()
    ConfirmPage:Warn('QuitGame', 'QuitGameTip', 'QuitGame', function() UI.Engine.Quit() end)
end

MainPage.OnTapClose = MainPage.AskToQuit

return MainPage
