local Online = require 'core.Online'

Utils = {}

-- Back to where the player signs in. One who plays without an account has nothing to sign out of, and leaves a battle for the hangar.
-- Unless the saved session is cleared, the player is signed in again at once.
function Utils:Logout(clearSavedSession)
    if BattleManager and not Online.isSignedIn() then return BattleManager:Leave() end
    if CS.Zarn.BattleContext.InBattle then BattleManager:Close() end
    Online.leave(clearSavedSession == true)
    PageCache:Unload()
    CS.Zarn.Loader.LoadSceneAsync('Level1')
end

return Utils
