namespace Zarn.Varnel;

/// <summary>A request to the SDK server. Headers and form fields are sent in their order.</summary>
[NotForScripts]
public class WebApiRequest
{
    public HttpMethodType Method { get; set; }

    /// <summary>An object that is sent as JSON instead of the form.</summary>
    public object? Body { get; set; }

    /// <summary>Overrides the content type of the body or the form.</summary>
    public string? ContentType { get; set; }

    public KeyValuePair<string, string?>[]? Headers { get; set; }
    public KeyValuePair<string, string?>[]? Querys { get; set; }
    public KeyValuePair<string, string?>[]? Forms { get; set; }
}
