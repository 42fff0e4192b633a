namespace UIBinding;

/// <summary>Shows or hides a graphic. Its object stays active.</summary>
public class VistaVisibleBinding : BooleanBinding
{
    [Stored] public Graphic? Graphic;

    protected override void OnValidate()
    {
        base.OnValidate();
        FindWidget(ref Graphic);
    }

    protected override void ApplyNewValue(bool newValue)
    {
        if (Graphic.Exists()) Graphic.Enabled = newValue;
    }
}
