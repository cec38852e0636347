namespace Torvane;

/// <summary>
/// How far an owner can have come since his copy here was last beside him. A copy that got stuck may be put there; nobody gets
/// anywhere faster than he walks.
/// </summary>
internal struct OwnersWay
{
    // A copy is a little behind from the start, and would never be let catch up.
    private const float Allowance = 1.2f;

    private const float Beside = 1;

    private Vector3 _start;
    private double _startedAt;

    public static OwnersWay From(Vector3 position) => new() { _start = position, _startedAt = Time.UnscaledNow };

    /// <summary>Begins anew wherever the two are together.</summary>
    public void Note(Vector3 copy, float distance)
    {
        if (distance <= Beside)
            this = From(copy);
    }

    public readonly bool CanEndAt(Vector3 position, float speed, float upSpeed, float fallSpeed)
    {
        var seconds = (float)(Time.UnscaledNow - _startedAt) * Allowance;
        var way = position - _start;
        return (way with { Y = 0 }).Length() <= seconds * speed && way.Y <= seconds * upSpeed && -way.Y <= seconds * fallSpeed;
    }
}
