namespace Zarn;

/// <summary>A plane that stands on its wheels with cold engines.</summary>
public class ParkedPlane : SceneBehaviour
{
    const string Nozzles = "Skin/JL";

    protected override void OnCreated()
    {
        if (Transform.Find(Nozzles).OrNull()?.GetComponent<Renderer>() is var glow && glow.Exists()) ModelShader.SetPower(glow, 0);
        WorldObject.AddComponent<GroundShadow>().Height = Transform.Parent.Exists() ? Transform.Parent.Position.Y : 0;
    }
}
