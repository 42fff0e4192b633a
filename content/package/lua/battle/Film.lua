-- Films in a battle. While one runs, FilmPage replaces the battle's pages with black bars, a caption and the key that skips it.
local Bus, Engine, Int32 = CS.Zarn.MessengerExt, CS.OrrinEngine.Engine, CS.System.Int32

local CaptionCue, FadeOutCue = CS.Zarn.DramaAnimEvtType.StartDisplayMsg, CS.Zarn.DramaAnimEvtType.StartFadeout

local Film = {
    caption = nil, -- text, and maybe speaker; both are translated already
}

local running -- skip(), isOver(), and maybe onEnd() and release()
local seen = {} -- names of films

function Film.isRunning() return running ~= nil end

-- Frames a film that the client plays by itself. The table has skip() and isOver(), and may have onEnd().
function Film.watch(film)
    Film.stop()
    running = film
end

-- The client does this after the queue's last clip, but not when a clip is missing.
local function giveCameraBack()
    local battle = CS.Zarn.BattleManager.Inst
    if not battle.IsInMovie then return end
    battle.IsInMovie = false
    CS.Zarn.CameraManager.Inst:UnShowMovieCamera(false, nil)
    CS.Zarn.FadeControl.Inst:Fadein(1)
end

-- Plays camera clips one after the other. The table has
--   name      of a film that is shown only once until the game is closed, because who flies again knows it; then there is only onEnd (optional)
--   clips     a C# list of their names, from DramaAnimationClipMgr
--   bind      the transform that they follow, or a function of the clip's number (from 1) that returns one; nil for the world's origin
--   sets      for some clips' numbers, the key of a template that exists during that clip; the clip follows its child "Focus" (optional)
--   target    a function of the clip's number that returns a unit whose rotation it follows too, or nil (optional)
--   captions  a language key for each clip (optional)
--   onClip    called with the number of each clip as it begins, and its set (optional)
--   onEnd     called once, also after a skip, but not when the battle has ended meanwhile (optional)
function Film.play(film)
    if seen[film.name] then return film.onEnd() end
    local animator, number, isOver, set = CS.Zarn.MovieCameraAnimator.Inst, 0, false, nil

    local function strike()
        if set and set:Exists() then Engine.Destroy(set) end
        set = nil
    end

    local function place()
        if film.sets and film.sets[number] then
            set = Engine.Instantiate(CS.Zarn.Loader.PrefabLoader(film.sets[number]))
            return set.Transform:Find('Focus')
        end
        if type(film.bind) == 'function' then return film.bind(number) end
        return film.bind
    end

    local function playNext()
        strike()
        isOver = not animator:HasNext()
        if isOver then return giveCameraBack() end
        number, Film.caption = number + 1, nil
        animator:PlayNext(place(), film.target and film.target(number))
        if running.isSkipped then animator:Skip() end -- between two clips it heard nothing
        if film.onClip then film.onClip(number, set) end
    end

    local function onCue(cue)
        local key = film.captions and film.captions[number]
        if cue == CaptionCue and key then Film.caption = { text = LanguageManager:GetValue(key) } end
        if cue == FadeOutCue then Film.caption = nil end
    end

    Film.watch {
        skip = function() animator:Skip() end,
        isOver = function()
            if not isOver and not (animator:Exists() and animator.WorldObject.ActiveInScene) then -- lost with the unit that it followed
                isOver = true
                giveCameraBack()
            end
            return isOver
        end,
        onEnd = function()
            if film.name then seen[film.name] = true end
            if film.onEnd then film.onEnd() end
        end,
        release = function()
            strike()
            Bus.RemoveListener('MovieCameraAnimFinishClip', playNext)
            Bus.RemoveListener_G1(Int32, 'DramaAnimEvt', onCue)
        end,
    }
    Bus.AddListener('MovieCameraAnimFinishClip', playNext)
    Bus.AddListener_G1(Int32, 'DramaAnimEvt', onCue)
    animator:PrepareAnimQueue(film.clips)
    playNext()
end

function Film.skip()
    if not running or running.isSkipped then return end
    running.isSkipped = true
    running.skip()
end

-- Forgets the film without calling its onEnd.
function Film.stop()
    if running and running.release then running.release() end
    running, Film.caption = nil, nil
end

local function finish()
    local onEnd = running.onEnd
    Film.stop()
    luaPageMgr:Hide('FilmPage')
    if CS.Zarn.BattleManager.IsGameOver then return end
    luaPageMgr:ShowBasePage('HUDPage')
    luaPageMgr:ShowSurfacePage('GuidePage')
    if BattleManager.board then luaPageMgr:ShowSurfacePage('ScorePage') end
    if onEnd and not BattleManager.result then onEnd() end
end

-- To be called in every frame once the battle's pages exist.
function Film.update()
    if not running then return end
    if running.isOver() then return finish() end
    if not running.isFramed then
        running.isFramed = true
        for _, page in ipairs { 'HUDPage', 'GuidePage', 'ScorePage' } do CS.PageMgr.Hide(page, false, true) end -- they would fade between the bars
        luaPageMgr:ShowSurfacePage('FilmPage')
    end
    local hasLostCamera = not CS.Zarn.CameraManager.IsCameraActive(CS.Zarn.CameraType.MovieCam) -- the player has died
    if hasLostCamera or CS.Zarn.PilotKeys.WasSkipPressed and not CS.Zarn.TimeEx.IsPaused then Film.skip() end
end

return Film
