using Engine.Net;

namespace Torvane;

// What a player may do with his house. Whatever the answer, there is one, because his client waits for it.
public abstract partial class BasePlayerCharacterEntity
{
    private bool isBuildingHome;

    /// <summary>Goes on with what was being built when the character left the world.</summary>
    public Task LoadHome() => CurrentGameManager.DatabaseClient is { } database ? Build(() => LoadHome(database)) : Task.CompletedTask;

    [OutsideExchange("Only the time is put right.")]
    private async Task LoadHome(IDatabaseClient database)
    {
        var home = await database.GetBuildHomeDataAsync(new() { CharacterId = Id });
        // Nothing can be ordered before: it would replace what is being built, and was paid for.
        while (!home.IsSuccess && this.Exists())
        {
            await Wait.UnscaledMilliseconds(1000);
            home = await database.GetBuildHomeDataAsync(new() { CharacterId = Id });
        }
        if (home.Response is not { } stored || !this.Exists())
            return;
        // The clock was ahead when it was begun, and has been put right: no level takes longer than it takes.
        if (GameInstance.Skills.GetValueOrDefault(stored.RoomId) is HomeSkill room
            && room.GetBuildCompletedTime(GetHomeLevel(room)) is > 0 and var latest
            && stored.CompletedTime > latest)
        {
            stored.CompletedTime = latest;
            database.UpdateBuildHomeAsync(new() { CharacterId = Id, RoomId = stored.RoomId, CompletedTime = latest }).Forget();
        }
        KeepHomeData(stored);
        clientRecieveHomeData.Send(this, stored);
    }

    protected virtual void ServerPlayerActivateHomeSystem(bool quickActivate)
    {
        if (GameInstance.HouseData is { } house && !isBuildingHome && GetHomeLevel(house) == 0)
            Build(quickActivate ? CashActivateHomeSystemProcess : ActivateHomeSystemProcess).Forget(() => RefuseToBuild(house.DataId));
        else
            RefuseToBuild(GameInstance.HouseData?.DataId ?? 0);
    }

    protected virtual void ServerPlayerUpgradeHomeSkill(int skillDataId, bool quickUpgrade)
    {
        if (GameInstance.Skills.GetValueOrDefault(skillDataId) is not HomeSkill skill || isBuildingHome)
        {
            RefuseToBuild(skillDataId);
            return;
        }
        var level = GetHomeLevel(skill);
        if (quickUpgrade && skill.CanQuickLevelUp(this, level, out _))
            Build(() => CashUpgradeHomeSkillProcess(FindHomeEntry(skill), skill)).Forget(() => RefuseToBuild(skillDataId));
        else if (!quickUpgrade && BuildRoomId == 0 && MayRaise(skill, level))
            Build(() => UpgradeHomeSkillProcess(skillDataId, skill.GetBuildCompletedTime(level))).Forget(() => RefuseToBuild(skillDataId));
        else
            RefuseToBuild(skillDataId);
    }

    protected virtual void ServerPlayerBuildRoomCompleted()
    {
        if (!isBuildingHome)
            Build(PlayerBuildRoomCompletedProcess).Forget(() => RefuseToBuild(BuildRoomId));
    }

    /// <summary>Things become what houses are built of.</summary>
    protected virtual void ServerPlayerExchangeCurrency(int currencyDataId, ItemDataIdAmounts itemAmounts)
    {
        if (!GameInstance.Currencies.TryGetValue(currencyDataId, out var currency)
            || CurrentGameInstance.HomeSystemExchangeRate is not { } rates)
            return;
        var exchange = new ItemExchange(this);
        var gained = 0L;
        foreach (var given in itemAmounts.ItemAmounts)
        {
            var rate = rates.GetRate(currencyDataId, given.ItemDataId);
            if (given.Amount < 1 || rate < 1 || !exchange.Take(given.ItemDataId, given.Amount, ItemReach.Reachable))
                return;
            gained += (long)given.Amount * rate;
        }
        if (gained < 1 || this.GetCurrencyAmount(currency) + gained > int.MaxValue)
            return;
        exchange.Apply();
        this.IncreaseCurrency(currency, (int)gained);
    }

    // One step at a time, or two that overlap would both be paid, or both be given.
    private async Task Build(Func<Task> process)
    {
        isBuildingHome = true;
        try
        {
            await process();
        }
        finally
        {
            isBuildingHome = false;
        }
    }

    private bool TryPayForLevel(HomeSkill skill, int level)
    {
        if (!skill.CanLevelUp(this, level, out _))
            return false;
        this.PayForLevel(skill, level);
        return true;
    }

    private static void RefuseToBuild(NetworkBehaviour player) => ((BasePlayerCharacterEntity)player).RefuseToBuild(0);

    private void RefuseToBuild(int roomId) => responseBuildRoomCompleted.Send(this, false, roomId);

    /// <summary>The house follows its rooms, and no room grows beyond the house.</summary>
    private bool MayRaise(HomeSkill skill, int level) =>
        skill == GameInstance.HouseData ? level <= this.GetOverallHomeSkillLevel() : level < this.GetSkillLevel("hs_house");

    private int GetHomeLevel(HomeSkill skill) => FindHomeEntry(skill).level;

    private CharacterSkill FindHomeEntry(HomeSkill skill) =>
        this.IndexOfSkill(skill.DataId) is >= 0 and var index ? Skills[index] : CharacterSkill.Create(skill, 0);

    // On the record that is saved as well, so nothing is changed that both may have.
    private static void RaiseHomeSkill(IPlayerCharacterData character, HomeSkill skill)
    {
        var index = character.IndexOfSkill(skill.DataId);
        if (index >= 0)
            character.Skills[index] = CharacterSkill.Create(skill, character.Skills[index].level + 1);
        else
            character.Skills.Add(CharacterSkill.Create(skill, 1));
    }
}
