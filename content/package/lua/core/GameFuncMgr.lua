-- What the player has unlocked.
GameFuncMgr = {
    GroupAutoMatch = CS.Zarn.QX4.GameMode.NULL, -- the mode for which groups find each other by themselves
    IsTeamUnlocked = true,
    IsNavalBattleUnlocked = false,
    IsMissileGrUnlocked = true,
}

return GameFuncMgr
