-- The world map, and the city that was clicked: what the player can do there for their team.
local WorldMapPage = require('page.Page'):extend('WorldMapPage')

local json = require 'rapidjson'
local Board, Owners, War = require 'page.worldmap.Board', require 'page.worldmap.Owners', require 'page.worldmap.War'
local UI, Zarn, Code = CS.OrrinEngine, CS.Zarn, CS.CrossLanMessageCode
local Groups, Raids, Bus = Zarn.QX4.GWGroupMgr, Zarn.QX4.GWAirRaidGroupMgr, Zarn.MessengerExt
local Tools, Int = Zarn.TerritoryCfgDataTools, CS.System.Int32

local StartLevel = 3
local Interceptable = 3 -- the state of a trade from which on others may attack it
local Clicked, Closed = 'MSG_ClickTerritory', 'MsG_CloseCityInfoPage'
local Categories = { 'B', 'A', 'S', 'X', 'X' } -- of the planes that fight for a city, by its level

local function text(key, ...) return (LanguageManager:GetValue(key):gsub('{0}', tostring((...)))) end

function WorldMapPage:OnCreate()
    Board:Open()
    local cities = {}
    for _, id in pairs(Tools.GetAllCityId()) do
        local city = Tools.GetTerritoryCfgItem(id)
        cities[#cities + 1] = { id = id, Name = CfgDataCollection.TerritoryCfgData.Names[id], Place = Board:PlaceOf(id), IsTrade = city.isTrade, Color = 'textDim' }
    end
    self.model.Cities = cities
    Board.map:LuaCenterMapPosition(0, 0, StartLevel)
end

function WorldMapPage:OnBringIn()
    self.onClick = function(id) self:Act(self.ShowCity, self, id) end
    self.onClosed = function() self:Act(self.ShowCity, self, 0) end
    Bus.AddListener_G1(Int, Clicked, self.onClick)
    Bus.AddListener(Closed, self.onClosed)
    require('zarn.GWARUtils'):SubsGroups()
    self.pushes = {}
    self:HearPush(Code.GlobalWarAirRaidQuickFinish, function(result) Board:ShowRaid(result.city) end)
    self:HearPush(Code.TradeSuccess_GW, function(trade) TipsMgr:Create(text('TradeArrived', CfgDataCollection.TerritoryCfgData.Names[trade.toCity])) end)
    self:HearPush(Code.PrepareEnterTradeBattle, function() if self.city then self:ShowState() end end) -- nobody can withdraw any more

    self.onReconnected = function()
        self:Follow()
        Groups.Inst:GetGroup() -- the player's battle may have been called meanwhile
    end
    Zarn.RealtimeMgr.add_OnReconnectedEvent(self.onReconnected)
    Groups.Inst:Subs() -- replaces the known groups: some have ended while the map was closed
    self:Follow()
    self:Refresh()
    BGMController:PlayInGameMusic()
end

-- Asks the server to tell of what goes on in all cities. The raids renew themselves after a reconnect.
function WorldMapPage:Follow() Groups.Inst:SubsCityGroups(Tools.GetAllCityId(), true) end

function WorldMapPage:OnDismiss()
    Bus.RemoveListener_G1(Int, Clicked, self.onClick)
    Bus.RemoveListener(Closed, self.onClosed)
    Zarn.RealtimeMgr.remove_OnReconnectedEvent(self.onReconnected)
    for code, listener in pairs(self.pushes) do GameRuntime:RemoveListener(code, listener) end
    if Groups.Exist then Groups.Inst:UnsubsCityGroups(Tools.GetAllCityId()) end
end

function WorldMapPage:OnDestroy() Board:Close() end

-- Hears of something that the server tells by itself.
function WorldMapPage:HearPush(code, action)
    self.pushes[code] = function(message)
        local isGood, content = pcall(json.decode, message)
        if isGood and type(content) == 'table' then self:Act(action, content) end
    end
    GameRuntime:AddListener(code, self.pushes[code])
end

function WorldMapPage:Update(seconds)
    if not Groups.Exist then return end -- the player is being signed out
    Board:Update()
    if self.city then self:ShowProgress() end
    self.untilRefresh = (self.untilRefresh or 0) - seconds
    if self.untilRefresh < 0 then self:Refresh() end
end

-- Of the trade in the chosen city. The bar moves as smoothly as the plane.
function WorldMapPage:ShowProgress() self.model.Progress = Board:TradeShare(self.city.id) or 0 end

-- Shows what the server has changed. Looking twice a second is enough.
function WorldMapPage:Refresh()
    self.untilRefresh = 0.5
    if Owners.refresh() or not self.isPainted then
        self.isPainted = true
        Board:Paint()
        for _, city in ipairs(self.model.Cities) do city.Color = Owners.tintOf(city.id) end
    end
    Board:ShowAttacks()
    Board:ShowTrades()
    if self.city then self:ShowState() end
end

function WorldMapPage:ShowCity(id)
    local city = id ~= 0 and Tools.GetTerritoryCfgItem(id) or nil
    self.city, self.model.IsOpen = city, city ~= nil
    if not city then return end
    Zarn.TwinkleRegionMgr.Inst:TestPlay(id)
    self.model.Name, self.model.Level = CfgDataCollection.TerritoryCfgData.Names[id], text('CityLevel', city.level)
    self.model.Planes = text('CityPlanes', Categories[city.level])
    self:ShowState()
end

-- Keyboard and gamepad go from name to name, and the map follows.
function WorldMapPage:Seek(city)
    if UI.Input.IsDown(UI.MouseButton.Left) then return end -- the pointer sees where it presses
    local place, map = city.Place, Board.map
    map:LuaCameraTweenMove(place.X, place.Y, map.Position.Z, map.CurrentFocusLevel, true, nil)
end

function WorldMapPage:Choose(city)
    self.chosenSign = UI.EventSystem.Selected
    self:ShowCity(city.id)
    self.Host:Part('Close', UI.Button):Select()
end

-- What goes on in the chosen city, and what the player can do about it.
function WorldMapPage:ShowState()
    local id, model, own = self.city.id, self.model, Groups.Inst:GetMyJoinedGroup()
    local isOwn, raid, trade = Owners.isOwn(id), War.raidOn(id), Groups.Inst:GetTradeGroupByCityId(id)
    local team = CS.ProfileProxyCache.TeamProfile_TeamId
    local hasTeam, isOwnTrade = team ~= 0, trade ~= nil and trade:GetTeamPlayerCount(team) > 0
    local isFree = hasTeam and not own and not Raids.Inst.HasLocalPendingGroup and not self.isWaiting
    model.Owner = isOwn and text 'CityOfOwnTeam' or Owners.of(id) ~= 0 and text 'CityOfOtherTeam' or text 'CityOfNobody'
    model.OwnerColor = Owners.tintOf(id)

    model.CanBattle = isFree and War.canBattle(id, isOwn)
    model.CanRaid = isFree and not isOwn and not raid and not Raids.Inst:GetGroup(team, id)
    model.CanDefend = isFree and isOwn and raid ~= nil
    model.CanTrade = isFree and self.city.isTrade and not trade
    model.CanIntercept = isFree and self.city.isTrade and trade ~= nil and not isOwnTrade and trade.GroupState >= Interceptable
    self:ShowProgress()
    model.IsTrading = model.Progress > 0
    model.IsMember = own ~= nil and own.RelateCityId == id and not Zarn.GroupMgr.Inst.IsOnTheWay -- nobody can withdraw during the countdown
    model.State = not hasTeam and text 'WarNeedsTeam' or own and text('War' .. own.Type, CfgDataCollection.TerritoryCfgData.Names[own.RelateCityId])
        or raid and text 'WarRaid' or trade and not isOwnTrade and text 'WarTradeHere' or ''
end

-- The buttons wait for the answer.
function WorldMapPage:Do(action, ...)
    if self.isWaiting then return end
    local arguments = table.pack(...)
    arguments[#arguments + 1] = function(hasWorked)
        self.isWaiting = false
        if not hasWorked then TipsMgr:Create(text 'WarRefused', TipsType.Warning) end
        if self.city then self:ShowState() end
    end
    self.isWaiting = true
    self:ShowState()
    action(table.unpack(arguments))
end

function WorldMapPage:Battle() self:Do(War.battle, self.city.id) end

function WorldMapPage:Trade()
    for _, target in ipairs(CfgDataCollection.TerritoryCfgData:GetAllTradeCity()) do
        if target ~= self.city.id then return self:Do(War.trade, self.city.id, target) end
    end
end

function WorldMapPage:Intercept() self:Do(War.intercept, self.city.id) end

function WorldMapPage:Raid() self:Do(War.raid, self.city.id) end

function WorldMapPage:Defend() self:Do(War.defend, War.raidOn(self.city.id)) end

function WorldMapPage:Leave()
    if not Zarn.GroupMgr.Inst.IsOnTheWay then self:Do(War.leave) end -- his battle may have been called since the last look
end

function WorldMapPage:CloseCity()
    Board.map:ResetSelectState()
    self:ShowCity(0)
    if self.chosenSign then UI.EventSystem.Selected, self.chosenSign = self.chosenSign, nil end
end

function WorldMapPage:OnTapClose()
    if self.model.IsOpen then return self:CloseCity() end
    require('battle.room.Rejoin').comesFromMap = true
    Zarn.Loader.LoadSceneAsync('Level2')
end

return WorldMapPage
