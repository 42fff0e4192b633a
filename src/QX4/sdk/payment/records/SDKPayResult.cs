namespace Zarn.Varnel;

/// <summary>The store's answer to a payment.</summary>
public class SDKPayResult : ApiResult
{
    public SDKPayResult(int code, string? message) : base(code, message) { }

    /// <summary>A success. A text is kept unchanged, anything else is written as JSON.</summary>
    public SDKPayResult(object? data) => Data = data as string ?? Json.From(data);

    /// <summary>JSON text.</summary>
    [NotLogged] public string? Data { get; set; }
}
