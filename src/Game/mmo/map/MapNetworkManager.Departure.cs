using Engine.Net;

namespace Torvane.MMO;

// A character leaves the world with its last save, which frees it for the next server. Until that is kept it's saved again and again.
public partial class MapNetworkManager
{
    public int playerCharacterDespawnMillisecondsDelay = 5000;

    private readonly Dictionary<string, UpdateCharacterReq> leaving = [];
    private readonly Dictionary<string, Task<bool>> departures = [];

    // When somebody else has hurt them last.
    private readonly Dictionary<string, double> hurts = [];

    /// <summary>Takes the character out of the world. Done when it's kept, and false if it never will be.</summary>
    /// <param name="move">Where it goes, if it goes on elsewhere.</param>
    private Task<bool> LetGo(BasePlayerCharacterEntity character, Action<PlayerCharacterData>? move = null)
    {
        if (departures.TryGetValue(character.Id, out var departure))
            return departure;
        return departures[character.Id] = Depart(character, character.Id, move);
    }

    private async Task LetGoSoon(BasePlayerCharacterEntity character)
    {
        await Wait.UnscaledMilliseconds(playerCharacterDespawnMillisecondsDelay);
        if (IsServer && character.Exists())
            await LetGo(character);
    }

    /// <summary>
    /// His account goes on without it. If it has just been hurt, it still stands there for as long as if he had pulled the plug: no sign-in
    /// ends a fight.
    /// </summary>
    private async Task<bool> LetGoAfterFight(BasePlayerCharacterEntity character)
    {
        var (id, connectionId, now) = (character.Id, character.ConnectionId, Time.UnscaledNow);
        var delay = playerCharacterDespawnMillisecondsDelay / 1000.0;
        if (hurts.TryGetValue(id, out var time) && now - time < delay)
        {
            KickClient(connectionId, UITextKeys.UI_ERROR_ACCOUNT_LOGGED_IN_BY_OTHER);
            await Wait.Until(() => departures.ContainsKey(id) || !character.Exists() || Time.UnscaledNow - now > delay);
        }
        var isGone = departures.TryGetValue(id, out var departure) ? await departure : !character.Exists() || await LetGo(character);
        KickClient(connectionId, UITextKeys.UI_ERROR_ACCOUNT_LOGGED_IN_BY_OTHER);
        return isGone;
    }

    private void WatchFights(BasePlayerCharacterEntity character) => character.onReceivedDamage += (_, _, attacker, _, damage, _, _, _, _, _) =>
    {
        if (damage > 0 && attacker is not null && attacker != character)
            hurts[character.Id] = Time.UnscaledNow;
    };

    private async Task<bool> Depart(BasePlayerCharacterEntity character, string id, Action<PlayerCharacterData>? move)
    {
        character.IsWarping = true;
        var userId = character.UserId;
        try
        {
            var isKept = await SaveLast(id, () =>
            {
                if (!character.Exists())
                    return null;
                // Whoever leaves before he got there paid for nothing.
                character.GiveBackFare?.Invoke();
                character.GiveBackFare = null;
                HandInGuildExp(character.GuildId);
                var save = MakeSave(character) with { DeleteStorageReservation = true };
                move?.Invoke(save.CharacterData!);
                if (ServerUserHandlers!.TryGetConnectionId(id, out var connectionId))
                    UnregisterPlayerCharacter(connectionId);
                character.NetworkDestroy();
                return save;
            });
            UpdateMapUser(UpdateUserCharacterMessage.UpdateType.Remove, new() { id = id, userId = userId });
            return isKept;
        }
        finally
        {
            departures.Remove(id);
            hurts.Remove(id);
        }
    }

    /// <summary>For somebody who was taken, but can't stay.</summary>
    private async Task Return(PlayerCharacterData character, DatabaseApiResult<GetSummonBuffsResp> summonBuffs)
    {
        // The save replaces them, so what couldn't be read has to be read first.
        if (summonBuffs.IsError)
            summonBuffs = await Read(() => Database.GetSummonBuffsAsync(new() { CharacterId = character.Id }));
        await SaveLast(character.Id, () => new UpdateCharacterReq
        {
            CharacterData = character,
            SummonBuffs = summonBuffs.Response.SummonBuffs,
            DeleteStorageReservation = true,
        });
    }

    private async Task<bool> SaveLast(string id, Func<UpdateCharacterReq?> leave)
    {
        PlayerCharacterData? last = null;
        var hasLeft = false;
        while (!Rounds.IsOver && IsServer)
        {
            await Rounds.Exchange(Leave, static () => Task.FromResult(new DatabaseApiResult<EmptyMessage>()), static () => { });
            // A round that is refused may mean the end of this server; the next one tells, and brings it along.
            for (var next = Time.RealNow + autoSaveDuration; hasLeft; await Wait.Frame)
            {
                if (!leaving.TryGetValue(id, out var save) || save.CharacterData != last)
                    return true;
                if (Time.RealNow > next)
                    break;
            }
        }
        return false;

        bool Leave()
        {
            if (!hasLeft && leave() is { } save)
                (leaving[id], last) = (save, save.CharacterData);
            return hasLeft = true;
        }
    }

    // To save somebody who is free already would be somebody else's business.
    private void ForgetLeft(IReadOnlyList<UpdateCharacterReq> saves)
    {
        foreach (var save in saves)
        {
            if (!save.DeleteStorageReservation)
                continue;
            leaving.Remove(save.CharacterData!.Id);
            Storages.Forget(save.CharacterData.Id);
        }
    }
}
