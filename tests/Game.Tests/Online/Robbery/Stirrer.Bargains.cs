/*
 * Lets players in a map server craft, mend blades, hand such goods back for their price, and ask
 * for and give guild help. OnFrame calls Buy, GiveBack and HelpGuild at random moments and goes on
 * without waiting for the tasks they start. A refund runs through Exchange, which gets the taking
 * of the item, the change in the database and the putting back as separate functions. Note writes
 * a word for a purchase only once its task has come back with true.
 */
namespace Online;

// Each is asked for twice at once, as a changed client does, and undone now and then, so that nobody runs out of anything.
public sealed partial class Stirrer
{
    private void Buy(BasePlayerCharacterEntity player)
    {
        for (var i = 0; i < 2; i++)
        {
            // The choice is made anew in each round, so a pair may be two crafts, two repairs or
            // one of each. Without a blade in the bag a repair is passed over.
            if (random.Next(2) == 0)
                Note(Bargain.Recipe.QuickCraft(player, 1), "crafted").Forget();
            else if (player.NonEquipItems.FirstOrDefault(IsBlade) is { } blade)
                Note(GameInstance.Singleton.ItemRepairManager.QuickRepair(player, blade), "mended").Forget();
        }
    }

    private void GiveBack(BasePlayerCharacterEntity player)
    {
        // A blade counts only while it has durability left, since a worn one holds no repair that
        // could be paid back.
        var index = random.Next(2) == 0
            ? player.NonEquipItems.ToList().FindIndex(item => item.NotEmptySlot() && item.GetItem() == Bargain.Recipe.craftingItem)
            : player.NonEquipItems.ToList().FindIndex(item => IsBlade(item) && item.durability > 0);
        if (index < 0)
            return;
        // The copy keeps id and durability as they are now, and Refund compares them with the bag
        // when it takes the thing out.
        var thing = player.NonEquipItems[index].Clone();
        thing.amount = 1;
        if (!IsBlade(thing))
        {
            Refund(player, thing, Bargain.CraftPrice, Bargain.CraftPrice).Forget();
            return;
        }
        // A mended blade isn't used up: its owner gets the repair price and, through gain, the
        // same blade with durability 0.
        var worn = thing.Clone();
        worn.durability = 0;
        Refund(player, thing, Bargain.RepairPrice, 0, owner => owner.IncreaseItems(worn)).Forget();
    }

    // What he can fetch comes first: before a second visit to the store is over he has often left. Only the store knows it, as a map's copy of
    // the guild is a new one after each change.
    private async Task HelpGuild(BasePlayerCharacterEntity player)
    {
        Bargain.LetEverybodyHelp();
        if (await BaseGameNetworkManager.Singleton!.LoadGuildHelpRoutine(player.GuildId) is not { } help || !player.Exists())
            return;
        foreach (var request in help.datas.Where(request => request is { IsFulfilled: true, IsCompleted: false } && request.CharacterId == player.Id))
        {
            for (var i = 0; i < 2; i++)
                player.CallServerGetRequestItemFromGuild(request.RequestId);
        }
        var offers = GameInstance.Singleton.SocialSystemSetting.GetRequestableItem(1);
        var call = new GuildRequestHelpData { GuildHelpType = GuildHelpType.Item };
        call.InitPayload(new GuildRequestItemPayload { ItemDataId = offers[random.Next(offers.Length)].item!.DataId });
        if (random.Next(4) == 0)
            player.CallServerRequestHelp(call);
        for (var i = 0; i < 2; i++)
            player.CallServerHelpGuildMember();
    }

    private static bool IsBlade(CharacterItem item) => item.NotEmptySlot() && item.GetItem() == Bargain.Blade;

    private static async Task Refund(BasePlayerCharacterEntity player, CharacterItem thing, int price, int vipExp, Action<IPlayerCharacterData>? gain = null)
    {
        // The item is looked up again by id, not by the index found earlier, which may point
        // elsewhere by now. If it is gone or its durability has changed, the taking fails.
        var (isKept, account) = await BaseGameNetworkManager.Singleton!.Exchange(
            player,
            () => player.IndexOfNonEquipItem(thing.id) is >= 0 and var index
                && player.NonEquipItems[index].durability == thing.durability && player.TakeOutItemsByIndex(index, 1, false),
            () =>
            {
                Database.ChangeVipExpAsync(new() { UserId = player.UserId, ChangeAmount = player.VipExp - vipExp }).Forget();
                return Database.ChangeCashAsync(new() { UserId = player.UserId, ChangeAmount = price });
            },
            () => player.IncreaseItems(thing),
            gain);
        // Without an account in the answer the balance is reckoned here: 100 crystals and a price
        // of 30 make 130.
        if (isKept)
            (player.UserCash, player.VipExp) = (account?.Cash ?? player.UserCash + price, player.VipExp - vipExp);
    }

    private async Task Note(Task<bool> deed, string name)
    {
        if (await deed)
            notes.WriteLine(name);
    }
}
