namespace Torvane;

/// <summary>Notices that somebody walks and doesn't get on.</summary>
internal struct HeldUp
{
    private const float LeastWay = 0.4f;
    private const float Patience = 0.6f;
    private const float Past = 3;
    private const float LongestFrame = 0.1f; // he gets no farther than the next corner in one, however long it is

    private Vector3 _place;
    private Vector3 _trouble;
    private float _seconds;

    /// <summary>How often he was held up by the same thing.</summary>
    public int Times { get; private set; }

    public bool IsSo(Vector3 place, float deltaTime)
    {
        if (Vector3.Distance(place, _trouble) > Past)
            Times = 0;
        if (Vector3.Distance(place, _place) > LeastWay)
            (_place, _seconds) = (place, 0);
        _seconds += MathF.Min(deltaTime, LongestFrame);
        if (_seconds < Patience)
            return false;
        (_trouble, _seconds) = (place, 0);
        Times++;
        return true;
    }
}
