namespace QEL;

/// <summary>For flat worlds, whose things are hit at no depth.</summary>
public abstract class InteractivePointer2DController : InteractivePointer3DController
{
    protected override InterestObject? RaycastProcess() =>
        base.RaycastProcess() is { } hit ? hit with { HitPosition = hit.HitPosition with { Z = 0 } } : null;
}
