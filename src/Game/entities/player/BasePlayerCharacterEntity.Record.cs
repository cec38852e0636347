/*
 * Holds a player's record and offers it as plain properties. Most of them pass straight through to
 * a SyncField, and the lists are filled through Replace, which keeps the SyncList object and
 * changes its contents. Setting VipExp also works out VipLevel. Map, position, rotation and mount
 * aren't stored here but asked of the game manager, the network manager or the entity. Fame is
 * looked up among the currencies on each read.
 */
using Engine.Net;

namespace Torvane;

/// <summary>What only players have. Clients get what they may know of it.</summary>
public abstract partial class BasePlayerCharacterEntity
{
    protected readonly SyncField<int> dataId = new();
    protected readonly SyncField<int> factionId = new();
    protected readonly SyncField<float> statPoint = new();
    protected readonly SyncField<float> skillPoint = new();
    protected readonly SyncField<int> gold = new();
    protected readonly SyncField<int> userGold = new();
    protected readonly SyncField<int> userCash = new();
    protected readonly SyncField<int> vipExp = new();
    protected readonly SyncField<int> vipLevel = new();
    protected readonly SyncField<int> partyId = new();
    protected readonly SyncField<int> guildId = new();
    protected readonly SyncField<string> respawnMapName = new();
    protected readonly SyncField<Vector3> respawnPosition = new();
    protected readonly SyncField<int> iconDataId = new();
    protected readonly SyncField<int> frameDataId = new();
    protected readonly SyncField<int> titleDataId = new();
    protected readonly SyncField<long> lastDeadTime = new();
    protected readonly SyncField<long> unmuteTime = new();
    protected readonly SyncField<bool> isPkOn = new();
    protected readonly SyncField<int> pkPoint = new();
    protected readonly SyncField<int> consecutivePkKills = new();
    protected readonly SyncField<bool> isWarping = new();
    protected readonly SyncList<CharacterHotkey> hotkeys = new();
    protected readonly SyncList<CharacterQuest> quests = new();
    /// <summary>
    /// The server, private and public lists are constructed alike, so their names alone don't
    /// decide who receives them.
    /// </summary>
    protected readonly SyncList<CharacterDataBoolean> serverBools = new();
    protected readonly SyncList<CharacterDataInt32> serverInts = new();
    protected readonly SyncList<CharacterDataFloat32> serverFloats = new();
    protected readonly SyncList<CharacterCurrency> currencies = new();
    protected readonly SyncList<CharacterDataBoolean> privateBools = new();
    protected readonly SyncList<CharacterDataInt32> privateInts = new();
    protected readonly SyncList<CharacterDataFloat32> privateFloats = new();
    protected readonly SyncList<CharacterDataBoolean> publicBools = new();
    protected readonly SyncList<CharacterDataInt32> publicInts = new();
    protected readonly SyncList<CharacterDataFloat32> publicFloats = new();

    public override int DataId { get => dataId.Value; set => dataId.Value = value; }

    public override int FactionId { get => factionId.Value; set => factionId.Value = value; }

    public override int IconDataId { get => iconDataId.Value; set => iconDataId.Value = value; }

    public override int FrameDataId { get => frameDataId.Value; set => frameDataId.Value = value; }

    public override int TitleDataId { get => titleDataId.Value; set => titleDataId.Value = value; }

    public float StatPoint { get => statPoint.Value; set => statPoint.Value = value; }

    public float SkillPoint { get => skillPoint.Value; set => skillPoint.Value = value; }

    public int Gold { get => gold.Value; set => gold.Value = value; }

    public int UserGold { get => userGold.Value; set => userGold.Value = value; }

    public int UserCash { get => userCash.Value; set => userCash.Value = value; }

    public int PartyId { get => partyId.Value; set => partyId.Value = value; }

    public int GuildId { get => guildId.Value; set => guildId.Value = value; }

    public string RespawnMapName { get => respawnMapName.Value; set => respawnMapName.Value = value; }

    /// <summary>
    /// The record speaks Vec3 and the field Vector3; the conversion is implicit in both directions.
    /// </summary>
    public Vec3 RespawnPosition { get => respawnPosition.Value; set => respawnPosition.Value = value; }

    public long LastDeadTime { get => lastDeadTime.Value; set => lastDeadTime.Value = value; }

    public long UnmuteTime { get => unmuteTime.Value; set => unmuteTime.Value = value; }

    public bool IsPkOn { get => isPkOn.Value; set => isPkOn.Value = value; }

    public int PkPoint { get => pkPoint.Value; set => pkPoint.Value = value; }

    public int ConsecutivePkKills { get => consecutivePkKills.Value; set => consecutivePkKills.Value = value; }

    /// <summary>On its way to another map.</summary>
    public bool IsWarping { get => isWarping.Value; set => isWarping.Value = value; }

    /// <summary>
    /// Has no setter, because it follows from VipExp.
    /// </summary>
    public int VipLevel => vipLevel.Value;

    /// <summary>Decides the level.</summary>
    public int VipExp
    {
        get => vipExp.Value;
        set
        {
            vipExp.Value = value;
            // The experience is already stored at this point. Without the table the level simply
            // stays what it was.
            if (GameInstance.VipDatas is not { } levels)
            {
                Log.Error("Vip Datas is null.");
                return;
            }
            var level = 0;
            // Relies on levels sorted by rising Exp, since it stops at the first one that is too
            // high. With Exp 0, 100 and 300 for Vip 0, 1 and 2, a value of 100 or 150 gives 1 and
            // 300 gives 2. Below the first entry the level is 0.
            foreach (var data in levels)
            {
                if (value < data.Exp)
                    break;
                level = data.Vip;
            }
            // Experience gained within one level leaves the synced level untouched.
            if (vipLevel.Value != level)
                vipLevel.Value = level;
        }
    }

    /// <summary>
    /// From here to HighestConsecutivePkKills the values are ordinary properties with no SyncField
    /// behind them, so setting one doesn't send anything by itself.
    /// </summary>
    public string UserId { get; set; } = "";

    public byte UserLevel { get; set; }

    public byte GuildRole { get; set; }

    public int SharedGuildExp { get; set; }

    public long LastUpdate { get; set; }

    public long LastPkOnTime { get; set; }

    public int HighestPkPoint { get; set; }

    public int HighestConsecutivePkKills { get; set; }

    /// <summary>
    /// The setter drops its value: assigning a map name doesn't move the player there.
    /// </summary>
    public string CurrentMapName { get => CurrentGameManager.GetCurrentMapId(this); set { } }

    public Vec3 CurrentPosition
    {
        // Without a network manager the position of the entity itself serves, for reading as for
        // writing.
        get => BaseGameNetworkManager.Singleton is { } manager ? manager.GetCurrentPosition(this) : EntityTransform.Position;
        set
        {
            if (BaseGameNetworkManager.Singleton is { } manager)
                manager.SetCurrentPosition(this, value);
            else
                Teleport(value, EntityTransform.Rotation, true);
        }
    }

    public Vec3 CurrentRotation
    {
        // On a flat map the character has only a direction in X and Y, so the rotation is worked
        // out from that with Z as 0.
        get => MapPlane.IsFlat ? Angles.ToEuler(Angles.LookRotation(new Vector3(Direction2D, 0))) : EntityTransform.Euler;
        set
        {
            if (MapPlane.IsFlat)
            {
                // The way back from the getter: the forward axis is turned by the rotation and its
                // Z is dropped. A forward of (0.6, 0.8, 0) becomes the direction (0.6, 0.8). The
                // transform isn't touched in this case.
                var forward = Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(value));
                Direction2D = new Vector2(forward.X, forward.Y);
                return;
            }
            // Has to come before the teleport, which reads the rotation back from the transform.
            EntityTransform.Euler = value;
            // Its movement would turn it back to where it looked before.
            if (IsServer)
                Teleport(EntityTransform.Position, EntityTransform.Rotation, true);
        }
    }

    /// <summary>The mount that the player rides, so that it comes along to another map.</summary>
    public int MountDataId
    {
        // Only whoever sits in seat 0 takes the vehicle along, and not if it is a scene object,
        // which belongs to its map. 0 means that there is none: a passenger in seat 1 gets 0.
        get =>
            PassengingVehicleSeatIndex == 0 && PassengingVehicleEntity is { Entity.IsSceneObject: false } vehicle ? vehicle.Entity.HashAssetId : 0;
        // Assigning an id doesn't put the player on a mount.
        set { }
    }

    /// <summary>
    /// As with the lists below, the getter hands out the live SyncList, so adding to it changes the
    /// record. The setter copies the entries and doesn't keep the list it was given.
    /// </summary>
    public IList<CharacterHotkey> Hotkeys { get => hotkeys; set => Replace(hotkeys, value); }

    public IList<CharacterQuest> Quests { get => quests; set => Replace(quests, value); }

    public IList<CharacterCurrency> Currencies { get => currencies; set => Replace(currencies, value); }

    public IList<CharacterDataBoolean> ServerBools { get => serverBools; set => Replace(serverBools, value); }

    public IList<CharacterDataInt32> ServerInts { get => serverInts; set => Replace(serverInts, value); }

    public IList<CharacterDataFloat32> ServerFloats { get => serverFloats; set => Replace(serverFloats, value); }

    public IList<CharacterDataBoolean> PrivateBools { get => privateBools; set => Replace(privateBools, value); }

    public IList<CharacterDataInt32> PrivateInts { get => privateInts; set => Replace(privateInts, value); }

    public IList<CharacterDataFloat32> PrivateFloats { get => privateFloats; set => Replace(privateFloats, value); }

    public IList<CharacterDataBoolean> PublicBools { get => publicBools; set => Replace(publicBools, value); }

    public IList<CharacterDataInt32> PublicInts { get => publicInts; set => Replace(publicInts, value); }

    public IList<CharacterDataFloat32> PublicFloats { get => publicFloats; set => Replace(publicFloats, value); }

    public int Fame
    {
        get
        {
            foreach (var entry in currencies)
            {
                // Found by its default title, exactly as written here, so a currency with another
                // title no longer counts. Entries whose currency is unknown are passed over, the
                // first match wins, and without one the result is 0.
                if (entry.GetCurrency()?.DefaultTitle == "Fame")
                    return entry.amount;
            }
            return 0;
        }
    }

    // The new entries may come from the list itself.
    private static void Replace<T>(SyncList<T> list, IList<T> entries) where T : INetRecord, new()
    {
        // Without this copy, Quests = Quests would clear its own source and end up empty. A null
        // list throws here, while the old entries are still in place.
        T[] added = [.. entries];
        list.Clear();
        foreach (var entry in added)
            list.Add(entry);
    }
}
