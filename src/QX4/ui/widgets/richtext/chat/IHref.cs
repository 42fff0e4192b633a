/// <summary>A link that <see cref="ChatMsgConvert"/> has created.</summary>
public interface IHref
{
    HrefType HrefType { get; }

    /// <summary>The link's complete markup.</summary>
    string Href { get; }
}
