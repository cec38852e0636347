namespace Toolkit;

/// <summary>A skill during a battle.</summary>
public abstract class BaseBattleSkillData
{
    public string SkillId = "";

    /// <summary>What is left of it.</summary>
    public float Cooldown;

    public bool IsReady;
}
