namespace Zarn;

/// <summary>A call of the game server: a method and its arguments.</summary>
public class JsonRPCParam
{
    public string Method;
    public object?[] Values;

    public JsonRPCParam() { }

    public JsonRPCParam(string method, object?[] values) => (Method, Values) = (method, values);
}
