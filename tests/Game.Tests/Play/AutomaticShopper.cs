/*
 * Trades for the playing hero without a shop: gold and bag are changed directly. Visit runs at
 * most once a minute and goes by urgency: it sells when the bag is filling up, then buys arrows,
 * potions for beginners, repairs, a bow, other equipment, a book, a mount and stronger potions. A
 * better thing that he can't pay for yet ends the visit, so that the gold is saved. Buy and Price
 * are the common way to pay, and AutomaticPlayer and AutomaticSmith use the arrow counts and
 * prices as well.
 */
namespace Play;

/// <summary>
/// Sells what lies about in the bag, and buys what its level may wear, as if there were always a smith on the way. What is
/// reforged or legendary isn't for sale.
/// </summary>
public sealed class AutomaticShopper
{
    private const int LeastLevel = 8;
    private const int PriceToSellPrice = 4;
    private const int Quiver = 300;
    private const int FewArrows = 60;

    private const int LeastLevelForBooks = 22;

    private double nextVisit;

    private static BasePlayerCharacterEntity Hero => GameInstance.PlayingCharacterEntity!;

    private static bool IsArcher => Hero.DataId == BaseGameData.MakeDataId("Hunter");

    /// <summary>
    /// Gives 0 for no weapon, for one that needs no ammunition, and when no arrow of its tier
    /// exists.
    /// </summary>
    public static int CountArrows(IWeaponItem? bow) => Arrows(bow) is { } arrows ? Hero.CountNonEquipItems(arrows.DataId) : 0;

    /// <summary>What its last visit has earned; not what it has spent.</summary>
    public int Takings { get; private set; }

    public void Visit()
    {
        // Stands before the timer on purpose: the caller adds Takings after each call, and an old
        // value would be counted again every second.
        Takings = 0;
        if (Time.UnscaledNow < nextVisit)
            return;
        nextVisit = Time.UnscaledNow + 60;
        Sell();
        // Below 60 arrows it buys 120, at any level; this comes before the return for beginners.
        if (IsArcher && Hero.EquipWeapons.rightHand?.GetWeaponItem() is { } bow && CountArrows(bow) < FewArrows)
            Buy(Arrows(bow)!, 2 * FewArrows);
        if (Hero.Level < LeastLevel)
        {
            if (Hero.CountNonEquipItems("HealthPotion") < 3)
                Buy(GameInstance.Items[BaseGameData.MakeDataId("HealthPotion")], 3);
            return;
        }
        Hero.RepairEquipItems(out _);
        if (IsArcher && Hero.EquipWeapons.rightHand?.GetWeaponItem() is { } held)
            BuyBow(held);
        // Picks the cheapest thing that is better than what he wears. Bows are left out, since
        // BuyBow has to reckon with their arrows.
        var wanted = GameInstance.Items.Values.OfType<IEquipmentItem>()
            .Where(item => IsForSale(item) && item is not IWeaponItem { WeaponType.RequireAmmoType: not null } && AutomaticPlayer.IsBetter(item))
            .MinBy(item => item.SellPrice);
        if (wanted is not null && !Buy((BaseItem)wanted, 1))
            return; // saves for it
        if (Hero.Level >= LeastLevelForBooks)
            ReadBook();
        // The dearest mount that he lacks and that no quest gives, but only for less than half of
        // his gold: one at 400 needs 802, as the division drops the remainder.
        if (GameInstance.Items.Values.OfType<MountItem>().Where(mount => Hero.IndexOfNonEquipItem(mount.DataId) < 0 && !IsEarned(mount)).MaxBy(
            mount => mount.SellPrice) is { } wish
            && Price(wish) < Hero.Gold / 2)
            Buy(wish, 1);
        // Bought eight at a time once fewer than eight are left, so 7 become 15. The herbalism
        // points come only with a purchase that went through.
        var potion = GameInstance.Items[BaseGameData.MakeDataId(Hero.Level < 12 ? "HealthPotion" : "GreatHealthPotion")];
        // It brews some of them, as if there were a cauldron at the wayside.
        if (Hero.CountNonEquipItems(potion.DataId) < 8 && Buy(potion, 8))
            Hero.IncreaseCurrency(GameInstance.HerbalismPointCurrency, 2);
    }

    // What it teaches is tried out at once.
    private static void ReadBook()
    {
        var held = Hero.EquipWeapons.rightHand?.GetWeaponItem()?.WeaponType;
        // Takes the first book whose skill he doesn't know yet and which suits the weapon in his
        // hand, so another weapon may bring another book.
        var book = GameInstance.Items.Values.OfType<SkillLearnItem>().FirstOrDefault(book =>
            book.UsingSkill is { } taught && Hero.IndexOfSkill(taught.DataId) < 0 && taught is Skill { availableWeapons: var weapons }
                && weapons.Contains(held));
        if (book is null || !Buy(book, 1))
            return;
        // Looked up after the purchase, since Buy doesn't tell where the book went.
        var index = Hero.IndexOfNonEquipItem(book.DataId);
        if (book.UseItem(Hero, index, Hero.NonEquipItems[index]))
            Hero.Hotkeys.Add(new CharacterHotkey { hotkeyId = "7", type = HotkeyType.Skill, relateId = book.UsingSkill!.Id });
    }

    private static void BuyBow(IWeaponItem held)
    {
        if (CountArrows(held) < Quiver && Arrows(held) is { } arrows)
            Buy(arrows, Quiver);
        // A bow counts as affordable only with a full quiver of its own arrows: with a selling
        // price of 100 and arrows of tier 2 that is 400 + 600 = 1000 gold. Therefore the arrows
        // can be bought first and the gold still reaches for the bow.
        var better = GameInstance.Items.Values.OfType<WeaponItem>()
            .Where(weapon => AutomaticPlayer.IsBow(weapon) && IsForSale(weapon) && weapon.SellPrice > held.SellPrice)
            .Where(weapon => Price(weapon) + Price(Arrows(weapon)!) * Quiver <= Hero.Gold)
            .MaxBy(weapon => weapon.SellPrice);
        if (better is not null && Buy(Arrows(better)!, Quiver))
            Buy(better, 1);
    }

    private void Sell()
    {
        var bag = Hero.CachedData;
        // Nothing is sold until slots or weight reach 70 % of their limit, such as 35 of 50 slots.
        if (bag.TotalItemSlot < 0.7f * bag.LimitItemSlot && bag.TotalItemWeight < 0.7f * bag.LimitItemWeight)
            return;
        var kept = new HashSet<int>();
        // Goes backwards, so that an entry taken out can't shift those still to be looked at.
        for (var i = Hero.NonEquipItems.Count - 1; i >= 0; i--)
        {
            var entry = Hero.NonEquipItems[i];
            // Add is true for the first stack of a kind, which is kept; a second stack of the same
            // usable item goes on to the tests below. Raw meat doesn't get this protection.
            if (entry.GetItem() is not { } item || entry.GetUsableItem() is not null && item.Name != "RawMeat" && kept.Add(item.DataId))
                continue;
            if (item is SocketEnhancerItem && Hero.Level >= LeastLevel || AutomaticHelper.IsWanted(item))
                continue;
            // A better bow waits for its arrows.
            if (IsArcher && item is WeaponItem { Rarity: > 1 } bow && AutomaticPlayer.IsBow(bow))
                continue;
            // The arrows for the weapon in hand stay, and below level 8 all ammunition does.
            if (item == Arrows(Hero.EquipWeapons.rightHand?.GetWeaponItem()) || Hero.Level < LeastLevel && item is AmmoItem)
                continue;
            // Gold is paid only for what really left the bag.
            if (!Hero.DecreaseItemsByIndex(i, entry.amount, false))
                continue;
            Hero.Gold += item.SellPrice * entry.amount;
            Takings += item.SellPrice * entry.amount;
        }
        Hero.FillEmptySlots();
    }

    /// <summary>
    /// All or nothing: if the gold doesn't reach for the whole amount, nothing changes and the
    /// answer is false.
    /// </summary>
    private static bool Buy(BaseItem item, int amount)
    {
        if (Price(item) * amount > Hero.Gold)
            return false;
        Hero.Gold -= Price(item) * amount;
        Hero.AddOrSetNonEquipItems(CharacterItem.Create(item, 1, amount));
        return true;
    }

    /// <summary>
    /// Ammunition costs its tier apiece, anything else four times what selling it brings.
    /// </summary>
    public static int Price(BaseItem item) => item is AmmoItem ? item.Tier : item.SellPrice * PriceToSellPrice;

    private static bool IsForSale(IEquipmentItem item) =>
        item.Requirement.level <= Hero.Level && ((BaseItem)item).Rarity < 3 && item.CanEquip(Hero, 1, out _);

    // Nobody sells what is given as thanks.
    private static bool IsEarned(BaseItem item) => GameInstance.Quests.Values.Any(quest => quest.rewardItems.Any(reward => reward.item == item));

    // Each bow shoots arrows of its own tier.
    private static AmmoItem? Arrows(IWeaponItem? bow) => bow?.WeaponType?.RequireAmmoType is { } kind
        ? GameInstance.Items.Values.OfType<AmmoItem>().FirstOrDefault(ammo => ammo.AmmoType == kind && ammo.Tier == ((BaseItem)bow).Tier)
        : null;
}
