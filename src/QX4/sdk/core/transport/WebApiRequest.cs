namespace Zarn.Varnel;

/// <summary>One call to the SDK server. Pairs are sent in their order.</summary>
[NotForScripts]
public class WebApiRequest
{
    public HttpMethodType Method { get; set; }

    /// <summary>Sent as JSON, in place of the form.</summary>
    public object? Body { get; set; }

    /// <summary>Overrides the type that the body or the form sets.</summary>
    public string? ContentType { get; set; }

    public KeyValuePair<string, string?>[]? Headers { get; set; }
    public KeyValuePair<string, string?>[]? Querys { get; set; }
    public KeyValuePair<string, string?>[]? Forms { get; set; }
}
