namespace Zarn;

/// <summary>Base of all AI states, with helpers that most of them need.</summary>
public abstract class AIPlaneState : IAIPlaneState
{
    protected AIPlaneEntity entity;

    public abstract AIPlaneStateType StateType { get; }

    public int Substep { get; protected set; }

    protected AIPlaneStateMachine Machine => entity.MajorStateMachine;

    protected Transform Plane => entity.AITrans;

    /// <summary>Only valid after <see cref="AIPlaneEntity.HasTarget"/> was checked.</summary>
    protected Transform Target => entity.AttackTarget!;

    /// <inheritdoc cref="Target"/>
    protected Vector3 ToTarget => Target.Position - Plane.Position;

    public virtual void Enter(AIPlaneEntity entity) => this.entity = entity;

    public abstract bool Excute();

    public virtual void Exit() { }

    /// <summary>Selects the next major state. Returns false, which is the result of a major state that has ended.</summary>
    protected bool HandOver()
    {
        Machine.ReselectState();
        return false;
    }

    /// <summary>The aim point for flying in a direction.</summary>
    protected Vector3 AimAlong(Vector3 direction) => Plane.Position + Mathx.Normalize(direction) * AIUtils.DIR_DIS;

    protected void SteerTo(Vector3 point) => AIUtils.RotateTowardPosition(entity, point, entity.RotateSpeed);
}
