namespace RoomServer;

// What players may say, and for which units.
abstract partial class Battle
{
    const int MaxEventLength = 1024;

    public void OnEvent(Member from, Message message)
    {
        if (message.Code is Code.Ping or Code.Lua) return; // answers to requests that this server does not make
        if (message.Bytes.Length > MaxEventLength) throw new InvalidDataException("an event that is too long");
        var content = message.ReadValue() as Table ?? [];
        var sender = from.Seat ?? throw new InvalidDataException("an event before the battle");
        if (!IsFirstCopy(sender, message.Code, content)) return;

        switch (message.Code)
        {
            case Code.ChangeSceneState:
                if (!sender.IsLoaded) OnLoaded(sender);
                break;
            case Code.LoadingSceneUnloaded:
                break;
            case Code.ClientRequestSyncFullPilotData:
                if (sender.IsPlaying) SendAllPilots(sender);
                break;
            case Code.UpdateActorProperty:
                ChangeTeam(sender, content.Int(Key.TeamId) ?? 0);
                break;
            case Code.EarlyExit:
                sender.Position = content.Optional(Key.Position, sender.Position);
                GiveUp(sender);
                break;
            case Code.PrepareToRejoinGrouop:
                RelayToGroup(sender, message, content);
                break;
            case var _ when phase == Phase.Over || sender.HasLeft:
                break; // shots that were under way
            case var _ when phase == Phase.Loading:
                throw new InvalidDataException("an event before the battle");
            default:
                OnFightEvent(sender, message, content);
                break;
        }

        Settle();
    }

    /// <summary>The unit that the key names, if the sender is the one who drives it.</summary>
    protected BattleUnit DrivenUnit(Seat sender, Table content, byte key = Key.HashCode) =>
        Find(content.Int(key)) is { } unit && Drives(sender, unit) ? unit : throw new InvalidDataException("an event for a unit that the sender does not drive");

    BattleUnit? Find(int? hashCode) => units.Find(unit => unit.HashCode == hashCode);

    bool Drives(Seat sender, BattleUnit? unit) => unit == sender || (unit is { ActorNumber: < 0 or > BattleUnit.LastRealActor } && sender.Member == room.Master);

    /// <summary>
    /// Acknowledges every copy, even of an event that is then refused: the client resends until it is answered. Who is back without a seat has to wait for his
    /// plane, or a crash from before would be lost, and only his own game would know of it.
    /// </summary>
    bool IsFirstCopy(Seat sender, byte code, Table content)
    {
        if (content.Int(Key.UniqueIndex) is not { } index) return true;
        if (!seats.Contains(sender)) return false;
        if (content.Optional(Key.NeedResponse, false)) Send(sender, Code.EventResponse, new Table { [Key.EventCode] = code, [Key.UniqueIndex] = index });
        return sender.IsNew(code, content);
    }

    void OnFightEvent(Seat sender, Message message, Table content)
    {
        switch (message.Code)
        {
            case Code.ApplyDamage:
                OnDamage(sender, content);
                break;
            case Code.CannonFire or Code.MissileFire or Code.DecoyFire:
                OnShot(sender, message, content);
                break;
            case Code.ReleaseColorSmoke or Code.LaserFire or Code.RailGunFire or Code.TankFire:
                CountLaunch(DrivenUnit(sender, content));
                Relay(sender, message);
                break;
            case Code.SendCommand:
                DrivenUnit(sender, content);
                Broadcast(server.Writer.Forward(message, sender.ActorNumber), except: null);
                break;
            case Code.SetMissileTargetNull:
                // Every client reports this for its own copy of a missile. Only the shooter and the target are believed.
                if (Drives(sender, Find(content.Int(Key.AttackerHashCode))) || Drives(sender, Find(content.Int(Key.TargetHashCode)))) Relay(sender, message);
                break;
            default:
                if (!OnOtherEvent(sender, message.Code, content)) throw new InvalidDataException("an event that a player may not raise");
                break;
        }
    }

    void Relay(Seat sender, Message message) => Broadcast(server.Writer.Forward(message, sender.ActorNumber), except: sender);

    void CountLaunch(BattleUnit unit)
    {
        if (!unit.Launches.TryTake(1, NowMs)) throw new InvalidDataException("more shots than a unit can fire");
    }

    void OnShot(Seat sender, Message message, Table content)
    {
        var unit = DrivenUnit(sender, content);
        if (message.Code != Code.CannonFire) CountLaunch(unit); // that one only tells of the trigger
        var fireId = content.Required<int>(Key.FireId);
        var (slot, amount) = message.Code switch
        {
            Code.CannonFire => (WeaponSlot.Cannon, content.Required<bool>(Key.IsCannonPressed) ? 0 : content.Int(Key.CannonConsumeCount) ?? 0),
            Code.MissileFire => ((unit as Seat)?.MissileSlot(content.Int(Key.WeaponId) ?? 0) ?? WeaponSlot.Missile, 1),
            _ => (WeaponSlot.Decoy, 1),
        };

        Relay(sender, message);
        unit.SetQuietly(slot.FireIdKey, fireId);
        if (unit == sender && sender.Consume(slot, amount))
            Send(sender, Code.SwitchWeapon, new Table { [Key.HashCode] = sender.HashCode, [Key.WeaponType] = slot.Type, [slot.PropertyKey] = sender.Weapon(slot) });
    }

    void ChangeTeam(Seat sender, int teamId)
    {
        sender.Actor[Key.TeamId] = teamId;
        foreach (var player in Seated) Send(player, Code.UpdateActorProperty, new Table { [Key.ActorNr] = sender.ActorNumber, [Key.TeamId] = teamId });
    }

    /// <summary>After the battle a group's master tells its members where the group meets again.</summary>
    void RelayToGroup(Seat sender, Message message, Table content)
    {
        if (!sender.Actor.Required<bool>(Key.IsGroupMaster) || content.Int(Key.GroupIdHashCode) is not { } group || sender.Actor.Int(Key.GroupIdHashCode) != group)
            throw new InvalidDataException("a group message that is not from the group's master");

        var forwarded = server.Writer.Forward(message, sender.ActorNumber).ToArray();
        foreach (var seat in seats.Where(seat => seat.Actor.Int(Key.GroupIdHashCode) == group))
        {
            seat.GroupMessage = forwarded;
            if (seat != sender) seat.Member?.Send(forwarded);
        }
    }
}
