namespace Zarn;

/// <summary>A module of the game server, with its methods.</summary>
public class ServerLogicModule
{
    public string file = "";
    public List<ServerLogicModuleApi> methods = [];
}
