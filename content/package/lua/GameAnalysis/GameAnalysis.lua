-- Nothing is told about how the game is played.
GameAnalysis = require('core.Offline').silent('Init')

return GameAnalysis
