namespace Zarn.ZarnID;

/// <summary>The content of an agreement pop-up.</summary>
public enum AgreementType
{
    /// <summary>User agreement and privacy policy in one text.</summary>
    Common = 0,
    Agreement = 1,
    Privacy = 2,
}
