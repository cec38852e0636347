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

    public static void Answer(BaseItem arrows) =>
        ClientGenericActions.Tell(Tell(arrows));
}
