namespace Torvane;

// Guild help where the server remembers it; a host doesn't. What is given and what is noted happens in one frame.
public abstract partial class BasePlayerCharacterEntity
{
    private const string NoGuildHelp = "Your guild can't help you here.";

    protected virtual async Task ServerPlayerRequestHelp(GuildRequestHelpData helpData)
    {
        var guild = await LoadHelpingGuild();
        var made = helpData.GuildHelpType == GuildHelpType.Item ? guild?.RequestItem(Id, helpData.GetObject<GuildRequestItemPayload>()?.ItemDataId ?? 0, VydData.TimeNow)
            : BuildRoomId != 0 ? guild?.RequestBuild(Id, VydData.TimeNow)
            : null;
        if (made is null)
        {
            // It also takes the loading picture away.
            responseGetRequestItemFromGuild.Send(this, guild is null ? NoGuildHelp : "You can't ask for this today.", 0);
            return;
        }
        responseHelpRegisterSucceed.Send(this, made);
        await SaveHelp(guild!);
        CurrentGameManager.BroadcastRequestHelpToGuildMembers(guild!.id, Id);
    }

    protected virtual async Task ServerPlayerHelpGuildMember()
    {
        if (await LoadHelpingGuild() is not { } guild)
            return;
        var before = guild.CountHelp(Id, VydData.TimeNow).Helped;
        var helped = guild.Help(Id);
        var (rewards, collected) = guild.CountHelp(Id, VydData.TimeNow);
        var most = guild.GetMaxHelpRewardPerDay();
        var earned = (Math.Min(rewards, most) - Math.Min(before, most)) * CurrentGameInstance.SocialSystemSetting.RequestHelpItemRewardAmount;
        if (earned > 0 && GameInstance.Currencies.TryGetValue(BaseGameData.MakeDataId("GuildCoin"), out var coin))
            this.IncreaseCurrencies([CharacterCurrency.Create(coin, earned)]);
        clientUpdateItemDailyRequest.Send(this, (byte)Math.Min(collected, byte.MaxValue), (byte)Math.Min(rewards, most));
        await SaveHelp(guild);
        foreach (var asker in helped.Select(request => request.CharacterId).Distinct())
            CurrentGameManager.BroadcastUpdateUnfulfillRequest(new GuildRequestHelpDatas { datas = guild.GetRequestHelpData(asker, onlyNotCompleted: true) });
    }

    protected virtual async Task ServerGetRequestItemFromGuild(int requestId)
    {
        var guild = await LoadHelpingGuild();
        if (guild?.RequestHelpDict.GetValueOrDefault(requestId) is { GuildHelpType: GuildHelpType.Build } build)
        {
            var isDone = await FinishBuilding(build);
            responseGetRequestItemFromGuild.Send(this, isDone ? "" : "This can't be collected.", requestId);
            if (isDone)
                await SaveHelp(guild);
            return;
        }
        var wanted = guild?.RequestHelpDict.GetValueOrDefault(requestId)?.GetObject<GuildRequestItemPayload>()?.ItemDataId ?? 0;
        var amount = guild is null ? 0 : Array.Find(CurrentGameInstance.SocialSystemSetting.GetRequestableItem(guild.Tier), entry => entry.item?.DataId == wanted).amount;
        if (amount > 0 && this.IncreasingItemsWillOverwhelming(wanted, amount))
        {
            responseGetRequestItemFromGuild.Send(this, "Your inventory is full.", requestId);
            return;
        }
        var item = guild?.CollectItem(Id, requestId) ?? default;
        if (item.item is null)
        {
            responseGetRequestItemFromGuild.Send(this, guild is null ? NoGuildHelp : "This can't be collected.", requestId);
            return;
        }
        this.IncreaseItems([CharacterItem.Create(item.item, 1, item.amount)]);
        this.FillEmptySlots();
        responseGetRequestItemFromGuild.Send(this, "", requestId);
        await SaveHelp(guild!);
    }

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

    // Nothing is asked for that isn't being built, and what is done already needs no help.
    private async Task<bool> FinishBuilding(GuildRequestHelpData request)
    {
        if (request is not { IsFulfilled: true, IsCompleted: false } || request.CharacterId != Id || isBuildingHome)
            return false;
        request.IsCompleted = true;
        if (BuildRoomId == 0 || BuildCompletedTime <= VydData.TimeNow.Ticks)
            return true;
        UpdateBuildHomeResp? home = null;
        await Build(async () => home = await StoreBuild(BuildRoomId, VydData.TimeNow.Ticks));
        request.IsCompleted = home is not null;
        if (home is null)
            return false;
        KeepHomeData(home);
        responseBuildHomeUpdate.Send(this, home);
        return true;
    }

    private async Task<GuildData?> LoadHelpingGuild(bool alsoDead = false)
    {
        if (!alsoDead && this.IsDead() || GameInstance.ServerGuildHandlers?.TryGetGuild(GuildId, out var guild) != true || await CurrentGameManager.LoadGuildHelpRoutine(GuildId) is not { } saved)
            return null;
        // Members on other maps may have helped meanwhile, and what was done here may not be saved yet.
        guild!.RequestHelpDict = GuildRequestHelpData.Join(saved.datas, guild.RequestHelpDict.Values, VydData.TimeNow).ToDictionary(request => request.RequestId);
        return guild;
    }

    private Task SaveHelp(GuildData guild) =>
        CurrentGameManager.UpdateGuildHelpRoutine(guild.id, new GuildRequestHelpDatas { datas = [.. guild.RequestHelpDict.Values] });
}
