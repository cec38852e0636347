namespace Torvane;

/// <summary>In a fight a tap on a key that steers is a whole step: whoever sees a blow coming only taps, and half a step would still be hit.</summary>
internal sealed class TappedStep
{
    private const double Whole = 0.32; // seconds
    private const double Release = 0.08; // two keys never come up together
    private const float SameWay = 0.9f;

    private Vector3 _direction;
    private Vector3 _directionBefore;
    private double _beganAt;
    private double _turnedAt;
    private bool _isHeld;

    public bool IsUnderWay => _direction != Vector3.Zero && Time.Now - _beganAt < Whole;

    public Vector3 Finish(Vector3 steered, bool isFighting)
    {
        if (steered == Vector3.Zero)
        {
            if (_isHeld && Time.Now - _turnedAt < Release)
                _direction = _directionBefore;
            if (!isFighting || !IsUnderWay)
                _direction = Vector3.Zero;
            _isHeld = false;
            return _direction;
        }
        var same = Vector3.Dot(steered, _direction);
        if (!_isHeld || same < 0) // each tap is a step of its own
            (_beganAt, _turnedAt) = (Time.Now, double.NegativeInfinity);
        else if (same < SameWay)
            (_directionBefore, _turnedAt) = (_direction, Time.Now);
        (_direction, _isHeld) = (steered, true);
        return steered;
    }
}
