/*
 * Tracks how long ago other characters were online, so that panels can show it.
 * RequestOnlineCharacter asks the server, at a limited rate; HandleNotifyOnlineCharacter stores
 * the answer, and the query methods read it without sending anything. A character present on this
 * client counts as online whatever the server last said. The dictionaries are static, so they are
 * shared between instances and last until ClearOnlineCharacters empties them.
 */
using Engine.Net;

namespace Torvane;

public partial class DefaultClientOnlineCharacterHandlers : ClientRequests, IClientOnlineCharacterHandlers
{
    /// <summary>
    /// Seconds offline that still count as online: an offset of 5 does, 6 doesn't.
    /// </summary>
    public const int OnlineDuration = 5;

    /// <summary>Seconds between two questions about the same character, however often a panel asks.</summary>
    public const float RequestDuration = 3.75f;

    /// <summary>
    /// After this many seconds without an answer, IsKnown stops waiting and the default offset is
    /// taken as final.
    /// </summary>
    private const float SecondsToAnswer = 1;

    private static readonly Dictionary<string, double> OnlineRequestTimes = [];
    /// <summary>
    /// Holds the first question's time, unlike OnlineRequestTimes, which holds the latest.
    /// </summary>
    private static readonly Dictionary<string, double> firstAsked = [];
    private static readonly Dictionary<string, int> OnlineCharacterIds = [];

    /// <summary>For those of whom the server has told nothing: a very long time.</summary>
    public int DefaultOfflineOffsets { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Seconds from the start of 2021 to the local clock: at midnight on 2 January 2021 it
        // would be 86400.
        DefaultOfflineOffsets = (int)(Time.Provider.GetLocalNow().DateTime - new DateTime(2021, 1, 1)).TotalSeconds;
    }

    public bool IsCharacterOnline(string characterId) =>
        !string.IsNullOrEmpty(characterId) && GetCharacterOfflineOffsets(characterId) <= OnlineDuration;

    public int GetCharacterOfflineOffsets(string characterId)
    {
        if (string.IsNullOrEmpty(characterId))
            return DefaultOfflineOffsets;
        // Who has just arrived is seen before the server is asked again.
        if (IsSeen(characterId))
            return 0;
        // A negative offset counts as no information and gives the default.
        return OnlineCharacterIds.TryGetValue(characterId, out var offset) && offset >= 0 ? offset : DefaultOfflineOffsets;
    }

    // Servers don't answer about those whom they haven't seen since they began.
    public bool IsKnown(string characterId) =>
        OnlineCharacterIds.ContainsKey(characterId) || IsSeen(characterId)
        || firstAsked.TryGetValue(characterId, out var asked) && Time.UnscaledNow - asked > SecondsToAnswer;

    private static bool IsSeen(string characterId) =>
        GameInstance.ClientCharacterHandlers?.TryGetSubscribedPlayerCharacterById(characterId, out var seen) == true
        && seen is BasePlayerCharacterEntity player && player.Exists();

    public void RequestOnlineCharacter(string characterId)
    {
        if (string.IsNullOrEmpty(characterId))
            return;
        // Asked at 10, a repeat at 13.75 is still dropped, and one at 14 is sent.
        if (OnlineRequestTimes.TryGetValue(characterId, out var asked) && Time.UnscaledNow - asked <= RequestDuration)
            return;
        OnlineRequestTimes[characterId] = Time.UnscaledNow;
        // TryAdd keeps the first time; overwriting it would restart the wait in IsKnown with each
        // repeat.
        firstAsked.TryAdd(characterId, Time.UnscaledNow);
        Manager.Client.Send(GameNetworkingConsts.NotifyOnlineCharacter, writer => writer.WriteString(characterId));
    }

    public void HandleNotifyOnlineCharacter(MessageContext context)
    {
        var characterId = context.Reader.ReadString();
        var offlineOffset = context.Reader.ReadPackedInt();
        if (!context.Reader.IsBroken)
            OnlineCharacterIds[characterId] = offlineOffset;
    }

    public void ClearOnlineCharacters()
    {
        OnlineRequestTimes.Clear();
        firstAsked.Clear();
        OnlineCharacterIds.Clear();
    }
}
