namespace Torvane;

/// <summary>
/// How far an owner can have come. He has one account of seconds to walk, which fills as time goes by here, whatever his own
/// clock says. Each movement lets him be put, or draws him back, by it alone.
/// </summary>
internal struct OwnersWay
{
    // His steps and the way of his messages are never quite as even as time here.
    private const float Allowance = 1.2f;

    // In seconds. What was held up for so long may arrive at once.
    private const float LongestStall = 3;

    // Nobody is drawn back for less.
    private const float Trifle = 0.001f;

    // None until the first block: a copy that was put into the ground is pushed out of it.
    private Vector3? _place;
    private double _countedAt;
    private float _seconds;

    /// <summary>When the server has put him somewhere.</summary>
    public static OwnersWay Begin() => new() { _countedAt = Time.UnscaledNow };

    /// <summary>Which part of the way from his copy to where he says he is he can have gone. The copy's own way counts.</summary>
    /// <param name="isHost">There the copy walks by itself. One that stands still would never catch up after a long stall.</param>
    public float GetPossiblePart(Vector3 copy, Vector3 claimed, float speed, float upSpeed, float fallSpeed, bool isHost)
    {
        var passed = (float)(Time.UnscaledNow - _countedAt) * Allowance;
        var walked = GetSeconds(copy - (_place ?? copy));
        var most = isHost && walked < passed / 2 ? float.MaxValue : LongestStall;
        _seconds = Math.Clamp(_seconds + passed - walked, 0, most);
        (_place, _countedAt) = (copy, Time.UnscaledNow);
        var needed = GetSeconds(claimed - copy);
        return needed <= _seconds ? 1 : _seconds / needed;

        float GetSeconds(Vector3 way) => MathF.Max(
            GetTime((way with { Y = 0 }).Length(), speed), GetTime(MathF.Abs(way.Y), way.Y > 0 ? upSpeed : fallSpeed));
    }

    private static float GetTime(float distance, float speed) => distance <= Trifle ? 0 : distance / speed;
}
