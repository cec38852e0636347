using Engine.Net;

namespace Torvane.MMO;

/// <summary>Gold of users and guilds lies in the database.</summary>
public partial class MMOServerBankMessageHandlers : Component, IServerBankMessageHandlers
{
    public async Task HandleRequestDepositUserGold(
        RequestContext context, RequestDepositUserGoldMessage request, RequestAnswer<ResponseDepositUserGoldMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is { } character)
            answer.Answer(await MoveUserGold(character, request.gold, isDeposit: true));
    }

    public async Task HandleRequestWithdrawUserGold(
        RequestContext context, RequestWithdrawUserGoldMessage request, RequestAnswer<ResponseWithdrawUserGoldMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is { } character)
            answer.Answer(await MoveUserGold(character, request.gold, isDeposit: false));
    }

    public async Task HandleRequestDepositGuildGold(
        RequestContext context, RequestDepositGuildGoldMessage request, RequestAnswer<ResponseDepositGuildGoldMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is { } character)
            answer.Answer(await MoveGuildGold(character, request.gold, isDeposit: true));
    }

    public async Task HandleRequestWithdrawGuildGold(
        RequestContext context, RequestWithdrawGuildGoldMessage request, RequestAnswer<ResponseWithdrawGuildGoldMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is { } character)
            answer.Answer(await MoveGuildGold(character, request.gold, isDeposit: false));
    }

    private static async Task<UITextKeys> MoveUserGold(IPlayerCharacterData character, int gold, bool isDeposit)
    {
        var id = character.UserId;
        var (message, bank) = await Move(
            character, gold, isDeposit, () => character.UserGold, change =>
                OnlineHandler.Database.ChangeGoldAsync(new() { UserId = id, ChangeAmount = change }));
        if (message == UITextKeys.NONE)
            character.UserGold = bank?.Gold ?? (await OnlineHandler.Database.GetGoldAsync(new() { UserId = id })).Response.Gold;
        return message;
    }

    private static async Task<UITextKeys> MoveGuildGold(IPlayerCharacterData character, int gold, bool isDeposit)
    {
        var id = character.GuildId;
        if (!GameInstance.ServerGuildHandlers!.TryGetGuild(id, out var guild))
            return UITextKeys.UI_ERROR_NOT_JOINED_GUILD;
        if (!isDeposit && !guild.CanUseStorage(character.Id))
            return UITextKeys.UI_ERROR_CANNOT_ACCESS_STORAGE;
        var (message, _) = await Move(
            character, gold, isDeposit, () => character.GuildId == id ? guild.gold : 0, change =>
                OnlineHandler.Database.ChangeGuildGoldAsync(character.Id, new() { GuildId = id, ChangeAmount = change }));
        // The database may have refused because he isn't in it any more, or may not take anything.
        if (message is UITextKeys.NONE or UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR)
            await OnlineHandler.Map.RefreshGuild(id);
        return message;
    }

    private static async Task<(UITextKeys Message, T? Answer)> Move<T>(
        IPlayerCharacterData character, int gold, bool isDeposit, Func<int> inBank, [Exchanged] Func<int, Task<DatabaseApiResult<T>>> change)
        where T : struct
    {
        var (moved, message) = (0, UITextKeys.NONE);
        var (isKept, answer) = await OnlineHandler.Map.Exchange(
            character,
            () =>
            {
                message = isDeposit
                    ? BankTransfer.Check(gold, character.Gold, inBank(), UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD_TO_DEPOSIT, out moved)
                    : BankTransfer.Check(gold, inBank(), character.Gold, UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD_TO_WITHDRAW, out moved);
                if (message != UITextKeys.NONE)
                    return false;
                if (isDeposit)
                    character.Gold -= moved;
                return true;
            },
            () => change(isDeposit ? moved : -moved),
            () => character.Gold += isDeposit ? moved : 0,
            isDeposit ? null : owner => owner.Gold = owner.Gold.Increase(moved));
        return (isKept || message != UITextKeys.NONE ? message : UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR, answer);
    }
}
