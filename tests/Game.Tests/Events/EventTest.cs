/*
 * Runs an event map inside the test process, so that a test decides what time it is and who is
 * there. A test calls Open first, which sets the clock before the game starts, then adds players
 * with Join and moves on with SetClock and the steps of the base class. Departures are read from
 * Host, chat messages from Heard.
 */
using Play;

namespace Events;

/// <summary>One map with its event, a clock that can be moved, and players without connections.</summary>
public abstract class EventTest : PlayTest
{
    private long lastConnection = 1000;

    /// <summary>By the event clock.</summary>
    protected MovedTime Clock { get; } = new(TimeSpan.Zero);

    protected EventHost Host => (EventHost)Manager;

    protected List<string> Heard { get; } = [];

    protected EventTest()
    {
        Time.Provider = Clock;
        ClientGenericActions.onClientReceiveChatMessage += Hear;
    }

    public override void Dispose()
    {
        // The event is static, so without this the next test's messages would reach this one's
        // list too.
        ClientGenericActions.onClientReceiveChatMessage -= Hear;
        base.Dispose();
    }

    protected override LanRpgNetworkManager MakeManager(GameObject network) => network.Add<EventHost>();

    /// <summary>Opens the map; the host's own character is the first player.</summary>
    protected void Open(string mapId, DateTime eventTime)
    {
        SetClock(eventTime);
        var character = NewCharacter("Guardian", "Ada");
        var map = GameInstance.MapInfos[mapId];
        (character.Level, character.CurrentMapName, character.CurrentPosition) = (10, map.Id, map.StartPosition);
        Manager.selectedCharacter = character;
        Manager.startType = GameStartType.SinglePlayer;
        Assert.True(Manager.StartGame());
        // A map may send the first player away at once, as before a war, so a departure ends the
        // wait as well.
        StepUntil(() => GameInstance.PlayingCharacterEntity.Exists() || Host.Left.Count > 0, "nobody entered the world");
        Step(5);
    }

    /// <summary>
    /// Adds only the difference from the present event time, whatever offset there was: at
    /// 18:59:10, asking for 19:00 adds 50 seconds.
    /// </summary>
    protected void SetClock(DateTime eventTime) => Clock.Offset += eventTime - Time.EventNow;

    protected BasePlayerCharacterEntity Join(string name, int guildId = 0)
    {
        var character = NewCharacter("Guardian", name);
        character.Level = 10;
        Manager.SpawnPlayerCharacter(++lastConnection, character, []);
        Assert.True(Manager.ServerUserHandlers!.TryGetPlayerCharacter(lastConnection, out var player));
        // Set before the next step runs, so what the map checks from then on sees the guild.
        player.GuildId = guildId;
        return (BasePlayerCharacterEntity)player;
    }

    /// <summary>Nobody walks; the last blow is what counts.</summary>
    protected static void Kill(BasePlayerCharacterEntity victim, BasePlayerCharacterEntity killer)
    {
        victim.CurrentHp = 0;
        victim.Killed(killer.GetInfo());
    }

    private void Hear(ChatMessage message) => Heard.Add(message.message);
}
