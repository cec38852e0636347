/*
 * Spreads registration from the definitions already known to those they refer to, pass after pass,
 * until a pass finds nothing new.
 */
namespace Torvane;

public partial class GameInstance
{
    /// <summary>
    /// ClearMapObjects leaves these marks alone, so the same monster object is not prepared again
    /// on a later map; only ClearData forgets them.
    /// </summary>
    private static readonly HashSet<IGameData> prepared = [];

    /// <summary>Lets all registered data register what it refers to, and that in turn. Each entry does so once.</summary>
    public static void PrepareRelatedData()
    {
        // If an item registers a skill, pass one prepares the item, pass two the skill, and pass
        // three finds nothing and ends.
        for (var isNew = true; isNew;)
        {
            isNew = false;
            // Preparing may add to the dictionaries, so the loop walks a snapshot.
            foreach (var data in AllGameData().ToList())
            {
                if (prepared.Add(data))
                {
                    // Marked beforehand, so definitions that refer to each other cannot loop.
                    data.PrepareRelatesData();
                    isNew = true;
                }
            }
        }
    }

    /// <summary>Every definition in the registry.</summary>
    public static IEnumerable<IGameData> AllGameData() =>
    [
        .. Attributes.Values, .. Currencies.Values, .. Items.Values, .. ItemCraftFormulas.Values, .. Harvestables.Values, .. Characters.Values,
        .. MonsterCharacters.Values, .. ArmorTypes.Values, .. WeaponTypes.Values, .. AmmoTypes.Values, .. Skills.Values, .. NpcDialogs.Values,
        .. Quests.Values, .. PlayerIcons.Values, .. PlayerFrames.Values, .. PlayerTitles.Values, .. GuildSkills.Values, .. GuildIcons.Values,
        .. Gachas.Values, .. StatusEffects.Values, .. DamageElements.Values, .. EquipmentSets.Values, .. MapInfos.Values, .. Factions.Values,
    ];
}
