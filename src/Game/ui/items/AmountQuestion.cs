using Brevant;

namespace Torvane;

/// <summary>How many, if there are several? It says of what, and what so many of it cost or bring.</summary>
internal static class AmountQuestion
{
    public static void Ask(
        UITextKeys title,
        UITextKeys description,
        BaseItem? item,
        int most,
        int proposed,
        Action<int> confirm,
        int price = 0,
        Func<bool>? isStillAsked = null
    )
    {
        if (most == 1)
        {
            confirm(1);
            return;
        }
        if (UISceneGlobal.Singleton is not { } screen)
            return;
        var name = item is null ? "" : $"<color=#f4f1ea>{NameOf(item)}</color>\n";
        screen.ShowInputDialog(Text(title), name + Text(description), confirm, 1, most, proposed, isStillAsked: isStillAsked);
        if (price > 0)
            screen.uiInputDialog.Describe = amount => name + TextFormat.Format(
                LocalizeManager.Instance.GetText("TEXT_AMOUNT_PRICE"), TextFormat.Number(price, "N0"), TextFormat.Number((long)price * amount, "N0"));
    }

    public static string NameOf(BaseItem item) => LocalizeManager.Instance.TryGetText(item.Title, out var text) ? text : item.Title;

    private static string Text(UITextKeys key) => LanguageManager.GetText(key.ToString());
}
