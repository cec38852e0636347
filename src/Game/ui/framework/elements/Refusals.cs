using Engine.Widgets;

namespace Torvane;

/// <summary>What a button says that would do nothing now.</summary>
public static class Refusals
{
    /// <summary>None switches it on again.</summary>
    public static void Refuse(this Selectable button, UITextKeys why) =>
        button.Refusal = why == UITextKeys.NONE ? "" : LanguageManager.GetText(why.ToString(), why.ToString());

    /// <summary>None if it would do something for him.</summary>
    public static UITextKeys FindWhyUnused(BaseItem? thing, BaseCharacterEntity? user) =>
        thing is UsableItem usable && user is BasePlayerCharacterEntity player && !usable.CanHelp(player, out var why) ? why : UITextKeys.NONE;

    /// <summary>Empty if he can wear it.</summary>
    public static string TellWhyUnworn(IEquipmentItem? thing, ICharacterData? wearer, int level)
    {
        if (thing is null || thing.CanEquip(wearer, level, out var why))
            return "";
        return why == UITextKeys.UI_ERROR_NOT_ENOUGH_LEVEL
            ? TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_WORN_FROM_LEVEL"), thing.Requirement.level)
            : LanguageManager.GetText(why.ToString());
    }
}
