namespace UIBinding;

/// <summary>An event of a widget and the command that it calls.</summary>
public class TriggerBind
{
    [Stored] public EventTriggerType type;
    [Stored] public string bindFunc = "";
}
