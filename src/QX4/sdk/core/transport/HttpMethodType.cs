namespace Zarn.Varnel;

/// <summary>The method of a <see cref="WebApiRequest"/>.</summary>
public enum HttpMethodType
{
    Get = 0,
    Post = 1,
    Put = 2,
    Delete = 3,
}
