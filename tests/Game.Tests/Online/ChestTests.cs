/*
 * Compares what the map holds of its storages in memory with what the database has been given, or
 * with who has a chest open. Two tests change items through the map's storage handlers and then
 * poll the database, because the map saves in its own time and not within the call. The third
 * opens one chest for two players and watches whose opening ends. All of them wait with Until, so
 * a save or a closing that never comes fails with its message.
 */
namespace Online;

/// <summary>What lies in chests, when something comes between.</summary>
public sealed class ChestTests : MapServerTest
{
    [Fact]
    public void WhoIsOnHisWayOpensNoChestAndKeepsHisOwn()
    {
        var ada = MakePlayer("Ada");
        var guild = Run(Database.CreateGuildAsync(new() { GuildName = "Owls", LeaderCharacterId = ada.CharacterId })).Response.GuildData!.id;
        Assert.True(Run(ada.Enter(Map.Server.Port)));
        Open(StorageType.Player);
        var own = new StorageId(StorageType.Player, ada.UserId);
        Map.ServerStorageHandlers!.GetStorageItems(own).IncreaseItems(MakeThing());
        ada.Character!.IsWarping = true; // the next map has to be started first
        // Only asks, since Open would wait for a storage that isn't meant to open while she is
        // warping.
        Ask(StorageType.Guild);
        // Two save intervals have to pass even if her own thing is stored sooner, so that a wrong
        // write to the guild's storage has time to show.
        var kept = Time.UnscaledNow + Map.autoSaveDuration * 2;
        Until(() => Time.UnscaledNow > kept && CountStored(own) == 1, "the storage isn't kept");
        Assert.Equal(0, CountStored(new(StorageType.Guild, $"{guild}")));
        // There is no way after all.
        ada.Character.IsWarping = false;
        Open(StorageType.Guild);
        Assert.Equal((0, 1), (CountStored(new(StorageType.Guild, $"{guild}")), CountStored(own)));

        void Ask(StorageType type) =>
            Run(ada.Ask<RequestOpenStorageMessage, ResponseOpenStorageMessage>(GameNetworkingConsts.OpenStorage, new() { storageType = type }));

        void Open(StorageType type)
        {
            // The answer alone doesn't count. The type is compared too, because her own storage
            // may still be the one on record for her connection.
            Ask(type);
            Until(() => Map.ServerStorageHandlers!.TryGetOpenedStorageId(ada.Character!.ConnectionId, out var id) && id.storageType == type, "it doesn't open");
        }
    }

    [Fact]
    public void AChestIsKeptAlthoughTheAnswerOfTheStoreGetsLost()
    {
        var chest = GameInstance.Items.Values.OfType<BuildingItem>().First(item => item.Id == "StorageChest").BuildingEntity!;
        Map.CreateBuildingEntity(new BuildingSaveData
        {
            Id = "chest",
            ParentId = "",
            EntityId = chest.EntityId,
            CurrentHp = chest.MaxHp,
            RemainsLifeTime = chest.LifeTime,
            CreatorId = "somebody",
            CreatorName = ""
        }, false);
        var id = new StorageId(StorageType.Building, "chest");
        var thing = MakeThing();
        // The map saves nobody's things without somebody there.
        Enter("Ada");
        Map.ServerStorageHandlers!.SetStorageItems(id, [thing]);
        Until(() => CountStored(id) == 1, "the chest isn't kept");
        var isHeard = false;
        // Cuts a named link as soon as something arrives from it, until isHeard is set. The store
        // can then empty the chest while the map never gets the answer.
        Service.Server.Received += (link, _) =>
        {
            if (link.Name.Length > 0 && !isHeard)
                Service.Server.Disconnect(link.ConnectionId);
        };
        Map.ServerStorageHandlers.SetStorageItems(id, []);
        Until(() => CountStored(id) == 0, "the empty chest isn't kept");
        isHeard = true;
        // Puts back the same item that was stored before the chest was emptied. A map that still
        // compared with that earlier state would see no change and write nothing.
        Map.ServerStorageHandlers.SetStorageItems(id, [thing]);
        Until(() => CountStored(id) == 1, "the chest stays empty in the store");
    }

    [Fact]
    public void ALockClosesAChestForWhoeverElseHasItOpen()
    {
        var (ada, bob) = (Enter("Ada").Character!, Enter("Bob").Character!);
        var chest = GameInstance.Items.Values.OfType<BuildingItem>().First(item => item.Id == "StorageChest").BuildingEntity!;
        var building = Map.CreateBuildingEntity(
            new BuildingSaveData
            {
                Id = "chest",
                ParentId = "",
                EntityId = chest.EntityId,
                CurrentHp = chest.MaxHp,
                RemainsLifeTime = chest.LifeTime,
                CreatorId = ada.Id,
                CreatorName = "",
                Position = ada.EntityTransform.Position + new Vector3(0, 0, 1),
            },
            false)!;
        ((StorageEntity)building).canUseByEveryone = true;
        var storages = Map.ServerStorageHandlers!;
        foreach (var player in new[] { ada, bob })
            storages.OpenStorage(player.ConnectionId, player, new(StorageType.Building, "chest")).Forget();
        // The openings aren't awaited above. Without this wait, Bob's missing storage further down
        // could just mean that he hasn't opened it yet.
        Until(() => IsOpenFor(ada) && IsOpenFor(bob), "it doesn't open");
        ada.Building.CallServerLockBuilding(building.ObjectId);
        Until(() => !IsOpenFor(bob), "it stays open");
        Assert.True(IsOpenFor(ada));

        bool IsOpenFor(BasePlayerCharacterEntity player) => storages.TryGetOpenedStorageId(player.ConnectionId, out _);
    }

    private static CharacterItem MakeThing() => CharacterItem.Create(GameInstance.Items.Values.First(item => item is { MaxStack: > 1 }));

    /// <summary>
    /// Asks the database and not the map. It counts filled slots, not amounts, so a stack of five
    /// is 1, and no list at all is 0.
    /// </summary>
    private int CountStored(StorageId id) =>
        (Run(Database.ReadStorageItemsAsync(new() { StorageType = id.storageType, StorageOwnerId = id.storageOwnerId })).Response.StorageItems ?? [])
            .Count(item => item.NotEmptySlot());
}
