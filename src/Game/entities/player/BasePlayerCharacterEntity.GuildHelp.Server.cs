/*
 * Handles on the server what a player wants of guild help: asking for an item or for help with
 * building, helping others, and collecting. Each of these runs through AskGuild, which hands it
 * the guild with requests freshly read from the database. Changes are stored first, and the client
 * hears of them afterwards. ExchangeHelp ties what the player gains to the database's consent.
 */
using Engine.Net;

namespace Torvane;

// Guild help where the server remembers it; a host doesn't. The database decides who has helped and who has fetched something: members
// ask on several maps at once.
public abstract partial class BasePlayerCharacterEntity
{
    private const string NoGuildHelp = "Your guild can't help you here.";
    private const string NothingToCollect = "This can't be collected.";

    private bool isAskingGuild;

    protected virtual Task ServerPlayerRequestHelp(GuildRequestHelpData helpData) => AskGuild(async guild =>
    {
        // An item request without a payload asks for item 0. Help with building needs a room under
        // construction; otherwise nothing is made, and the request is refused below.
        var made = helpData.GuildHelpType == GuildHelpType.Item
            ? guild?.RequestItem(Id, helpData.GetObject<GuildRequestItemPayload>()?.ItemDataId ?? 0, VydData.TimeNow)
            : BuildRoomId != 0 ? guild?.RequestBuild(Id, VydData.TimeNow)
            : null;
        // It may get another number than here.
        if (made is not null)
            await CurrentGameManager.UpdateGuildHelpRoutine(guild!.id, new GuildRequestHelpDatas { datas = [made] });
        // Read back to learn whether the request was really kept and under which number, hence
        // IsSameAs instead of comparing numbers. He may have died while it was stored and still
        // needs his answer, so alsoDead is set.
        if (made is null || (await LoadHelpingGuild(alsoDead: true))?.RequestHelpDict.Values.FirstOrDefault(made.IsSameAs) is not { } kept)
        {
            // It also takes the loading picture away.
            responseGetRequestItemFromGuild.Send(this, guild is null ? NoGuildHelp : "You can't ask for this today.", 0);
            return;
        }
        responseHelpRegisterSucceed.Send(this, kept);
        CurrentGameManager.BroadcastRequestHelpToGuildMembers(guild!.id, Id);
    });

    protected virtual Task ServerPlayerHelpGuildMember() => AskGuild(async guild =>
    {
        // Helps with all open requests at once. Each failed round reads the guild again, and a
        // guild that can't be loaded any more ends the loop.
        while (guild?.FindHelpable(Id) is { Length: > 0 } helped)
        {
            if (await HelpWith(guild, helped))
            {
                await TellOfHelp(helped);
                return;
            }
            // If others were faster with some of them, he helps with the rest.
            guild = await LoadHelpingGuild();
            var open = guild?.FindHelpable(Id).Select(request => request.RequestId) ?? [];
            // Tries again only if a request has gone from the open ones. With 4, 5 and 6 tried and
            // 5 and 6 still open, the next round takes those two; if all three are still open, the
            // failure had another cause and would repeat itself.
            if (!helped.ExceptBy(open, request => request.RequestId).Any())
                break;
        }
        await TellGuildHelp();
    });

    private async Task<bool> HelpWith(GuildData guild, GuildRequestHelpData[] helped)
    {
        // Counted before the exchange, while the guild still shows these requests as open.
        var reward = guild.CountRewards(Id, helped, VydData.TimeNow) * CurrentGameInstance.SocialSystemSetting.RequestHelpItemRewardAmount;
        var help = new HelpGuildReq { GuildId = guild.id, CharacterId = Id, RequestIds = [.. helped.Select(request => request.RequestId)] };
        return await ExchangeHelp(null, database => database.HelpGuildAsync(help), helper =>
        {
            // Without a reward, or without such a currency, the help still counts. The coins go to
            // the record handed in, not to this player directly.
            if (reward > 0 && GameInstance.Currencies.TryGetValue(BaseGameData.MakeDataId("GuildCoin"), out var coin))
                helper.IncreaseCurrencies([CharacterCurrency.Create(coin, reward)]);
        });
    }

    private async Task TellOfHelp(GuildRequestHelpData[] helped)
    {
        if (await LoadHelpingGuild(alsoDead: true) is not { } guild)
            return;
        var (rewards, collected) = guild.CountHelp(Id, VydData.TimeNow);
        // The collected count stops at 255, so 300 is sent as 255. Rewards are shown up to the
        // daily limit.
        clientUpdateItemDailyRequest.Send(this, (byte)Math.Min(collected, byte.MaxValue), (byte)Math.Min(rewards, guild.GetMaxHelpRewardPerDay()));
        // Someone with several requests among those helped is told once, with all that he still
        // has open.
        foreach (var asker in helped.Select(request => request.CharacterId).Distinct())
            CurrentGameManager.BroadcastUpdateUnfulfillRequest(new GuildRequestHelpDatas { datas = guild.GetRequestHelpData(asker, onlyNotCompleted: true) });
    }

    protected virtual Task ServerGetRequestItemFromGuild(int requestId) => AskGuild(async guild =>
    {
        // The number comes from the client, so it is looked up together with this player's Id
        // before anything is given.
        var error = guild is null ? NoGuildHelp
            : guild.FindFulfilled(Id, requestId) is not { } request ? NothingToCollect
            : request.GuildHelpType == GuildHelpType.Build ? await FinishBuilding(new() { GuildId = guild.id, CharacterId = Id, RequestId = requestId })
            : await CollectItem(guild.GetRequestedItem(request), new() { GuildId = guild.id, CharacterId = Id, RequestId = requestId });
        responseGetRequestItemFromGuild.Send(this, error, requestId);
    });

    /// <summary>What is open between the player and his guild. His client forgets it with each map.</summary>
    public async Task TellGuildHelp()
    {
        if (await LoadHelpingGuild(alsoDead: true) is not { } guild || !this.Exists())
            return;
        var (rewards, collected) = guild.CountHelp(Id, VydData.TimeNow);
        clientReceiveHelpData.Send(
            this, guild.GetRequestHelpData(Id, onlyNotCompleted: true), guild.HasRequestHelp(Id),
            (byte)Math.Min(collected, byte.MaxValue), (byte)Math.Min(rewards, guild.GetMaxHelpRewardPerDay()));
    }

    // One thing at a time: each begins with what the one before has left.
    private async Task AskGuild(Func<GuildData?, Task> ask)
    {
        // The guild is loaded only after the wait, so that it shows what the request before has
        // changed. The flag is cleared even if a handler throws, or the player could never ask
        // again.
        await Wait.Until(() => !isAskingGuild);
        isAskingGuild = true;
        try
        {
            await ask(await LoadHelpingGuild());
        }
        finally
        {
            isAskingGuild = false;
        }
    }

    private async Task<string> CollectItem(ItemAmount wanted, CollectGuildHelpReq request)
    {
        if (wanted.item is not { } item)
            return NothingToCollect;
        // Set by the exchange's first step, to tell a full inventory from a refusal by the
        // database. It starts as true, so a failure that never gets to that step isn't blamed on
        // the inventory.
        var hasRoom = true;
        var isKept = await ExchangeHelp(
            () => hasRoom = !this.IncreasingItemsWillOverwhelming(item.DataId, wanted.amount),
            database => database.CollectGuildHelpAsync(request),
            owner =>
            {
                owner.IncreaseItems([CharacterItem.Create(item, 1, wanted.amount)]);
                owner.FillEmptySlots();
            });
        return isKept ? "" : hasRoom ? NothingToCollect : "Your inventory is full.";
    }

    // Nothing is asked for that isn't being built, and what is done already needs no help.
    private async Task<string> FinishBuilding(CollectGuildHelpReq request)
    {
        // Build sets this flag without testing it, so the test has to come first. Nothing is
        // awaited between here and Build below.
        if (isBuildingHome)
            return NothingToCollect;
        // With nothing left to speed up, only the request is collected.
        if (BuildRoomId == 0 || BuildCompletedTime <= VydData.TimeNow.Ticks)
            return await ExchangeHelp(null, database => database.CollectGuildHelpAsync(request)) ? "" : NothingToCollect;
        UpdateBuildHomeResp? home = null;
        // The room stays the same and its end is moved to now. The level isn't raised here; that
        // is left to PlayerBuildRoomCompletedProcess.
        await Build(async () => home = await StoreBuild(
            BuildRoomId, VydData.TimeNow.Ticks, alongside: database => database.CollectGuildHelpAsync(request).Forget()));
        if (home is null)
            return NothingToCollect;
        KeepHomeData(home);
        responseBuildHomeUpdate.Send(this, home);
        return "";
    }

    private async Task<bool> ExchangeHelp(
        Func<bool>? take, [Exchanged] Func<IDatabaseClient, Task<DatabaseApiResult>> ask, Action<IPlayerCharacterData>? gain = null)
    {
        // Exchange wants a result with a response type, so only success or failure is carried over
        // into an empty one.
        var (isKept, _) = await CurrentGameManager.Exchange(
            this, take, async () => new DatabaseApiResult<EmptyMessage> { IsError = !(await ask(CurrentGameManager.DatabaseClient!)).IsSuccess }, gain: gain);
        return isKept;
    }

    private async Task<GuildData?> LoadHelpingGuild(bool alsoDead = false)
    {
        // Null stands for a dead player, unless alsoDead is set, for a guild this server can't
        // find, or for requests that couldn't be read. Callers treat these alike.
        if (!alsoDead && this.IsDead()
            || GameInstance.ServerGuildHandlers?.TryGetGuild(GuildId, out var guild) != true
            || await CurrentGameManager.LoadGuildHelpRoutine(GuildId) is not { } saved)
            return null;
        // The saved requests replace those held here, as other maps may have changed them. Two
        // with the same number would make ToDictionary throw.
        guild!.RequestHelpDict = saved.datas.ToDictionary(request => request.RequestId);
        return guild;
    }
}
