namespace Toolkit;

/// <summary>A kind of character with the times of its combo.</summary>
[Serializable]
public abstract class BaseCharacterBattleMasterData : BaseCharacterMasterData
{
    public int attackComboCount;

    /// <summary>Hundredths of a second after each blow.</summary>
    public int[] attackCooldowns = [];

    /// <summary>The same in seconds, once the record is prepared.</summary>
    internal float[]? AttackCooldowns { get; private set; }

    public override void Process() => AttackCooldowns = Array.ConvertAll(attackCooldowns, hundredths => hundredths / 100f);
}
