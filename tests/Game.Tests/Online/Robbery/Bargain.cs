namespace Online;

/// <summary>What is bought for premium currency, and what it's worth as long as somebody has it.</summary>
internal static class Bargain
{
    public const int CraftPrice = 10;

    public static ItemCraft Recipe => new() { craftingItem = Find("Charcoal"), CashPrice = CraftPrice };

    public static BaseItem Blade => Find("SteelSword");

    public static int RepairPrice => GameInstance.Singleton.ItemRepairManager.GetRepairItem(Blade)!.Cash;

    /// <summary>So that there is something to do for longer than a day's limits allow.</summary>
    public static void LetEverybodyHelp()
    {
        foreach (var benefits in GameInstance.Singleton.SocialSystemSetting.guildBenefitDatas)
            (benefits.MaxRequestItem, benefits.LimitedHelpReward) = (40, 1000);
    }

    private static BaseItem Find(string id) => GameInstance.Items.Values.Single(item => item.Id == id);
}
