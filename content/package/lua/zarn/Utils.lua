Utils = {}

-- Back to where the player signs in. One who plays without an account has nothing to sign out of, and leaves a battle for the hangar.
function Utils:Logout()
    if BattleManager and (CS.Zarn.Identifys.UserToken or '') == '' then return BattleManager:Leave() end
    PageCache:Unload()
    CS.Zarn.Loader.LoadSceneAsync('Level1')
end

return Utils
