/*
 * Checks crafting that is paid in cash instead of materials. QuickCraft asks the database client
 * to change the cash, and Ann's own balance follows the answer. The nested Bank plays that client
 * in memory and can be told to fail.
 */
namespace Items;

public class QuickCraftTests : LivingHeroTest
{
    private readonly Bank bank = new();
    private readonly ItemCraft recipe;

    public QuickCraftTests()
    {
        Manager.Bank = bank;
        // Ann never gets any Ore, so crafting succeeds only if cash stands in for it.
        recipe = new() { craftingItem = Iron, amount = 2, CashPrice = 10, requireItems = [Of(Add(new GeneralItem { Name = "Ore" }))] };
        GameInstance.VipDatas = [new() { Vip = 1, Exp = 30 }];
        Ann.UserCash = bank.Cash = 100;
    }

    [Fact]
    public void CashReplacesEverythingElse()
    {
        Assert.True(Finish(recipe.QuickCraft(Ann, 3)));
        // Three crafts cost 3 * 10 = 30 cash and yield 3 * 2 = 6 Iron.
        Assert.Equal((70, 70, 6), (Ann.UserCash, bank.Cash, Ann.CountNonEquipItems(Iron.DataId)));
        // The 30 cash spent count as 30 experience, just enough for the first VIP level.
        Assert.Equal((30, 1, 30), (Ann.VipExp, Ann.VipLevel, bank.VipExp));
    }

    [Fact]
    public void WhoHasBoughtCashMeanwhileGetsWhatHePaysFor()
    {
        bank.Cash = 500;
        Assert.True(Finish(recipe.QuickCraft(Ann, 1)));
        // The bank's 500 - 10 replaces Ann's outdated 100, rather than 10 being taken from her own
        // figure.
        Assert.Equal((490, 2), (Ann.UserCash, Ann.CountNonEquipItems(Iron.DataId)));
    }

    [Fact]
    public void WithoutThePaymentNothingIsMade()
    {
        bank.IsBroken = true;
        Assert.False(Finish(recipe.QuickCraft(Ann, 1)));
        // A failed payment leaves both the cash and the bag untouched.
        Assert.Equal((100, 0), (Ann.UserCash, Ann.NonEquipItems.Count));
    }

    private sealed class Bank : IDatabaseClient
    {
        public int Cash { get; set; }
        public int VipExp { get; private set; }
        public bool IsBroken { get; set; }

        public Task<DatabaseApiResult<CashResp>> ChangeCashAsync(ChangeCashReq request)
        {
            if (IsBroken)
                return Task.FromResult(new DatabaseApiResult<CashResp> { IsError = true });
            // A payment arrives as a negative change, and the answer carries the new balance.
            return Task.FromResult(new DatabaseApiResult<CashResp> { Response = new() { Cash = Cash += request.ChangeAmount } });
        }

        public Task<DatabaseApiResult<VipExpResp>> ChangeVipExpAsync(ChangeVipExpReq request)
        {
            // Keeps the change of the latest request, not a running total.
            VipExp = request.ChangeAmount;
            return Task.FromResult(new DatabaseApiResult<VipExpResp> { Response = new() { VipExp = VipExp } });
        }
    }
}
