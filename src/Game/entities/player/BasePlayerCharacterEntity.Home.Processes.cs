using Torvane.MMO;

namespace Torvane;

// Steps of building that wait for the database. What was paid comes back if the step can't be taken after all.
public abstract partial class BasePlayerCharacterEntity
{
    private const long LongestWait = 10 * TimeSpan.TicksPerSecond;

    protected virtual Task ActivateHomeSystemProcess()
    {
        var house = GameInstance.HouseData!;
        if (TryPayForLevel(house, 0))
        {
            RaiseHomeSkill(house);
            responseBuildRoomCompleted.Send(this, true, house.DataId);
        }
        else
            RefuseToBuild(house.DataId);
        return Task.CompletedTask;
    }

    protected virtual async Task CashActivateHomeSystemProcess()
    {
        var house = GameInstance.HouseData!;
        var price = house.GetBuildCash(0);
        if (!await PayCash(price))
        {
            RefuseToBuild(house.DataId);
            return;
        }
        RaiseHomeSkill(house);
        responseBuildRoomCompleted.Send(this, true, house.DataId);
        await RaiseVipExp(price, "Quick Activate Home");
        LogCashShop.Write(this, house.DataId, price, "Quick Activate House");
    }

    protected virtual async Task UpgradeHomeSkillProcess(int dataId, long completedTime)
    {
        if (await StoreBuild(dataId, completedTime) is { } home)
        {
            KeepHomeData(home);
            responseBuildHomeUpdate.Send(this, home);
            return;
        }
        Log.Error("UpgradeHomeSkillProcess: DatabaseClient UpdateHomeAsync failed.");
        var skill = (HomeSkill)GameInstance.Skills[dataId];
        this.ReturnPriceOfLevel(skill, GetHomeLevel(skill));
        RefuseToBuild(dataId);
    }

    protected virtual async Task CashUpgradeHomeSkillProcess(CharacterSkill skill, HomeSkill homeSkill)
    {
        if (!MayRaise(homeSkill, skill.level))
        {
            Log.Error("PlayerBuildRoomCompletedProcess failed: overall level error");
            RefuseToBuild(homeSkill.DataId);
            return;
        }
        var price = homeSkill.GetBuildCash(skill.level);
        if (!await PayCash(price))
        {
            Log.Error("CashUpgradeHomeSkillProcess: DatabaseClient ChangeCashAsync failed.");
            RefuseToBuild(homeSkill.DataId);
            return;
        }
        RaiseHomeSkill(homeSkill);
        await RaiseVipExp(price, "Quick Upgrade Home Skill");
        if (BuildRoomId == homeSkill.DataId)
        {
            if (await StoreBuild(0, 0) is null)
                Log.Error("PlayerBuildRoomCompletedProcess: DatabaseClient UpdateHomeAsync failed.");
            (BuildRoomId, BuildCompletedTime) = (0, 0);
        }
        responseBuildRoomCompleted.Send(this, true, homeSkill.DataId);
        LogCashShop.Write(this, homeSkill.DataId, price, "Quick Activate House");
    }

    /// <summary>The client says that the time has run out; its clock may be a little ahead.</summary>
    protected virtual async Task PlayerBuildRoomCompletedProcess()
    {
        var roomId = BuildRoomId;
        if (BuildCompletedTime - VydData.TimeNow.Ticks > LongestWait)
        {
            Log.Error($"player {Id} try to completed home skill but still has remain time");
            RefuseToBuild(roomId);
            return;
        }
        while (BuildCompletedTime > VydData.TimeNow.Ticks)
        {
            await Wait.Frame;
            if (!this.Exists())
                return;
        }
        if (GameInstance.Skills.GetValueOrDefault(roomId) is not HomeSkill skill)
        {
            Log.Error($"PlayerBuildHomeCompletedProcess failed: room id {roomId} not found!");
            RefuseToBuild(roomId);
            return;
        }
        if (!MayRaise(skill, GetHomeLevel(skill)))
        {
            Log.Error("PlayerBuildRoomCompletedProcess failed: overall level error");
            RefuseToBuild(roomId);
            return;
        }
        // First forgotten, then given: the other way round a database that fails would give it again and again.
        if (await StoreBuild(0, 0) is null)
        {
            Log.Error("PlayerBuildRoomCompletedProcess: DatabaseClient UpdateHomeAsync failed.");
            RefuseToBuild(roomId);
            return;
        }
        (BuildRoomId, BuildCompletedTime) = (0, 0);
        RaiseHomeSkill(skill);
        responseBuildRoomCompleted.Send(this, true, roomId);
    }

    private async Task<bool> PayCash(int price)
    {
        if (price < 1 || price > UserCash || CurrentGameManager.DatabaseClient is not { } database)
            return false;
        var payment = await database.ChangeCashAsync(new() { UserId = UserId, ChangeAmount = -price });
        if (!payment.IsSuccess)
            return false;
        if (this.Exists())
        {
            UserCash = payment.Response.Cash;
            return true;
        }
        var refund = await database.ChangeCashAsync(new() { UserId = UserId, ChangeAmount = price });
        if (!refund.IsSuccess)
            Log.Error($"{price} cash of user {UserId} couldn't be returned.");
        return false;
    }

    private async Task RaiseVipExp(int price, string deed)
    {
        VipExp += price;
        var vip = await CurrentGameManager.DatabaseClient!.ChangeVipExpAsync(new() { UserId = UserId, ChangeAmount = VipExp });
        if (!vip.IsSuccess)
            Log.Error($"{deed}: update vip exp failed.");
    }

    // Not every database has a place for homes.
    private async Task<UpdateBuildHomeResp?> StoreBuild(int roomId, long completedTime)
    {
        try
        {
            var stored = await CurrentGameManager.DatabaseClient!.UpdateBuildHomeAsync(
                new() { CharacterId = Id, RoomId = roomId, CompletedTime = completedTime });
            return stored.IsSuccess ? stored.Response : null;
        }
        catch (NotImplementedException error)
        {
            Log.Error(error.Message);
            return null;
        }
    }

    private void LogHomeSkill(HomeSkill skill, int level)
    {
        if (MMOServerInstance.Singleton?.playerLogClientSource is not { } client)
            return;
        var entry = new LogLevelUpSkill
        {
            CharId = Id,
            CharName = CharacterName,
            DataId = skill.DataId,
            Level = level,
            CharLevel = Level,
            SkillPoint = (int)SkillPoint,
            Map = CurrentMapName,
            Location = this.GetLocationString(),
        };
        client.LogAsync(LogApiPath.Skill, ConnectionId, entry).Forget();
    }
}
