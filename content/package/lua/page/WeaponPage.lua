-- Choose a weapon of each kind, and unlock new ones. A card shows its weapon beside the present one; the main button equips or unlocks it.
-- The parameter onEquipped hears of every change.
local WeaponPage = require('page.Page'):extend('WeaponPage')

local Online, Purse, Values = require 'core.Online', require 'profile.Purse', require 'page.hangar.WeaponValues'
local Weapon = CS.Zarn.WeaponType

local function words(key, ...) return LanguageManager:GetValue(key, ...) end

local function equipped(kind) return ProfileMgr.LocalUserProfile:GetActiveWeapon(kind) end

local function cardsOf(kind)
    local cards = {}
    for i, id in ipairs(ProfileMgr.WeaponProfile:Offered(kind)) do
        local price = ProfileMgr.WeaponProfile:PriceOf(id)
        cards[i] = { id = id, kind = kind, Name = 'WeaponName_' .. id, Picture = 'Weapon_' .. id, Price = price.CostValue, Currency = Purse.pictures[price.CostType] }
    end
    return cards
end

function WeaponPage:OnBringIn()
    local model = self.model
    model.Cannons, model.Missiles = cardsOf(Weapon.Cannon), cardsOf(Weapon.Missile)
    model.GroundMissiles, model.Decoys = cardsOf(Weapon.MissileGr), cardsOf(Weapon.Decoy)
    self.shelves = { model.Cannons, model.Missiles, model.GroundMissiles, model.Decoys }
    self.kind, self.shown, self.isWaiting = Weapon.Cannon, equipped(Weapon.Cannon), false
    self.onProfile = function() self:Show() end
    LuaMessenger:AddListener(MessengerName.MSG_UserProfileUpdate, self.onProfile)
    self:Show()
end

function WeaponPage:OnDismiss() LuaMessenger:RemoveListener(MessengerName.MSG_UserProfileUpdate, self.onProfile) end

-- A second press on the same card equips, which saves the way to the button.
function WeaponPage:Choose(card)
    if card.id == self.shown and card.IsOwned and not card.IsEquipped then return self:Equip() end
    self.kind, self.shown = card.kind, card.id
    self:Show()
end

function WeaponPage:Show()
    for _, cards in ipairs(self.shelves) do
        for _, card in ipairs(cards) do
            card.IsShown, card.IsOwned, card.IsEquipped = card.id == self.shown, ProfileMgr.WeaponProfile:Owns(card.id), card.id == equipped(card.kind)
        end
    end
    self.model.Purse = Purse.contents()
    self:Describe(equipped(self.kind))
    self:ShowAction(equipped(self.kind))
end

function WeaponPage:Describe(present)
    local model = self.model
    model.Name, model.Story = 'WeaponName_' .. self.shown, 'WeaponStory_' .. self.shown
    model.Values = Values.compare(self.kind, self.shown, present, ProfileMgr.WeaponProfile:Offered(self.kind))
    model.Compared = self.shown == present and words 'WeaponCarried' or words('WeaponCompared', words('WeaponName_' .. present))
end

-- What the main button does, and what is missing for it.
function WeaponPage:ShowAction(present)
    local model, profile = self.model, ProfileMgr.WeaponProfile
    local isOwned, price = profile:Owns(self.shown), profile:PriceOf(self.shown)
    local needsAccount = not isOwned and Purse.isServers(price.CostType) and not Online.isSignedIn()
    local missing = isOwned and 0 or price.CostValue - Purse.amountOf(price.CostType)
    model.Action = self.shown == present and 'Ok' or isOwned and 'EquipWeapon' or 'UnlockWeapon'
    model.Price, model.Currency = not isOwned and price.CostValue or nil, Purse.pictures[price.CostType]
    model.CanAct = not self.isWaiting and not needsAccount and missing <= 0
    model.Missing = needsAccount and words 'WeaponNeedsAccount' or missing > 0 and words('Missing_' .. price.CostType, missing) or nil
end

function WeaponPage:GoOn()
    if self.isWaiting then return end
    if self.shown == equipped(self.kind) then return self:Close() end
    if ProfileMgr.WeaponProfile:Owns(self.shown) then return self:Equip() end
    self:Unlock()
end

function WeaponPage:Equip() self:Take(self.kind, self.shown) end

function WeaponPage:Take(kind, weaponId)
    ProfileMgr.LocalUserProfile:SetActiveWeapon(kind, weaponId)
    require('core.GroupLoadout').bring()
    local onEquipped = self:Param 'onEquipped'
    if onEquipped then onEquipped() end
    self:Show()
end

-- Whoever unlocks a weapon wants to fly with it.
function WeaponPage:Unlock()
    local profile, kind, weaponId = ProfileMgr.WeaponProfile, self.kind, self.shown
    if not Purse.isServers(profile:PriceOf(weaponId).CostType) then
        profile:UnlockWithCrystals(weaponId)
        return self:Equip()
    end
    self.isWaiting = true
    self:Show()
    self.Host:StartRoutine(function()
        coroutine.yield(profile:UnlockOnServer(weaponId))
        if not profile:Owns(weaponId) then coroutine.yield(CS.Zarn.AsyncJsonRPC.Request('UpdateUserProfile')) end -- perhaps only the answer was lost
        self.isWaiting = false
        if profile:Owns(weaponId) then return self:Take(kind, weaponId) end
        TipsMgr:Create(words 'GroupRefused', TipsType.Warning)
        self:Show()
    end)
end

return WeaponPage
