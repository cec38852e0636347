using Torvane;

namespace Brevant;

/// <summary>Nobody loads a bow: it takes the arrows of its own tier by itself. Whoever tries to load it is told so.</summary>
internal static class ArrowsForBow
{
    public static string Tell(BaseItem arrows)
    {
        var bow = GameInstance.PlayingCharacterEntity?.EquipWeapons.rightHand;
        if (arrows is not IAmmoItem ammo || bow?.GetWeaponItem()?.WeaponType?.RequireAmmoType is not { } kind || kind != ammo.AmmoType)
            return LocalizeManager.Instance.GetText("TEXT_TIER_OF_ARROWS");
        var tier = bow.GetItem()!.Tier;
        return tier == arrows.Tier
            ? LocalizeManager.Instance.GetText("TEXT_ARROWS_BY_THEMSELVES")
            : TextFormat.Format(
                LocalizeManager.Instance.GetText("TEXT_ARROWS_OF_OTHER_TIER"), TextFormat.Number(arrows.Tier, "0"), TextFormat.Number(tier, "0"));
    }

    /// <summary>What a bow shoots, and how many of those one has; nothing for all other weapons.</summary>
    public static string TellOfBow(BaseItem weapon) => weapon.FindAmmo() is IAmmoItem ammo && GameInstance.PlayingCharacterEntity is { } player
        ? TextFormat.Format(
            LocalizeManager.Instance.GetText("TEXT_ARROWS_OF_BOW"), ((BaseItem)ammo).Title, TextFormat.Number(player.CountAmmos(ammo.AmmoType, weapon.Tier), "N0"))
        : "";

    /// <summary>Before one makes or buys them: nothing if the bow in hand takes them.</summary>
    public static string TellLimit(BaseItem arrows) =>
        Tell(arrows) is var told && told != LocalizeManager.Instance.GetText("TEXT_ARROWS_BY_THEMSELVES") ? told : "";

    /// <summary>Whoever holds no bow needs none, so he has enough.</summary>
    public static int Count(BasePlayerCharacterEntity player)
    {
        var weapon = player.EquipWeapons.rightHand;
        return weapon.GetWeaponItem() is { WeaponType.RequireAmmoType: { } kind } ? weapon.ammo + player.CountAmmos(kind, weapon.GetItem()!.Tier) : int.MaxValue;
    }

    /// <summary>That they run out, and once they have, who sells more.</summary>
    public static string TellShortage(BasePlayerCharacterEntity player)
    {
        var (texts, isOver, needed) = (LocalizeManager.Instance, Count(player) == 0, player.EquipWeapons.rightHand.GetItem().FindAmmo());
        var words = needed is not null && HasOthers(player, (IAmmoItem)needed, needed.Tier)
            ? TextFormat.Format(texts.GetText(isOver ? "TEXT_NONE_LEFT_OF" : "TEXT_FEW_LEFT_OF"), needed.Title)
            : texts.GetText(isOver ? "TEXT_NO_ARROWS" : "TEXT_FEW_ARROWS");
        return isOver && needed is not null && Sellers.Find(needed) is { } seller
            ? TextFormat.Format(texts.GetText("TEXT_SELLS_SOME"), words, seller)
            : words;
    }

    public static void Answer(BaseItem arrows) =>
        ClientGenericActions.Tell(Tell(arrows));

    // Some that this bow can't shoot: then he has to know which are meant.
    private static bool HasOthers(BasePlayerCharacterEntity player, IAmmoItem needed, int tier) =>
        player.NonEquipItems.Any(entry => entry.GetItem() is AmmoItem other && other.AmmoType == needed.AmmoType && other.Tier != tier);
}
