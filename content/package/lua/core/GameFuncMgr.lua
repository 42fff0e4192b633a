-- What the player has unlocked.
GameFuncMgr = { IsTeamUnlocked = false, IsNavalBattleUnlocked = false, IsMissileGrUnlocked = true }

return GameFuncMgr
