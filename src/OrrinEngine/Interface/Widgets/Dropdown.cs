namespace OrrinEngine;

/// <summary>Shows the chosen option, and opens a list to choose another.</summary>
/// <remarks>
/// The list is a copy of <see cref="Template"/>, an inactive part with one <see cref="DropdownItem"/> in it; a layout group around
/// that item stacks the rows.
/// </remarks>
public class Dropdown : Selectable, IPointerClickHandler, ISubmitHandler, ICancelHandler
{
    [Stored] int value;
    WorldObject? list;
    WorldObject? blocker;

    [Stored] public RectTransform? Template { get; set; }

    /// <summary>The label that shows the chosen option.</summary>
    [Stored] public Text? CaptionText { get; set; }

    [Stored] public Image? CaptionImage { get; set; }

    [Stored] public List<DropdownOption> Options { get; set; } = [];

    [Stored] public UiEvent<int> OnValueChanged { get; set; } = new();

    /// <summary>Index of the chosen option; −1 for none. A change raises the event.</summary>
    public int Value
    {
        get => value;
        set => Set(value, notify: true);
    }

    public bool IsOpen => list.Exists();

    public void SetWithoutNotify(int value) => Set(value, notify: false);

    public void ClearOptions()
    {
        Options.Clear();
        value = 0;
        RefreshShownValue();
    }

    public void AddOptions(IEnumerable<string> texts)
    {
        foreach (var text in texts) Options.Add(new DropdownOption(text));
        RefreshShownValue();
    }

    public void AddOptions(IEnumerable<DropdownOption> options)
    {
        Options.AddRange(options);
        RefreshShownValue();
    }

    /// <summary>Updates the shown option after its text or picture has changed.</summary>
    public virtual void RefreshShownValue()
    {
        var option = value >= 0 && value < Options.Count ? Options[value] : null;
        if (CaptionText.Exists()) CaptionText.text = option?.Text ?? "";
        if (!CaptionImage.Exists()) return;
        CaptionImage.Sprite = option?.Picture;
        CaptionImage.Enabled = CaptionImage.Sprite.Exists();
    }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left) Show();
    }

    public virtual void OnSubmit() => Show();

    public virtual void OnCancel() => Hide();

    /// <summary>Opens the list.</summary>
    public void Show()
    {
        if (!IsOn || !IsInteractable() || IsOpen || !Template.Exists()) return;
        var canvas = GetComponentInParent<Canvas>();
        if (!canvas.Exists()) return;
        var root = canvas.Root;
        blocker = CreateBlocker(root);
        list = CreateList(Template.WorldObject, root);
        FillList(list);
        PlaceList((RectTransform)list.Transform, root.RectTransform);
    }

    /// <summary>Closes the list.</summary>
    public void Hide()
    {
        if (!IsOpen) return;
        DestroyList(list!);
        list = null;
        if (blocker.Exists()) DestroyBlocker(blocker);
        blocker = null;
        if (IsOn) Select();
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        if (Template.Exists()) Template.WorldObject.SetActive(false);
        RefreshShownValue();
    }

    protected internal override void OnDisabled()
    {
        Hide();
        base.OnDisabled();
    }

    /// <summary>Creates the invisible area that covers the screen while the list is open. A click on it closes the list.</summary>
    protected virtual WorldObject CreateBlocker(Canvas root)
    {
        var cover = new WorldObject("Blocker", root.Transform) { Layer = root.WorldObject.Layer };
        var rect = cover.AddComponent<RectTransform>();
        rect.AnchorMin = Vector2.Zero;
        rect.AnchorMax = Vector2.One;
        rect.SizeDelta = Vector2.Zero;
        cover.AddComponent<HitArea>();
        var button = cover.AddComponent<Button>();
        button.Transition = WidgetTransition.None;
        button.OnClick.AddListener(Hide);
        return cover;
    }

    protected virtual void DestroyBlocker(WorldObject blocker) => Engine.Destroy(blocker);

    /// <summary>Copies the template and brings the copy to the front.</summary>
    protected virtual WorldObject CreateList(WorldObject template, Canvas root)
    {
        var copy = Engine.Instantiate(template, template.Transform.Parent);
        copy.Name = "List";
        var rect = (RectTransform)copy.Transform;
        var size = rect.Rect.Size;
        rect.SetParent(root.Transform);
        rect.SetSize(0, size.X);
        rect.SetSize(1, size.Y);
        copy.SetActive(true);
        return copy;
    }

    protected virtual void DestroyList(WorldObject list) => Engine.Destroy(list);

    /// <summary>Creates the row of one option. Called for each option whenever the list opens.</summary>
    protected virtual DropdownItem CreateItem(DropdownItem template, int index)
    {
        var option = Options[index];
        var item = Engine.Instantiate(template, template.Transform.Parent);
        item.Name = $"Item {index}: {option.Text}";
        (item.Owner, item.Index) = (this, index);
        item.SetWithoutNotify(index == value);
        if (item.Label.Exists()) item.Label.text = option.Text;
        if (item.Picture.Exists())
        {
            item.Picture.Sprite = option.Picture;
            item.Picture.Enabled = option.Picture.Exists();
        }

        item.WorldObject.SetActive(true);
        return item;
    }

    void FillList(WorldObject list)
    {
        var template = list.GetComponentInChildren<DropdownItem>(includeInactive: true);
        if (!template.Exists())
        {
            Log.Error("The template of a dropdown needs a DropdownItem.", this);
            return;
        }

        template.WorldObject.SetActive(false);
        for (var i = 0; i < Options.Count; i++)
        {
            var item = CreateItem(template, i);
            if (i == value) item.Select();
        }
    }

    /// <summary>Makes the list no longer than its rows, and opens it upwards where there is no room below.</summary>
    void PlaceList(RectTransform list, RectTransform root)
    {
        var view = list.GetComponentInChildren<ScrollRect>();
        if (view.Exists() && view.Content.Exists())
        {
            LayoutRebuilder.RebuildNow(view.Content);
            var spare = view.ViewRect.Rect.Height - view.Content.Rect.Height;
            if (spare > 0) list.SetSize(1, list.Rect.Height - spare);
            if (EventSystem.Selected.OrNull()?.Transform is RectTransform chosen) view.Reveal(chosen);
        }

        Span<Vector3> corners = stackalloc Vector3[4];
        list.GetWorldCorners(corners);
        if (root.InverseTransformPoint(corners[0]).Y >= root.Rect.Min.Y) return;
        RectTransform.GetWorldCorners(corners);
        var top = root.InverseTransformPoint(corners[1]).Y;
        var position = list.LocalPosition;
        position.Y = top + list.Rect.Height * list.Pivot.Y;
        list.LocalPosition = position;
    }

    void Set(int next, bool notify)
    {
        next = Math.Clamp(next, -1, Math.Max(0, Options.Count - 1));
        if (value == next) return;
        value = next;
        RefreshShownValue();
        if (notify) OnValueChanged.Raise(next);
    }
}
