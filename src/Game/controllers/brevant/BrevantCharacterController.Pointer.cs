using Engine.Devices;

namespace Torvane;

/// <summary>
/// Beasts run about under a pointer that rests. Once somebody is chosen or fights the character, only whom the player has just moved the
/// pointer onto is meant before that one. Whatever asks for a foe or his place asks this.
/// </summary>
public partial class BrevantCharacterController
{
    private const float Trembling = 6; // pixels
    private const double PointingLasts = 3;
    private const double TimeBetweenPointings = 0.05; // looking beside the pointer takes many rays

    private Vector2 _pointer;
    private BaseCharacterEntity? _underPointer;
    private BaseCharacterEntity? _pointedOn;
    private double _pointedAt;
    private double _nextPointing;
    private bool _wasPlacing;

    private bool HasPointerMoved => Vector2.Distance(Mouse.Position, _pointer) > Trembling;

    public override bool IsPointedAt(BaseCharacterEntity somebody) =>
        somebody == _pointedOn && Time.UnscaledNow - _pointedAt < PointingLasts || !IsFighting && FindChosen() is null;

    private BaseCharacterEntity? FindPointedEnemy()
    {
        if (HasPointerMoved || Time.UnscaledNow >= _nextPointing)
        {
            (_underPointer, _nextPointing) = (FindEnemyUnderPointer(), Time.UnscaledNow + TimeBetweenPointings);
            if (HasPointerMoved)
                (_pointer, _pointedOn, _pointedAt) = (Mouse.Position, _underPointer, Time.UnscaledNow);
        }
        return _underPointer.Exists() && IsPointedAt(_underPointer) ? _underPointer : null;
    }

    // Also while nobody asks: whoever comes by later isn't whom the pointer was moved onto.
    private void NotePointer()
    {
        var isPlacing = UICharacterHotkeys.UsingHotkey.Exists();
        if (_wasPlacing && !isPlacing)
            _pointedOn = null; // that was for the skill, and not for the arrows after it
        _wasPlacing = isPlacing;
        if (HasPointerMoved)
            FindPointedEnemy();
    }
}
