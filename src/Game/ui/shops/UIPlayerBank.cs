/*
 * Puts the playing character's own gold behind the bank panel: without a character the amount is
 * 0, and confirmed sums go out as requests answered in ClientBankActions.
 */
namespace Torvane;

public partial class UIPlayerBank : UIBaseBank
{
    public override int GetAmount() => GameInstance.PlayingCharacter?.UserGold ?? 0;

    public override void OnDepositConfirm(int amount) =>
        GameInstance.ClientBankHandlers?.RequestDepositUserGold(new() { gold = amount }, ClientBankActions.ResponseDepositUserGold);

    public override void OnWithdrawConfirm(int amount) =>
        GameInstance.ClientBankHandlers?.RequestWithdrawUserGold(new() { gold = amount }, ClientBankActions.ResponseWithdrawUserGold);
}
