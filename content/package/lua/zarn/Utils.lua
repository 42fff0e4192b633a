Utils = {}

-- Back to where the player signs in.
function Utils:Logout()
    PageCache:Unload()
    CS.Zarn.Loader.LoadSceneAsync('Level1')
end

return Utils
