namespace Torvane.MMO;

// What players exchange with the rest of the cluster. One thing at a time for each of them.
public partial class MapNetworkManager
{
    private readonly HashSet<string> exchanging = [];
    private readonly Dictionary<string, Action<IPlayerCharacterData>> gains = [];

    /// <summary>
    /// Takes from the character, asks the database and saves in one frame: all of it is kept or nothing, and then what was taken comes
    /// back. What is gained is saved at once, but the player has it only when it's kept: he could pass it on meanwhile.
    /// </summary>
    /// <param name="take">False if the character can't, when it's its turn.</param>
    public override async Task<(bool IsKept, T? Answer)> Exchange<T>(
        IPlayerCharacterData character, Func<bool>? take, [Exchanged] Func<Task<DatabaseApiResult<T>>> ask, Action? giveBack = null,
        Action<IPlayerCharacterData>? gain = null)
    {
        var id = character.Id;
        var link = ServerUserHandlers!.TryGetConnectionId(id, out var connectionId) && Server.TryGetLink(connectionId, out var found) ? found : null;
        link?.OpenWork += 1;
        await Wait.Until(() => !exchanging.Contains(id));
        exchanging.Add(id);
        try
        {
            var result = await Rounds.Exchange(Take, ask, () => giveBack?.Invoke());
            if (result.IsKept)
                gain?.Invoke(character);
            return result;
        }
        finally
        {
            link?.OpenWork -= 1;
            exchanging.Remove(id);
            gains.Remove(id);
        }

        bool Take()
        {
            if (character is not BasePlayerCharacterEntity { IsWarping: false } entity || !entity.Exists() || take?.Invoke() == false)
                return false;
            if (gain is not null)
                gains[id] = gain;
            return true;
        }
    }
}
