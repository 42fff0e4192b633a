-- What the campaigns share on the client: a film, an order for each stage, and a board on which what is defended stands against what attacks it.
-- Their rules are the server's. A campaign is a RoomMode with
--   clips     the index of its film in GetCampaignEntryClipNameList
--   captions  a language key for each clip
--   bind, sets, target   as in battle.Film (optional)
--   stages    for each stage a title and a task (language keys), and maybe actions and news; a task that changes is a function that returns the key
--   warnings  language keys for what is left of what is defended: percent and text, the lowest last (optional)
--   ward      a language key for what is defended
--   loss      the title of the result when it has been destroyed
--   notes     of the board, as in RoomMode: they say what its two figures are about
--   onStage   called with the number of each new stage (optional); a player who joins late hears only of the present one
local Film, Guide, RoomMode = require 'battle.Film', require 'battle.Guide', require 'battle.room.RoomMode'
local Context, Movie = CS.Zarn.BattleContext, CS.Zarn.MovieCameraAnimator

local FullHealth = 100 -- the server tells both sides in per cent

local Campaign = {}

-- Until the first stage begins there is nothing to do but wait for those who still watch the film. A lone player's begins at once.
local function order(campaign)
    local stage = campaign.stages[campaign.number]
    if not stage then
        if BattleManager:GoesOnWithout(CS.Nexo.BattlefieldMgr.Inst.Player) then Guide.ask 'WaitingForPlayers' end
        return
    end
    Guide.ask(type(stage.task) == 'function' and stage.task() or stage.task, stage.actions)
end

local function enter(campaign, standing)
    local number = standing.round
    campaign.number = number
    CS.OrrinEngine.Log.Info(string.format('Stage %d begins at %d : %d', number, standing.own, standing.rival))
    if campaign.onStage then campaign.onStage(number) end
    local stage = campaign.stages[number]
    if not stage then return end
    order(campaign)
    if stage.news then Guide.announce(LanguageManager:GetValue(stage.news)) end
end

local function playFilm(campaign)
    Movie.Inst.HasMovieFly = true
    Film.play {
        name = campaign.name,
        clips = CS.Zarn.DramaAnimationClipMgr.Inst:GetCampaignEntryClipNameList(campaign.clips), captions = campaign.captions,
        bind = campaign.bind, sets = campaign.sets, target = campaign.target,
        onEnd = function()
            CS.Zarn.Game.CloudContainer:NextRound()
            if BattleManager.isFlying then order(campaign) end
        end,
    }
end

function Campaign.new(campaign)
    campaign.endsWithPlayers = true

    -- The film is about what is defended.
    function campaign.isReady(standing) return standing.round > 0 or Context.PrimeUnit ~= nil end

    function campaign.begin(standing)
        enter(campaign, standing)
        if standing.round == 0 then playFilm(campaign) end
    end

    function campaign.onStanding(standing, before)
        if standing.round ~= campaign.number then
            Film.skip() -- whoever has loaded late would still watch while his plane is in the fight
            enter(campaign, standing)
        end
        if standing.own == 0 then
            Guide.task = nil -- the battle is lost, and one sees how
            return
        end
        for _, warning in ipairs(campaign.warnings or {}) do
            if standing.own <= warning.percent and before.own > warning.percent then Guide.blame(LanguageManager:GetValue(warning.text)) end
        end
    end

    -- For a task that has changed. It interrupts neither the wait for a plane nor the end of the battle.
    function campaign.renewOrder()
        if BattleManager.isFlying and Guide.task then order(campaign) end
    end

    -- After a lost plane has been replaced.
    function campaign.onRevival() order(campaign) end

    function campaign.board(standing, player)
        local stage = campaign.stages[math.max(1, standing.round)]
        return {
            title = LanguageManager:GetValue(stage.title), own = standing.own, rival = standing.rival, goal = FullHealth, format = 'Percent',
            lives = player.LifeCount, score = checkint(player.Score), notes = campaign.notes,
        }
    end

    function campaign.figure(own) return LanguageManager:GetValue(campaign.ward) .. ' ' .. LanguageManager:GetValue('Percent', own) end

    -- What is defended may still stand.
    function campaign.defeat(own)
        if own == 0 then return campaign.loss end
        return CS.Nexo.BattlefieldMgr.Inst.Player.LifeCount == 0 and 'FightLost' or 'BossTimeUp'
    end

    return RoomMode.new(campaign)
end

-- Makes the values of a plane stronger by what campaigns add to everybody.
function Campaign.strengthen(pack)
    local extra = CS.Zarn.CfgDataCollection.GetCampaignCfgData()
    pack.PlaneProperty.HP = pack.PlaneProperty.HP * (1 + extra.ArmorPercentageAdd)
    pack.CannonProperty.Damage = pack.CannonProperty.Damage * (1 + extra.CannonDamagePercentageAdd)
    local distances = { MissileProperty = extra.AirLockDistanceAdd, MissileGrProperty = extra.GroundLockDistanceAdd }
    for name, distance in pairs(distances) do
        local missile = pack[name]
        missile.LockDistance = missile.LockDistance + distance
        missile.LiveTime = missile.LiveTime + extra.LiveTimeAdd
        missile.MaxRotateAngle = missile.MaxRotateAngle + extra.MaxRotateAngleAdd
        missile.TraceAbility = missile.TraceAbility * (1 + extra.MissileTraceAnglePercentageAdd)
        missile.Damage = missile.Damage * (1 + extra.MissileDamagePercentageAdd)
    end
    return pack
end

return Campaign
