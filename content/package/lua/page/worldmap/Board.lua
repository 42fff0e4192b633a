-- What is drawn on the world map: the owners' colours, the borders, air lines with their planes, and arrows of attacks.
local Owners = require 'page.worldmap.Owners'
local UI, Zarn = CS.OrrinEngine, CS.Zarn
local Vector3 = CS.System.Numerics.Vector3
local Loader, Tools, Groups = Zarn.Loader, Zarn.TerritoryCfgDataTools, Zarn.QX4.GWGroupMgr

local Board = {}

local IdleSeconds = 50 -- of a plane that carries no player's goods
local LineSteps = 24
local Above = Vector3(0, 0, -1) -- towards the camera

local function part(name) return UI.WorldObject.Find('WorldMap/' .. name).Transform end

function Board:Open()
    Zarn.CameraManager.Inst:SwitchCamera(Zarn.CameraType.MapCam) -- the names follow the current camera
    self.map = UI.WorldObject.Find('WorldMap'):GetComponent(CS.WorldMap.MapMgrInteraction)
    self.regions, self.territories, self.lines, self.routes, self.arrows = {}, {}, {}, {}, {}
    self.fitted = nil -- the new lines have no width yet
    for _, point in pairs(Loader.ScriptableConfigLoader('WorldMapPoints').mpDatas) do
        local region = self.regions[point.regionId] or Zarn.RegionData(point.regionId)
        self.regions[point.regionId] = region:Add(point)
    end
    for id in pairs(self.regions) do self.territories[id] = part('Territories/Territory_' .. id).WorldObject:GetComponent(CS.WorldMap.CountryObj) end
    self:AddBorders()
    local trades = CfgDataCollection.TerritoryCfgData:GetAllTradeCity()
    for i, city in ipairs(trades) do self:AddRoute(city, trades[i % #trades + 1]) end
    UI.LuaPatches.Set(Zarn.TwinkleRegionMgr, 'PlayTwinkle', function(_, regions) self:Twinkle(regions) end)
end

function Board:Close() UI.LuaPatches.Set(Zarn.TwinkleRegionMgr, 'PlayTwinkle', nil) end

function Board:PlaceOf(city) return self.regions[city]:GetCityMP().orrin2DLocation end

-- Borders

function Board:AddBorders()
    local outlines = Zarn.OutlineMgr.Inst
    outlines:GeneralOutline()
    outlines:InitOutLine()
    for name, line in pairs(outlines.lineDic) do
        local land, beyond = name:match('^(%d%d%d%d)(%d*)_') -- a shore has only one side
        self.lines[#self.lines + 1] = { line = line, land = tonumber(land), beyond = tonumber(beyond) }
    end
end

local function color(line, r, g, b, a)
    line:SetStartColor(r, g, b, a)
    line:SetEndColor(r, g, b, a)
end

-- Gives each territory its owner's colour. Borders between territories of one team are only hinted at.
function Board:Paint()
    for id, territory in pairs(self.territories) do
        local owned = Owners.colorOf(id)
        if owned then
            territory:SetOverlayColor(owned)
            territory:EnableOverlay()
        else
            territory:DisableOverlay()
        end
    end
    for _, border in ipairs(self.lines) do
        if not border.beyond then
            color(border.line, 0.62, 0.88, 0.95, 0.9)
        elseif Owners.of(border.land) ~= 0 and Owners.of(border.land) == Owners.of(border.beyond) then
            color(border.line, 0.05, 0.1, 0.14, 0.35)
        else
            color(border.line, 0.02, 0.05, 0.08, 0.95)
        end
    end
end

-- Lines are as wide on the screen as their level says, however far the camera is.
function Board:FitLines()
    local distance = self.map.Distance
    if self.fitted and math.abs(distance / self.fitted - 1) < 0.01 then return end
    self.fitted = distance
    local pixel = 2 * distance * math.tan(math.rad(self.map.FieldOfView / 2)) / UI.Screen.Height
    local width = pixel * Zarn.OutlineMgr.Inst.lineWidth[self.map.CurrentFocusLevel] * UI.Screen.Height / 720
    for _, border in ipairs(self.lines) do border.line.StartWidth, border.line.EndWidth = width, width end
    for _, route in pairs(self.routes) do route.line.StartWidth, route.line.EndWidth = width, width end
end

-- Air lines

function Board:AddRoute(city, target)
    local from, to = self:PlaceOf(city), self:PlaceOf(target)
    local x, y = to.X - from.X, to.Y - from.Y
    -- it leaves the straight way to the left, so that the way back is another one
    local curve = Zarn.Bezier(Vector3(from.X, from.Y, 0), Vector3(0.3 * x - 0.2 * y, 0.3 * y + 0.2 * x, -2), Vector3(-0.3 * x - 0.2 * y, -0.3 * y + 0.2 * x, -2), Vector3(to.X, to.Y, 0))
    local points = {}
    for i = 0, LineSteps do points[i + 1] = curve:GetPointAtTime(i / LineSteps) end
    local parent = part 'AirLinePlaneParent'
    local line = UI.WorldObject('Line_' .. city, parent):AddComponent(UI.LineRenderer)
    line.InWorld, line.TileLength, line.Points, line.SharedMaterial, line.SortingOrder = false, 1, points, Loader.WorldWarMaterialLoader('AirLine'), MapUISortLayer.Arrow
    local plane = UI.Engine.Instantiate(Loader.PrefabLoader('model_Airliner'), parent)
    plane.Name, plane.Transform.LocalScale = 'Airline_' .. city, Vector3(0.028, 0.028, 0.028)
    self.routes[city] = { curve = curve, line = line, plane = plane.Transform }
end

-- Notes which planes carry a player's goods, and since when.
function Board:ShowTrades()
    for city, route in pairs(self.routes) do
        local trade = Groups.Inst:GetTradeGroupByCityId(city)
        local seconds = trade and trade.GroupState > 0 and trade:GetIntValue('totalTime') or 0
        route.start, route.seconds = trade and trade:GetIntValue('startTime'), seconds > 0 and seconds or nil
    end
end

-- How much of its way a city's trade has behind it; nil without one.
function Board:TradeShare(city)
    local route = self.routes[city]
    return route and route.seconds and math.min(1, (TimeManager.SmoothServerTimestamp - route.start) / route.seconds) or nil
end

function Board:MovePlanes()
    local idle = UI.Time.RealSinceStartup / IdleSeconds % 1
    for city, route in pairs(self.routes) do
        local share = self:TradeShare(city) or idle
        local place = route.curve:GetPointAtTime(share)
        route.plane.LocalPosition = place
        route.plane.LocalRotation = UI.Mathx.LookRotation(route.curve:GetPointAtTime(share + 0.01) - place, Above)
    end
end

-- Attacks

-- Shows an arrow to each city that is fought for, from the attackers' nearest land.
function Board:ShowAttacks()
    local attacked = {}
    for _, group in pairs(Groups.Inst.GWGroups) do
        if group.Type == 'CityBattle' and self.regions[group.RelateCityId] then attacked[group.RelateCityId] = true end
    end
    for city, arrow in pairs(self.arrows) do
        if not attacked[city] then
            UI.Engine.Destroy(arrow.WorldObject)
            self.arrows[city] = nil
        end
    end
    for city in pairs(attacked) do self.arrows[city] = self.arrows[city] or self:AddArrow(city) end
end

function Board:AddArrow(city)
    local links = Tools.GetTerritoryCfgItem(city).linkOthers
    local from = links[0]
    for _, id in pairs(links) do
        if Owners.isOwn(id) then from = id end
    end
    local place, target = self.regions[city]:GetAttackSignMP(from).orrin2DLocation, self:PlaceOf(city)
    local x, y = target.X - place.X, target.Y - place.Y
    local turn = math.atan(-x, y) / 2
    local arrow = Zarn.BezierArrowFactory.Inst:Generate('Attack_' .. city, 2, math.sqrt(x * x + y * y) / 2 + 1, place.X, place.Y, 0, 0, 0, math.sin(turn), math.cos(turn))
    arrow.SharedMaterial = Loader.WorldWarMaterialLoader('AttackArrow')
    return arrow
end

function Board:Twinkle(regions)
    for _, id in pairs(regions) do self.territories[id]:EnableGlowAni(1, 1, 1, 0.9, 2, 16) end
end

-- A raid that nobody has met.
function Board:ShowRaid(city)
    local place = self:PlaceOf(city)
    local raid = UI.Engine.Instantiate(Loader.MapPrefabLoader('AirRaid'), part 'AirLinePlaneParent')
    raid.Transform.LocalPosition = Vector3(place.X, place.Y, 0)
    raid:GetComponent(Zarn.AirRaidSuccessEfxPlayer):Play()
    self:Twinkle { city }
end

function Board:Update()
    self:FitLines()
    self:MovePlanes()
end

return Board
