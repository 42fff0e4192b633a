-- The flags of a battle, and what one sees of them.
--
-- Each camp has one record for the whole battle. The collision code, the AI pilots, the markers and the flag's view share it: a plane that touches
-- a flag changes it at once, and the room's answers are written into it. C# reads the fields BattleFlag and BattleFlagBase, which are those of
-- the camp in CS.Zarn.BattleFlagMgr.mCurCamp.
local Zarn = CS.Zarn
local Context, Status, Load, Instantiate = Zarn.BattleContext, Zarn.BattleFlagStatus, Zarn.Loader.GameEctPrefabLoader, CS.OrrinEngine.Engine.Instantiate

local camps = {}                                           -- flag, base, and told: the status and carrier that the room told last
local fields = { BattleFlag = 'flag', BattleFlagBase = 'base' }

local function read(_, key)
    local camp = fields[key] and camps[Zarn.BattleFlagMgr.mCurCamp]
    return camp and camp[fields[key]]
end

BattleFlagMgr = setmetatable({}, { __index = read })

local function campOf(record)
    camps[record.camp] = camps[record.camp] or {}
    return camps[record.camp]
end

-- A carrier may appear later than the news that it has a flag: after a rejoin, or when its model takes time to load.
local function place(camp)
    if not camp.view then return end
    camp.view:SetUp(camp.flag, camp.base)
    camp.lacksCarrier = camp.flag.flagStatus == Status.Moving and not camp.view.Transform.Parent
end

-- The room sends the bases first, and the flags perhaps a frame later.
local function areKnown()
    for _, camp in pairs(camps) do
        if not camp.flag then return false end
    end
    return next(camps) ~= nil
end

local function markCarriers()
    local flags = {}
    for _, camp in pairs(camps) do flags[#flags + 1] = camp.flag end
    Context.SetCaptureFlag(flags)
end

function BattleFlagMgr:UpdateBases(bases)
    for _, base in pairs(bases) do
        local camp = campOf(base)
        camp.base, camp.told = base, nil -- after a rejoin the room first says how it is, which is no news
    end
end

-- onChange(flag, before) hears of every change. "before" has the former status and carrier, and is nil when the room tells the flag for the first time.
function BattleFlagMgr:UpdateFlags(flags)
    for _, news in pairs(flags) do
        local camp, told = campOf(news), { status = news.flagStatus, carrier = news.hashCode }
        local before = camp.told
        camp.flag, camp.told = camp.flag or news, told
        camp.flag.flagStatus, camp.flag.hashCode = told.status, told.carrier
        if told.status ~= Status.Moving then camp.flag.position = news.position end
        place(camp)
        local isNew = not before or before.status ~= told.status or before.carrier ~= told.carrier
        if self.onChange and isNew then self.onChange(camp.flag, before) end
    end
    markCarriers()
end

-- Makes what one sees, once the room has sent the flags and the HUD is there.
function BattleFlagMgr:Show()
    if self.isShown or not (areKnown() and Zarn.MiniMapManager.Exist) then return end
    self.isShown = true
    for _, camp in pairs(camps) do
        local base = Instantiate(Load('FlagBase'))
        base:GetComponent(Zarn.BattleFlagBaseView):BindFlagBase(camp.base)
        base:GetComponent(Zarn.FlagLightBaseHierarchyKeeper):SetUp(camp.base)

        local beacon = Instantiate(Load('FlagBeacon'))
        beacon:GetComponent(Zarn.BattleFlagView):BindFlag(camp.flag)
        beacon:GetComponent(Zarn.FlagLightBaseHierarchyKeeper):SetUp(camp.base)

        camp.view = Instantiate(Load('Flag')):GetComponent(Zarn.FlagHierarchyKeeper)
        place(camp)
        for _, display in ipairs { Zarn.TargetRectMgr, Zarn.Radar, Zarn.MiniMapManager } do display.Inst:RegisterFlag(camp.view) end
    end
    markCarriers()
end

-- To be called in every frame.
function BattleFlagMgr:FindCarriers()
    for _, camp in pairs(camps) do
        if camp.lacksCarrier then
            place(camp)
            if not camp.lacksCarrier then markCarriers() end
        end
    end
end

-- The flag rides on the plane, so it has to leave before the plane does. The room then says where it hangs.
function BattleFlagMgr:OnUnitLost(unit)
    for _, camp in pairs(camps) do
        local flag = camp.flag
        if flag and flag.flagStatus == Status.Moving and flag.hashCode == unit.HashCode then
            flag.flagStatus, flag.hashCode, flag.position = Status.Idle, 0, unit.Transform.Position
            place(camp)
        end
    end
end

function BattleFlagMgr:Flag(camp) return camps[camp] and camps[camp].flag end

function BattleFlagMgr:Clear()
    camps, self.isShown, self.onChange = {}, nil, nil
end

return BattleFlagMgr
