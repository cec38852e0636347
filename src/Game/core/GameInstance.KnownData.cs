/*
 * Finds particular status effects, the guild badge and the house skill in the registries filled at
 * loading. A hit stays in a static field, but a miss is searched for again at the next read, so
 * asking before the data is there does no lasting harm. HouseData is the exception: it is looked
 * up at each read.
 */
namespace Torvane;

// Data that rules ask for by name. Found once, then kept.
public partial class GameInstance
{
    private static StatusEffectApplying foodpoisoning;
    private static StatusEffectApplying bleeding;
    private static StatusEffectApplying poison;
    private static ArmorItem? guildBadge;

    public static StatusEffectApplying Foodpoisoning => Known(ref foodpoisoning, "Food Poisoning");

    public static StatusEffectApplying Bleeding => Known(ref bleeding, "Bleeding");

    public static StatusEffectApplying Poison => Known(ref poison, "Poison");

    public static ArmorItem? GuildBadge =>
        guildBadge ??= Items.Values.OfType<ArmorItem>().FirstOrDefault(item => item.ArmorType is { IsGuildBadge: true });

    public static HomeSkill? HouseData => FindSkill("hs_house") as HomeSkill;

    /// <summary>Names no status effect if there is none with this title.</summary>
    private static StatusEffectApplying Known(ref StatusEffectApplying known, string title)
    {
        // The field comes by reference, so the assignment below reaches the static field itself.
        if (!known.statusEffect.Exists())
        {
            known = new StatusEffectApplying
            {
                statusEffect = StatusEffects.Values.FirstOrDefault(effect => effect.DefaultTitle == title),
                buffLevel = new IncrementalInt(1, 1),
            };
        }
        return known;
    }
}
