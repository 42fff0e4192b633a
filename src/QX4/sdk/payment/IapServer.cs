namespace Zarn.Varnel;

/// <summary>Not built yet: the verbs. The client of the payment server at one endpoint.</summary>
[NotForScripts]
public partial class IapServer(IRpcClient? client)
{
    public IRpcClient? Client { get; } = client;
}
