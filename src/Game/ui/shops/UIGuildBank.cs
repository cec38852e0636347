/*
 * Puts the joined guild's gold behind the bank panel: without a guild the amount is 0, and
 * confirmed sums go out as requests whose replies ClientBankActions takes.
 */
namespace Torvane;

public partial class UIGuildBank : UIBaseBank
{
    public override int GetAmount() => GameInstance.JoinedGuild?.gold ?? 0;

    public override void OnDepositConfirm(int amount) =>
        GameInstance.ClientBankHandlers?.RequestDepositGuildGold(new() { gold = amount }, ClientBankActions.ResponseDepositGuildGold);

    public override void OnWithdrawConfirm(int amount) =>
        GameInstance.ClientBankHandlers?.RequestWithdrawGuildGold(new() { gold = amount }, ClientBankActions.ResponseWithdrawGuildGold);
}
