namespace Zarn.Varnel;

/// <summary>The store's result of a payment.</summary>
public class SDKPayResult : ApiResult
{
    public SDKPayResult(int code, string? message) : base(code, message) { }

    /// <summary>Creates a success. Text is kept unchanged, anything else is converted to JSON.</summary>
    public SDKPayResult(object? data) => Data = data as string ?? Json.From(data);

    /// <summary>The store's data as JSON.</summary>
    [NotLogged] public string? Data { get; set; }
}
