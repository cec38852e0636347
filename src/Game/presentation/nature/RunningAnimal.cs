/*
 * Runs an animal along a straight line over the ground; start, way and length describe the line,
 * and gone is how much of it is done. TryBegin lays the line and turns the visit down if IsFree
 * finds something in the way. Move then follows it to its end, with a stop half way for those that
 * cross.
 */
using Engine.Pictures;
using Engine.Space;

namespace Torvane;

internal sealed class RunningAnimal(SmallAnimal kind, Terrain terrain, Transform body) : PassingAnimal(kind, terrain, body)
{
    private const float HalfWay = 12;
    private const float Flight = 22;
    private const float Knee = 0.5f;
    private const float SecondsToLook = 1.8f;

    private readonly ClipPlayer? player = body.GameObject.Get<ClipPlayer>();
    /// <summary>
    /// Fits the steps to the ground covered: a speed of 6 with a clip made for 3 on a body of scale
    /// 0.5 plays at 4. It has to be read here, before TryCome shrinks the body.
    /// </summary>
    private readonly float pace = kind.speed / (kind.running!.Speed * body.LocalScale.Y);
    private Vector3 start;
    private Vector3 way;
    private float length;
    private float gone;
    private float looks;

    private bool Crosses => Kind.habit == AnimalHabit.Crosses;

    protected override bool TryBegin(Vector3 spot, Vector3 visitor)
    {
        var away = Vector3.Normalize((spot - visitor) with { Y = 0 } + new Vector3(0.001f, 0, 0));
        if (Crosses)
        {
            // A quarter turn from the line between player and spot, to either side; the spot is
            // then the middle of the run, where the animal stops to look.
            way = new Vector3(away.Z, 0, -away.X) * (Chance() < 0.5f ? -1 : 1);
            (start, length, looks) = (spot - way * HalfWay, HalfWay * 2, SecondsToLook);
        }
        else
        {
            // At most half a radian to either side of straight away.
            way = Vector3.Transform(away, Quaternion.CreateFromAxisAngle(Vector3.UnitY, Chance() - 0.5f));
            (start, length, looks) = (spot, Flight, 0);
        }
        gone = 0;
        if (!IsFree())
            return false;
        Body.Position = OnGround(start);
        Face(way);
        return true;
    }

    protected override bool Move(Vector3 visitor)
    {
        // While it looks, gone stands still, so the run goes on from the same place.
        if (looks > 0 && gone > length / 2)
        {
            looks -= Time.Delta;
            Play(Kind.resting!, 1);
            return true;
        }
        Play(Kind.running!, pace);
        gone += Kind.speed * Time.Delta;
        Body.Position = OnGround(start + way * gone);
        return gone < length;
    }

    private void Play(AnimationClip clip, float speed)
    {
        if (player is null)
            return;
        player.Play(clip, 0.2f);
        player.Speed = speed;
    }

    // Nobody runs through water, trees or walls.
    private bool IsFree()
    {
        // Tests the line in pieces of 4 m, the last one shorter: 22 m makes five of 4 and one of
        // 2. One piece under water, with more than 2 m between its ends in height, or blocked at
        // knee height refuses the whole run.
        var from = OnGround(start);
        for (var at = 0f; at < length; at += 4)
        {
            var to = OnGround(start + way * Math.Min(at + 4, length));
            var step = to - from;
            var height = step.Length();
            if (Terrain.FindWater(to) is { } water && water > to.Y
                || MathF.Abs(step.Y) > 2
                || Physics.Raycast(from + Vector3.UnitY * Knee, step / height, height, out _, triggers: Triggers.Ignore))
                return false;
            from = to;
        }
        return true;
    }
}
