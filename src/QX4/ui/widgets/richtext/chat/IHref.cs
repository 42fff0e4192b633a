/// <summary>A link that <see cref="ChatMsgConvert"/> made of a token.</summary>
public interface IHref
{
    HrefType HrefType { get; }

    /// <summary>The whole markup of the link.</summary>
    string Href { get; }
}
