namespace Zarn.Varnel;

/// <summary>Not built yet: the verbs. The client of the account server at one endpoint.</summary>
[NotForScripts]
public partial class UserServer(IRpcClient? client)
{
    public IRpcClient? Client { get; } = client;
}
