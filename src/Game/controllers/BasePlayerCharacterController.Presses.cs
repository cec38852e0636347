namespace Torvane;

/// <summary>Presses that come too early aren't lost.</summary>
public abstract partial class BasePlayerCharacterController
{
    /// <summary>Seconds for which such a press counts, whatever it asks for.</summary>
    public const double PressLasts = 1;

    private double _heldUp;

    /// <summary>By which presses run out. It stands still while the character is stunned, rolls or casts, as nothing could come of them.</summary>
    public double PressTime => Time.UnscaledNow - _heldUp;

    /// <summary>In each frame.</summary>
    protected void KeepPresses(BasePlayerCharacterEntity character)
    {
        if (!character.IsDead() && (character.IsStunned || character.UseSkillComponent.IsUsingSkill))
            _heldUp += Time.UnscaledDelta;
    }
}
