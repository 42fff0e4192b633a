-- What offline fights share: the clock, lives, score and kills, the board that shows them, and where a lost player comes back.
local Arena, Guide = require 'battle.fight.Arena', require 'battle.Guide'
local Context, Key = CS.Zarn.BattleContext, CS.Zarn.QX4.CloudMsgKey

local ReviveDistance = 3800 -- metres from the enemy: outside his missiles' range

local Fight = {}
Fight.__index = Fight

-- The table has title (a language key) and count (of waves, lessons or the like), and may have lives and timeLimit (seconds).
-- The mode keeps board.done and board.share up to date.
function Fight.new(rules)
    local board = { title = rules.title, done = 0, count = rules.count, lives = rules.lives }
    Guide.board = board
    return setmetatable({ board = board, timeLimit = rules.timeLimit or -1, earned = {}, kills = 0 }, Fight)
end

-- Replaces the board by one for the next task, and returns it. Lives and score carry over.
function Fight:NewBoard(title, count)
    self.board = { title = title, done = 0, count = count, lives = self.board.lives, score = self.board.score }
    Guide.board = self.board
    return self.board
end

-- True while the player is in control, which also means that enemies may appear. The clock starts the first time.
function Fight:IsOn(isFlying)
    if not isFlying or not CS.Nexo.GameRoomMgr.Inst.FinishLoadBattlefield or not self.entry.IsFinished then return false end
    if not self.clock then
        self.clock = CS.Zarn.FightTimeMgr.Inst
        self.clock:Timing(self.timeLimit)
    end
    return true
end

-- To be called with each new plane of the player.
function Fight:SetPlane(plane) self.action, self.entry = plane.PlayerPlaneAction, plane.PlayerEnterAnimTrigger end

function Fight:Seconds() return self.clock and math.floor(self.clock.GameTime) or 0 end

function Fight:Score() return self.board.score or 0 end

-- Adds points. The reason is a language key: the result lists the sum of each.
function Fight:Earn(reason, points)
    self.earned[reason] = (self.earned[reason] or 0) + points
    self.board.score = self:Score() + points
end

-- A row of the result page.
function Fight:Row(reason, value) return { reason, value, '+' .. (self.earned[reason] or 0) } end

-- Returns whether a life is left.
function Fight:LoseLife()
    self.board.lives = self.board.lives - 1
    return self.board.lives > 0
end

-- Gives the player's plane its full hit points back.
function Fight:Repair()
    if not (self.action:Exists() and self.action.IsAlive) then return end
    self.action.UnitManager:UpdateUnitData { [Key.HP] = self.action.OriginalHp }
end

-- Where the player comes back: on his way to the first enemy, some metres from him, or at the given start when there is none.
function Fight.revivePlace(start, metres)
    for _, unit in pairs(Context.GetAllUnits()) do
        if not Context.IsPlayerTeamate(unit.Camp) then
            return Arena.facing(unit.Transform.Position, unit.Transform.Euler.Y + 180, metres or ReviveDistance)
        end
    end
    return start
end

return Fight
