namespace Zarn.Varnel;

[PublicApi]
public static class IapServerExtensions
{
    public const string InvokeKeyPrefix = IapServer.InvokeKeyPrefix;
}
