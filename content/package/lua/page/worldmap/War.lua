-- What a player does in the territory war. Each action says in the end whether the server has agreed.
local Zarn = CS.Zarn
local Groups, Raids = Zarn.QX4.GWGroupMgr, Zarn.QX4.GWAirRaidGroupMgr

local Stage = 1 -- of the fight for a city; our servers have no others

local War = {}

-- Runs commands one after the other, as long as the server agrees.
local function run(done, command, ...)
    if not command then return done(true) end
    local others = table.pack(...)
    Zarn.Realtime.CommandExtensions.OnCommandComplete(command(), function(reply)
        if reply and reply.Success then return run(done, table.unpack(others)) end
        done(false)
    end)
end

local function join(id)
    return function() return Groups.Inst:LoginAndJoinGroup(id, Zarn.GroupMgr.GetActorProperty { SelectPlaneManager:GetSelectedPlane() }, -1) end
end

-- Attacks a city, or defends it if it is the team's own.
function War.battle(city, done) run(done, join(Groups.GetCityBattleId(city, Stage))) end

-- True until the battle for the city begins. Its owners can only meet another team that gathers to fight for it.
function War.canBattle(city, isOwn)
    local fight = Groups.Inst:GetGroupByGroupId(Groups.GetCityBattleId(city, Stage))
    if not fight then return not isOwn end
    return fight.GroupState == 0 and (not isOwn or fight:GetTeamPlayerCount(CS.ProfileProxyCache.TeamProfile_TeamId) < fight.ActorProperties.Count)
end

function War.trade(city, target, done)
    local id = Groups.GetTradeBattleId(city)
    run(done, join(id), function() return Groups.Inst:UpdateTargetCity(id, target) end, function() return Groups.Inst:StartTrade(id) end)
end

function War.intercept(city, done)
    local id = Groups.GetInterceptId(city)
    run(done, join(id), function() return Groups.Inst:StartInterceptBattle(id) end)
end

function War.raid(city, done)
    run(done, function() return Raids.Inst:StartAirRaidInvade(CS.ProfileProxyCache.TeamProfile_TeamId, city) end)
end

function War.defend(raid, done)
    run(done, function() return Raids.Inst:StartAirRaidDefense(raid.AttackerTeamId, raid.CityId) end)
end

function War.leave(done) run(done, function() return Groups.Inst:LeftGroup() end) end

-- The raid that a city may still be defended against.
function War.raidOn(city)
    for _, raid in pairs(Raids.Inst.Groups) do
        if raid.CityId == city and raid.GroupState == 0 then return raid end
    end
end

return War
