namespace Zarn;

/// <summary>A player's pilot, as input for computing its bonuses.</summary>
public struct CallArgPilotMember
{
    /// <summary>The id of the plane that the pilot flies.</summary>
    public int Plane;
    public int CfgId;
    public int Exp;
    public int Auth;
    public int Grade;

    /// <summary>The pilot's proficiency in percent.</summary>
    public int Prof;
    public int Coat;
    public int Suit;

    public override readonly string ToString() =>
        $"Plane:{Plane} CfgId:{CfgId} Exp:{Exp} Auth:{Auth} Grade:{Grade} Prof:{Prof} Coat:{Coat}, Suit:{Suit}";
}
