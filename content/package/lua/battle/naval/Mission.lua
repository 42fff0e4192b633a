-- The tasks of the naval battle, as a NavalBattleLevelBean. A ship's code is also the language key of its name; coordinates are "x,y,z,heading".
local Type = CS.Zarn.NavalBattleSubtaskType

local tasks = {
    { -- a fleet that turns towards the player
        taskType = Type.A1, enemyCannonBatteryLev = 1, enemyMissileBatteryLev = 1, playerCoordList = { '-900,600,4700,170' },
        enemyWarshipList = { 'FF', 'FF', 'FF' }, enemyWarshipCoordList = { '0,0,-1300,0', '380,0,-1650,0', '-330,0,-1900,0' },
    },
    { -- a ship that reaches the anchorage after taskArg seconds
        taskType = Type.B1, taskArg = 150, enemyCannonBatteryLev = 2, enemyMissileBatteryLev = 1,
        enemyWarshipList = { 'BC' }, enemyWarshipCoordList = { '4900,0,-800,335' },
    },
    { -- a carrier that launches enemyPlaneAmt planes every taskArg seconds
        taskType = Type.C1, taskArg = 40, enemyCannonBatteryLev = 2, enemyMissileBatteryLev = 2, enemyPlaneModel = 20003, enemyPlaneAmt = 2,
        enemyWarshipList = { 'CV' }, enemyWarshipCoordList = { '-500,0,-2600,30' },
    },
}

local level = CS.Zarn.NavalBattleLevelBean()
level.level, level.sceneCode, level.minWingmanAmt, level.maxWingmanAmt = 1, 'HY', 2, 2
for id, values in ipairs(tasks) do
    local task = CS.Zarn.NavalBattleSubtaskBean()
    task.id = id
    for member, value in pairs(values) do task[member] = value end
    level.subtaskList:Add(task)
end

return level
