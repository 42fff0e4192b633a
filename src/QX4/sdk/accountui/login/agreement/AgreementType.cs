namespace Zarn.ZarnID;

/// <summary>What an agreement pop-up shows.</summary>
public enum AgreementType
{
    /// <summary>Agreement and policy in one text.</summary>
    Common = 0,
    Agreement = 1,
    Privacy = 2,
}
