/*
 * Decides whether a lesson suits a player, with the place asked apart from the rest. Limits of 0
 * or empty text are skipped; one ability at its listed level rules the player out, while every
 * listed skill is required.
 */
namespace Torvane;

public partial class TutorialTemplate
{
    public partial class ConditionTutorial
    {
        /// <summary>
        /// A player whose map name is null or empty passes too.
        /// </summary>
        public bool IsHere(BasePlayerCharacterEntity player) =>
            MapId.Length == 0 || string.IsNullOrEmpty(player.CurrentMapName) || player.CurrentMapName == MapId;

        /// <summary>Apart from the place.</summary>
        public bool Fits(BasePlayerCharacterEntity player) =>
            (minLevel == 0 || player.Level >= minLevel)
            && (maxLevel == 0 || player.Level <= maxLevel)
            && !RequireAbility.Exists(entry => entry.RequestAbility != SpecialAbility.None
                && player.SpecialAbilityDict.TryGetValue(entry.RequestAbility, out var ability) && ability.Value >= entry.abilityLevel)
            && RequireSkill.TrueForAll(entry => player.HasSkillLevel(entry.RequestSkillId, entry.skillLevel));
    }
}
