namespace Zarn;

public class ServerLogicModuleApiParameter
{
    public string name = "";
}
