namespace Zarn;

/// <summary>Marks a card that a <see cref="CardScroller"/> has registered.</summary>
public class CardItem : SceneBehaviour
{
    /// <summary>The card's index among the carousel's children when it was registered.</summary>
    public int Index { get; private set; }

    public void Initialize(int index) => Index = index;
}
