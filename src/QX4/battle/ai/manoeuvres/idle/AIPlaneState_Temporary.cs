namespace Zarn;

/// <summary>Keeps the attitude for a second or two. It is a placeholder for developing new manoeuvres, which no brain enters by itself.</summary>
[PublicApi]
public class AIPlaneState_Temporary : AIPlaneState
{
    AITimer sustain;

    public override AIPlaneStateType StateType => AIPlaneStateType.Temporary;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        sustain.Start(Rng.Range(1f, 2f));
    }

    public override bool Excute() => !sustain.IsDue || HandOver();
}
