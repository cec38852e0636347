namespace Torvane;

/// <summary>Nobody runs into the mark of a heavy blow by himself, whoever makes it: he waits at its edge. Who steers goes where he wants.</summary>
public partial class BrevantCharacterController
{
    private const float EdgeOfMark = 0.7f;
    private const float FarthestWayBack = 1.6f;
    private const float Detour = 35; // degrees: whoever goes around others doesn't run straight at his foe

    private bool IsBeforeMark(Vector3 wanted)
    {
        var place = EntityTransform.Position;
        if (TargetGameEntity is not BaseCharacterEntity || IsMarked(place))
            return false;
        var next = MapPlane.Along(wanted - place).Normalized() * EdgeOfMark;
        return IsMarked(place + next)
            || IsMarked(place + Vector3.Transform(next, Angles.FromEuler(0, Detour, 0)))
            || IsMarked(place + Vector3.Transform(next, Angles.FromEuler(0, -Detour, 0)));
    }

    // Who has only just run into it when it appears runs no deeper.
    private Vector3? FindWayBackFromMark(Vector3 wanted)
    {
        var place = EntityTransform.Position;
        if (autoCombat || TargetGameEntity is not BaseCharacterEntity || !IsMarked(place) || !IsMarked(wanted))
            return null;
        var back = place - MapPlane.Along(wanted - place).Normalized() * FarthestWayBack;
        return IsMarked(back) ? null : back;
    }

    private bool IsMarked(Vector3 place) =>
        TargetGameEntity is BaseCharacterEntity foe && HeavyBlow.IsAimedAt(place, foe) || FindStriker(place) is not null;
}
