/*
 * Turns pointer events and a frame's key strokes into caret moves, selections and edits. Strokes
 * run from OnKeys through TakeStrokes and Handle to a shortcut or an editing key; clicks and drags
 * find their position with IndexAt. The anchor is a plain field, whereas setting
 * SelectionFocusPosition clamps focus and calls ShowCaret, so the anchor is written first.
 * ShowCaret measures the text, shifts the label and marks the InputCaret dirty, whose mesh comes
 * from DrawCaret.
 */
namespace OrrinEngine;

/// <summary>Keyboard and pointer handling of the input field, and its caret.</summary>
public partial class InputField
{
    InputCaret? caret;
    /// <summary>
    /// Where the label stood when the caret was created; KeepInView reckons its shift from here.
    /// </summary>
    Vector2 restPosition;
    double shownSince; // the caret starts to blink anew whenever it moves
    bool isDraggingSelection;

    public override void OnPointerDown(PointerEvent pointer)
    {
        var wasFocused = IsFocused;
        base.OnPointerDown(pointer);
        if (pointer.Button != MouseButton.Left || !IsFocused || IndexAt(pointer) is not { } index) return;
        // Shift extends the selection only if the field already had the focus: with anchor 2, a
        // click at 7 selects 2 to 7. ActivateInputField selects everything, so a first click must
        // move the anchor.
        if (!wasFocused || !Input.HasShift) anchor = index;
        SelectionFocusPosition = index;
        if (pointer.ClickCount == 2) SelectWord(index);
        if (pointer.ClickCount == 3) SelectAll();
    }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        // Does nothing if the press already gave the focus, so the caret placed there stays.
        if (pointer.Button == MouseButton.Left) ActivateInputField();
    }

    public virtual void OnBeginDrag(PointerEvent pointer) => isDraggingSelection = IsFocused && pointer.Button == MouseButton.Left;

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (isDraggingSelection && IndexAt(pointer) is { } index) SelectionFocusPosition = index;
    }

    public virtual void OnEndDrag(PointerEvent pointer) => isDraggingSelection = false;

    public override void OnSelected()
    {
        base.OnSelected();
        ActivateInputField();
    }

    public override void OnDeselected()
    {
        // Must come first: once the focus is gone the typed text would be ignored, and OnEndEdit
        // would report a text without it.
        TakeTypedText();
        DeactivateInputField();
        base.OnDeselected();
    }

    public virtual void OnSubmit() => ActivateInputField();

    public virtual bool OnKeys()
    {
        if (!IsFocused) return false;
        var isUsed = TakeStrokes();
        if (isUsed) Input.DropText(); // else it would count again if the field is left in this frame
        return isUsed;
    }

    protected internal override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (!caret.Exists()) return;
        // The fraction of the phase is the place within one blink. At 0.85 a blink takes about
        // 1.18 seconds, with the caret visible for the first 0.59; at 0 the phase stays 0.
        var phase = (Time.RealSinceStartup - shownSince) * CaretBlinkRate;
        caret.IsCulled = !IsFocused || (!HasSelection && phase - Math.Floor(phase) > 0.5);
    }

    /// <summary>Adds the caret, or the selection line by line.</summary>
    internal void DrawCaret(MeshBuilder mesh)
    {
        if (!IsFocused || !TextComponent.Exists()) return;
        // Measures the label's text, not the field's: a password shows one asterisk per code unit,
        // so positions still match.
        layout.Update(TextComponent, TextComponent.text);
        if (!HasSelection)
        {
            var (top, bottom) = layout.HeightOf(layout.LineOf(focus));
            var x = layout.XOf(focus);
            mesh.AddQuad(new Vector2(x, bottom), new Vector2(x + CaretWidth, top), CaretColor, default, Vector2.One);
            return;
        }

        // Each line gets its own share: with lines starting at 0 and 6, a selection from 3 to 8
        // gives a quad from 3 to the first line's end and one from 6 to 8.
        for (var line = layout.LineOf(SelectionStart); line <= layout.LineOf(SelectionEnd); line++)
        {
            var (top, bottom) = layout.HeightOf(line);
            var from = layout.XOf(Math.Max(SelectionStart, layout.StartOf(line)));
            var to = layout.XOf(Math.Min(SelectionEnd, layout.EndOf(line)));
            mesh.AddQuad(new Vector2(from, bottom), new Vector2(to, top), SelectionColor, default, Vector2.One);
        }
    }

    /// <summary>Handles the keys of this frame. False if the last one goes on to the next widget.</summary>
    bool TakeStrokes()
    {
        foreach (var stroke in Input.Strokes)
        {
            if (!IsFocused) return true;
            if (stroke.Key == Key.Tab) return Leave();
            if (stroke.Key == Key.Escape && text == textBefore) return Leave(); // nothing to bring back: the key is meant for the page
            Handle(stroke);
        }

        return !IsFocused || !Navigation.IsGamepadLeaving || Leave();
    }

    /// <summary>Ends the input. Returns false, so that the key goes on to the next widget.</summary>
    bool Leave()
    {
        DeactivateInputField();
        return false;
    }

    /// <summary>Adds text that was typed in the same frame as a click. It counts as typed before the click.</summary>
    void TakeTypedText()
    {
        if (!IsFocused || Input.Text.Length == 0) return;
        Append(Input.Text);
        Input.DropText();
    }

    void Handle(KeyStroke stroke)
    {
        // Strokes that produced characters are text first, so they reach neither shortcuts nor
        // editing keys.
        if (stroke.Length > 0) Append(Input.Text.Slice(stroke.Start, stroke.Length));
        else if (stroke.Key == Key.Escape) Cancel();
        else if (stroke.Key is Key.Enter or Key.PadEnter)
        {
            if (!Input.HasAlt) Confirm(); // with Alt it belongs to the window
        }
        else if (!stroke.HasControl || !HandleShortcut(stroke.Key)) HandleEditingKey(stroke);
    }

    bool HandleShortcut(Key key)
    {
        if (Input.HasAlt) return false;
        switch (key)
        {
            case Key.A: SelectAll(); return true;
            case Key.C: Copy(); return true;
            case Key.V: Append(Input.Clipboard); return true;
            // Cuts only what was copied, so a password stays; in a read-only field DeleteSelection
            // leaves the text and this only copies.
            case Key.X when Copy(): DeleteSelection(); return true;
            default: return false;
        }
    }

    /// <summary>Copies the selection to the clipboard, except from fields that hide their text.</summary>
    bool Copy()
    {
        if (!HasSelection || inputType == InputType.Password) return false;
        Input.Clipboard = text[SelectionStart..SelectionEnd];
        return true;
    }

    void HandleEditingKey(KeyStroke stroke)
    {
        var (hasControl, hasShift) = (stroke.HasControl, stroke.HasShift);
        // Steps by word would betray where the words of a hidden text end.
        var byWord = hasControl && inputType != InputType.Password;
        switch (stroke.Key)
        {
            case Key.Backspace:
                // Selects the word so that DeleteBackward removes it whole: with focus 7 and a
                // word start at 4, 4 to 7 goes.
                if (byWord && !HasSelection) anchor = CaretSteps.WordBefore(text, focus);
                DeleteBackward();
                break;
            case Key.Delete:
                if (byWord && !HasSelection) anchor = CaretSteps.WordAfter(text, focus);
                DeleteForward();
                break;
            case Key.Left:
                // Without Shift a selection collapses to its near end: Left turns 2 to 5 into a
                // caret at 2, Right into one at 5.
                MoveCaret(HasSelection && !hasShift ? SelectionStart : byWord ? CaretSteps.WordBefore(text, focus) : CaretSteps.Before(text, focus), hasShift);
                break;
            case Key.Right:
                MoveCaret(HasSelection && !hasShift ? SelectionEnd : byWord ? CaretSteps.WordAfter(text, focus) : CaretSteps.After(text, focus), hasShift);
                break;
            case Key.Up: MoveCaretByLines(-1, hasShift); break;
            case Key.Down: MoveCaretByLines(1, hasShift); break;
            case Key.Home: MoveCaret(hasControl ? 0 : layout.StartOf(layout.LineOf(focus)), hasShift); break;
            case Key.End: MoveCaret(hasControl ? text.Length : layout.EndOf(layout.LineOf(focus)), hasShift); break;
        }
    }

    void MoveCaret(int position, bool isSelecting)
    {
        // The anchor is not clamped here, so position must lie within the text; otherwise the two
        // ends would differ and form a selection.
        if (!isSelecting) anchor = position;
        SelectionFocusPosition = position;
    }

    void MoveCaretByLines(int lines, bool isSelecting)
    {
        // The caret's x is measured afresh at each step, so passing through a short line loses the
        // former column.
        var line = layout.LineOf(focus) + lines;
        if (line < 0) MoveCaret(0, isSelecting);
        else if (line >= layout.LineCount) MoveCaret(text.Length, isSelecting);
        else MoveCaret(layout.IndexAt(line, layout.XOf(focus)), isSelecting);
    }

    void Confirm()
    {
        if (lineType == LineType.MultiLineNewline)
            Append('\n');
        else
            DeactivateInputField();
    }

    /// <summary>Brings back the text from before the input.</summary>
    void Cancel()
    {
        // Restored before the focus goes, so that OnEndEdit reports the old text; the setter also
        // raises OnValueChanged.
        Text = textBefore;
        DeactivateInputField();
    }

    void SelectWord(int index)
    {
        anchor = CaretSteps.WordBefore(text, index);
        var end = index;
        while (end < text.Length && char.IsLetterOrDigit(text[end])) end++;
        SelectionFocusPosition = end;
    }

    int? IndexAt(PointerEvent pointer)
    {
        if (!TextComponent.Exists()) return null;
        if (!TextComponent.RectTransform.TryGetLocalPoint(pointer.Position, pointer.PressCamera, out var point)) return null;
        return layout.IndexAt(point);
    }

    /// <summary>Draws the caret anew and moves the label so that it is in view.</summary>
    void ShowCaret()
    {
        if (!TextComponent.Exists() || !IsOn) return;
        shownSince = Time.RealSinceStartup;
        // The order matters: KeepInView reads the fresh layout, and CreateCaret has to store
        // restPosition before the label is shifted.
        layout.Update(TextComponent, TextComponent.text);
        if (!caret.Exists()) caret = CreateCaret(TextComponent.RectTransform);
        KeepInView(TextComponent.RectTransform);
        caret.MarkVerticesDirty();
    }

    InputCaret CreateCaret(RectTransform label)
    {
        restPosition = label.AnchoredPosition;
        var part = new WorldObject("Caret", label.Parent) { Layer = label.WorldObject.Layer };
        var rect = part.AddComponent<RectTransform>();
        rect.AnchorMin = label.AnchorMin;
        rect.AnchorMax = label.AnchorMax;
        rect.Pivot = label.Pivot;
        (rect.SizeDelta, rect.AnchoredPosition) = (label.SizeDelta, label.AnchoredPosition);
        // Taking the label's index puts the caret before it among the siblings, so the text is
        // drawn on top.
        rect.SiblingIndex = label.SiblingIndex;
        part.AddComponent<LayoutElement>().IgnoreLayout = true;
        var graphic = part.AddComponent<InputCaret>();
        (graphic.Field, graphic.RaycastTarget) = (this, false);
        return graphic;
    }

    void KeepInView(RectTransform label)
    {
        var room = label.Rect;
        var moved = label.AnchoredPosition - restPosition;
        var x = layout.XOf(focus);
        var (top, bottom) = layout.HeightOf(layout.LineOf(focus));
        // Without focus the label returns to rest. In a single line from 0 to 100 with caret width
        // 1, a caret at 130 needs a shift of 100 - 1 - 130 = -31. The bound from the text's end
        // draws the label back after deletions.
        if (!IsFocused) moved = default;
        else if (IsMultiLine) moved.Y = Math.Clamp(moved.Y, Math.Max(0, room.Min.Y - bottom), Math.Max(0, room.Max.Y - top));
        else moved.X = Math.Clamp(Math.Max(moved.X, Math.Min(0, RoomAfter(text.Length))), Math.Min(0, room.Min.X - x), Math.Min(0, RoomAfter(focus)));

        float RoomAfter(int index) => room.Max.X - CaretWidth - layout.XOf(index);

        label.AnchoredPosition = restPosition + moved;
        if (caret.Exists()) caret.RectTransform.AnchoredPosition = label.AnchoredPosition;
    }
}
