-- What the hangar's bars show, from 0 to 100.
return {
    Names = { 'Speed', 'Agility', 'Armour', 'Firepower', 'Stealth' },
    [101] = { 62, 88, 48, 55, 40 }, -- Cinder
    [106] = { 45, 42, 92, 86, 22 }, -- Boulder
    [201] = { 72, 95, 52, 64, 42 }, -- Scythe
    [202] = { 92, 70, 50, 66, 46 }, -- Glaive
    [301] = { 78, 48, 84, 96, 25 }, -- Monolith
    [418] = { 84, 74, 56, 78, 98 }, -- Umbra
}
