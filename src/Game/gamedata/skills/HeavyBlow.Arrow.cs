/*
 * Flies the arrow of a blow as a mere picture, timed by the unscaled clock to arrive as the blow
 * lands. It ends early once its user is gone, dead or no longer using this skill.
 */
namespace Torvane;

public partial class HeavyBlow
{
    private const float Hands = 1.7f;
    private const float Steepness = 0.4f; // the farther it flies, the higher
    private const float Length = 0.7f;

    // If the blow is broken off it doesn't arrive, like the mark.
    private async Task Fly(GameEffect arrow, BaseCharacterEntity user, Vector3 place, float seconds)
    {
        var lands = Time.UnscaledNow + seconds;
        await Wait.UnscaledMilliseconds((int)(seconds * arrowLeaves * 1000));
        // Measured after the wait, so a late start shortens the flight instead of delaying the
        // landing.
        var duration = (float)(lands - Time.UnscaledNow);
        if (duration <= 0 || !user.Exists() || user.UsingSkill != this)
            return;
        var from = user.EntityTransform.Position + Vector3.UnitY * Hands;
        var way = place - from;
        // The height added below is greatest halfway, at a quarter of this: over 10 metres with a
        // peak of 8, rise is 48 and the arrow climbs 12.
        var rise = IsShotAhead ? 0 : 4 * (arrowPeak + way.Length() * Steepness);
        var flying = PoolSystem.GetInstance(arrow, from, Angles.LookRotation(way + Vector3.UnitY * rise))!;
        for (var share = 0f; share < 1; await Wait.Frame)
        {
            if (!flying.Exists())
                return;
            if (!user.Exists() || user.IsDead() || user.UsingSkill != this)
            {
                flying.PushBack();
                return;
            }
            share = Math.Clamp(1 - (float)(lands - Time.UnscaledNow) / duration, 0, 1);
            // The slope of the curve, so that the arrow tips over halfway.
            var heading = (way + Vector3.UnitY * rise * (1 - 2 * share)).Normalized();
            flying.Transform.SetPose(from + way * share + Vector3.UnitY * (rise * share * (1 - share)) - heading * Length, Angles.LookRotation(heading));
        }
    }
}
