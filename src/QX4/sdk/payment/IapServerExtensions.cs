namespace Zarn.Varnel;

public static class IapServerExtensions
{
    public const string InvokeKeyPrefix = IapServer.InvokeKeyPrefix;
}
