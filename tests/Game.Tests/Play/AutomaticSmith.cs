/*
 * Works on the hero's equipment once a minute. Visit first sets one gem from the bag, then, from
 * level 26, lets Improve refine the weapon in his right hand, or buy its reforged form when no
 * refining step is left. Missing materials are bought at the shopper's prices.
 */
namespace Play;

/// <summary>Sets the gems that it has found, and makes a good weapon better.</summary>
public sealed class AutomaticSmith
{
    /// <summary>Before that a better weapon comes sooner than the next step.</summary>
    private const int LeastLevelForMasters = 26;
    private const int MostSockets = 3;

    private double nextVisit;

    private static BasePlayerCharacterEntity Hero => GameInstance.PlayingCharacterEntity!;

    public void Visit()
    {
        if (Time.UnscaledNow < nextVisit)
            return;
        nextVisit = Time.UnscaledNow + 60;
        // Gems that a quest asks for are left in the bag. One gem a visit.
        if (Hero.NonEquipItems.FirstOrDefault(item => item.GetItem() is SocketEnhancerItem stone && !AutomaticHelper.IsWanted(stone))?.dataId is { } gem)
            Set(gem);
        if (Hero.Level >= LeastLevelForMasters && Hero.EquipWeapons.rightHand is { } weapon)
            Improve(weapon);
    }

    // Wherever there is room for it; the smith refuses the rest.
    private static void Set(int gem)
    {
        // Tries the first socket of all things before the second of any, so gems spread over the
        // equipment. The first success ends it, as the gem is used up.
        for (var socket = 0; socket < MostSockets; socket++)
        {
            if (BaseItem.EnhanceSocketRightHandItem(Hero, gem, socket, out _) || BaseItem.EnhanceSocketLeftHandItem(Hero, gem, socket, out _))
                return;
            for (var i = 0; i < Hero.EquipItems.Count; i++)
            {
                if (BaseItem.EnhanceSocketEquipItem(Hero, i, gem, socket, out _))
                    return;
            }
        }
    }

    // Step by step, and in the end into a legend.
    private static void Improve(CharacterItem weapon)
    {
        var item = weapon.GetItem()!;
        // A weapon that can't become a legend isn't refined either, so no gold goes into it.
        if (!item.reforgedItem.Exists())
            return;
        if (item.TryGetItemRefineLevel(weapon.level, out var step))
        {
            // He must own four times the cost: materials for 300 and a fee of 200 need 2000 gold.
            var price = (step.RequireItems ?? []).Sum(needed => AutomaticShopper.Price(needed.item!) * needed.amount);
            if (Hero.Gold < 4 * (price + step.RequireGold))
                return;
            // Pays for the materials alone and puts them into the bag before the refining is asked
            // for; the fee isn't taken here.
            Hero.Gold -= price;
            foreach (var needed in step.RequireItems ?? [])
                Hero.AddOrSetNonEquipItems(CharacterItem.Create(needed.item!, 1, needed.amount));
            BaseItem.RefineRightHandItem(Hero, null, out _);
        }
        else if (item.reforgedItem is { } legend && item.reforgeRequirement?.Reforge is { } reforge
            && legend is IEquipmentItem { Requirement.level: var level } && level <= Hero.Level)
        {
            // Fee and materials are paid in one sum here. The legend keeps the weapon's level and
            // lands in the bag, not in the hand.
            var price = reforge.RequireGold + (reforge.RequireItemsForReforge ?? []).Sum(needed => AutomaticShopper.Price(needed.item!) * needed.amount);
            if (Hero.Gold < price)
                return;
            Hero.Gold -= price;
            Hero.AddOrSetNonEquipItems(CharacterItem.Create(legend, weapon.level));
        }
    }
}
