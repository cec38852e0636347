/*
 * Founds guilds, changes their messages, options and skills, and tells about them. Changes to an
 * existing guild only hand Change a rule and a database call. Founding goes through Map.Exchange
 * instead, because the price that the character pays and the new guild have to be kept together or
 * not at all. Asking about a guild changes nothing, so it takes no turn and reads the database
 * only for guilds that this map doesn't know.
 */
using Engine.Net;

namespace Torvane.MMO;

/// <summary>Guilds lie in the database. The rules are those of a host; the change is the database's, and everybody gets the result.</summary>
public partial class MMOServerGuildMessageHandlers : BaseServerGuildMessageHandlers, IServerGuildMessageHandlers
{
    /// <summary>Founding one costs something, so it's saved together with that.</summary>
    public async Task HandleRequestCreateGuild(RequestContext context, RequestCreateGuildMessage request, RequestAnswer<ResponseCreateGuildMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return;
        var message = character.FindWhyNoGuild(request.guildName);
        // The name is looked up only if the character could found a guild at all, which spares the
        // database a call when the answer is already no.
        if (message == UITextKeys.NONE && (await OnlineHandler.Database.FindGuildNameAsync(new() { GuildName = request.guildName })).Response.FoundAmount > 0)
            message = UITextKeys.UI_ERROR_GUILD_NAME_EXISTED;
        if (message != UITextKeys.NONE)
        {
            answer.Answer(message);
            return;
        }
        // The steps are paying, creating the guild in the database, and giving the price back if
        // that isn't kept. What GiveBack returns has to match what the first step takes.
        var (isKept, made) = await OnlineHandler.Map.Exchange(
            character,
            () =>
            {
                // Checked again, because the lookup of the name took time, and the character may
                // have spent his gold or items meanwhile. Returning false ends the exchange before
                // anything is taken.
                if (!character.CanCreateGuild(request.guildName).IsSuccess)
                    return false;
                GameInstance.Singleton.SocialSystemSetting.DecreaseCreateGuildResource(character);
                return true;
            },
            () => OnlineHandler.Database.CreateGuildAsync(new() { GuildName = request.guildName, LeaderCharacterId = character.Id }),
            () => GiveBack(character));
        if (!isKept)
        {
            answer.Answer(UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR);
            return;
        }
        // Only reset once the guild is kept, so that a failed founding leaves the character as he
        // was.
        character.SharedGuildExp = 0;
        // The exchange can be kept without guild data at hand. The id is then read from the
        // character as the database has him, and is 0 if he isn't found there.
        var guildId = made?.GuildData?.id
            ?? (await OnlineHandler.Database.ReadCharacterAsync(new() { UserId = character.UserId, CharacterId = character.Id }))
            .Response.CharacterData?.GuildId ?? 0;
        // Awaited before the answer, so that this map has asked for the new guild by the time the
        // player hears of it.
        await OnlineHandler.Map.RefreshGuild(guildId);
        answer.Answer(UITextKeys.NONE);
    }

    /// <summary>
    /// The id is that of the guild which the check allowed. The request has no say in it, so a
    /// sender can't name another guild.
    /// </summary>
    public Task HandleRequestChangeGuildMessage(
        RequestContext context, RequestChangeGuildMessageMessage request, RequestAnswer<ResponseChangeGuildMessageMessage> answer) =>
        Change(context, answer, character => Guilds.CanChangeGuildMessage(character, request.message), (character, id) =>
            OnlineHandler.Database.UpdateGuildMessageAsync(character.Id, new() { GuildId = id, GuildMessage = request.message }));

    public Task HandleRequestChangeGuildMessage2(
        RequestContext context, RequestChangeGuildMessageMessage request, RequestAnswer<ResponseChangeGuildMessageMessage> answer) =>
        Change(context, answer, character => Guilds.CanChangeGuildMessage2(character, request.message), (character, id) =>
            OnlineHandler.Database.UpdateGuildMessage2Async(character.Id, new() { GuildId = id, GuildMessage = request.message }));

    public Task HandleRequestChangeGuildOptions(
        RequestContext context, RequestChangeGuildOptionsMessage request, RequestAnswer<ResponseChangeGuildOptionsMessage> answer) =>
        Change(context, answer, character => Guilds.CanChangeGuildOptions(character, request.options), (character, id) =>
            OnlineHandler.Database.UpdateGuildOptionsAsync(character.Id, new() { GuildId = id, Options = request.options }));

    /// <summary>
    /// Goes by the right to change the guild's options, though no options are at hand to be
    /// checked.
    /// </summary>
    public Task HandleRequestChangeGuildAutoAcceptRequests(
        RequestContext context, RequestChangeGuildAutoAcceptRequestsMessage request, RequestAnswer<ResponseChangeGuildAutoAcceptRequestsMessage> answer) =>
        Change(context, answer, Guilds.CanChangeGuildOptions, (character, id) =>
            OnlineHandler.Database.UpdateGuildAutoAcceptRequestsAsync(character.Id, new() { GuildId = id, AutoAcceptRequests = request.autoAcceptRequests }));

    public Task HandleRequestIncreaseGuildSkillLevel(
        RequestContext context, RequestIncreaseGuildSkillLevelMessage request, RequestAnswer<ResponseIncreaseGuildSkillLevelMessage> answer) =>
        Change(context, answer, character => Guilds.CanIncreaseGuildSkillLevel(character, request.dataId), (character, id) =>
            OnlineHandler.Database.AddGuildSkillAsync(character.Id, new() { GuildId = id, SkillId = request.dataId }));

    /// <summary>Anybody may ask about any guild.</summary>
    public async Task HandleRequestGetGuildInfo(RequestContext context, RequestGetGuildInfoMessage request, RequestAnswer<ResponseGetGuildInfoMessage> answer)
    {
        // The character himself isn't used. It only matters that there is one behind the
        // connection.
        if (ServerRequest.FindSender(context, answer) is null)
            return;
        // What this map knows comes first and spares a call. An answer without guild data ends as
        // not found, whatever the cause.
        var guild = Guilds.TryGetGuild(request.guildId, out var known)
            ? known
            : (await OnlineHandler.Database.ReadGuildAsync(new() { GuildId = request.guildId })).Response.GuildData;
        if (guild is null)
            answer.Answer(UITextKeys.UI_ERROR_GUILD_NOT_FOUND);
        else
            answer(ResponseCode.Success, new() { guild = Describe(guild) });
    }

    /// <summary>
    /// Mirrors DecreaseCreateGuildResource from the same settings, so a new kind of price needs a
    /// line here too. A founder with 1500 gold who paid 1000 has 500 left, and gets back to 1500.
    /// </summary>
    private static void GiveBack(IPlayerCharacterData character)
    {
        var setting = GameInstance.Singleton.SocialSystemSetting;
        character.Gold = character.Gold.Increase(setting.CreateGuildRequiredGold);
        foreach (var (item, amount) in setting.CreateGuildRequireItems)
            character.IncreaseItems(CharacterItem.Create(item, 1, amount));
        character.IncreaseCurrencies(setting.CreateGuildRequireCurrencies);
        character.FillEmptySlots();
    }
}
