namespace Zarn;

/// <summary>A building that a <see cref="TowerRenderer"/> draws. It is visible while its object is active.</summary>
public class Tower : SceneBehaviour
{
    TowerRenderer? picture;
    int number;

    public void Init(TowerRenderer picture, int number) => (this.picture, this.number) = (picture, number);

    protected override void OnEnabled() => picture.OrNull()?.Switch(number, true);

    protected override void OnDisabled() => picture.OrNull()?.Switch(number, false);
}
