/// <summary>A toggle group that includes all toggles among its direct children.</summary>
public class AdvancedToggleGroup : ToggleGroup
{
    protected override void OnCreated()
    {
        base.OnCreated();
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var toggle = Transform.Child(i).GetComponent<Toggle>();
            if (!toggle.Exists()) continue;
            Register(toggle);
            toggle.Group = this;
        }
    }
}
