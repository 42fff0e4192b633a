-- Counts what the player uses up in the present battle. The amounts lie in the client's tables, where the result finds them.
local Counters = CS.Zarn.FightConsumeMgr

FightConsumeMgr = {}

local function amountOf(amounts, id) return amounts:ContainsKey(id) and amounts[id] or 0 end

local function add(amounts, id, amount) amounts[id] = amountOf(amounts, id) + amount end

function FightConsumeMgr:ConsumeWeapon(weaponId, amount) add(Counters.GetConsumeWeapon(), weaponId, amount) end

function FightConsumeMgr:ConsumeColorSmoke(colorId, amount) add(Counters.GetConsumeColorSmoke(), colorId, amount) end

-- Bullets, missiles or salvos of decoys.
function FightConsumeMgr:GetWeaponAmount(weaponId) return amountOf(Counters.GetConsumeWeapon(), weaponId) end

return FightConsumeMgr
