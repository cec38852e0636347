namespace Torvane;

public partial class DodgeRollSkill : BaseAreaSkill
{
    /// <summary>How far the roll goes, in metres.</summary>
    public float rollDirection = 6;

    /// <summary>Seconds.</summary>
    public float rollDuration = 0.7f;
}
