/*
 * Shows a buy button on a refining bench while the smith's shop sells the lacking material. Each
 * frame FindOffer looks up the place in the shop, and the button's text is rebuilt when something
 * in it has changed. A click searches again, lets Purchase ask for the amount, and sends the place
 * and that amount to the server.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Offers the material that is missing, if whoever does the work sells it. The thing stays on the bench meanwhile.</summary>
public sealed class BuyMissing : Component
{
    [Authored] private UIRefineItem work = null!;
    [Authored] private Button buy = null!;
    [Authored] private Label text = null!;

    /// <summary>
    /// The last state written to the button, kept so that OnFrame formats its text again just when
    /// a part of it differs.
    /// </summary>
    private (BaseItem? Thing, int Amount, int Price, int Gold, string? Language) shown;

    // On an anvil of his own nobody serves the player.
    private static NpcEntity? Smith =>
        BaseUISceneGameplay.Singleton is { IsServed: true } ? GameInstance.PlayingCharacterEntity?.NpcAction.Greeted : null;

    protected override void OnCreated() => buy.onClick.Add(Ask);

    protected override void OnFrame()
    {
        var place = FindOffer(out var shop);
        buy.GameObject.SetActive(place >= 0);
        if (place < 0)
            return;
        var offer = shop!.sellItems[place];
        var gold = GameInstance.PlayingCharacter?.Gold ?? 0;
        // Whoever can't pay for all that is missing begins with some of it.
        var amount = Math.Clamp(gold / offer.sellPrice, 1, work.Lacking!.Value.Amount);
        // With 250 gold, a price of 100 and 5 missing, the amount is 2. With 30 gold it is still
        // 1, so the price of 100 exceeds the gold and the button is refused below.
        var now = (offer.item, amount, offer.sellPrice * amount, gold, LanguageManager.CurrentLanguageKey);
        if (now == shown)
            return;
        shown = now;
        var texts = LocalizeManager.Instance;
        var things = $"{texts.GetText("TEXT_BUY")}: {AmountText.Tell(offer.item.Title, amount)}";
        text.Text = $"{things} · {PriceText.Tell(shown.Price, shown.Gold)} ●";
        buy.Refuse(shown.Gold < shown.Price ? UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD : UITextKeys.NONE);
    }

    private void Ask()
    {
        // Searched anew, as shop and need may have changed since the last frame. Purchase gets the
        // whole missing amount, not the affordable one on the button.
        var place = FindOffer(out var shop);
        if (place >= 0 && work.Lacking is (_, var missing))
            Purchase.Ask(shop!.sellItems[place], missing, amount => Buy(place, amount), () => buy.Exists() && buy.GameObject.ActiveInHierarchy);
    }

    private static void Buy(int place, int amount) => GameInstance.PlayingCharacterEntity?.NpcAction.CallServerBuyNpcItem(place, amount);

    /// <summary>
    /// Returns the index in the shop's sellItems, or -1. Without a need or a shop the loop's
    /// comparison with null is false, so it ends at once. Offers priced at zero are passed over,
    /// which also keeps OnFrame from dividing by zero.
    /// </summary>
    private int FindOffer(out NpcDialog? shop)
    {
        shop = work.Lacking is null ? null : Smith?.Shop;
        for (var i = 0; i < shop?.sellItems.Length; i++)
        {
            if (shop.sellItems[i].item == work.Lacking!.Value.Thing && shop.sellItems[i].sellPrice > 0)
                return i;
        }
        return -1;
    }
}
