-- How long a battle of each mode lasts, and how long its end is shown, in seconds.
local Mode = CS.Zarn.QX4.GameMode

return {
    default = { time = 300, overTime = 5 },
    [Mode.DUEL] = { time = 180, overTime = 5 },
    [Mode.BOSS] = { time = 420, overTime = 6 },
    [Mode.LABS_NAVAL_BATTLE] = { time = 480, overTime = 8 },
    [Mode.NEXO_FREE_FLIGHT] = { time = 3600, overTime = 0 },
}
