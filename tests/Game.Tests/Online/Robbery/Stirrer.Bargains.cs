namespace Online;

// Each is asked for twice at once, as a changed client does, and undone now and then, so that nobody runs out of anything.
public sealed partial class Stirrer
{
    private void Buy(BasePlayerCharacterEntity player)
    {
        for (var i = 0; i < 2; i++)
        {
            if (random.Next(2) == 0)
                Note(Bargain.Recipe.QuickCraft(player, 1), "crafted").Forget();
            else if (player.NonEquipItems.FirstOrDefault(IsBlade) is { } blade)
                Note(GameInstance.Singleton.ItemRepairManager.QuickRepair(player, blade), "mended").Forget();
        }
    }

    private void GiveBack(BasePlayerCharacterEntity player)
    {
        var made = CharacterItem.Create(Bargain.Recipe.craftingItem!);
        if (random.Next(2) == 0)
            Refund(player, Bargain.CraftPrice, Bargain.CraftPrice, () => player.DecreaseItems(made.dataId, 1), () => player.IncreaseItems(made)).Forget();
        else if (player.NonEquipItems.FirstOrDefault(item => IsBlade(item) && item.durability > 0) is { } blade)
            Refund(player, Bargain.RepairPrice, 0, () => Wear(player, blade.id, 0), () => Wear(player, blade.id, blade.GetMaxDurability())).Forget();
    }

    private void HelpGuild(BasePlayerCharacterEntity player)
    {
        Bargain.LetEverybodyHelp();
        var offers = GameInstance.Singleton.SocialSystemSetting.GetRequestableItem(1);
        var call = new GuildRequestHelpData { GuildHelpType = GuildHelpType.Item };
        call.InitPayload(new GuildRequestItemPayload { ItemDataId = offers[random.Next(offers.Length)].item!.DataId });
        if (random.Next(4) == 0)
            player.CallServerRequestHelp(call);
        for (var i = 0; i < 2; i++)
            player.CallServerHelpGuildMember();
        if (!GameInstance.ServerGuildHandlers!.TryGetGuild(player.GuildId, out var guild))
            return;
        foreach (var request in guild.GetRequestHelpData(player.Id, onlyNotCompleted: true).Where(request => request.IsFulfilled))
        {
            for (var i = 0; i < 2; i++)
                player.CallServerGetRequestItemFromGuild(request.RequestId);
        }
    }

    private static bool IsBlade(CharacterItem item) => item.NotEmptySlot() && item.GetItem() == Bargain.Blade;

    private static bool Wear(BasePlayerCharacterEntity player, string id, float durability)
    {
        var index = player.IndexOfNonEquipItem(id);
        if (index < 0 || player.NonEquipItems[index].durability == durability)
            return false;
        var item = player.NonEquipItems[index];
        item.durability = durability;
        player.NonEquipItems[index] = item;
        return true;
    }

    private static async Task Refund(BasePlayerCharacterEntity player, int price, int vipExp, Func<bool> take, Action giveBack)
    {
        var (isKept, account) = await BaseGameNetworkManager.Singleton!.Exchange(
            player,
            take,
            () =>
            {
                Database.ChangeVipExpAsync(new() { UserId = player.UserId, ChangeAmount = player.VipExp - vipExp }).Forget();
                return Database.ChangeCashAsync(new() { UserId = player.UserId, ChangeAmount = price });
            },
            giveBack);
        if (isKept)
            (player.UserCash, player.VipExp) = (account?.Cash ?? player.UserCash + price, player.VipExp - vipExp);
    }

    private async Task Note(Task<bool> deed, string name)
    {
        if (await deed)
            notes.WriteLine(name);
    }
}
