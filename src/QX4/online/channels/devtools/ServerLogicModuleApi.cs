namespace Zarn;

/// <summary>A method of the game server.</summary>
public class ServerLogicModuleApi
{
    public string methodName = "";
    public string methodComment = "";
    public List<ServerLogicModuleApiParameter> parameters = [];
}
