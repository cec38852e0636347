namespace Torvane;

/// <summary>A buff with a name, which weapons, skills and other buffs put on somebody, and which can be resisted.</summary>
public partial class StatusEffect : BaseGameData
{
    /// <summary>1 lets a character become immune.</summary>
    public float maxResistanceAmount = 1;

    public Buff buff = Buff.Empty;

    public float MaxResistanceAmount => maxResistanceAmount;

    public Buff Buff => buff;

    /// <summary>Runs after the buff took hold.</summary>
    public virtual void OnApply(BaseCharacterEntity target, EntityInfo applier, CharacterItem? weapon, int level, int buffLevel)
    {
    }
}
