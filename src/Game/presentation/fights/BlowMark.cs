using Engine.Space;

namespace Torvane;

/// <summary>
/// Shows on the ground where a heavy blow will land. A wave runs from its middle and is at the edge when the blow lands; if the blow is
/// broken off it vanishes.
/// </summary>
internal sealed class BlowMark : Component
{
    private const float Reach = 16; // how far it looks for the ground: on a slope the middle of a long one lies far below its user, or above
    private const float Foot = 0.25f; // whoever is hit is seen to stand within the line, not beside it
    private const float Afterglow = 0.25f;

    // The edge is a line that can be seen from the first moment on. Within it one sees the ground, and a thin wave that runs to it.
    private static readonly RingRow[] rows =
    [
        new(Middle, Line), new(Middle, Line + 4 * Rim), new(Middle, Line + Rim), new(Middle, Line), new(Middle, Line / 2),
        new(Brink, Line), new(Last, Line), new(1, Line), new(1, Rim), new(1), new(1), new(1),
    ];
    private static readonly float[] strengths = [0.12f, 0.14f, 0.55f, 0.55f, 0.07f, 0.07f, 0.3f, 0.95f, 0.95f, 0.95f, 0.3f, 0];
    private const int FirstOfWave = 1;
    private const int EndOfWave = 4;
    private const int FirstOfRim = 8;
    private const int EndOfRim = 9;
    private const float Middle = 0.02f;
    private const float Brink = 0.75f;
    private const float Last = 0.98f;
    private const float Line = 0.011f; // of the picture's height
    private const float Rim = 0.0065f;
    private const float Glimmer = 0.45f;

    /// <summary>Of all ground on which the player will be hurt.</summary>
    internal static readonly Colour Danger = Colour.FromBytes(255, 42, 18);

    private static readonly Colour rim = Colour.FromBytes(255, 206, 150); // some land is red itself
    private static readonly Hit[] ground = new Hit[16];

    private static readonly LiveList<BlowMark> all = [];

    private GroundRings rings = null!;
    private BlowArea area;
    private BaseCharacterEntity user = null!;
    private BaseSkill? skill;
    private double beganAt;
    private float duration;

    private float Left => duration - (float)(Time.UnscaledNow - beganAt);

    /// <summary>Whether a blow will land there.</summary>
    public static bool IsAnyAt(Vector3 place)
    {
        foreach (var mark in all)
        {
            if (mark.Left > 0 && mark.area.Contains(place))
                return true;
        }
        return false;
    }

    public static void Show(BaseCharacterEntity user, BlowArea area, float seconds)
    {
        if (!MainLoop.HasWindow || GameInstance.PlayingCharacterEntity is { } player && player.Exists() && player.IsAlly(user.GetInfo()))
            return;
        var body = new GameObject("BlowMark");
        body.Transform.Position = PhysicUtils.FindGroundedPosition(area.Middle, ground, Reach, GameInstance.Singleton.GetAreaSkillGroundDetectionLayerMask());
        var mark = body.Add<BlowMark>();
        (mark.user, mark.skill, mark.area, mark.beganAt, mark.duration) = (user, user.UseSkillComponent.UsingSkill, area, Time.UnscaledNow, seconds);
        mark.rings = new GroundRings(body, rows, turn => area.Trace(turn, Foot), Glimmer, true);
        mark.Paint(0, 1);
    }

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);

    protected override void OnFrame()
    {
        var left = Left;
        var isBrokenOff = left > 0 && (!user.Exists() || user.IsDead() || user.UseSkillComponent.UsingSkill != skill);
        if (isBrokenOff || left < -Afterglow)
            GameObject.Destroy();
        else
            Paint(1 - left / duration, left > 0 ? 1 : 1 + left / Afterglow);
    }

    private void Paint(float share, float strength)
    {
        var wave = Middle + (Last - Middle) * MathF.Min(1, share);
        for (var row = FirstOfWave; row <= EndOfWave; row++)
            rings.Move(row, wave);
        rings.Move(EndOfWave + 1, MathF.Max(Brink, wave));
        for (var row = 0; row < rows.Length; row++)
            rings.Paint(row, (row is FirstOfRim or EndOfRim ? rim : Danger).WithAlpha(strengths[row] * strength));
        rings.Show();
    }
}
