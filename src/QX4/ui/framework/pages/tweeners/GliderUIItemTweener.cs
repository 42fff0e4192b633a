/// <summary>
/// Has subclasses prepare what their tweens need when they are created.
/// </summary>
public abstract class GliderUIItemTweener : UIItemTweener
{
    protected override void OnCreated() => InitTweenParams();

    protected abstract void InitTweenParams();
}
