-- Lets the player feel the hits that he takes, and hear those that he lands.
local Zarn = CS.Zarn
local Key, Source, Shake = Zarn.QX4.CloudMsgKey, Zarn.DamageSource, Zarn.ShakeType

-- Looked up while the battle loads: binding a class at the first hit would stall that frame.
local Victim, Attacker, DamageSource = Key.HashCode, Key.AttackerHashCode, Key.DamageSource
local Cannon, Missile, CannonShake, MissileShake = Source.Cannon, Source.Missile, Shake.ShootByCannon, Shake.ShootByMissile
local isPlayer, playSound = Zarn.HashCodeMgr.IsPlayer, Zarn.UnitsAudioHelper.PlayUIClip
local broadcast, DontRequireListener = CS.Messenger_1(CS.System.Int32).Broadcast, CS.MessengerMode.DontRequireListener

local HitFeedback = {}

local listener, holes, overlay

local function onPlayerHit(source)
    if source == Missile then
        broadcast('ShakeCameraBegin', MissileShake, DontRequireListener)
        playSound('MissileHitOwn')
        overlay:Enable()
    elseif source == Cannon then
        broadcast('ShakeCameraBegin', CannonShake, DontRequireListener)
        holes:ShowBulletHole()
    end
end

local function onDamage(hit)
    if isPlayer(hit[Victim]) then
        onPlayerHit(hit[DamageSource])
    elseif hit[DamageSource] == Cannon and isPlayer(hit[Attacker]) then
        playSound('CannonHitTarget')
    end
end

function HitFeedback.begin(hudPage)
    holes, overlay = hudPage.Host:Part('BulletHoles', Zarn.BulletHoleControl), hudPage.Host:Part('MissileDamage', Zarn.MissileDamageEffect)
    listener = listener or Zarn.MessengerExt.AddListenerWith_Dict_Byte_Object('UnitDecreaseHP', onDamage)
end

function HitFeedback.stop()
    if listener then Zarn.MessengerExt.RemoveListenerWith_Dict_Byte_Object('UnitDecreaseHP', listener) end
    listener, holes, overlay = nil, nil, nil
end

return HitFeedback
