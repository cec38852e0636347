namespace Toolkit;

/// <summary>A skill that a character has.</summary>
[Serializable]
public abstract class BaseSkillData
{
    public string masterId = "";
    public int currentLevel;

    /// <summary>Seconds, or rounds in battles that have rounds.</summary>
    public float currentCooldown;
}
