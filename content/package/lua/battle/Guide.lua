-- What a mode tells the player. GuidePage shows it, as soon as there is one.
local Time = CS.OrrinEngine.Time

local NewsSeconds = 2.5

local Guide = {
    task = nil,  -- what to do next: text (a language key), values (for its placeholders), actions (whose keys do it) and endTime
    news = nil,  -- what has just happened: text, isGood (nil: neither good nor bad) and endTime
    board = nil, -- how far a course has come: title (a language key), done and count, and maybe share (of the bar), seconds, score and lives
}

function Guide.reset() Guide.task, Guide.news, Guide.board = nil, nil, nil end

-- Stays until the next one, unless seconds are given.
function Guide.ask(text, actions, seconds, ...)
    Guide.task = { text = text, values = { ... }, actions = actions or {}, endTime = seconds and Time.Now + seconds }
end

function Guide.play(clip, pitch) CS.VistaTools.PlayCue(CS.Zarn.Loader.AudioClipLoader(clip), 1, pitch or 1) end

local function report(text, isGood, seconds)
    Guide.news = { text = text, isGood = isGood, endTime = Time.Now + (seconds or NewsSeconds) }
end

function Guide.praise(text)
    report(text, true)
    Guide.play('ui_reward')
end

function Guide.announce(text, seconds)
    report(text, nil, seconds)
    CS.Zarn.UnitsAudioHelper.PlayUIClip('Announcement')
end

function Guide.blame(text)
    report(text, false)
    Guide.play('ui_error')
end

return Guide
