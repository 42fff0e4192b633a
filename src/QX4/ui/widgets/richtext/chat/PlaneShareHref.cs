/// <summary>
/// Result of ChatMsgConvert.ConvertPlane, which sets Href alone and leaves Content null.
/// </summary>
public sealed class PlaneShareHref : IHref
{
    public HrefType HrefType => HrefType.Plane;

    public string? Content { get; set; }

    public string Href { get; set; } = "";
}
