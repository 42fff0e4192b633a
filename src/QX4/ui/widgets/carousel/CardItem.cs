namespace Zarn;

/// <summary>Marks a card whose button a <see cref="CardScroller"/> already listens to.</summary>
public class CardItem : SceneBehaviour
{
    /// <summary>Its place among the carousel's children when it was first gathered.</summary>
    public int Index { get; private set; }

    public void Initialize(int index) => Index = index;
}
