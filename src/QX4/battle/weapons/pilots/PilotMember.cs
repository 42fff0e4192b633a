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

    /// <summary>The pilot's id in the player's roster.</summary>
    public int Id;
    public int Exp;

    /// <summary>The pilot's id in the pilot table.</summary>
    public int CfgId;
    public int Auth;
    public int Grade;

    /// <summary>The pilot's coat; 0 for none.</summary>
    public int Coat;

    /// <summary>The plane that the pilot flies.</summary>
    public int Plane;

    /// <summary>The pilot's proficiency in percent.</summary>
    public int Prof;
    public int Suit;
    public List<PilotMemberSkill> Skill = [];

    /// <summary>The level of a skill; 0 if the pilot doesn't have it.</summary>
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
