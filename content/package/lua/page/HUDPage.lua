-- What the pilot reads. On his first flight it also tells him his keys.
local HUDPage = require('page.Page'):extend('HUDPage')

local UI = CS.OrrinEngine
local FlightKeys, Spectator, Spoils = require 'battle.FlightKeys', require 'battle.room.Spectator', require 'battle.Spoils'
local Profile, Practice = ProfileMgr.LocalUserProfile, CS.Zarn.KeyPractice

local HintSeconds = 45     -- of flight, after which a new pilot is left alone with his keys; his first kill ends them, too
local SteeringSeconds = 25 -- the same for the note on the mouse

local secondsFlown = 0 -- with hints, over all battles

local function steersByStick() return not UI.Host.IsDesktop and CS.ProfileProxyCache.LocalUserProfile_IsControlPad end

HUDPage.IsOutOfNexoRoom = false -- set by the client while the battle's room can't be reached

function HUDPage:OnCreate()
    CS.HUDPageProxy.Clear() -- the client knows the last battle's page
    self:Tell('')
    local hasKeys = UI.Host.IsDesktop
    self.hintsLeft = hasKeys and not Profile:GetBool('KnowsFlightKeys', false) and HintSeconds - secondsFlown or 0
    self:SetActive('Help', self.hintsLeft > 0)
    CS.Zarn.HUDCameraManager.Init(self.Host:Part('Picture/View', UI.RawImage))
    self.help, self.instruments = self.Host:Part('Help', UI.CanvasGroup), self.Host:Part('Flight', UI.CanvasGroup)
    self.kill = self.Host:Part('Kills/Kill', CS.Zarn.InGameLabelItem)
end

function HUDPage:OnFinishBringIn()
    if CS.Zarn.MiniMapManager.Exist then CS.Zarn.MiniMapManager.Inst:DoScaleDetectRadius(true) end -- missiles lock beyond the near radius
    Spoils.tell() -- of the fight that was left for this one
end

function HUDPage:Update(seconds)
    if self.hasStick ~= steersByStick() then -- the player may switch it in a pause
        self.hasStick = steersByStick()
        self:SetActive('Stick', self.hasStick)
    end
    if FlightKeys.areStale(self) or self.learnt ~= Practice.Learnt then self:ShowKeys() end
    local isPaused = CS.Zarn.TimeEx.IsPaused
    -- The help comes and goes with the instruments, and fades in its last second.
    if self.hintsLeft > 0 then self.help.Alpha = isPaused and 0 or math.min(self.hintsLeft, self.instruments.Alpha) end
    if isPaused then return end
    if self.hintsLeft > 0 then self:CountHints(seconds) end
    if self.isWatching then Spectator.update(self) end
    if self.tipLeft then self:CountTip(seconds) end
end

function HUDPage:ShowKeys()
    self:SetText('LookAround', FlightKeys.tip('LookAroundTip'))
    self:ShowSteering()
    self.learnt = Practice.Learnt
    if self.hintsLeft <= 0 then return end
    self.model.Hints = FlightKeys.items(FlightKeys.unlearnt())
    self:SetActive('Hints', #self.model.Hints > 0)
end

function HUDPage:ShowSteering()
    self.hasSteering = not self.hasPad and secondsFlown < SteeringSeconds
    self:SetActive('Steering', self.hasSteering)
end

function HUDPage:CountHints(seconds)
    if self.kill.VisibleHint then self.hintsLeft = math.min(self.hintsLeft, 1) end
    self.hintsLeft, secondsFlown = self.hintsLeft - seconds, secondsFlown + seconds
    if self.hasSteering and secondsFlown >= SteeringSeconds then self:ShowSteering() end
    if self.hintsLeft > 0 then return end
    self:SetActive('Help', false)
    Profile:SetBool('KnowsFlightKeys', true)
end

-- A few words below the compass, which stay until the next ones if no time is given. Without words it is said there who is watched.
-- Before their time is up, the optional function isDone can end them by returning true.
function HUDPage:Tell(text, seconds, isDone)
    if text == '' then text = Spectator.describe(self) end
    self:SetText('Tip', text)
    self:SetActive('Notice', text ~= '')
    self.tipLeft, self.isTipDone = seconds, isDone
end

function HUDPage:CountTip(seconds)
    self.tipLeft = self.tipLeft - seconds
    if self.tipLeft <= 0 or self.isTipDone and self.isTipDone() then self:Tell('') end
end

-- Called by the client when a manoeuvre needs more energy than there is.
function HUDPage:EnableEnergyAnim(enabled) self:Flash('Warning', enabled and 1 or 0, 1.5) end

-- Called by the client when a film takes the page away under the player's finger.
function HUDPage:CannonBtnRelease() self.Host:Part('Weapons/Cannon', CS.Zarn.BattleButton):Release() end

-- Called by the client when the player's plane is lost: a button that is still held must not work on.
function HUDPage:ResetBtnClickMask()
    for _, button in pairs(self.Host.WorldObject:GetComponentsInChildren(CS.Zarn.BattleButton, true)) do button:Release() end
end

-- Called by the client in a room, while the player has no plane. "Long time" means that he gets no other.
function HUDPage:SetInWatching(isWatching)
    self.isWatching = isWatching
    Spectator.show(self, nil)
end

function HUDPage:GetInWatching() return self.isWatching == true end

function HUDPage:SetInLongTimeWatching(isOut) self.isOut = isOut end

function HUDPage:GetInLongTimeWatching() return self.isOut == true end

function HUDPage:ShowDamage() self:Flash('Damage', 0.35, 0.4) end

-- Shows a part for a moment.
function HUDPage:Flash(name, alpha, seconds)
    local group = self.Host:Part(name, UI.CanvasGroup)
    UI.Tweens.Kill(group)
    group.Alpha = alpha
    UI.Tweens.To(function() return group.Alpha end, function(value) group.Alpha = value end, 0.0, seconds, group)
end

return HUDPage
