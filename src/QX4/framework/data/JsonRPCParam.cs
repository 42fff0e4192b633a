namespace Zarn;

/// <summary>A request to the game server: a method and its arguments.</summary>
public class JsonRPCParam
{
    public string Method;
    public object?[] Values;

    public JsonRPCParam() { }

    public JsonRPCParam(string method, object?[] values) => (Method, Values) = (method, values);
}
