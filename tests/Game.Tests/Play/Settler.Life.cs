/*
 * Two chapters that follow the building of the hut. ReceiveGuest starts a second game process,
 * lets its player try passwords on the door and the chest, and then takes him along on a wagon.
 * SpendMonth squeezes thirty days into 600 rounds, wears out one of each kind of item, and then
 * tries to mend each and get rid of it. Both put their own clock into Time.Provider and leave it
 * there when they return.
 */
namespace Play;

// A guest who has to be told the password, and a month in which everything wears out.
internal sealed partial class Settler
{
    /// <summary>
    /// Needs exactly one door and one chest in the scene, both locked with Password, as Build
    /// leaves them; Single throws otherwise.
    /// </summary>
    private void ReceiveGuest()
    {
        Time.Provider = new SteppedTime();
        using var guest = new GuestProcess(Manager, new(0, 0, 0, 1), "Hunter", "Bob");
        StepUntil(() => guest.Character.Exists() && guest["Ada"] is not null, "the guest doesn't arrive");
        var door = Scenes.FindAll<DoorEntity>().Single();
        var chest = Scenes.FindAll<StorageEntity>().Single();
        // Midway between door and chest and a step aside, because each word is tried on both from
        // the same spot.
        guest.Character!.Teleport((door.Transform.Position + chest.Transform.Position) / 2 + Vector3.UnitX, Quaternion.Identity, false);
        var lies = 0;
        foreach (var (word, opens) in new[] { ("", false), ("1234", false), (Password, true) })
        {
            guest.Tell($"try {word}");
            var end = Time.RealNow + 2;
            // That nothing opens can't be waited for, so a wrong word gets the full two seconds.
            // The right one ends the wait as soon as either opens, and the next line waits for the
            // other.
            StepUntil(() => (door.IsOpen || chest.IsOpen) && opens || Time.RealNow > end, "time stands still");
            StepUntil(() => !opens || door.IsOpen && chest.IsOpen, "the password opens nothing");
            Assert.Equal((opens, opens), (door.IsOpen, chest.IsOpen));
            lies += opens ? 0 : 1;
        }
        Tell($"after {lies} wrong words the guest knows the password and opens door and chest");

        var wagon = Scenes.FindAll<VehicleEntity>().Single(vehicle => vehicle.Seats.Count == 2);
        foreach (var player in new[] { Hero, guest.Character })
            player.Teleport(wagon.Transform.Position + wagon.Transform.Right * 1.5f, Quaternion.Identity, false);
        StepUntil(() => Time.RealNow > 0, "time stands still");
        // Hero gets on before the guest does, and it's his keys that set the wagon going below.
        wagon.OnActivate();
        StepUntil(() => Hero.PassengingVehicleEntity == wagon, "he doesn't get on");
        guest.Tell("ride");
        StepUntil(() => guest.Character.PassengingVehicleEntity == wagon, "the guest doesn't get on");
        // Measured at the guest, not at the wagon, to prove that he is really carried along.
        var start = guest.Character.EntityTransform.Position;
        Hero.KeyMovement(Vector3.UnitZ, MovementState.Forward);
        StepUntil(() => Vector3.Distance(start, guest.Character.EntityTransform.Position) > 5, "the wagon stands");
        Hero.KeyMovement(Vector3.Zero, MovementState.None);
        Hero.CallServerExitVehicle();
        StepUntil(() => Hero.PassengingVehicleEntity is null, "he doesn't get off");
        Tell("the guest has ridden along");
    }

    // One of each thing that there is, and a few that are only lent.
    private static void SpendMonth()
    {
        const int Minutes = 10;
        var time = new MovedTime(TimeSpan.Zero);
        Time.Provider = time;
        Hero.IsImmune = true;
        Hero.Gold = 100_000;
        var kinds = GameInstance.Items.Values.OrderBy(item => item.Id, StringComparer.Ordinal).ToArray();
        var lent = CharacterItem.Create(Item("IronSword"));
        // Lent for 7 of the 30 days, so it has to vanish on the way.
        lent.expireTime = Time.UnixSeconds + 7 * 24 * 3600;
        Hero.NonEquipItems = [lent, .. kinds.Select(kind => CharacterItem.Create(kind))];
        var rule = (CommonGameplayRule)GameInstance.Singleton.GameplayRule;
        for (var second = 0; second < Minutes * 60; second++)
        {
            // Each round moves the clock by 30 days / 600 = 72 minutes, while the game itself runs
            // only 20 steps.
            time.Offset += TimeSpan.FromDays(30) / (Minutes * 60);
            // Filled up again each round, or a month without a meal would spoil the test.
            Hero.CurrentFood = Hero.CurrentWater = 90;
            for (var i = 0; i < Hero.NonEquipItems.Count; i++)
            {
                if (Hero.NonEquipItems[i].GetEquipmentItem() is { MaxDurability: > 0 } equipment)
                    Hero.NonEquipItems[i] = rule.DecreaseDurability(Hero.NonEquipItems[i], equipment.MaxDurability / 200, out _);
            }
            Step(20);
        }
        // Looked up by its own id, since another IronSword of the same kind is meant to stay.
        Assert.DoesNotContain(Hero.NonEquipItems, item => item.id == lent.id);

        var complaints = new List<string>();
        foreach (var kind in kinds)
        {
            // Searched anew for each kind, because whatever was thrown away before may have
            // shifted the indexes.
            var index = Hero.IndexOfNonEquipItem(kind.DataId);
            if (index < 0)
            {
                complaints.Add($"{kind.Id} has vanished");
                continue;
            }
            if (kind.DefaultTitle is null or "" || kind.DefaultDescription is null or "")
                complaints.Add($"nobody can explain {kind.Id}");
            var item = Hero.NonEquipItems[index];
            // Only things that can wear out are mended, and a repair that reports success but
            // leaves durability at 0 is a complaint as well.
            if (item.GetMaxDurability() > 0
                && !(Hero.RepairItem(InventoryType.NonEquipItems, index, out var refusal) && Hero.NonEquipItems[index].durability > 0))
                complaints.Add($"nobody can mend {kind.Id}: {refusal}");
            Hero.CallServerDropItem(index, 1);
            Step(2);
            index = Hero.IndexOfNonEquipItem(kind.DataId);
            // Selling is tried only if dropping left the thing there, and dismantling only if
            // nobody buys it. One way out of the three is enough.
            if (index >= 0 && !Hero.SellItem(index, 1, out _) && !Hero.DismantleItem(index, 1, out _))
                complaints.Add($"nobody gets rid of {kind.Id}");
        }
        Tell($"a month later {kinds.Length} kinds of things were worn out, mended and thrown away");
        // Complaints are collected rather than thrown, so one run names all the bad kinds.
        complaints.ForEach(Console.Error.WriteLine);
        Assert.Empty(complaints);
    }

    private static BaseItem Item(string id) => GameInstance.Items[Id(id)];
}
