-- Sink a patrol, then a cruiser before it reaches our anchorage, then a carrier; battle/naval/Mission.lua has the ships. The record is the time.
local Briefing, Fleet, Mission = require 'battle.naval.Briefing', require 'battle.naval.Fleet', require 'battle.naval.Mission'
local Fight, Guide, NpcPlane, Records = require 'battle.fight.Fight', require 'battle.Guide', require 'battle.NpcPlane', require 'battle.Records'
local UI, Zarn, Vector3 = CS.OrrinEngine, CS.Zarn, CS.System.Numerics.Vector3
local Bus, Time = Zarn.MessengerExt, UI.Time

local Lives = 3
local SecondsPerLife = 30        -- are added to the time for each lost plane
local StarSeconds = { 320, 220 } -- for the second and the third star
local RestSeconds = 5            -- between two tasks
local Wingman = 20005            -- an AI id
local ReviveDistance = 6000      -- metres from the first ship: from here the player sees the ships above his own plane

-- What the player is told about each task: language keys for the board and for the order.
local words = {
    { title = 'NavalPatrol', order = 'TaskSinkPatrol' },
    { title = 'BC', order = 'TaskSinkCruiser' },
    { title = 'CV', order = 'TaskSinkCarrier' },
}
local Start = Fleet.place(Mission:GetSubtaskBean(1).playerCoordList[0])

local Naval = { name = 'Naval' }

function Naval.isBetter(a, b) return a < b end

function Naval.format(seconds) return string.format('%d:%02d', seconds // 60, seconds % 60) end

-- The running battle. It is also the global NavalBattleController, from which ships and batteries read isCreatedEnemyNPC.
local battle

local function text(key, ...) return LanguageManager:GetValue(key, ...) end

-- The title is the language key of the reason for a defeat; nil for a victory.
local function finish(title)
    local fight = battle.fight
    local penalty = (Lives - fight.board.lives) * SecondsPerLife
    local result = title and { figure = battle.sunk .. ' / ' .. battle.ships, stars = 0, isLost = true, goal = text('NavalGoal') }
        or Records.judge(Naval, fight:Seconds() + penalty, StarSeconds)
    result.title = title or 'FightWon'
    result.rows = {
        { 'ShipsSunk', battle.sunk .. ' / ' .. battle.ships, '' },
        { 'EnemiesDown', tostring(fight.kills), '' },
        { 'FlightTime', Naval.format(fight:Seconds()), '' },
        { 'LivesLeft', fight.board.lives .. ' / ' .. Lives, not title and penalty > 0 and '+' .. Naval.format(penalty) or '' },
    }
    BattleManager:Finish(result)
end

local function markAnchorage()
    local markers = Zarn.TargetRectMgr.Inst
    battle.marker = UI.Engine.Instantiate(Zarn.Loader.UIPrefabLoader('LeaderboardTargetRect'), markers.Transform)
    battle.marker:GetComponent(Zarn.LeaderboardTargetRect):Init(markers, battle.theatre.Transform:Find('Anchorage').Position, 'Map_radar_ship', text('Anchorage'))
end

local function beginTask(number)
    local task = Mission:GetSubtaskBean(number)
    battle.number, battle.fleet, battle.nextTime, battle.isOrderDue = number, Fleet.new(task), nil, true
    battle.fight:NewBoard(words[number].title, battle.fleet.batteries).seconds = 0
    if task.taskType ~= Zarn.NavalBattleSubtaskType.B1 then return end
    battle.deadline = Time.Now + task.taskArg
    markAnchorage()
end

local function onShipLost(ship)
    if BattleManager.result then return end
    battle.sunk, battle.fleet.afloat = battle.sunk + 1, battle.fleet.afloat - 1
    if battle.fleet.afloat > 0 then return Guide.praise(text('ShipSunk', ship.NickName)) end
    if battle.number == Mission.SubtaskCnt then return finish() end

    Guide.praise(text('ShipSunkRepaired', ship.NickName))
    battle.fight:Repair()
    if battle.marker then UI.Engine.Destroy(battle.marker) end
    battle.nextTime, battle.deadline, battle.marker = Time.Now + RestSeconds, nil, nil
end

local function onDocked()
    if not BattleManager.result then finish('AnchorageLost') end
end

local function addWingmen()
    for i = 1, Mission.maxWingmanAmt do
        local position = Start.position + Vector3(i % 2 == 0 and 160 or -160, 40, -120)
        NpcPlane.create { aiId = Wingman, camp = Zarn.Camp.Blue, position = position, heading = Start.heading, name = text('WingPlaneDesc', i), damageScale = 0.15 }
    end
end

function Naval.load()
    local timeLimit = CfgDataCollection.GameModeTimeCfgData:GetGameTime(Zarn.BattleContext.GameMode)
    battle = { isCreatedEnemyNPC = false, sunk = 0, ships = 0, fight = Fight.new { title = words[1].title, count = 1, lives = Lives, timeLimit = timeLimit } }
    NavalBattleController = battle
    for _, task in pairs(Mission.subtaskList) do
        Fleet.prepare(task)
        battle.ships = battle.ships + task.enemyWarshipList.Count
    end
    for _ = 1, Mission.maxWingmanAmt do NpcPlane.prepare(Wingman) end
    Bus.AddListener_G2(Zarn.Warship, Zarn.UnitManager, Zarn.Warship.MSG_WarshipDestroy, onShipLost)
    Bus.AddListener_G1(Zarn.Warship, Zarn.Warship.MSG_WarshipDocked, onDocked)
end

function Naval.intro(onEnd)
    battle.theatre = UI.Engine.Instantiate(Zarn.Loader.PrefabLoader('map_prefab_NavalTheatre'))
    beginTask(1)
    Briefing.play(battle.fleet.ships[1].Transform, onEnd)
end

function Naval.start()
    if not battle.isCreatedEnemyNPC then return Start end
    local place = Fight.revivePlace(Start, ReviveDistance)
    return { position = Vector3(place.position.X, Start.position.Y, place.position.Z), heading = place.heading }
end

function Naval.begin(plane)
    battle.fight:SetPlane(plane)
    battle.isOrderDue, Guide.task = true, nil
end

function Naval.update(isFlying)
    local fight = battle.fight
    if fight:IsOn(isFlying) then
        if not battle.isCreatedEnemyNPC then addWingmen() end
        battle.isCreatedEnemyNPC = true
        if battle.nextTime and Time.Now >= battle.nextTime then beginTask(battle.number + 1) end
        if battle.isOrderDue then Guide.ask(words[battle.number].order, { Zarn.PilotAction.GroundMissile }, 12) end
        battle.isOrderDue = false
    end
    if not fight.clock then
        fight.board.seconds = fight.timeLimit
        return
    end

    if battle.fleet:Update() then Guide.announce(text('CarrierLaunches')) end
    fight.board.seconds = math.min(fight.clock.DisplayTime, battle.deadline and math.max(0, battle.deadline - Time.Now) or math.huge)
    if fight.clock:IsTimeOut() then finish('NavalTimeUp') end
end

function Naval.onUnitLost(unit)
    local fight = battle.fight
    if unit.IsCurrentPlayer then
        if not fight:LoseLife() then finish('FightLost') end
    elseif unit.IsGroundOrSeaUnit then
        fight.board.done = fight.board.done + 1
    elseif unit.Camp == Zarn.Camp.Red then
        battle.fleet:OnPlaneLost()
        if Zarn.HashCodeMgr.IsPlayer(unit.Action.LastAttackHashCode) then fight.kills = fight.kills + 1 end
    end
end

function Naval.hasProgress() return battle.sunk > 0 or battle.fight.board.done > 0 end

function Naval.leave()
    Bus.RemoveListener_G2(Zarn.Warship, Zarn.UnitManager, Zarn.Warship.MSG_WarshipDestroy, onShipLost)
    Bus.RemoveListener_G1(Zarn.Warship, Zarn.Warship.MSG_WarshipDocked, onDocked)
    battle, NavalBattleController = nil, nil
end

return Naval
