namespace Torvane;

/// <summary>In a fight a tap on a key that steers is a whole step: whoever sees a blow coming only taps, and half a step would still be hit.</summary>
internal sealed class TappedStep
{
    private const double Whole = 0.32; // seconds

    private Vector3 _direction;
    private double _beganAt;

    public bool IsUnderWay => _direction != Vector3.Zero && Time.Now - _beganAt < Whole;

    public Vector3 Finish(Vector3 steered, bool isFighting)
    {
        if (steered != Vector3.Zero)
            (_beganAt, _direction) = (_direction == Vector3.Zero ? Time.Now : _beganAt, steered);
        else if (!isFighting || !IsUnderWay)
            _direction = Vector3.Zero;
        return _direction;
    }
}
