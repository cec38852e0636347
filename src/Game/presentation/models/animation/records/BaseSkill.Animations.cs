namespace Torvane;

public abstract partial class BaseSkill
{
    /// <summary>How characters use it whose models say nothing about it.</summary>
    public partial class PlayableCharacterModelSettingsData
    {
        public bool applySkillAnimations;
        public SkillAnimations skillAnimations;
    }
}
