namespace Zarn;

/// <summary>The result of a reported battle for the player.</summary>
[PublicApi]
public enum MailGameResult
{
    Result_Lose = -1,
    Result_Draw = 0,
    Result_Win = 1,
}
