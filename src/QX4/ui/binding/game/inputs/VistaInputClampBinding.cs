/*
 * Each edit of the field goes through SetBoundValue, which clamps a number and writes the result
 * to both the model and the field. Values from the model are shown without clamping.
 */
using System.Globalization;

namespace UIBinding;

/// <summary>Limits an entered number to a range, whose limits can come from the model. Other text is not changed.</summary>
public class VistaInputClampBinding : TextBinding
{
    [Stored] public double Min;
    [Stored] public double Max;
    [Stored] public string MinPath = "";
    [Stored] public string MaxPath = "";
    [Stored] public InputField? InputField;

    Property? minProperty;
    Property? maxProperty;

    public override void Bind()
    {
        base.Bind();
        (minProperty, maxProperty) = (FillNumericProperties(ref MinPath, null), FillNumericProperties(ref MaxPath, null));
        // A changed limit also raises this binding's own change handler, so Unbind has to detach
        // both.
        minProperty?.OnChange += OnChange;
        maxProperty?.OnChange += OnChange;
    }

    public override void Unbind()
    {
        base.Unbind();
        minProperty?.OnChange -= OnChange;
        maxProperty?.OnChange -= OnChange;
        (minProperty, maxProperty) = (null, null);
    }

    public void SetBoundValue(string val)
    {
        // Parses independently of the device's locale. NaN is excluded because clamping would
        // leave it NaN.
        if (double.TryParse(val, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out var number) && !double.IsNaN(number))
        {
            // A limit with a path is read again at each edit and replaces the stored number.
            if (MinPath != "") Min = GetNumericValue(minProperty);
            if (MaxPath != "") Max = GetNumericValue(maxProperty);
            // With limits 1 and 10, "1,500" becomes "10" and "0" becomes "1". Numbers within the
            // range are also rewritten, so "007" becomes "7".
            val = (number > Max ? Max : Math.Max(number, Min)).ToString(CultureInfo.InvariantCulture);
        }

        SetValue(val);
        ApplyNewValue(val);
    }

    protected override void FindWidgets() => FindWidget(ref InputField);

    protected override void OnCreated()
    {
        base.OnCreated();
        if (InputField.Exists()) InputField.OnValueChanged.AddListener(SetBoundValue);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (InputField.Exists()) InputField.OnValueChanged.RemoveListener(SetBoundValue);
    }

    protected override void ApplyNewValue(string nv)
    {
        if (InputField.Exists()) InputField.Text = nv;
    }
}
