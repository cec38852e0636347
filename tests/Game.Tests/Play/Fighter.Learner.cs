/*
 * Walks the hero out of the mark of a heavy blow by holding down one movement key, and lets him
 * strike otherwise. StepAside keeps between calls which foe he is stepping away from and which he
 * overlooks. FindWayOut picks the key, and StandStill lets go of it once FindBlow gives another
 * foe or none.
 */
using Engine.Devices;
using Engine.Pictures;

namespace Play;

// Somebody in his first hours: he has learnt to walk out of the marks, but sees only two of three, and forgets his skills.
internal sealed partial class Fighter
{
    private const float LongestStep = 3.5f;
    private const int Overlooks = 3;

    private int marksSeen;
    private BaseMonsterCharacterEntity? overlooked;
    private BaseMonsterCharacterEntity? stepsFrom;

    private void StepAside()
    {
        var blow = FindBlow();
        if (blow is null)
            overlooked = null;
        if (stepsFrom is not null && stepsFrom != blow)
            StandStill();
        if (blow is null || blow == overlooked || !HeavyBlow.IsAimedAt(Hero.EntityTransform.Position, blow))
        {
            // While he still steps from this blow he neither strikes nor lets go, even when he is
            // already out of the mark.
            if (stepsFrom is null)
                Strike();
            return;
        }
        if (stepsFrom == blow)
            return;
        // Counts only marks he stands in: he leaves the first and second and stays in the third,
        // since 3 % 3 is 0.
        if (++marksSeen % Overlooks == 0)
        {
            overlooked = blow;
            return;
        }
        Controller.ClearTarget(false);
        stepsFrom = blow;
        Keyboard.Set(FindWayOut(blow), true);
    }

    private void StandStill()
    {
        stepsFrom = null;
        foreach (var key in ways)
            Keyboard.Set(key, false);
    }

    private Key FindWayOut(BaseMonsterCharacterEntity blow)
    {
        var forward = MapPlane.Along(Camera.Main!.Transform.Forward).Normalized();
        var right = Vector3.Cross(forward, Vector3.UnitY);
        // All four ways are tried at 0.5, then at 1 and so on up to 3, so the shortest way out
        // wins and D wins a tie.
        for (var step = 0.5f; step < LongestStep; step += 0.5f)
        {
            foreach (var (key, way) in new[] { (Key.D, right), (Key.A, -right), (Key.S, -forward), (Key.W, forward) })
            {
                var place = Hero.EntityTransform.Position + way * step;
                if (!HeavyBlow.IsAimedAt(place, blow) && foes.TrueForAll(foe => Vector3.Distance(foe.EntityTransform.Position, place) > 1))
                    return key;
            }
        }
        return Key.S;
    }
}
