using Engine.Devices;

namespace Torvane;

/// <summary>
/// Beasts run about under a pointer that rests. So whoever lies under it isn't always whom the player has just moved it onto.
/// </summary>
internal sealed class PointedFoe(Func<BaseCharacterEntity?> findUnderPointer)
{
    private const float Trembling = 6; // pixels
    private const double PointingLasts = 3;
    private const double TimeBetweenLooks = 0.05; // looking beside the pointer takes many rays

    private Vector2 _pointer;
    private BaseCharacterEntity? _underPointer;
    private BaseCharacterEntity? _pointedOn;
    private double _pointedAt;
    private double _nextLook;
    private bool _wasPlacing;

    private bool HasPointerMoved => Vector2.Distance(Mouse.Position, _pointer) > Trembling;

    public bool IsPointedOn(BaseCharacterEntity somebody) => somebody == _pointedOn && Time.UnscaledNow - _pointedAt < PointingLasts;

    public BaseCharacterEntity? FindUnderPointer()
    {
        if (HasPointerMoved || Time.UnscaledNow >= _nextLook)
        {
            (_underPointer, _nextLook) = (findUnderPointer(), Time.UnscaledNow + TimeBetweenLooks);
            if (HasPointerMoved)
                (_pointer, _pointedOn, _pointedAt) = (Mouse.Position, _underPointer, Time.UnscaledNow);
        }
        return _underPointer.Exists() ? _underPointer : null;
    }

    /// <summary>Also while nobody asks: whoever comes by later isn't whom the pointer was moved onto.</summary>
    public void Note()
    {
        var isPlacing = UICharacterHotkeys.UsingHotkey.Exists();
        if (_wasPlacing && !isPlacing)
            _pointedOn = null; // that was for the skill, and not for the arrows after it
        _wasPlacing = isPlacing;
        if (HasPointerMoved)
            FindUnderPointer();
    }
}
