-- Asks the server for what has changed. Without one the profile is as it is.
GameWatchdog = require('core.Offline').silent('PutEvent_RequestUpdateUserProfile')

return GameWatchdog
