using System.Collections;

namespace Zarn;

/// <summary>
/// A carousel of its children, each of which has a button. A drag, or a click on a card at the side, moves it by one card. The new current card's
/// button is clicked, so that its listeners are notified.
/// </summary>
public class CardScroller : SceneBehaviour, IBeginDragHandler, IDragHandler
{
    const float DragPixels = 50;

    [Stored] public float cardSpacing = 250;
    [Stored] public float moveDuration = 0.5f;
    [Stored] public float centerScale = 1;
    [Stored] public float sideScale = 0.8f;
    [Stored] public float otherScale = 0.5f;

    /// <summary>The active cards in child order.</summary>
    public readonly List<CardItem> cards = [];

    Vector2 dragStartPos;

    public int currentIndex { get; private set; }

    public bool isAnimating { get; private set; }

    public int totalCards => cards.Count;

    /// <summary>Registers the cards and makes the first one current, without moving any.</summary>
    public void InitializeCards()
    {
        StopRoutines();
        (currentIndex, isAnimating) = (0, false);
        cards.Clear();
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var card = Transform.Child(i).GetComponent<CardItem>().OrNull() ?? Adopt(Transform.Child(i).WorldObject, i);
            if (card.WorldObject.ActiveSelf) cards.Add(card);
        }
    }

    /// <summary>Registers the cards and jumps to one. An invalid index moves nothing.</summary>
    public void SetCurrentIndex(int index)
    {
        InitializeCards();
        if (index < 0 || index >= totalCards) return;
        currentIndex = index;
        UpdateAllCards(immediate: true);
    }

    public void UpdateAllCards(bool immediate)
    {
        for (var i = 0; immediate && i < cards.Count; i++) Blend(i, default, default, 1);
    }

    public float CalculateScale(int relativePos) => Math.Abs(relativePos) switch { 0 => centerScale, 1 => sideScale, _ => otherScale };

    public float EaseOutQuad(float t) => Ease.OutQuad.At(t);

    /// <summary>Starts a move to the left (-1) or right (1), unless one is in progress.</summary>
    public void Step(int direction)
    {
        if (!isAnimating) StartRoutine(SwitchCards(direction));
    }

    public IEnumerator SwitchCards(int direction)
    {
        if (totalCards < 1)
        {
            InitializeCards();
            yield break;
        }

        var target = Math.Clamp(currentIndex + direction, 0, totalCards - 1);
        if (target == currentIndex) yield break;

        var starts = cards.ConvertAll(card => (card.Transform.LocalPosition, card.Transform.LocalScale));
        (currentIndex, isAnimating) = (target, true);
        cards[target].GetComponent<Button>().OrNull()?.OnClick.Raise();
        for (var elapsed = 0f; elapsed < moveDuration && isAnimating; elapsed += Time.Delta)
        {
            for (var i = 0; i < cards.Count; i++) Blend(i, starts[i].LocalPosition, starts[i].LocalScale, EaseOutQuad(elapsed / moveDuration));
            yield return null;
        }

        Settle();
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (!isAnimating) dragStartPos = pointer.Position;
    }

    public void OnDrag(PointerEvent pointer)
    {
        var way = pointer.Position.X - dragStartPos.X;
        if (isAnimating || MathF.Abs(way) <= DragPixels) return;
        dragStartPos = pointer.Position;
        Step(way > 0 ? -1 : 1);
    }

    /// <summary>Completes a move in progress, because deactivation ends its routine.</summary>
    protected override void OnDisabled()
    {
        if (isAnimating) Settle();
    }

    CardItem Adopt(WorldObject child, int index)
    {
        var card = child.AddComponent<CardItem>();
        card.Initialize(index);
        child.GetComponent<Button>().OrNull()?.OnClick.AddListener(() => Step(Math.Sign(cards.IndexOf(card) - currentIndex)));
        return card;
    }

    void Settle()
    {
        UpdateAllCards(immediate: true);
        isAnimating = false;
    }

    /// <summary>Puts a card part of the way from a start to its resting place.</summary>
    void Blend(int index, Vector3 startPos, Vector3 startScale, float progress)
    {
        if (!cards[index].Exists()) return;
        var (card, place) = (cards[index].Transform, index - currentIndex);
        card.LocalPosition = Mathx.Lerp(startPos, new Vector3(cardSpacing * place, 0, 0), progress);
        card.LocalScale = Mathx.Lerp(startScale, new Vector3(CalculateScale(place)), progress);
    }
}
