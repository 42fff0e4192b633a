-- What the player did and suffered in the present battle.
BattleStatusMgr = { BattleResult = {}, lostHp = 0 }

function BattleStatusMgr:CalcTotalLostHp(before, damage) self.lostHp = self.lostHp + math.max(0, math.min(before, damage)) end

function BattleStatusMgr:Reset() self.BattleResult, self.lostHp = {}, 0 end

return BattleStatusMgr
