namespace RoomServer;

/// <summary>Every lost plane is a point for the other side, whatever brought it down.</summary>
sealed class TeamFight(BattleSetup setup) : TwoSides(setup)
{
    protected override void OnDestroyed(BattleUnit victim, BattleUnit? killer)
    {
        AddPoint(Opposite(victim.Camp));
        ReviveLater(victim);
    }
}
