-- IsWork: a tutorial has the player by the hand.
TutorialMgr = { IsWork = false }

return TutorialMgr
