-- Lets the player feel the hits that he takes, and hear those that he lands.
local Zarn = CS.Zarn
local Key, Source, Shake, Bus = Zarn.QX4.CloudMsgKey, Zarn.DamageSource, Zarn.ShakeType, CS.Messenger_1(CS.System.Int32)
local DontRequireListener = CS.MessengerMode.DontRequireListener

local HitFeedback = {}

local listener

local function hudEffect(name, class)
    local page = luaPageMgr:GetPage('HUDPage')
    return page and page.Host:Part(name, class)
end

local function onPlayerHit(source)
    if source == Source.Missile then
        Bus.Broadcast('ShakeCameraBegin', Shake.ShootByMissile, DontRequireListener)
        Zarn.UnitsAudioHelper.PlayUIClip('MissileHitOwn')
        local overlay = hudEffect('MissileDamage', Zarn.MissileDamageEffect)
        if overlay then overlay:Enable() end
    elseif source == Source.Cannon then
        Bus.Broadcast('ShakeCameraBegin', Shake.ShootByCannon, DontRequireListener)
        local holes = hudEffect('BulletHoles', Zarn.BulletHoleControl)
        if holes then holes:ShowBulletHole() end
    end
end

local function onDamage(hit)
    local source = hit[Key.DamageSource]
    if Zarn.HashCodeMgr.IsPlayer(hit[Key.HashCode]) then
        onPlayerHit(source)
    elseif source == Source.Cannon and Zarn.HashCodeMgr.IsPlayer(hit[Key.AttackerHashCode]) then
        Zarn.UnitsAudioHelper.PlayUIClip('CannonHitTarget')
    end
end

function HitFeedback.begin() listener = listener or Zarn.MessengerExt.AddListenerWith_Dict_Byte_Object('UnitDecreaseHP', onDamage) end

function HitFeedback.stop()
    if listener then Zarn.MessengerExt.RemoveListenerWith_Dict_Byte_Object('UnitDecreaseHP', listener) end
    listener = nil
end

return HitFeedback
