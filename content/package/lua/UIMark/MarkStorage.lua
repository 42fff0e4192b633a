-- What the server says about red dots.
MarkStorage = {
    NeedCheckDiplomacyLog = false, -- there may be a new entry in the diplomacy log
}

return MarkStorage
