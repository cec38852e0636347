/*
 * Moves gold at a player's request between the purse he carries, his own account and the bank of
 * his guild. Each handler gives ServerRequest.Handle a rule, which returns whether it succeeded
 * and sets the message. Requests about the guild's gold go through WithGuild, which finds the
 * guild before the rule and stores and announces it afterwards. The rules here all end in Move, so
 * one place checks and changes the amounts.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Moves gold between a character, its own account and the guild's. Every member may use the guild's.</summary>
public partial class LanRpgServerBankMessageHandlers : Component, IServerBankMessageHandlers
{
    private delegate bool GuildRule(IPlayerCharacterData character, GuildData guild, out UITextKeys message);

    public Task HandleRequestWithdrawUserGold(
        RequestContext context, RequestWithdrawUserGoldMessage request, RequestAnswer<ResponseWithdrawUserGoldMessage> answer) =>
        ServerRequest.Handle(context, answer, (IPlayerCharacterData character, out UITextKeys message) =>
        {
            // These are properties and can't be passed by ref, so Move works on copies that are
            // written back only if it succeeds. If 30 are moved from an account of 100 to a purse
            // of 5, 70 and 35 are written back.
            var (from, to) = (character.UserGold, character.Gold);
            if (!Move(request.gold, ref from, ref to, UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD_TO_WITHDRAW, out message))
                return false;
            (character.UserGold, character.Gold) = (from, to);
            return true;
        });

    public Task HandleRequestDepositUserGold(
        RequestContext context, RequestDepositUserGoldMessage request, RequestAnswer<ResponseDepositUserGoldMessage> answer) =>
        ServerRequest.Handle(context, answer, (IPlayerCharacterData character, out UITextKeys message) =>
        {
            var (from, to) = (character.Gold, character.UserGold);
            if (!Move(request.gold, ref from, ref to, UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD_TO_DEPOSIT, out message))
                return false;
            (character.Gold, character.UserGold) = (from, to);
            return true;
        });

    public Task HandleRequestWithdrawGuildGold(
        RequestContext context, RequestWithdrawGuildGoldMessage request, RequestAnswer<ResponseWithdrawGuildGoldMessage> answer) =>
        WithGuild(context, answer, (IPlayerCharacterData character, GuildData guild, out UITextKeys message) =>
        {
            var to = character.Gold;
            // The guild's gold is passed by ref itself and has changed as soon as Move succeeds;
            // only the purse needs a copy and the line below.
            if (!Move(request.gold, ref guild.gold, ref to, UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD_TO_WITHDRAW, out message))
                return false;
            character.Gold = to;
            return true;
        });

    public Task HandleRequestDepositGuildGold(
        RequestContext context, RequestDepositGuildGoldMessage request, RequestAnswer<ResponseDepositGuildGoldMessage> answer) =>
        WithGuild(context, answer, (IPlayerCharacterData character, GuildData guild, out UITextKeys message) =>
        {
            var from = character.Gold;
            if (!Move(request.gold, ref from, ref guild.gold, UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD_TO_DEPOSIT, out message))
                return false;
            character.Gold = from;
            return true;
        });

    private static Task WithGuild<TResponse>(RequestContext context, RequestAnswer<TResponse> answer, GuildRule rule)
        where TResponse : ResponseMessage, new() =>
        ServerRequest.Handle(context, answer, (IPlayerCharacterData character, out UITextKeys message) =>
        {
            // This stands only if no guild is found, for then the rule isn't called. Otherwise the
            // rule replaces it, with NONE if the gold was moved.
            message = UITextKeys.UI_ERROR_NOT_JOINED_GUILD;
            if (!GameInstance.ServerGuildHandlers!.TryGetGuild(character.GuildId, out var guild) || !rule(character, guild, out message))
                return false;
            // Reached only when the rule has succeeded, so a refused request neither stores the
            // guild nor sends its members a new balance.
            GameInstance.ServerGuildHandlers.SetGuild(guild.id, guild);
            GameInstance.ServerGameMessageHandlers!.SendSetGuildGoldToMembers(guild);
            return true;
        });

    private static bool Move(int gold, ref int from, ref int to, UITextKeys withoutEnough, out UITextKeys message)
    {
        // Check sees both balances and decides what is moved. On any message but NONE both stay
        // untouched; otherwise the same number leaves one and enters the other, and their sum
        // doesn't change.
        message = BankTransfer.Check(gold, from, to, withoutEnough, out var moved);
        if (message != UITextKeys.NONE)
            return false;
        from -= moved;
        to += moved;
        return true;
    }
}
