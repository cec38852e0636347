/*
 * Plays whole sessions with a host and one or two guests: joining, fighting, leaving, building,
 * changing maps and riding. A test sets something on the host or tells a guest to act, steps the
 * game with Until, and then compares the host's own objects with what the guests report by key.
 * News takes time to reach a guest, so his reports are mostly awaited and not asserted at once.
 * The order of invitations and commands often decides the outcome, such as who gets which seat.
 */
namespace Play;

public sealed class TogetherTests : TogetherTest
{
    [Theory]
    [InlineData("Guardian")]
    [InlineData("Hunter")]
    public void AGuestJoinsWalksAndFights(string className)
    {
        Host();
        var guest = Invite(className, "Bob");
        Until(() => guest["Ada"] is not null, "the guest doesn't see the host's player");

        var start = guest.Character!.EntityTransform.Position;
        // The arrival is measured on the host, before the guest is told to move.
        Assert.True(Vector3.Distance(start, Hero.EntityTransform.Position) > 1, "the guest stands in the host");
        guest.Tell("walk");
        Until(() => Vector3.Distance(start, guest.Character!.EntityTransform.Position) > 3, "the guest doesn't walk");

        Gather(FindMonster(strong: false));
        guest.Tell("fight");
        Until(() => guest["kills"] != "0", "the guest kills nothing");
    }

    [Fact]
    public void AGuestSeesHisBlowLandBeforeTheHostsWordOfIt()
    {
        Host();
        // Has to come before Invite, which hands the line to the guest's process as it is made.
        Line = new(0, 0.25, 0, 1);
        var guest = Invite("Guardian", "Bob");
        var prey = Scenes.FindAll<BaseMonsterCharacterEntity>().Where(monster => !monster.IsDead()).MinBy(monster => monster.Level)!;
        Gather(prey.EntityTransform.Position);
        // The guest lives in another process, so the prey is named by its id and not by its
        // object.
        guest.Tell($"strike {prey.ObjectId}");
        Until(() => guest["first blow"] is { Length: > 0 }, "he strikes nobody");
        // The guest himself reports which came first; that the host agrees about the wound is
        // awaited afterwards.
        Assert.Equal("seen before its word", guest["first blow"]);
        Until(() => prey.CurrentHp < prey.MaxHp, "it isn't hurt");
    }

    [Fact]
    public void OverABadLineAllSeeTheSameFight()
    {
        Host();
        Line = new(0.05, 0.1, 0.02, 7);
        var attacker = Invite("Guardian", "Bob");
        var onlooker = Invite("Hunter", "Cyd");
        Until(() => attacker["Cyd"] is not null && onlooker["Bob"] is not null, "the guests don't see each other");
        // Only the attacker may be hurt here, so neither of the others can die in his place among
        // the monsters.
        Hero.IsImmune = onlooker.Character!.IsImmune = true;
        // One point short of the next level, so a single kill that gives any experience lifts him
        // from 1 to 2.
        attacker.Character!.Exp = attacker.Character.GetNextLevelExp() - 1;
        Gather(FindMonster(strong: false));
        attacker.Tell("fight");
        Until(() => attacker["kills"] != "0", "the attacker kills nothing");
        Assert.Equal(2, attacker.Character.Level);

        // He stops fighting before he is brought to the strongest monster, where he is meant to
        // lose.
        attacker.Tell("rest");
        Gather(FindMonster(strong: true));
        // With one point left the next wound kills him.
        attacker.Character.CurrentHp = 1;
        Until(() => attacker.Character.IsDead(), "nobody kills him");
        attacker.Tell("respawn");
        Until(() => !attacker.Character.IsDead(), "he doesn't come back to life");
        // Guests don't see what is far away, so everybody is brought together before their views
        // are compared.
        Gather(attacker.Character.EntityTransform.Position);
        Until(() => Agree(attacker) && Agree(onlooker), () => Compare(attacker, onlooker));
        // Without this the next comparison could hold with 0 blows on both sides.
        Assert.NotEqual(0, chronicle.BlowsOf("Bob"));
        Assert.Equal($"{chronicle.BlowsOf("Bob")}", onlooker["Bob's blows"]);
    }

    [Fact]
    public void GuestsComeAndGo()
    {
        Host();
        var staying = Invite("Guardian", "Bob");
        var leaving = Invite("Hunter", "Cyd");

        // What a guest finds he can wear, and the others see it.
        Gather(Hero.EntityTransform.Position);
        var gloves = GameInstance.Items.Values.Single(item => item.Id == "Gloves").DataId;
        ItemDropEntity.Drop(leaving.Character, RewardGivenType.PlayerDrop, CharacterItem.Create(gloves), []);
        leaving.Tell("pick up");
        Until(() => leaving.Character!.NonEquipItems.Any(item => item.dataId == gloves), "he doesn't get what lies before him");
        leaving.Tell("wear");
        Until(() => staying["Cyd"]?.Contains("Gloves") == true, "the other guest doesn't see what he wears");

        leaving.Character!.VipExp = GameInstance.VipDatas![4].Exp;
        // The list counts from 0, so entry 4 is the step that is shown as VIP 5.
        Until(() => staying["Cyd"]!.Contains("VIP 5"), "the frame that comes with his level can't be seen");

        // A portal leads where the host goes.
        Scenes.FindAll<WarpPortalEntity>()[0].EnterWarp(staying.Character!);
        Until(() => staying["told"] == "Only Ada can take you all to another land.", "nobody says why the portal does nothing");

        // His own device keeps him as he leaves.
        Until(() => leaving["Cyd"] == staying["Cyd"], "he doesn't know himself what he wears");
        // The id is read while he is still there; his character is gone when it is asked for
        // again.
        var (id, company) = (leaving.Character!.Id, GameInstance.ClientOnlineCharacterHandlers!);
        company.RequestOnlineCharacter(id);
        leaving.Tell("leave");
        Until(() => staying["Cyd"] is null && !leaving.Character.Exists(), "who left is still there");
        Until(() => staying["heard"] == "Cyd has left.", "nobody says that he has left");
        // The request before he left marked him as present, and his leaving has to take that back
        // by itself.
        Assert.False(company.IsCharacterOnline(id)); // nobody asks again
        leaving.Tell("join");
        Until(() => staying["Cyd"]?.Contains("Gloves") == true && leaving["Bob"] is not null, "who comes back isn't what he was");
        Until(() => staying["heard"] == "Cyd has arrived.", "nobody says that he has come back");
        Until(() => leaving["heard"] == "Ada, Bob is here, too: see Party in the menu.", "nobody tells him who is here");

        // Ends the process without the command to leave, which is why another message is expected
        // than after "leave".
        leaving.Kill();
        Until(() => staying["Cyd"] is null && !leaving.Character.Exists(), "whose program has ended is still there");
        Until(() => staying["heard"] == "Cyd has lost connection.", "it looks as if he had wanted to leave");
        // The one who stays must still see the host after the other's connection broke.
        Assert.NotNull(staying["Ada"]);

        // No step lies between this change and the stop, so the gold reaches him only if stopping
        // the host still sends what is new.
        staying.Character!.Gold = 77;
        Manager.StopHost();
        Until(() => staying["gold"] == "77", "the last that he got doesn't reach him");
        Until(() => staying["screen"] == "BrevantHome with a dialog", () => $"the guest sees {staying["screen"]}");
        Assert.Equal("0", staying["errors"]);
    }

    [Fact]
    public void GuestsBuildAndOpenWhatOthersDontLock()
    {
        Host();
        var builder = Invite("Guardian", "Bob");
        var friend = Invite("Hunter", "Cyd");
        Gather(Hero.EntityTransform.Position);
        // The chest is the one thing he has, so an inventory without a filled slot later proves
        // that building used it up.
        builder.Character!.NonEquipItems = [CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("StorageChest")])];
        builder.Tell("build");
        Until(() => builder["chests"] == "1" && friend["chests"] == "1", "they don't see a chest");
        var chest = Scenes.FindAll<StorageEntity>().Single();
        Assert.True(chest.IsCreator(builder.Character));
        Assert.DoesNotContain(builder.Character.NonEquipItems, item => item.NotEmptySlot());

        // The friend stands 1.5 m beside the chest, within reach of it, and isn't the one who
        // built it.
        friend.Character!.Teleport(chest.Transform.Position + new Vector3(1.5f, 0, 0), Quaternion.Identity, false);
        friend.Tell("open");
        Until(() => chest.IsOpen, "the friend can't open it");
        friend.Kill();
        // He never closes it himself: the host has to notice that the one who opened it is gone.
        Until(() => !chest.IsOpen, "who has gone keeps it open");
        Assert.Equal("0", builder["errors"]);
    }

    [Fact]
    public void AGuestKeepsWhatHeHasWhenTheHostLeadsOn()
    {
        Host();
        Line = new(0.05, 0.05, 0.02, 3);
        var guest = Invite("Guardian", "Bob");
        guest.Tell("store");
        Until(() => Stored().Any(item => item.NotEmptySlot()), "he stores nothing");
        var stored = Stored().Sum(item => item.amount);
        // The host's sum is the measure, and the guest's report has to reach it before the map
        // changes.
        Until(() => guest["stored"] == $"{stored}", "his own device doesn't know what he stored");

        guest.Character!.Gold = 1300;
        guest.Character.ServerInts.Add(CharacterDataInt32.Create(14, 41));
        guest.Character.HighestPkPoint = 5;
        var before = guest.Character;
        // Puts 8 m more between them, so the distance of at most 5 m after the warp can't simply
        // be the old one.
        before.Teleport(before.EntityTransform.Position + new Vector3(8, 0, 0), Quaternion.Identity, false);
        Scenes.FindAll<WarpPortalEntity>().First(portal => portal.warpToMapInfo.Exists()).EnterWarp(Hero);
        // A new character object shows that the guest has arrived; the host's own player has to be
        // there again as well before they are compared.
        Until(() => guest.Character.Exists() && guest.Character != before && GameInstance.PlayingCharacterEntity.Exists(), "he doesn't follow");
        Assert.Contains($"Ada takes you along: {BaseGameNetworkManager.CurrentMapInfo!.Title}", guest["heard so far"]);
        Assert.Equal((1300, 5, 41), (guest.Character!.Gold, guest.Character.HighestPkPoint, guest.Character.ServerInts.Single().value));
        Assert.Equal(stored, Stored().Sum(item => item.amount));
        Assert.InRange(Vector3.Distance(Hero.EntityTransform.Position, guest.Character.EntityTransform.Position), 0.5f, 5);
        // A product above 0.9 allows about 25 degrees between the ways they look.
        Assert.True(Vector3.Dot(Hero.MovementTransform.Forward, guest.Character.MovementTransform.Forward) > 0.9f);

        // The way home is closed to him: he keeps its price, and rises where this map begins.
        var home = GameInstance.MapInfos[guest.Character.RespawnMapName];
        // Confirms a warp that costs 10 gold. As he can't go, 1300 and not 1290 must be left,
        // which is checked after he has risen.
        new NpcDialog { type = NpcDialogType.Warp, warpMap = home, confirmRequirement = new() { gold = 10 } }
            .GoToNextDialog(guest.Character, NpcDialog.CONFIRM_MENU_INDEX).Forget();
        guest.Character.CurrentHp = 0;
        guest.Character.ValidateRecovery(EntityInfo.Empty);
        GameInstance.ServerCharacterHandlers!.Respawn(0, guest.Character);
        Assert.Equal(1300, guest.Character.Gold);
        Assert.InRange(Vector3.Distance(BaseGameNetworkManager.CurrentMapInfo!.StartPosition, guest.Character.EntityTransform.Position), 0, 3);

        // So does the host, who would take him along.
        var host = (BasePlayerCharacterEntity)Hero;
        // Makes sure that the host's place to rise is on another map; otherwise rising here would
        // prove nothing.
        Assert.NotEqual(BaseGameNetworkManager.CurrentMapInfo.Id, host.RespawnMapName);
        // Both at once, whoever is first and whichever way he looks.
        for (var turn = 0; turn < 360; turn += 90)
        {
            // At 0 and 180 degrees the host rises first, at 90 and 270 the guest.
            BasePlayerCharacterEntity[] fallen = turn % 180 == 0 ? [host, guest.Character] : [guest.Character, host];
            foreach (var player in fallen)
            {
                // After the last round they stand within 4 m of the start, so 12 m more leave them
                // at least 8 m away, and being within 4 m again shows that they were moved.
                player.Teleport(player.EntityTransform.Position + new Vector3(12, 0, 0), Angles.FromEuler(0, turn, 0), false);
                player.CurrentHp = 0;
                player.ValidateRecovery(EntityInfo.Empty);
            }
            Pass(1);
            foreach (var player in fallen)
                GameInstance.ServerCharacterHandlers.Respawn(0, player);
            Pass(0.4);
            // A warp that has begun would take the host, and the guest with him, to the other map.
            Assert.False(host.IsWarping);
            Assert.All(fallen, player => Assert.InRange(Vector3.Distance(BaseGameNetworkManager.CurrentMapInfo.StartPosition, player.EntityTransform.Position), 0, 4));
            Assert.True(Vector3.Distance(guest.Character.EntityTransform.Position, host.EntityTransform.Position) > 1, $"they stand in each other, turned by {turn}");
        }

        // Waits by the game's clock instead of a number of frames, and still steps through Until,
        // so the guests go on as well.
        void Pass(double seconds)
        {
            var end = Time.Now + seconds;
            Until(() => Time.Now > end, "time stands still");
        }

        // Asks the host's storage anew at each call. It is found by the player's name and not by
        // his character, so it can be asked for after the warp, too.
        List<CharacterItem> Stored() => Manager.ServerStorageHandlers!.GetStorageItems(new StorageId(StorageType.Player, "Bob"));
    }

    [Fact]
    public void WhoeverHasTheFirstSeatDrivesAndTheOtherRidesAlong()
    {
        Host();
        var guest = Invite("Hunter", "Bob");
        Until(() => guest["Ada"] is not null, "the guest doesn't see the host's player");
        // Throws unless exactly one vehicle has two seats.
        var wagon = Scenes.FindAll<VehicleEntity>().Single(vehicle => vehicle.Seats.Count == 2);
        Gather(wagon.Transform.Position + wagon.Transform.Right);
        // The host gets on before the guest is told to, which gives him seat 0 and leaves seat 1.
        Board();
        guest.Tell("ride");
        Until(() => guest["Bob's seat"] == "1" && guest["Ada's seat"] == "0", () =>
            $"the guest sees Ada on {guest["Ada's seat"]} and himself on {guest["Bob's seat"]}");
        Drive();
        Assert.Equal(0, Hero.PassengingVehicleSeatIndex);

        // Who comes later sees them sit there.
        var late = Invite("Guardian", "Cyd");
        Until(() => late["Cyd"] is not null, "who comes later doesn't arrive");
        Gather(late.Character!);
        Until(() => late["Bob's seat"] == "1" && late["Ada's seat"] == "0", "who comes later sees nobody sit");

        // Both get off so that they can get on in the other order: now the guest is first and
        // drives.
        Hero.CallServerExitVehicle();
        guest.Tell("get off");
        // The late guest has to see the seat empty, too, or the next check could be met by old
        // news.
        Until(() => guest["Bob's seat"] == "none" && guest["Ada's seat"] == "none" && late["Bob's seat"] == "none", "they don't get off");
        guest.Tell("ride");
        Until(() => guest["Bob's seat"] == "0", "the guest can't drive");
        Board();
        Until(() => late["Ada's seat"] == "1", "nobody sees the host ride along");
        guest.Tell("drive");
        var start = wagon.Transform.Position;
        Until(() => Vector3.Distance(start, wagon.Transform.Position) > 8, "the guest drives nowhere");
        // The wagon has gone more than 8 m by now, so a host within 2 m of it was carried along.
        Assert.InRange(Vector3.Distance(Hero.EntityTransform.Position, wagon.Transform.Position), 0, 2);

        // His wagon doesn't go with him.
        guest.Kill();
        // The wagon was driven from the guest's side; when he is gone the host must own it again
        // and the first seat must be free.
        Until(() => wagon.IsOwnedByServer && wagon.IsSeatAvailable(0), "nobody can drive it any more");
        Assert.Equal(wagon, Hero.PassengingVehicleEntity);

        // Whoever gets off may have landed a step too far away.
        void Board()
        {
            var turns = 0;
            Until(() =>
            {
                // Tries at once and then at every hundredth check while he is on foot, which is
                // every 2 seconds at 50 frames a second. The pause gives a try time to work before
                // the next one moves him again.
                if (Hero.PassengingVehicleEntity is null && turns++ % 100 == 0)
                {
                    Hero.Teleport(wagon.Transform.Position + wagon.Transform.Right * 1.5f, Quaternion.Identity, false);
                    wagon.OnActivate();
                }
                return Hero.PassengingVehicleEntity == wagon;
            }, "the host doesn't get on");
        }

        void Drive()
        {
            // Measures the guest and not the wagon, so it also shows that he is taken along.
            var begin = guest.Character!.EntityTransform.Position;
            Hero.KeyMovement(Vector3.UnitZ, MovementState.Forward);
            Until(() => Vector3.Distance(begin, guest.Character.EntityTransform.Position) > 8, "the wagon stands");
            // The movement would otherwise go on while the late guest is invited and gets on with
            // his checks.
            Hero.KeyMovement(Vector3.Zero, MovementState.None);
        }
    }

    /// <summary>
    /// Turning the sign of the level makes the smallest value the strongest monster. It throws if
    /// none is alive.
    /// </summary>
    private static Vector3 FindMonster(bool strong) =>
        Scenes.FindAll<BaseMonsterCharacterEntity>().Where(monster => !monster.IsDead())
            .MinBy(monster => strong ? -monster.Level : monster.Level)!.EntityTransform.Position;

    // Guests don't see what is far away, but all players are here.
    private bool Agree(GuestProcess other) =>
        chronicle.Tell().All(state => other[state.Key] == state.Value || other[state.Key] is null && !state.Value.Contains("wears"));

    /// <summary>
    /// One line for each entry of the chronicle, with the host's value first and then those of the
    /// guests in the order given.
    /// </summary>
    private string Compare(params GuestProcess[] others) =>
        string.Join("\n",
            chronicle.Tell().Select(state => $"{state.Key}: {string.Join(" / ", others.Select(other => other[state.Key]).Prepend(state.Value))}"));
}
