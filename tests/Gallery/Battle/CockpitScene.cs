using System.Collections;
using Zarn;

namespace Gallery.Battle;

/// <summary>The same fight from the cockpit: no panel of the HUD may lie on its instruments.</summary>
public sealed class CockpitScene : CampaignHudScene
{
    public override string Title => "A campaign's HUD in the cockpit";

    public override void Build()
    {
        base.Build();
        CameraManager.Inst.StartRoutine(Enter());
    }

    static IEnumerator Enter()
    {
        yield return null;
        CameraManager.Inst.SwitchCamera(CameraType.EngineRoomCam);
    }
}
