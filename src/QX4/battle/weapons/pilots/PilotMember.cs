namespace Zarn;

/// <summary>A pilot of a player.</summary>
public class PilotMember
{
    public const string Key_Id = "Id";
    public const string Key_Skill = "Skill";
    public const string Key_Exp = "Exp";
    public const string Key_CfgId = "CfgId";
    public const string Key_Auth = "Auth";
    public const string Key_Grade = "Grade";
    public const string Key_Coat = "Coat";
    public const string Key_Plane = "Plane";
    public const string Key_Prof = "Prof";
    public const string Key_Suit = "Suit";
    public const string SkillKey_Id = "id";
    public const string SkillKey_Level = "lv";

    /// <summary>Among the player's pilots.</summary>
    public int Id;
    public int Exp;

    /// <summary>In the table of pilots.</summary>
    public int CfgId;
    public int Auth;
    public int Grade;

    /// <summary>0 for none.</summary>
    public int Coat;

    /// <summary>The plane that it flies.</summary>
    public int Plane;

    /// <summary>Percent.</summary>
    public int Prof;
    public int Suit;
    public List<PilotMemberSkill> Skill = [];

    /// <summary>0 for a skill that it has not learnt.</summary>
    public int GetSkillLevel(int skillId) => Skill.Find(skill => skill.SkillId == skillId)?.SkillLevel ?? 0;

    public CallArgPilotMember ToCallArgPilotMember() => new()
    {
        Plane = Plane,
        CfgId = CfgId,
        Exp = Exp,
        Auth = Auth,
        Grade = Grade,
        Prof = Prof,
        Coat = Coat,
        Suit = Suit,
    };

    public override string ToString() =>
        $"PilotMember: Id:{Id}, Plane={Plane}, CfgId={CfgId}, Exp={Exp}, Auth={Auth}, Grade={Grade}, Prof={Prof}, Coat={Coat}, Skill={Json.Write(Skill)}";
}
