/*
 * Asks for an amount from 1 to most in the shared input dialog and hands the answer to the
 * caller's confirm. Ask opens the dialog first and then sets its danger mark, the words on its
 * button and, if there is a price, a description that follows the amount typed.
 */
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
        // A single piece leaves nothing to ask, so confirm runs at once, before Ask returns and
        // without any dialog.
        if (most == 1)
        {
            confirm(1);
            return;
        }
        if (UISceneGlobal.Singleton is not { } screen)
            return;
        var name = item is null ? "" : $"<color=#f4f1ea>{NameOf(item)}</color>\n";
        // An open campfire is filled by the same storage move, so only the words differ.
        var isForFire = title == UITextKeys.UI_MOVE_ITEM_TO_STORAGE && UICampfireItems.Open is not null;
        screen.ShowInputDialog(isForFire ? LocalizeManager.Instance.GetText("TEXT_PUT_IN_FIRE") : Text(title), name + Text(description), confirm, 1, most, proposed, isStillAsked: isStillAsked);
        var wanted = title == UITextKeys.UI_SELL_ITEM ? WantedThings.Find(item) : default;
        // Set to false as well as true, because the same dialog serves other questions.
        screen.uiInputDialog.IsDanger = title == UITextKeys.UI_DESTROY_ITEM || wanted.Amount > 0;
        screen.uiInputDialog.Answer = amount => Answer(title, amount, price);
        if (price <= 0)
            return;
        // The cast to long keeps the total from overflowing: 3,000,000 at 1,000 each is
        // 3,000,000,000, too much for an int. The line about wanted things appears once too few
        // would be left: of 10 with 4 wanted, selling 6 leaves 4 and says nothing, selling 7
        // leaves 3 and shows it.
        screen.uiInputDialog.Describe = amount => name + TextFormat.Format(
            LocalizeManager.Instance.GetText("TEXT_AMOUNT_PRICE"), TextFormat.Number(price, "N0"), TextFormat.Number((long)price * amount, "N0"))
            + (wanted.Amount > most - amount ? "\n" + wanted.Line : "");
    }

    // What the button does, with the number that counts. Without a word of its own it stays "OK".
    private static string Answer(UITextKeys title, int amount, int price)
    {
        // Only a purchase with a price names the sum. One without falls through to the verb and
        // the amount.
        if (title == UITextKeys.UI_BUY_ITEM && price > 0)
            return TextFormat.Format(LanguageManager.GetText("BUY_FOR_GOLD"), TextFormat.Number((long)price * amount, "N0"));
        var verb = title switch
        {
            UITextKeys.UI_DROP_ITEM => "TEXT_DROP",
            UITextKeys.UI_BUY_ITEM => "TEXT_BUY",
            UITextKeys.UI_SELL_ITEM => "TEXT_CONFIRM_SALE",
            UITextKeys.UI_OFFER_ITEM => "TEXT_OFFER",
            UITextKeys.UI_MOVE_ITEM_TO_STORAGE => UICampfireItems.Open is null ? "TEXT_PUT_AWAY" : "TEXT_PUT_IN",
            UITextKeys.UI_MOVE_ITEM_FROM_STORAGE or UITextKeys.UI_MOVE_ITEM_FROM_ITEMS_CONTAINER => "TEXT_TAKE",
            _ => "",
        };
        return verb.Length == 0 ? "" : $"{LocalizeManager.Instance.GetText(verb)} {TextFormat.Number(amount, "N0")}";
    }

    /// <summary>
    /// The title is tried as a text key first and shown as it stands if there is no text for it.
    /// </summary>
    public static string NameOf(BaseItem item) => LocalizeManager.Instance.TryGetText(item.Title, out var text) ? text : item.Title;

    private static string Text(UITextKeys key) => LanguageManager.GetText(key.ToString());
}
