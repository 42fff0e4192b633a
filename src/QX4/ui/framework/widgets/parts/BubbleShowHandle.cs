/// <summary>Shows a bubble while its widget is pressed for more than a second.</summary>
public class BubbleShowHandle : SceneBehaviour, IPointerDownHandler, IPointerUpHandler
{
    [Stored] public WorldObject? mBubble;

    /// <summary>Seconds of the press that have begun.</summary>
    float mTime;

    public void OnPointerDown(PointerEvent pointer)
    {
        EndPress();
        CallRepeating(nameof(CountTime), 0, 1);
    }

    public void OnPointerUp(PointerEvent pointer) => EndPress();

    public void CountTime() => mTime++;

    protected override void OnUpdate() => mBubble.OrNull()?.SetActive(mTime > 1);

    /// <summary>Ends the press, because a hidden widget doesn't receive the release.</summary>
    protected override void OnDisabled() => EndPress();

    void EndPress()
    {
        CancelCalls(nameof(CountTime));
        mTime = 0;
    }
}
