/*
 * Carries out the steps of building a home: starting it, raising a room after a wait or at once
 * for cash, and finishing a room whose time is up. The processes are run through Build, which
 * marks the player as busy, and the client gets its answer at the end of each. An ordinary upgrade
 * only pays and stores the room with its end time; the level comes later, with
 * PlayerBuildRoomCompletedProcess. StoreBuild and BuyLevel keep payment, stored state and level
 * together.
 */
using Engine.Net;

namespace Torvane;

// Steps of building that wait for the database. What was paid comes back if the step can't be taken after all.
public abstract partial class BasePlayerCharacterEntity
{
    /// <summary>
    /// In ticks, like BuildCompletedTime: ten seconds are 100,000,000.
    /// </summary>
    private const long LongestWait = 10 * TimeSpan.TicksPerSecond;

    protected virtual Task ActivateHomeSystemProcess()
    {
        var house = GameInstance.HouseData!;
        // The first level is paid from what the character carries and has no building time, so it
        // is given at once, without StoreBuild.
        if (TryPayForLevel(house, 0))
            Finish(house);
        else
            RefuseToBuild(house.DataId);
        return Task.CompletedTask;
    }

    protected virtual async Task CashActivateHomeSystemProcess()
    {
        var house = GameInstance.HouseData!;
        var price = house.GetBuildCash(0);
        if (!await BuyLevel(house, price))
        {
            RefuseToBuild(house.DataId);
            return;
        }
        responseBuildRoomCompleted.Send(this, true, house.DataId);
        LogCashShop.Write(this, house.DataId, price, "Quick Activate House");
    }

    protected virtual async Task UpgradeHomeSkillProcess(int dataId, long completedTime)
    {
        var skill = (HomeSkill)GameInstance.Skills[dataId];
        // Read once, so that a payment given back is for the same level as the one taken.
        var level = GetHomeLevel(skill);
        var home = await StoreBuild(dataId, completedTime, () => TryPayForLevel(skill, level), () => this.ReturnPriceOfLevel(skill, level));
        if (home is null)
        {
            RefuseToBuild(dataId);
            return;
        }
        // Only now does the player's own state change; after a failure it still shows what was
        // there before.
        KeepHomeData(home);
        responseBuildHomeUpdate.Send(this, home);
    }

    protected virtual async Task CashUpgradeHomeSkillProcess(CharacterSkill skill, HomeSkill homeSkill)
    {
        // Tested here for the cash path, as the caller's MayRaise covers only upgrades that take
        // time.
        if (!MayRaise(homeSkill, skill.level))
        {
            ReportOnce("PlayerBuildRoomCompletedProcess failed: overall level error");
            RefuseToBuild(homeSkill.DataId);
            return;
        }
        var price = homeSkill.GetBuildCash(skill.level);
        if (!await BuyLevel(homeSkill, price))
        {
            Log.Error("CashUpgradeHomeSkillProcess: DatabaseClient ChangeCashAsync failed.");
            RefuseToBuild(homeSkill.DataId);
            return;
        }
        responseBuildRoomCompleted.Send(this, true, homeSkill.DataId);
        LogCashShop.Write(this, homeSkill.DataId, price, "Quick Activate House");
    }

    /// <summary>The client says that the time has run out; its clock may be a little ahead.</summary>
    protected virtual async Task PlayerBuildRoomCompletedProcess()
    {
        // Kept for the answers, because storing room 0 below clears what is being built.
        var roomId = BuildRoomId;
        // With 11 seconds left he is refused; with 4 he is let through and waits them out below.
        if (BuildCompletedTime - VydData.TimeNow.Ticks > LongestWait)
        {
            ReportOnce($"player {Id} try to completed home skill but still has remain time");
            RefuseToBuild(roomId);
            return;
        }
        while (BuildCompletedTime > VydData.TimeNow.Ticks)
        {
            await Wait.Frame;
            // He may leave during the wait. Then nothing is raised or answered, and the stored
            // building stays for LoadHome.
            if (!this.Exists())
                return;
        }
        if (GameInstance.Skills.GetValueOrDefault(roomId) is not HomeSkill skill)
        {
            ReportOnce($"PlayerBuildHomeCompletedProcess failed: room id {roomId} not found!");
            RefuseToBuild(roomId);
            return;
        }
        // Checked again at the end of building: a room must still be below the house's level, and
        // the house not above the overall level.
        if (!MayRaise(skill, GetHomeLevel(skill)))
        {
            ReportOnce("PlayerBuildRoomCompletedProcess failed: overall level error");
            RefuseToBuild(roomId);
            return;
        }
        // Forgotten and given go together: a database that fails would give it again and again.
        if (await StoreBuild(0, 0, gain: builder => RaiseHomeSkill(builder, skill)) is not { } home)
        {
            Log.Error("PlayerBuildRoomCompletedProcess: DatabaseClient UpdateHomeAsync failed.");
            RefuseToBuild(roomId);
            return;
        }
        KeepHomeData(home);
        // The exchange has raised the level by now, so the log gets the new one.
        LogHomeSkill(skill, GetHomeLevel(skill));
        responseBuildRoomCompleted.Send(this, true, roomId);
    }

    // A client can ask for it as often as it likes.
    private void ReportOnce(string error)
    {
        // The Id is part of the key, so one player's repeated error doesn't hide the same error of
        // another.
        if (Log.IsNew($"{Id}: {error}"))
            Log.Error(error);
    }

    /// <summary>
    /// Raises the level on the player directly, so the price must have been taken before.
    /// </summary>
    private void Finish(HomeSkill skill)
    {
        RaiseHomeSkill(this, skill);
        LogHomeSkill(skill, GetHomeLevel(skill));
        responseBuildRoomCompleted.Send(this, true, skill.DataId);
    }

    /// <summary>
    /// False means that it wasn't paid, or that the player has left meanwhile.
    /// </summary>
    private async Task<bool> BuyLevel(HomeSkill skill, int price)
    {
        // What was being built ends with the payment, or it would give one more level.
        var endsBuilding = BuildRoomId == skill.DataId;
        var isPaid = await Buy(price, buyer => RaiseHomeSkill(buyer, skill), earnsVipExp: true, alongside: database =>
        {
            // Only the character is named; room and time keep their defaults of 0, which ends the
            // building.
            if (endsBuilding)
                database.UpdateBuildHomeAsync(new() { CharacterId = Id }).Forget();
        });
        if (!isPaid || !this.Exists())
            return false;
        if (endsBuilding)
            (BuildRoomId, BuildCompletedTime) = (0, 0);
        LogHomeSkill(skill, GetHomeLevel(skill));
        return true;
    }

    /// <summary>How the home stands then, or null if that wasn't kept.</summary>
    private async Task<UpdateBuildHomeResp?> StoreBuild(
        int roomId, long completedTime, Func<bool>? pay = null, Action? payBack = null, Action<IPlayerCharacterData>? gain = null,
        [Exchanged] Action<IDatabaseClient>? alongside = null)
    {
        // All can be kept although the answer gets lost.
        var home = new UpdateBuildHomeResp { RoomId = roomId, CompletedTime = completedTime, LastClaimTime = LastClaimTime };
        var (isKept, _) = await CurrentGameManager.Exchange(this, pay, Ask, payBack, gain);
        return isKept ? home : null;

        async Task<DatabaseApiResult<EmptyMessage>> Ask()
        {
            try
            {
                // Sent ahead of the home update and within the same exchange, so it isn't sent if
                // the payment is refused.
                alongside?.Invoke(CurrentGameManager.DatabaseClient!);
                var stored = await CurrentGameManager.DatabaseClient!.UpdateBuildHomeAsync(
                    new() { CharacterId = Id, RoomId = roomId, CompletedTime = completedTime });
                if (stored is { IsSuccess: true, Response: { } answer })
                    home = answer;
                return new() { IsError = !stored.IsSuccess };
            }
            catch (NotImplementedException error)
            {
                // Not every database has a place for homes.
                Log.Error(error.Message);
                return new() { IsError = true };
            }
        }
    }

    /// <summary>
    /// Expects the level already raised. Without a log client nothing is written, and building
    /// doesn't wait for the entry.
    /// </summary>
    private void LogHomeSkill(HomeSkill skill, int level)
    {
        if (PlayerLog.Current is not { } client)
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
