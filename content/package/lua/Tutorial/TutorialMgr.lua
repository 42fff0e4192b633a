-- IsWork: a tutorial is running.
TutorialMgr = { IsWork = false }

return TutorialMgr
