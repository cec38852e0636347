using Engine.Widgets;

namespace Torvane;

/// <summary>What a button says that would do nothing now. What is missing is named in the same words everywhere.</summary>
public static class Refusals
{
    /// <summary>It can be pressed all the same. None switches it on again.</summary>
    /// <param name="level">The one that is needed, if that may be the reason.</param>
    public static void Refuse(this Selectable button, UITextKeys why, int level = 0) => button.Rest(Tell(why, level), Reason.Lack);

    /// <summary>Off as long as there is a reason.</summary>
    /// <param name="level">The one that is needed, if that may be the reason.</param>
    public static void Allow(this Selectable button, UITextKeys whyNot, int level = 0) => button.Allow(Tell(whyNot, level), Reason.Lack);

    /// <param name="whyNot">A key.</param>
    public static void AllowIf(this Selectable button, bool isPossible, string whyNot, Reason kind) =>
        button.Allow(isPossible ? "" : LocalizeManager.Instance.GetText(whyNot), kind);

    public static string Tell(UITextKeys why, int level = 0)
    {
        if (why == UITextKeys.NONE)
            return "";
        if (why == UITextKeys.UI_ERROR_WILL_OVERWHELMING && GameInstance.PlayingCharacter is { } carrier)
            return LocalizeManager.Instance.GetText(IsTooHeavy(carrier) ? "TEXT_BAG_IS_TOO_HEAVY" : "TEXT_BAG_IS_FULL");
        var text = LanguageManager.GetText(why.ToString(), why.ToString());
        return why == UITextKeys.UI_ERROR_NOT_ENOUGH_LEVEL && level > 0
            ? TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_NEEDS_LEVEL"), level)
            : text;
    }

    // Weight refuses only whoever is over the limit already.
    private static bool IsTooHeavy(ICharacterData carrier) =>
        carrier.GetCaches() is var caches && caches.TotalItemWeight > caches.LimitItemWeight && caches.TotalItemSlot < caches.LimitItemSlot;

    /// <summary>None if it would do something for him.</summary>
    public static UITextKeys FindWhyUnused(BaseItem? thing, BaseCharacterEntity? user) =>
        thing is UsableItem usable && user is BasePlayerCharacterEntity player && !usable.CanHelp(player, out var why) ? why : UITextKeys.NONE;

    public static void RefuseToWear(this Selectable button, IEquipmentItem? thing, ICharacterData? wearer, int level)
    {
        if (thing is null || thing.CanEquip(wearer, level, out var why))
            button.Refuse(UITextKeys.NONE);
        else
            button.Refuse(why, thing.Requirement.level);
    }
}
