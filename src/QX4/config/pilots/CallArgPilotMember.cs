namespace Zarn;

/// <summary>A player's pilot, as its bonuses are worked out.</summary>
public struct CallArgPilotMember
{
    /// <summary>The plane that it flies.</summary>
    public int Plane;
    public int CfgId;
    public int Exp;
    public int Auth;
    public int Grade;

    /// <summary>Percent.</summary>
    public int Prof;
    public int Coat;
    public int Suit;

    public override readonly string ToString() =>
        $"Plane:{Plane} CfgId:{CfgId} Exp:{Exp} Auth:{Auth} Grade:{Grade} Prof:{Prof} Coat:{Coat}, Suit:{Suit}";
}
