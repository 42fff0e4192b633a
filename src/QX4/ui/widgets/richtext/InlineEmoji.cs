/// <summary>An emoji of a <see cref="LinkImageText"/>.</summary>
/// <param name="Index">The index of its first placeholder in the output text.</param>
/// <param name="Id">A cell of the atlas, or the id of an animated emoji.</param>
public readonly record struct InlineEmoji(int Index, int Id, bool IsAnimated, int Placeholders);
