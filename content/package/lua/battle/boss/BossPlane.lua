-- A boss in the air: his film, his health on the HUD, and his rage once half of it is gone.
local Arena, Film, Guide, NpcPlane = require 'battle.fight.Arena', require 'battle.Film', require 'battle.Guide', require 'battle.NpcPlane'
local Vector3 = CS.System.Numerics.Vector3

local Distance = 3000  -- metres ahead of the player
local FilmRunUp = 1200 -- metres that the film flies him up to that place
local DarkBoss = 1     -- the unit flag that gives a boss his own model and his film
local RageHealth, RagePause = 0.5, 1.5
local RageAgility = 25 -- degrees a second more: enough to out-turn a player on his tail
local RageLevel = 4    -- at most; a higher level answers a pursuer with loop after loop, and never gets to fire

local BossPlane = {}
BossPlane.__index = BossPlane

-- In front of the player, and high enough for the film's run-up.
local function findPlace()
    local place = Arena.ahead(0, Distance)
    local at, heading = place.position, math.rad(place.heading)
    local height = at.Y
    for metres = 0, FilmRunUp, 200 do
        height = math.max(height, Arena.height(at.X - math.sin(heading) * metres, at.Y, at.Z - math.cos(heading) * metres))
    end
    place.position = Vector3(at.X, height, at.Z)
    return place
end

-- Building him starts the film. onRage() is called once, at half health.
function BossPlane.new(stage, onRage)
    local rules, npc = stage.boss, findPlace()
    local name = LanguageManager:GetValue('BossName_' .. stage.number)
    npc.aiId, npc.damageScale, npc.flag, npc.name = rules.aiId, rules.damageScale, DarkBoss, name
    local unit = NpcPlane.create(npc)
    local keeper = unit.Keeper
    unit.Action:SetHpScale(rules.hpScale)
    unit.Transform:Find('Body').LocalScale = keeper.Model.LocalScale
    keeper:DisplayCurrentPlaneEngineFlame(true)
    keeper.Control.AiEntity:SetAgility(rules.agility)

    local boss = setmetatable({ unit = unit, action = unit.Action, brain = keeper.Control.AiEntity, name = name, health = 1, onRage = onRage }, BossPlane)
    local film = keeper.Control.bossAnim
    Film.watch {
        skip = function() film:Skip() end,
        isOver = function() return not (film:Exists() and film.Enabled) end,
        onEnd = function() boss:Introduce() end,
    }
    Film.caption = { speaker = name, text = LanguageManager:GetValue('BossArrives_' .. stage.number) }
    Guide.play('jet_flyby')
    return boss
end

function BossPlane:Introduce()
    luaPageMgr:ShowSurfacePage('BossHudPage'):Follow(self)
    Guide.ask('TaskBoss', nil, 3)
end

function BossPlane:Is(unit) return unit == self.unit end

function BossPlane:Update()
    self.health = math.max(0, self.action:GetHpProgress())
    if self.health > RageHealth or self.health == 0 or self.isEnraged then return end
    self.isEnraged = true
    self.brain:SetAgility(self.brain.searchRotateSpeed + RageAgility)
    self.brain.canSearchTime, self.brain.intelligent = RagePause, math.min(self.brain.intelligent, RageLevel)
    Guide.announce(LanguageManager:GetValue('BossEnraged', self.name))
    self.onRage()
end

return BossPlane
