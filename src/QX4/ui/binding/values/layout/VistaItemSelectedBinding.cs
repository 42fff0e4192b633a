namespace UIBinding;

/// <summary>Moves its object, a highlight, to the list item with the bound index. 999 and above mean that none is selected.</summary>
public class VistaItemSelectedBinding : NumericBinding
{
    const int NoSelection = 999;

    /// <summary>Frames to wait for a list that is still being filled.</summary>
    const int WaitFrames = 30;

    /// <summary>The parent of the list items.</summary>
    [Stored] public RectTransform? parentRect;

    /// <summary>The parent of the highlight while it is hidden.</summary>
    [Stored] public RectTransform? tempRect;

    [Stored] public Vector3 anchorPos;
    [Stored] public bool defaultShow = true;

    /// <summary>Adds <see cref="evenOffset"/> for items 0, 2, 4 …</summary>
    [Stored] public bool oddDiffEven;

    [Stored] public Vector3 evenOffset;

    /// <summary>The highlight's index among the item's children.</summary>
    [Stored] public int sibling;

    Graphic? graphic;
    int? awaited; // the item that the highlight waits for
    int lastFrame; // of the wait

    protected override void ApplyNewValue(double val)
    {
        awaited = null;
        FindWidget(ref graphic);
        Park();
        var index = (int)val;
        if (index >= NoSelection || !parentRect.Exists()) return;
        if (WorldObject.ActiveInScene) (awaited, lastFrame) = (index, Time.FrameCount + WaitFrames);
        else Place(index);
    }

    /// <summary>
    /// Positions the highlight at the end of the frame, because a list that is refilled in the same frame destroys its old items with everything in
    /// them.
    /// </summary>
    protected override void OnLateUpdate()
    {
        if (awaited is not { } index) return;
        if (parentRect.Exists() && parentRect.ChildCount <= index && Time.FrameCount <= lastFrame) return;
        awaited = null;
        Place(index);
    }

    void Park()
    {
        if (!tempRect.Exists()) return;
        Transform.SetParent(tempRect);
        ShowGraphic(false);
    }

    void Place(int index)
    {
        if (!parentRect.Exists() || index < 0 || index >= parentRect.ChildCount)
        {
            ShowGraphic(false);
            return;
        }

        var rect = RectTransform.Of(this);
        rect.SetParent(parentRect.Child(index));
        rect.SiblingIndex = sibling;
        rect.AnchoredPosition3 = oddDiffEven && index % 2 == 0 ? anchorPos + evenOffset : anchorPos;
        (rect.LocalScale, rect.LocalRotation) = (Vector3.One, Quaternion.Identity);
        ShowGraphic(true);
    }

    void ShowGraphic(bool isShown) => graphic.OrNull()?.Enabled = isShown;
}
