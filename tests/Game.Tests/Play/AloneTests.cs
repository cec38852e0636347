/*
 * Plays a character alone through the real manager and checks entering, saving, storages and the
 * way between maps. PlayAlone brings the hero into the world, Step and StepUntil let the game run,
 * and StopHost leaves it. Saving goes on beside the game, so tests call SaveFile.Finish before
 * they touch the files or rely on them. Several tests disturb the disk or hold the character's
 * lock file, and must undo that before they end, as hooks and events are static.
 */
using Engine.Net;
using Engine.Storage;

namespace Play;

public class AloneTests : PlayTest
{
    [Fact]
    public void ANewCharacterEntersTheWorldAndGoesOnWhereItWas()
    {
        var character = NewCharacter("Guardian", "Ada");
        PlayAlone(character);
        Assert.Equal("Ada", Hero.CharacterName);
        Step(100);
        // Moves the hero away from the start, so that coming back to the same place can't be
        // mistaken for beginning anew.
        Hero.Teleport(Hero.EntityTransform.Position + new Vector3(5, 0, 0), Quaternion.Identity, false);
        Hero.Gold += 7;
        Step(60);
        var place = Hero.EntityTransform.Position;
        Manager.StopHost();
        Step(5);

        var saved = GameInstance.Singleton.SaveSystem.LoadCharacters().Single();
        Assert.Equal(character.Gold, saved.Gold);
        PlayAlone(saved); // a chicken may be standing there by now
        Step(5);
        Assert.Equal(place.X, Hero.EntityTransform.Position.X, 1.5f);
        Assert.Equal(place.Z, Hero.EntityTransform.Position.Z, 1.5f);
    }

    /// <summary>
    /// Two announcements are sent. A single player hears one of them, a host whom others may join
    /// hears both.
    /// </summary>
    [Theory]
    [InlineData(GameStartType.SinglePlayer, 1)]
    [InlineData(GameStartType.Host, 2)]
    public void WhatIsForOthersIsToldOnlyWhereSomebodyMayCome(GameStartType kind, int told)
    {
        Manager.selectedCharacter = NewCharacter("Guardian", "Ada");
        Manager.startType = kind;
        GameInstance.Singleton.NetworkSetting.networkPort = FreePorts.Take(); // somebody may play beside the tests
        Assert.True(Manager.StartGame());
        StepUntil(() => GameInstance.PlayingCharacterEntity.Exists(), "nobody entered the world");
        var heard = new List<string>();
        Action<ChatMessage> hear = message => heard.Add(message.message);
        ClientGenericActions.onClientReceiveChatMessage += hear;
        Manager.ServerSendSystemAnnounce($"<color=#FF7D50>{TextFormat.Format(ServerSentences.BossIsSlain, "Ada", "Camp chief")}</color>");
        Manager.ServerSendSystemAnnounce(ServerSentences.WarHasBegun);
        Step(10);
        ClientGenericActions.onClientReceiveChatMessage -= hear;
        // Only known sentences count, so other chat doesn't matter. For the host's two, IsKnown
        // has to recognise the sentence about the boss with its names filled in.
        Assert.Equal(told, heard.Count(line => ServerSentences.IsKnown(line)));
    }

    [Fact]
    public void WhoeverCantSaveIsToldOnceAndSavesAgainWhenHeCan()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        var told = 0;
        Action tell = () => told++;
        ClientGenericActions.onSavingFailed += tell;
        var file = Path.Combine(AppFolders.Data, "Ada.sav");
        StepUntil(() => File.Exists(file), "nothing is saved");
        // A write still under way could put the file back after it is deleted.
        SaveFile.Finish();
        File.Delete(file);
        // A folder that isn't empty now has the name of the save file, so no file can take its
        // place and saving fails.
        Directory.CreateDirectory(Path.Combine(file, "in the way"));
        StepUntil(() => told > 0, "nobody says so");
        // Leaves time for more saves to fail. The count at the end must still be one.
        Step(100, 0.1);
        SaveFile.Finish();
        Directory.Delete(file, true);
        StepUntil(() => File.Exists(file), "it never saves again");
        ClientGenericActions.onSavingFailed -= tell;
        Assert.Equal(1, told);
    }

    [Fact]
    public void WhatIsPutAwayWhileTheDiskIsFullIsThereBehindThePortal()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        Step(60);
        SaveFile.Finish();
        var item = CharacterItem.Create(GameInstance.Items.Values.First(item => !item.restrictStorage));
        // Makes each save fail from here on. The hook is static, so the finally block has to clear
        // it or later tests couldn't save either.
        SafeFile.AfterStep = _ => throw new IOException("the disk is full");
        try
        {
            // Added while nothing reaches the disk, so if the item is there after the portal, it
            // was carried over in memory.
            Manager.ServerStorageHandlers!.GetStorageItems(new StorageId(StorageType.Player, Hero.Id)).Add(item);
            var map = BaseGameNetworkManager.CurrentMapInfo;
            Scenes.FindAll<WarpPortalEntity>().First(portal => portal.warpToMapInfo.Exists()).EnterWarp(Hero);
            // The map changes before the hero is there again, so both are awaited.
            StepUntil(() => BaseGameNetworkManager.CurrentMapInfo != map && GameInstance.PlayingCharacterEntity.Exists(), "nobody arrives");
        }
        finally
        {
            SafeFile.AfterStep = null;
        }
        Assert.Contains(Manager.ServerStorageHandlers!.GetStorageItems(new StorageId(StorageType.Player, Hero.Id)), stored => stored.id == item.id);
    }

    [Fact]
    public void WhoeverIsPlayedInAnotherWindowWaitsAndGoesOnFromThere()
    {
        var known = NewCharacter("Guardian", "Ada");
        // Holds the lock as another window would. The end of the block releases it, and only then
        // can PlayAlone take the character.
        using (FileLock.TryTake(AppFolders.DataFile("Ada.lock")))
        {
            Assert.False(Manager.TakeCharacter(known));
            // The progress is made on a copy, so "known" keeps the old gold. The 500 more that the
            // hero has later must come from the disk.
            var played = known.CloneTo(new PlayerCharacterData())!;
            played.Gold += 500;
            played.SavePersistentCharacterData();
        }
        var gold = known.Gold;
        PlayAlone(known);
        Assert.Equal(gold + 500, Hero.Gold);
        Assert.Null(FileLock.TryTake(AppFolders.DataFile("Ada.lock")));
    }

    [Fact]
    public void WhoLeavesWhileTheDiskIsFullIsPlayedNowhereElseBeforeItIsSaved()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        Step(60);
        SaveFile.Finish();
        SafeFile.AfterStep = _ => throw new IOException("the disk is full");
        try
        {
            Hero.Gold = 700;
            Manager.StopHost();
            SaveFile.Finish();
            // The lock is still held after leaving, because the last state isn't saved yet.
            Assert.Null(FileLock.TryTake(AppFolders.DataFile("Ada.lock")));
            Step(5);
            // This new Ada doesn't have the 700 gold. The hero has it, so the state still waiting
            // to be saved wins over what is passed in.
            PlayAlone(NewCharacter("Guardian", "Ada"));
            Assert.Equal(700, Hero.Gold);
            Manager.StopHost();
        }
        finally
        {
            SafeFile.AfterStep = null;
        }
        // The disk works again, and the owed save is made up for while the game runs on without a
        // host. Only after that is the lock free.
        Step(60);
        SaveFile.Finish();
        using var free = FileLock.TryTake(AppFolders.DataFile("Ada.lock"));
        Assert.NotNull(free);
        // Drops what is kept in memory, so that the 700 below is really read from the file.
        SaveFile.ForgetOwed();
        Assert.Equal(700, Assert.Single(GameInstance.Singleton.SaveSystem.LoadCharacters()).Gold);
    }

    [Fact]
    public void WhoWasOnAMapThatIsGoneBeginsAnew()
    {
        var known = NewCharacter("Guardian", "Ada");
        var start = known.CurrentPosition;
        (known.CurrentMapName, known.CurrentPosition) = ("Atlantis", new(5000, -20, 5000));
        // Saved first, since PlayAlone goes by what is on the disk.
        known.SavePersistentCharacterData();
        PlayAlone(known);
        // Neither the unknown map nor its far-off position is kept: the hero stands within 5 of
        // where a new character starts.
        Assert.InRange(Vector3.Distance(start, Hero.EntityTransform.Position), 0, 5);
    }

    [Fact]
    public void WhatCantBeReadIsNamed()
    {
        var told = new List<string>();
        ClientGenericActions.onSaveUnreadable += told.Add;
        var file = Path.Combine(AppFolders.Data, "Ada_storage.sav");
        Directory.CreateDirectory(AppFolders.Data);
        // Has to be there before the hero enters, which is when the storage is read.
        File.WriteAllText(file, "nonsense");
        PlayAlone(NewCharacter("Guardian", "Ada"));
        // Delegates made from the same method and object are equal, so this removes the one added
        // above.
        ClientGenericActions.onSaveUnreadable -= told.Add;
        Assert.Contains(file, told);
    }

    [Fact]
    public void AMapComesWithWhatAllMapsNeed()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        Assert.NotNull(GameInstance.Singleton.QuestDataBase);
        Assert.Contains(GameInstance.Singleton.RespawnEffect!, GameInstance.PoolingObjectPrefabs);
    }

    [Fact]
    public void EveryPlaceIsInhabited()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        // An area with nothing pending has found a place for all its monsters. Only then is it
        // certain that a missing boss isn't just late.
        StepUntil(() => Scenes.FindAll<MonsterSpawnArea>().All(area => area.PendingCount == 0), "somewhere nobody finds a place to live", 60);
        Assert.Contains(Scenes.FindAll<BaseMonsterCharacterEntity>(), monster => monster.IsBoss);
    }

    [Fact]
    public void ThingsGoOnlyIntoAStorageThatIsOpenWhereItIsSafeAndNoneOpensOnTheWayToAnotherMap()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        var storages = Manager.ServerStorageHandlers!;
        var storage = new StorageId(StorageType.Player, Hero.Id);
        var connection = Hero.ConnectionId;
        Hero.NonEquipItems = [CharacterItem.Create(GameInstance.Items.Values.First(item => !item.restrictStorage))];
        // No storage is open yet, so the item is refused and stays in the bag for the next tries.
        Assert.Equal(ResponseCode.Error, Store());
        Assert.Empty(storages.GetStorageItems(storage));

        storages.OpenStorage(connection, Hero, storage).Forget();
        Step(5);
        // The storage is open now, so this refusal comes from the hero standing outside a safe
        // area.
        EndSafeAreas();
        Assert.Equal(ResponseCode.Error, Store());
        Hero.IsInSafeArea = true;
        Assert.Equal(ResponseCode.Success, Store());
        Assert.Single(Manager.selectedCharacterStorageItems, item => item.NotEmptySlot());

        // The hero leaves with no step in between, while the opening may still be under way. It
        // must not leave a storage open for this connection.
        storages.OpenStorage(connection, Hero, storage).Forget();
        Scenes.FindAll<WarpPortalEntity>().First(portal => portal.warpToMapInfo.Exists()).EnterWarp(Hero);
        Step(5);
        Assert.False(storages.TryGetOpenedStorageId(connection, out _));
        StepUntil(() => GameInstance.PlayingCharacterEntity.Exists(), "nobody arrives");
        // The item is there once: the change of maps has neither lost nor doubled it.
        Assert.Single(storages.GetStorageItems(storage), item => item.NotEmptySlot());

        // Asks to move one item and names no slot of the storage, as -1 is no index.
        ResponseCode Store() => Ask<ResponseMoveItemToStorageMessage>(callback => GameInstance.ClientStorageHandlers!.RequestMoveItemToStorage(
            new() { storageType = storage.storageType, storageOwnerId = storage.storageOwnerId, inventoryItemAmount = 1, storageItemIndex = -1 }, callback));
    }

    [Fact]
    public void TheDeadMaySortTheirBags()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        // Nothing runs between the death and the request, so the hero is still dead when he asks.
        Hero.CurrentHp = 0;
        Assert.Equal(ResponseCode.Success, Ask<ResponseSortItemsMessage>(callback => GameInstance.ClientInventoryHandlers!.RequestSortItems(new(), callback)));
    }

    /// <summary>
    /// Turns a request with a callback into a plain result. The answer starts as null so that any
    /// code, even the default one, counts as having arrived.
    /// </summary>
    private static ResponseCode Ask<T>(Action<ResponseCallback<T>> send)
    {
        ResponseCode? answer = null;
        send((_, code, _) => answer = code);
        StepUntil(() => answer is not null, "nobody answers");
        return answer!.Value;
    }
}
