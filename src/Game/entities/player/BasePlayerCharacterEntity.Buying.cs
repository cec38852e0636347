namespace Torvane;

// What is paid with the user's premium currency.
public abstract partial class BasePlayerCharacterEntity
{
    /// <summary>Pays and gets it, or neither. False if there isn't enough, or something else is in the way.</summary>
    /// <param name="take">False if it can't be, when it's this one's turn: much may have been bought since.</param>
    /// <param name="giveBack">What was taken, if the payment is refused.</param>
    /// <param name="alongside">What else has to be kept with it.</param>
    public async Task<bool> Buy(
        int price, Action<IPlayerCharacterData> gain, Func<bool>? take = null, Action? giveBack = null, bool earnsVipExp = false,
        [Exchanged] Action<IDatabaseClient>? alongside = null)
    {
        if (price < 1 || CurrentGameManager.DatabaseClient is not { } database)
            return false;
        var vipExp = earnsVipExp ? price : 0;
        var (isPaid, payment) = await CurrentGameManager.Exchange(this, () => price <= UserCash && take?.Invoke() != false, Pay, giveBack, gain);
        if (!isPaid)
            return false;
        UserCash = payment?.Cash ?? UserCash - price;
        VipExp += vipExp;
        return true;

        Task<DatabaseApiResult<CashResp>> Pay()
        {
            alongside?.Invoke(database);
            if (earnsVipExp)
                database.ChangeVipExpAsync(new() { UserId = UserId, ChangeAmount = VipExp + vipExp }).Forget();
            return database.ChangeCashAsync(new() { UserId = UserId, ChangeAmount = -price });
        }
    }
}
