using Engine.Net;

namespace Torvane;

/// <summary>
/// The game's network manager, one per process: it starts and stops server and client, brings the game's messages to their
/// handlers, and gives every entity of the world its frames and ticks. Hosts and map servers derive from it and set the
/// handlers before <see cref="OnCreated"/> of this class runs.
/// </summary>
public abstract partial class BaseGameNetworkManager : WorldNetworkManager
{
    public const string CHAT_SYSTEM_ANNOUNCER_SENDER = "SYSTEM_ANNOUNCER";
    public const float UPDATE_ONLINE_CHARACTER_DURATION = 1;
    public const float UPDATE_TIME_OF_DAY_DURATION = 5;
    public const string INSTANTIATES_OBJECTS_DELAY_STATE_KEY = "INSTANTIATES_OBJECTS_DELAY";
    public const float INSTANTIATES_OBJECTS_DELAY = 0.5f;

    /// <summary>For messages built by hand: each is written and sent before the next begins.</summary>
    protected static readonly NetWriter s_Writer = new();

    private float updateOnlineCharactersCountDown;
    private float updateTimeOfDayCountDown;

    public static BaseGameNetworkManager? Singleton { get => field.Exists() ? field : null; protected set; }

    /// <summary>The map that is being played.</summary>
    public static BaseMapInfo? CurrentMapInfo { get; set; }

    public ILagCompensationManager LagCompensationManager { get; protected set; } = null!;

    public IHitRegistrationManager HitRegistrationManager { get; protected set; } = null!;

    public BaseGameNetworkManagerComponent[] ManagerComponents { get; private set; } = [];

    /// <summary>Money that lies around, until it has lain too long.</summary>
    public List<CurrencyDropEntity> CurrencyDropEntityList { get; } = [];

    /// <summary>Somebody has moved things that physics must know of at once. They always do here; the wish is over with the frame.</summary>
    public bool ShouldPhysicSyncTransforms { get; set; }

    public bool ShouldPhysicSyncTransforms2D { get; set; }

    protected override void OnCreated()
    {
        Singleton = this;
        EnterGameOnConnect = true;
        GameObject.KeepAcrossScenes();
        LagCompensationManager = Get<ILagCompensationManager>() ?? Add<DefaultLagCompensationManager>();
        HitRegistrationManager = Get<IHitRegistrationManager>() ?? Add<DefaultHitRegistrationManager>();
        ManagerComponents = GameObject.GetAll<BaseGameNetworkManagerComponent>();
        if (Get<InterestManager>() is { } interest)
            interest.axes = MapPlane.IsFlat ? InterestAxes.XY : InterestAxes.XZ;
        base.OnCreated();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Singleton = this;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Singleton == this)
            Singleton = null;
    }

    protected override void OnFrame()
    {
        RemoveExpiredCurrencyDrops();
        base.OnFrame();
        var deltaTime = Time.UnscaledDelta;
        if (IsServer)
            RunServerTimers(deltaTime);
        if (!IsNetworkActive)
            return;
        GameInstance.Singleton.DayNightTimeUpdater.UpdateTimeOfDay(deltaTime);
        ShouldPhysicSyncTransforms = ShouldPhysicSyncTransforms2D = false;
        UpdateEntities(static (entity, _) => entity.DoUpdate());
    }

    protected override void OnLateFrame()
    {
        if (IsNetworkActive)
            UpdateEntities(static (entity, _) => entity.DoLateUpdate());
        // What the entities still told in this frame leaves with it.
        base.OnLateFrame();
    }

    public override void OnServerUpdate(uint tick)
    {
        base.OnServerUpdate(tick);
        UpdateEntities(
            static (entity, timestamp) =>
            {
                if (entity.IsOwnerClient)
                    entity.SendClientState(timestamp);
                entity.SendServerState(timestamp);
            },
            ServerTimestamp);
    }

    public override void OnClientUpdate(uint tick)
    {
        base.OnClientUpdate(tick);
        if (IsServer)
            return; // a host's own entities have told their state already
        UpdateEntities(
            static (entity, timestamp) =>
            {
                if (entity.IsOwnerClient)
                    entity.SendClientState(timestamp);
            },
            ServerTimestamp);
    }

    public void Quit() => MainLoop.Quit();

    /// <summary>The client is told why.</summary>
    public void KickClient(long connectionId, UITextKeys reason)
    {
        if (!IsServer)
            return;
        s_Writer.Reset();
        s_Writer.WritePackedUShort((ushort)reason);
        Server.Disconnect(connectionId, s_Writer.Written);
    }

    // Each timer runs once after a long frame, however long it was.
    private void RunServerTimers(float deltaTime)
    {
        updateOnlineCharactersCountDown -= deltaTime;
        if (updateOnlineCharactersCountDown <= 0)
        {
            updateOnlineCharactersCountDown = UPDATE_ONLINE_CHARACTER_DURATION;
            UpdateOnlineCharacters();
        }
        updateTimeOfDayCountDown -= deltaTime;
        if (updateTimeOfDayCountDown <= 0)
        {
            updateTimeOfDayCountDown = UPDATE_TIME_OF_DAY_DURATION;
            // Frames are never counted for longer than they may last, so a map that was held up would fall behind its neighbours.
            if (HoldsEvents)
                GameInstance.Singleton.DayNightTimeUpdater.InitTimeOfDay(this);
            SendTimeOfDay();
        }
    }

    private void RemoveExpiredCurrencyDrops()
    {
        for (var i = CurrencyDropEntityList.Count - 1; i >= 0; i--)
        {
            var drop = CurrencyDropEntityList[i];
            if (drop.Exists() && !drop.IsExpired())
                continue;
            if (drop.Exists())
                drop.NetworkDestroy();
            CurrencyDropEntityList.RemoveAt(i);
        }
    }
}
