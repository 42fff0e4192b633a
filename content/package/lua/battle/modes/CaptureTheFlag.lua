-- Two sides with a flag each. Whoever brings the other side's to their own, while that one is at home, scores.
require 'battle.BattleFlagMgr'
local Guide, RoomMode = require 'battle.Guide', require 'battle.room.RoomMode'
local Zarn = CS.Zarn
local Context, Camp, Status = Zarn.BattleContext, Zarn.Camp, Zarn.BattleFlagStatus
local AtBase, Carried, Dropped = Status.AtTheBase, Status.Moving, Status.Idle

local CaptureTheFlag = RoomMode.new { name = 'CaptureTheFlag', deeds = { title = 'SeatFlags', member = 'flags' } }

-- By the flag's status: a text and whether it is good news, for the own flag and the other side's.
local news = {
    own = { [Carried] = { 'OwnFlagTaken', 'blame' }, [Dropped] = { 'OwnFlagDropped', 'praise' }, [AtBase] = { 'OwnFlagHome', 'praise' } },
    rival = { [Carried] = { 'EnemyFlagTaken', 'praise' }, [Dropped] = { 'EnemyFlagDropped', 'blame' }, [AtBase] = { 'EnemyFlagHome', 'announce' } },
}
local captures = { own = { 'OwnFlagLost', 'blame' }, rival = { 'EnemyFlagCaptured', 'praise' } }
local ofPlayer = { EnemyFlagTaken = 'YouTookFlag', EnemyFlagCaptured = 'YouCapturedFlag' }

local pictures = { [AtBase] = 'Icon_Base_Flag', [Carried] = 'Icon_Flag', [Dropped] = 'Icon_Area_Flag' }

local notes -- of the board; nil after a change

-- The own flag and the other side's; nil until the room has sent them.
local function flags()
    local rivalCamp = Context.PlayerCamp == Camp.Red and Camp.Blue or Camp.Red
    local own, rival = BattleFlagMgr:Flag(Context.PlayerCamp), BattleFlagMgr:Flag(rivalCamp)
    if own and rival then return own, rival end
end

-- What to do as the flags are now.
local function taskNow()
    local own, rival = flags()
    if not own then return 'TaskTakeFlag' end
    if rival.flagStatus == Carried and Zarn.HashCodeMgr.IsPlayer(rival.hashCode) then
        return own.flagStatus == AtBase and 'TaskBringFlagHome' or 'TaskOwnFlagIsAway'
    end
    if own.flagStatus ~= AtBase then return own.flagStatus == Carried and 'TaskStopThief' or 'TaskFetchOwnFlag' end
    return rival.flagStatus == Carried and 'TaskEscortFlag' or 'TaskTakeFlag'
end

local function tellTask() Guide.ask(taskNow()) end

local function tellNews(flag, before)
    local side = Context.IsPlayerTeamate(flag.camp) and 'own' or 'rival'
    local isCapture = flag.flagStatus == AtBase and before.status == Carried
    local key, tell = table.unpack(isCapture and captures[side] or news[side][flag.flagStatus])
    local carrier = isCapture and before.carrier or flag.hashCode
    if Zarn.HashCodeMgr.IsPlayer(carrier) then key = ofPlayer[key] end
    Guide[tell](LanguageManager:GetValue(key, Context.GetNickName(carrier)))
end

local function onFlagChange(flag, before)
    notes = nil
    if before then tellNews(flag, before) end
    if BattleManager.isFlying then tellTask() end
    BattleManager:OnUnitData()
end

function CaptureTheFlag.begin()
    notes = nil
    tellTask()
end

CaptureTheFlag.onRevival = tellTask

function CaptureTheFlag.update()
    BattleFlagMgr.onChange = onFlagChange
    BattleFlagMgr:Show()
    BattleFlagMgr:FindCarriers()
end

function CaptureTheFlag.onUnitLost(unit) BattleFlagMgr:OnUnitLost(unit) end

-- The flag's picture in its own colour, and where it is or who has it in the colour of whom that helps.
local function describe(flag, color, rivalColor)
    local isCarried = flag.flagStatus == Carried
    local key = Zarn.HashCodeMgr.IsPlayer(flag.hashCode) and 'HudYou' or flag.flagStatus == AtBase and 'FlagAtBase' or 'FlagInField'
    local place = isCarried and key ~= 'HudYou' and Context.GetNickName(flag.hashCode) or LanguageManager:GetValue(key)
    return { picture = pictures[flag.flagStatus], color = color, text = place, textColor = isCarried and rivalColor or 'text' }
end

local function isKnown(flag) return flag.flagStatus ~= Carried or Context.GetNickName(flag.hashCode) ~= nil end

function CaptureTheFlag.board(standing)
    local board, own, rival = RoomMode.sidesBoard(LanguageManager:GetValue('FirstTo', RoomMode.scoreToWin()), standing), flags()
    notes = notes or own and { describe(own, 'friend', 'enemy'), describe(rival, 'enemy', 'friend') }
    board.notes = notes
    if own and not (isKnown(own) and isKnown(rival)) then notes = nil end -- he comes later if this game has just returned to the battle
    return board
end

return CaptureTheFlag
