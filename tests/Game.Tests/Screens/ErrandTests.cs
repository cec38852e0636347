/*
 * Checks where quests lead the hero, how he gets there and what he is told on the way. A test
 * enters the world, sets levels, quests and foes, starts a way through `Errand`, the controller or
 * the map, and steps the game until the way ends or a line is read. Goals come from `QuestPlaces`
 * and standing room near people from `PlaceToTalk`. Messages are caught with a handler on
 * `ClientGenericActions.onClientReceiveFormattedGameMessage`, which hears only what comes after it
 * was added. `StandAlone` and `Place` build a free lane with idle beasts, so that distances along
 * it are known.
 */
using Brevant;
using Engine.Devices;
using Engine.Pictures;
using Engine.Space;
using Engine.Widgets;
using Play;

namespace Screens;

/// <summary>Whoever does what people ask for meets what he can deal with, and finds it there.</summary>
public class ErrandTests : ScreenTest
{
    /// <summary>
    /// Taken from a place's height on the map image before that is scaled to the screen, so that
    /// the pointer meets the name and not the dot. On a map drawn at twice its own size, 13 becomes
    /// 26.
    /// </summary>
    private const float BelowDot = 13;

    /// <summary>
    /// Gives the hero the lowest level that a quest allows, and at least 1, then looks at the spawn
    /// area nearest to where the quest leads. It is too strong if it lies within 30, has an
    /// aggressive kind and starts more than one level above him: at level 3 an area from level 4 on
    /// passes, one from level 5 on is listed. Quests that lead nowhere are passed over. The faults
    /// are gathered first, so that one run names them together.
    /// </summary>
    [Fact]
    public void WorkLeadsToWhatItsLevelCanBeat()
    {
        Enter();
        var areas = Scenes.FindAll<MonsterSpawnArea>();
        List<string> tooStrong = [];
        foreach (var quest in GameInstance.Singleton.QuestDataBase!.otherQuests.Where(quest => quest.requirement.minLevel is < 7))
        {
            Hero.Level = Math.Max(1, quest.requirement.minLevel);
            if (new QuestPlaces().FindNearest(new() { dataId = quest.DataId }, Hero) is not { } place)
                continue;
            // `FindNearest` gives only a point, so the closest area has to stand for what the
            // quest is about. Height is left out of the distance.
            var area = areas.MinBy(area => MapPlane.Along(area.Transform.Position - place).Length())!;
            if (MapPlane.Along(area.Transform.Position - place).Length() < 30
                && area.Kinds.Any(kind => kind.Characteristic == MonsterCharacteristic.Aggressive) && area.minLevel > Hero.Level + 1)
                tooStrong.Add($"{quest.Id} at level {Hero.Level} leads to {area.Name}");
        }
        Assert.Empty(tooStrong);
    }

    /// <summary>Camp guards and bears live there, too, but are much stronger.</summary>
    [Fact]
    public void OnAnotherMapWorkLeadsBackToTheFoesThatWereMeant()
    {
        Enter();
        GoToHighlands();
        // `Single` throws unless exactly one portal is in the scene, so the expected place is
        // never a matter of choice.
        var portal = Scenes.FindAll<WarpPortalEntity>().Single().Transform.Position;
        // The level decides whether this map's own beasts will do. At 6 both quests lead back
        // through the portal; at 14 the bears of this map count and the bear quest stays here,
        // while the guards are still not the ones that were meant.
        Hero.Level = 6;
        Assert.Equal(portal, Find("TollForRhea"));
        Assert.Equal(portal, Find("BearsForMira"));
        Hero.Level = 14;
        Assert.Equal(portal, Find("TollForRhea"));
        Assert.NotEqual(portal, Find("BearsForMira"));
        // So does what only grows there, lies there, or is told there.
        foreach (var quest in (string[])["WheelForJoss", "WheatForOdo", "HoneyForHanna", "FirstTree", "ComfreyAndStone"])
            Assert.Equal(portal, Find(quest));
        var foe = GameInstance.MonsterCharacters.Values.Single(beast => beast.Id == "CampGuard_MonsterCharacter");
        // With 99 guards noted as beaten the quest counts as done, so the place is no longer that
        // of the foes but of whoever takes the quest back, and he is on the other map as well.
        var done = new CharacterQuest { dataId = BaseGameData.MakeDataId("TollForRhea"), objectiveCompleted = { [foe.DataId] = 99 } };
        Assert.Equal(portal, new QuestPlaces().FindNearest(done, Hero));

        static Vector3? Find(string quest) => new QuestPlaces().FindNearest(new() { dataId = BaseGameData.MakeDataId(quest) }, Hero);
    }

    /// <summary>Also before he has been there since the game began.</summary>
    [Fact]
    public void WorkOfALandThatHeHasntSeenLeadsToThePortal()
    {
        Enter();
        // He stays on the map where `Enter` puts him. What is known about the other land without
        // visiting it must be enough to choose the portal.
        Hero.Level = 12;
        var portal = Scenes.FindAll<WarpPortalEntity>().Single().Transform.Position;
        foreach (var quest in (string[])["ArchForTam", "RootsForWren", "GlassForBerit", "WordWithYrsa"])
            Assert.Equal(portal, new QuestPlaces().FindNearest(new() { dataId = BaseGameData.MakeDataId(quest) }, Hero));
    }

    /// <summary>
    /// Puts the hero 12 before the portal with a quest whose place lies on the other map, and lets
    /// him walk. He should end facing the portal, having read one line with the title of the map
    /// behind it. The beasts are removed first, as a fight would end his way early.
    /// </summary>
    [Fact]
    public void WhoseWorkIsInAnotherLandIsToldToStepThroughThePortal()
    {
        Enter();
        GoToHighlands();
        EndBeasts();
        var portal = Scenes.FindAll<WarpPortalEntity>().Single();
        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("WheatForOdo") }];
        Hero.Teleport(Errand.FindGround(portal.Transform.Position + portal.Transform.Forward * 12), Quaternion.Identity, true);
        Step(20);
        // Messages are strung together, so a second one, even the same again, would break the
        // comparison below.
        var told = "";
        ClientGenericActions.onClientReceiveFormattedGameMessage += (_, words) => told += words[0];
        Errand.Go(QuestPlaces.Of(Hero.Quests[0]));
        // These steps let the way begin. If it hadn't, the wait below would be over at once.
        Step(5);
        StepUntil(() => !Errand.IsOnTheWay, "he never arrives");
        Step(40);
        Assert.Equal(TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_THROUGH_PORTAL"), portal.warpToMapInfo!.Title), told);
        var ahead = MapPlane.Along(portal.Transform.Position - Hero.EntityTransform.Position).Normalized();
        // Both directions are flattened and of length 1, so the product is the cosine of the angle
        // between them: above 0.9 means that he looks less than about 26 degrees past the portal.
        Assert.True(Vector3.Dot(MapPlane.Along(Hero.EntityTransform.Forward).Normalized(), ahead) > 0.9f, "he turns his back on it");
    }

    /// <summary>Dry, with nothing between them, and not on one spot.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TwoFriendsFindRoomBeforeWhomeverTheyAreLedTo(bool isHighlands)
    {
        Enter();
        if (isHighlands)
            GoToHighlands();
        List<string> crowded = [];
        // Only people are asked for, not things that are talked to, and none without a prefab.
        foreach (var person in GameInstance.MapNpcs[BaseGameNetworkManager.CurrentMapInfo!.Id].Where(person => person.entityPrefab is { isThing: false }))
        {
            var places = new[] { PlaceToTalk.Find(person, before: 0), PlaceToTalk.Find(person, before: 1) }.OfType<Vector3>().ToArray();
            // `OfType` drops a place that wasn't found, so the pattern for exactly two also
            // catches a person with room for one or nobody. After that the two must be at least
            // 0.9 apart on the plane, and neither may be in water.
            if (places is not [var one, var other] || MapPlane.Along(one - other).Length() < 0.9f || Array.Exists(places, BuiltInEntityMovementFunctions3D.IsInWater))
                crowded.Add(person.Title);
        }
        Assert.Empty(crowded);
    }

    /// <summary>Each device looks for itself, and one of them may stand there already, or a step aside.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void TwoWhoAreLedToOnePersonMeanTwoPlaces(int beforeWhoIsNear)
    {
        Enter();
        var bob = Bring("Bob");
        var joss = GameInstance.MapNpcs[BaseGameNetworkManager.CurrentMapInfo!.Id].Single(person => person.Title.StartsWith("Joss", StringComparison.Ordinal));
        var far = joss.position + new Vector3(0, 0, 20);
        List<string> shared = [];
        // Twelve directions and three distances make 36 arrangements. In each, one player stands
        // near and the other 20 away; the question is asked once for each of them, with the two
        // values of `before` exchanged, and the answers must lie 0.9 or more apart. Whoever is
        // near may thus be first or second in order, depending on the case.
        for (var turn = 0; turn < 360; turn += 30)
        {
            foreach (var away in new[] { 1.8f, 2.6f, 3.4f })
            {
                // The unit vector along Z is turned about the vertical axis and stretched: at 0
                // degrees and 1.8 the player stands at Z + 1.8 from the person, at 180 degrees at
                // Z - 1.8.
                var near = joss.position + Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(0, turn, 0)) * away;
                var apart = MapPlane.Along(Find(near, far, beforeWhoIsNear) - Find(far, near, 1 - beforeWhoIsNear)).Length();
                if (apart < 0.9f)
                    shared.Add($"{turn} degrees, {away} m: {apart}");
            }
        }
        Assert.Empty(shared);

        // Answers as one player's own device would. The hero always takes the part of the one who
        // asks, and Bob that of the other, so exchanging `own` and `others` gives the view from
        // the second device. No step runs between setting the positions and asking, so nobody
        // moves in the meantime.
        Vector3 Find(Vector3 own, Vector3 others, int before)
        {
            (Hero.EntityTransform.Position, bob.EntityTransform.Position) = (own, others);
            return PlaceToTalk.Find(joss, before)!.Value;
        }
    }

    /// <summary>On a pier, too, and without standing in each other.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void SixWhoComeToOnePersonAllHearHim(bool isHighlands)
    {
        Enter();
        if (isHighlands)
            GoToHighlands();
        List<string> crowded = [];
        // Starts from the people who really stand in the scene, since the distance is measured
        // from where they are now, and looks up the map's entry for each by the id of its prefab.
        // `Single` fails if two entries share that id.
        foreach (var person in Scenes.FindAll<NpcEntity>().Where(npc => npc.Identity.IsSpawned && !npc.isThing))
        {
            var known = GameInstance.MapNpcs[BaseGameNetworkManager.CurrentMapInfo!.Id].Single(known => known.entityPrefab?.EntityId == person.EntityId);
            var places = Enumerable.Range(0, 6).Select(before => PlaceToTalk.Find(known, before)!.Value).ToArray();
            // Measured in space, not on the plane, so a place in the water below a pier counts as
            // farther away than it looks from above.
            var farthest = places.Max(place => Vector3.Distance(place, person.EntityTransform.Position));
            // Each pair is compared once, because the inner list starts after the current place:
            // six places make 15 pairs.
            var closest = places.SelectMany((one, i) => places.Skip(i + 1).Select(other => MapPlane.Along(one - other).Length())).Min();
            if (farthest > person.GetActivatableDistance() || closest < 0.6f)
                crowded.Add($"{person.Title}: {farthest} m away, {closest} m apart");
        }
        Assert.Empty(crowded);
    }

    /// <summary>
    /// The hero starts 14 away from Nils. Being close isn't enough at the end, as he could also be
    /// close while swimming under the planks; his height must be within 0.3 of that of Nils too.
    /// </summary>
    [Fact]
    public void WhoSwimsToSomebodyOnAPierGoesAshoreFirst()
    {
        Enter();
        var nils = Scenes.FindAll<NpcEntity>().Single(npc => npc.Identity.IsSpawned && npc.Graph!.Name == "Nils").EntityTransform.Position;
        Hero.Teleport(Errand.FindGround(nils + new Vector3(0, 0, -14)), Quaternion.Identity, false);
        Step(20);
        Errand.GoNear(nils);
        StepUntil(() => !Errand.IsOnTheWay, "he is still on his way", 60);
        Assert.InRange(Vector3.Distance(Hero.EntityTransform.Position, nils), 1, 2.5f);
        Assert.InRange(Hero.EntityTransform.Position.Y, nils.Y - 0.3f, nils.Y + 0.3f);
    }

    /// <summary>It reaches into no stall, house or bench, with whomever its driver means to talk.</summary>
    [Fact]
    public void AWagonStopsWhereAllOfItHasRoom()
    {
        Enter();
        EndBeasts();
        // Only one vehicle in the scene has a length above 0, and `Single` relies on that.
        var wagon = Scenes.FindAll<VehicleEntity>().Single(vehicle => vehicle.Length > 0);
        Hero.Teleport(wagon.Transform.Position + wagon.Transform.Right * 1.5f, Quaternion.Identity, false);
        Step(5);
        wagon.OnActivate();
        // The ways below must begin only when he sits on the wagon; before that, `Errand` would
        // send him on foot and the wagon would stay where it is.
        StepUntil(() => Hero.PassengingVehicleEntity == wagon, "he doesn't get on");
        List<string> crowded = [];
        foreach (var name in (string[])["Mira", "Rhea", "Brom", "Joss"])
        {
            Errand.GoNear(Scenes.FindAll<NpcEntity>().Single(npc => npc.Identity.IsSpawned && npc.Graph!.Name == name).EntityTransform.Position);
            Step(5);
            StepUntil(() => !Errand.IsOnTheWay, $"it gets stuck on its way to {name} at {wagon.Transform.Position}", 90);
            // The box is given by half its sizes: 1.4 wide, 1 high and as long as the wagon. Its
            // centre is 1.1 above the wagon's position, so it reaches from 0.6 to 1.6 and leaves
            // out what lies low on the ground. Up to 16 colliders fit into the array. The terrain
            // is left out, since on a slope it may reach into the box without being in the way.
            var found = new Collider[16];
            var count = Physics.OverlapBox(
                wagon.Transform.Position + Vector3.UnitY * 1.1f, new(0.7f, 0.5f, wagon.Length / 2), wagon.Transform.Rotation, found,
                GameInstance.Singleton.GetGameEntityGroundDetectionLayerMask(), Triggers.Ignore);
            crowded.AddRange(found.Take(count).Where(thing => thing is not TerrainCollider).Select(thing => $"{thing.Name} before {name}"));
        }
        Assert.Empty(crowded);
    }

    /// <summary>Whoever isn't sent for them has the way to himself for a quarter of an hour.</summary>
    [Fact]
    public void FoesAreBackWhenSomebodyIsSentForThem()
    {
        Enter();
        var area = Scenes.FindAll<MonsterSpawnArea>().Single(area => area.Name == "TollTakers");
        var place = area.Transform.Position;
        StepUntil(() => Find().Count == 2, "nobody takes a toll");
        EndThem();
        // After 850 seconds nobody is back yet. The hundred after that go past the 900 of a
        // quarter of an hour, and only then may the wait for them begin.
        Step(850, 1);
        Assert.Empty(Find());
        Step(100, 1);
        StepUntil(() => Find().Count == 2, "they never come back");
        EndThem();
        // Accepting the quest takes the place of the long wait: the foes stay away for a while,
        // then are there within a far shorter time than before.
        Hero.AcceptQuest(BaseGameData.MakeDataId("TollForRhea"));
        Step(20 * 50); // whoever has just beaten them looks around
        Assert.Empty(Find());
        StepUntil(() => Find().Count == 2, "he has to wait for them", 25);
        // Not again for him, but for a friend.
        EndThem();
        // The area is asked directly, once with the hero's id and once with another. As nothing
        // else differs, it must remember for whom it has already brought its foes back; the same
        // id again changes nothing.
        area.BringBack(Hero.Id);
        Step(20 * 70);
        Assert.Empty(Find());
        area.BringBack("friend");
        StepUntil(() => Find().Count == 2, "his friend has to wait for them", 12);

        // Kills whoever `Find` gives and lets 300 steps pass. As `Find` leaves out the dead
        // anyway, the check at the end shows that nobody new has come in that time.
        void EndThem()
        {
            Find().ForEach(guard => guard.Killed(Hero.GetInfo()));
            Step(300);
            Assert.Empty(Find());
        }

        // Guards of this kind live elsewhere too, so only living ones within 20 of the area on the
        // plane are counted.
        List<MonsterCharacterEntity> Find() => [.. Scenes.FindAll<MonsterCharacterEntity>()
            .Where(guard => guard.CharacterDatabase.Id == "CampGuard_MonsterCharacter" && !guard.IsDead() && MapPlane.Along(guard.EntityTransform.Position - place).Length() < 20)];
    }

    /// <summary>
    /// Empties the honey area and waits beside it. With the quest accepted it must be full again
    /// after the same number of steps that leave it empty for somebody without the quest.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoComesAfterOthersSoonFindsSome(bool isSentForIt)
    {
        Enter();
        var area = Scenes.FindAll<ItemDropSpawnArea>().Single(area => area.Name == "Honey");
        // The area must be full before it is emptied; otherwise combs that were still to come
        // could be mistaken for ones that came back.
        StepUntil(() => Find().Length == area.FullAmount, "there is no honey", 30);
        // Taking the combs before the quest is accepted matters: the quest then begins with
        // nothing there, as for somebody who comes after others.
        Array.ForEach(Find(), comb => comb.TakeAway());
        if (isSentForIt)
            Hero.AcceptQuest(BaseGameData.MakeDataId("HoneyForHanna"));
        Hero.Teleport(Errand.FindGround(area.Transform.Position + new Vector3(8, 0, 0)), Quaternion.Identity, false);
        Step(20 * 30);
        Assert.Equal(isSentForIt ? area.FullAmount : 0, Find().Length);

        ItemDropEntity[] Find() => Array.FindAll(Scenes.FindAll<ItemDropEntity>(), drop => drop.SpawnArea == area && drop.Identity.IsSpawned);
    }

    /// <summary>
    /// Tries to take a find while foes stand near it, kills them, and tries again. Where `work` is
    /// given, success means that the quest's tasks are done; without it, as with the chests, it
    /// means that the keepsake is among the hero's items. Only the bones lie on the other map, so
    /// only that case goes there first.
    /// </summary>
    [Theory]
    [InlineData("WheatForOdo", "OdosSack")]
    [InlineData("WheelForJoss", "RunawayWheel")]
    [InlineData("FindForRhea", "LeftBehind")]
    [InlineData("BonesForWren", "AmongTheRibs")]
    [InlineData(null, "CampChest")]
    [InlineData(null, "ChiefsChest")]
    public void WhatAFoeLiesOnIsTakenOnlyAfterAFight(string? work, string place)
    {
        Enter();
        Hero.Level = 9;
        if (work is "BonesForWren")
            GoToHighlands();
        if (work is not null)
            Hero.AcceptQuest(BaseGameData.MakeDataId(work));
        var area = Scenes.FindAll<ItemDropSpawnArea>().Single(area => area.Name == place);
        StepUntil(() => Scenes.FindAll<ItemDropEntity>().Any(drop => drop.SpawnArea == area), "it lies nowhere", 60);
        var find = Scenes.FindAll<ItemDropEntity>().Single(drop => drop.SpawnArea == area);
        // Waits for a foe within the find's own `GuardedWithin`, as the refusal below would prove
        // nothing without a guard close enough.
        StepUntil(() => Find().Any(foe => Vector3.Distance(foe.EntityTransform.Position, find.EntityTransform.Position) < find.GuardedWithin), "nobody guards it");
        Take();
        Assert.False(IsHis());
        // Looks again after each round and ends only when no living aggressive foe is left within
        // 15, so one who comes up in the meantime is beaten as well.
        for (var guards = Find(); guards.Length > 0; guards = Find())
            Array.ForEach(guards, guard => guard.Killed(Hero.GetInfo()));
        Take();
        Assert.True(IsHis());
        // `Take` has selected the find, so once it is taken the selection has to be given up
        // without another click.
        StepUntil(() => BasePlayerCharacterController.Singleton!.SelectedGameEntity != find, "its name stays on the screen");

        bool IsHis() => work is null ? Hero.CountNonEquipItems(find.itemDropManager.FindKeepsake()!.DataId) > 0 : Hero.Quests[0].IsAllTasksDone(Hero, out _);

        // Puts the hero one unit beside the find and selects it before picking it up, as a
        // player's click would. The steps in between let the game notice where he stands.
        void Take()
        {
            Hero.Teleport(find.EntityTransform.Position + Vector3.UnitX, Quaternion.Identity, true);
            Step(3);
            ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).SetTarget(find, TargetActionType.ClickActivate, false);
            find.OnPickupActivate();
            Step(3);
        }

        // Measured from the find in space. Beasts that aren't aggressive don't guard anything here
        // and are left alive.
        BaseMonsterCharacterEntity[] Find() => [.. Scenes.FindAll<BaseMonsterCharacterEntity>()
            .Where(foe => !foe.IsDead() && foe.Characteristic == MonsterCharacteristic.Aggressive && Vector3.Distance(foe.EntityTransform.Position, find.EntityTransform.Position) < 15)];
    }

    /// <summary>
    /// Sends the hero to the same camp twice. The first way must end with a warning while he is
    /// unhurt and more than 8 away; the second must take him on, without another line that begins
    /// with "You stop:".
    /// </summary>
    [Fact]
    public void TheWayStopsOnceBeforeWhoIsTooStrong()
    {
        Enter();
        var camp = Scenes.FindAll<MonsterSpawnArea>().Single(area => area.Name == "TollTakers").Transform.Position;
        Hero.Teleport(camp + new Vector3(30, -18, 6), Quaternion.Identity, true);
        Step(10);
        List<string> told = [];
        ClientGenericActions.onClientReceiveFormattedGameMessage += (_, words) => told.Add(words[0]);
        Errand.GoNear(camp);
        StepUntil(() => told.Count > 0, "he walks into them without a word");
        Step(20);
        // Taken after the extra steps, so that slowing down doesn't count as part of the second
        // way.
        var stop = Hero.EntityTransform.Position;
        Assert.True(MapPlane.Along(stop - camp).Length() > 8);
        Assert.Equal(Hero.MaxHp, Hero.CurrentHp);
        Errand.GoNear(camp);
        Step(40);
        // The limit of 2 is only there to tell walking from standing; how far he gets isn't
        // checked, since he may be attacked by then.
        Assert.True(Vector3.Distance(stop, Hero.EntityTransform.Position) > 2, "he may not go on");
        Assert.Single(told, words => words.StartsWith("You stop:", StringComparison.Ordinal)); // he may have been attacked since
    }

    /// <summary>Before that foe sees him, and not by a level alone.</summary>
    [Fact]
    public void WhoIsSentToAGreatFoeHearsHowStrongHeIs()
    {
        Enter();
        Hero.Level = 4;
        var quest = new CharacterQuest { dataId = BaseGameData.MakeDataId("CrownForJasper") };
        Hero.Quests = [quest];
        var home = Scenes.FindAll<MonsterSpawnArea>().Single(area => area.Kinds.Any(kind => kind.Name == "Otto")).Transform.Position;
        // Keeps the direction from Otto's home to where the hero stands now, flattens it and makes
        // it 30 long. He thus starts at a known distance, on the side from which he would come.
        Hero.Teleport(Errand.FindGround(home + MapPlane.Along(Hero.EntityTransform.Position - home).Normalized() * 30), Quaternion.Identity, false);
        StepUntil(() => Scenes.FindAll<MonsterCharacterEntity>().Any(IsOtto), "he isn't there");
        Step(30);
        List<string> told = [];
        ClientGenericActions.onClientReceiveFormattedGameMessage += (_, words) => told.Add(words[0]);
        Errand.Go(QuestPlaces.Of(quest));
        StepUntil(() => told.Count > 0, "he walks into him without a word");
        Step(30);
        var otto = Scenes.FindAll<MonsterCharacterEntity>().Single(IsOtto);
        // The expected line is built from the health of both, since neither number is fixed here.
        // `MathF.Round` takes a half to the even number: 1000 against 400 is 2.5 and reads as 2,
        // 1400 against 400 is 3.5 and reads as 4.
        Assert.Equal([$"You stop: Otto the First, level {otto.Level}, is ahead, with {MathF.Round((float)otto.MaxHp / Hero.MaxHp)} times your health. Press <key>V</key> to attack."], told);
        // Otto has no target yet, so the stop came before he noticed the hero.
        Assert.Null(otto.GetTargetEntity());

        static bool IsOtto(MonsterCharacterEntity beast) => beast.Title == "Otto the First";
    }

    /// <summary>Also whoever is stronger than he, and was told of others on the way.</summary>
    [Theory]
    [InlineData(3, false)]
    [InlineData(6, false)]
    [InlineData(6, true)]
    public void NobodyIsLedUnwarnedToWhomeverAFindHasToBeTakenFrom(int level, bool isToldOfOthers)
    {
        Enter();
        Hero.Level = level;
        var quest = new CharacterQuest { dataId = BaseGameData.MakeDataId("WheelForJoss") };
        // The quest is about a wheel, not about Otto, who lives where it leads. The warning must
        // therefore come from who is there and not from what the quest names.
        Hero.Quests = [quest];
        var home = Scenes.FindAll<MonsterSpawnArea>().Single(area => area.Kinds.Any(kind => kind.Name == "Otto")).Transform.Position;
        Hero.Teleport(Errand.FindGround(home + MapPlane.Along(Hero.EntityTransform.Position - home).Normalized() * 40), Quaternion.Identity, false);
        StepUntil(() => Scenes.FindAll<MonsterCharacterEntity>().Any(beast => beast.Title == "Otto the First"), "he isn't there");
        Step(30);
        // An earlier word about a wolf must not use up the one about Otto. The handler is added
        // only afterwards, so that earlier word isn't in `told`.
        if (isToldOfOthers)
            ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).TellOfDanger(Scenes.FindAll<BaseMonsterCharacterEntity>().First(beast => beast.Title == "Wolf"));
        List<string> told = [];
        ClientGenericActions.onClientReceiveFormattedGameMessage += (_, words) => told.Add(words[0]);
        Errand.Go(QuestPlaces.Of(quest));
        StepUntil(() => told.Exists(words => words.Contains("Otto", StringComparison.Ordinal)), "he is told nothing");
        Step(30);
        Assert.False(Errand.IsOnTheWay);
        Assert.Null(Scenes.FindAll<MonsterCharacterEntity>().Single(beast => beast.Title == "Otto the First").GetTargetEntity());
        // He knows now.
        Errand.Go(QuestPlaces.Of(quest));
        Step(60);
        // Other lines may have come by now, so only those with his name are counted: the second
        // setting out must not repeat the warning.
        Assert.Single(told, words => words.Contains("Otto", StringComparison.Ordinal));
    }

    /// <summary>Who has looked at something else since, or stood there for long, only sets out as before.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AWarningIsAnsweredAtOnceOrGivenAgain(bool looksAway)
    {
        var (stand, way, told) = StandAlone();
        // The guard stands 28 along the lane and the goal is at 38, so the way can't end before it
        // has passed him.
        Place("CampGuard", 9, stand + way * 28);
        Errand.GoNear(stand + way * 38);
        StepUntil(() => told.Count > 0, "nobody warns him");
        var stop = Hero.EntityTransform.Position;
        // There are two ways to let a warning lapse: opening the skills and closing them again, or
        // standing still for 61 seconds.
        if (looksAway)
        {
            Press(Key.K);
            StepUntil(() => CharacterPopup.Instance is not null, "his skills don't open");
            Press(Key.K);
            StepUntil(() => CharacterPopup.Instance is null, "his skills don't close");
        }
        else
        {
            Step(610, 0.1);
        }
        // The first setting out after that only brings the warning again, and he moves less than
        // 2. The next one answers it, and he has to get at least 3 away from where he stopped.
        Errand.GoNear(stand + way * 38);
        Step(40);
        Assert.Equal(2, told.Count);
        Assert.InRange(Vector3.Distance(stop, Hero.EntityTransform.Position), 0, 2);
        Errand.GoNear(stand + way * 38);
        Step(40);
        Assert.InRange(Vector3.Distance(stop, Hero.EntityTransform.Position), 3, 40);
    }

    /// <summary>Other lines only hide it for a while.</summary>
    [Fact]
    public void WhoeverIsStoppedReadsWhyForAsLongAsHeStandsThereAndGoesOnWithOneKey()
    {
        var (stand, way, told) = StandAlone();
        Place("CampGuard", 9, stand + way * 28);
        Errand.GoNear(stand + way * 38);
        StepUntil(() => told.Count > 0, "nobody warns him");
        var stop = Hero.EntityTransform.Position;
        // At 70 seconds this is longer than the wait in the test above, after which setting out by
        // `GoNear` only gives the warning again. The line is still on the screen, and the key
        // below still takes him on at once.
        Step(700, 0.1);
        Assert.True(IsRead());
        ClientGenericActions.Tell("Something else");
        // The other line has to hide the warning first; without this wait, the next one could end
        // before anything had changed.
        StepUntil(() => !IsRead(), "nothing else is told");
        StepUntil(IsRead, "he never reads it again");
        Press(Key.E);
        Step(40);
        Assert.InRange(Vector3.Distance(stop, Hero.EntityTransform.Position), 3, 40);
        Assert.False(IsRead());

        // A label that keeps its text while it is hidden doesn't count, hence the look at the
        // whole hierarchy.
        bool IsRead() => Scenes.FindAll<Label>().Any(label => label.Text == told[0] && label.GameObject.ActiveInHierarchy);
    }

    /// <summary>
    /// The camp has guards and archers of many levels. He hears of them, but only its chief is worth another stop. When they attack him he
    /// stays to fight, and runs on if that isn't what he wants.
    /// </summary>
    [Fact]
    public void WhoeverSetsOutAgainGetsIntoTheCamp()
    {
        Enter();
        (Hero.Level, Hero.IsImmune) = (3, true);
        // He is only level 3 but immune, so the camp can attack him without ending the test by his
        // death.
        Hero.Teleport(Errand.FindGround(new Vector3(40, 0, 32)), Quaternion.Identity, true);
        Step(10);
        List<string> told = [];
        ClientGenericActions.onClientReceiveFormattedGameMessage += (_, words) => told.Add(words[0]);
        var camp = Errand.FindGround(new Vector3(-18, 0, -24));
        // Sends him to the middle of the camp up to three times, as a way may be ended once by a
        // warning and once by an attack. After the last he must be within 2 of it. Of the two to
        // four lines that he reads, just one may begin with "You stop:".
        for (var i = 0; i < 3; i++)
        {
            ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).MoveTo(camp, drawPath: true);
            Step(3);
            StepUntil(() => !Errand.IsOnTheWay, "he walks for ever", 60);
        }
        Assert.Single(told, words => words.StartsWith("You stop:", StringComparison.Ordinal));
        Assert.InRange(told.Count, 2, 4);
        Assert.InRange(MapPlane.Along(Hero.EntityTransform.Position - camp).Length(), 0, 2);
    }

    /// <summary>
    /// Drops a guard beside the hero's way when he is already walking: 8 ahead, 8 ahead while an
    /// archer is after him, or 8 behind. Only the first may stop him. A stop also means that he is
    /// still less than 10 from the start, though he had gone more than 6 when the guard appeared.
    /// </summary>
    [Theory]
    [InlineData(8, false, true)]
    [InlineData(8, true, false)]
    [InlineData(-8, false, false)]
    public void OnlyWhoGoesTowardsThemInPeaceIsStopped(float ahead, bool isShotAt, bool isStopped)
    {
        var (stand, way, told) = StandAlone();
        // `Place` leaves the archer idle, so having the hero as its target must be enough to count
        // as a fight.
        if (isShotAt)
            Place("CampArcher", 9, stand - way * 18).SetTargetEntity(Hero);
        Step(10);
        Errand.GoNear(stand + way * 38);
        StepUntil(() => Vector3.Distance(Hero.EntityTransform.Position, stand) > 6, "he doesn't go");
        // The cross product gives the direction to the side, so the guard stands 3 beside the lane
        // and doesn't block it.
        Place("CampGuard", 9, Hero.EntityTransform.Position + way * ahead + Vector3.Cross(way, Vector3.UnitY) * 3);
        Step(30);
        Assert.Equal(isStopped, told.Count > 0);
        Assert.Equal(isStopped, Vector3.Distance(Hero.EntityTransform.Position, stand) < 10);
    }

    /// <summary>
    /// The hero is level 8. Two guards of level 6 or 8 stop him and one doesn't; nor do four of
    /// level 5 or six of level 3. How strong they are counts as well as how many, and a crowd of
    /// weak ones is passed without a word.
    /// </summary>
    [Theory]
    [InlineData(6, 2, "TEXT_MANY_AHEAD")]
    [InlineData(6, 1, null)]
    [InlineData(5, 4, null)]
    [InlineData(3, 6, null)]
    [InlineData(8, 2, "TEXT_MANY_AHEAD")]
    [InlineData(8, 1, null)]
    public void TheWayStopsBeforeThoseWhoAreTooMany(int theirLevel, int count, string? told)
    {
        var (stand, way, read) = StandAlone();
        Hero.Level = 8;
        // They stand 2 apart from 20 onwards and 3 to the side: four of them at 20, 22, 24 and 26.
        for (var i = 0; i < count; i++)
            Place("CampGuard", theirLevel, stand + way * (20 + i * 2) + Vector3.Cross(way, Vector3.UnitY) * 3);
        Errand.GoNear(stand + way * 38);
        // Ends with a stop or when he is past 30, which is beyond even the last of six. That keeps
        // the cases without a warning from waiting for ever.
        StepUntil(() => !Errand.IsOnTheWay || Vector3.Distance(Hero.EntityTransform.Position, stand) > 30, "he doesn't go");
        Assert.Equal(told is null ? 0 : 1, read.Count);
        // Where nothing is told the list is empty, so the check runs for nobody and the missing
        // key is never used.
        Assert.All(read, words => Assert.StartsWith(TextFormat.Format(LocalizeManager.Instance.GetText(told!), count), words));
    }

    /// <summary>None of them alone could do him much. A click far off leads there as well, but in a fight he goes wherever the player clicks.</summary>
    [Theory]
    [InlineData(false, false, true)]
    [InlineData(true, false, true)]
    [InlineData(true, true, false)]
    public void TheWayStopsBeforeAFullCamp(bool isClicked, bool isFighting, bool isStopped)
    {
        var (stand, way, read) = StandAlone();
        Hero.Level = 8;
        // Five guards of level 5, one more than the number that lets him pass above. In peace they
        // are set going again after `Place` has made them idle; in a fight they stay idle, so that
        // the wolf alone is after him.
        for (var i = 0; i < 5; i++)
            Place("CampGuard", 5, stand + way * (20 + i * 2) + Vector3.Cross(way, Vector3.UnitY) * 3).Get<MonsterActivityComponent>()!.Enabled = !isFighting;
        if (isFighting)
            Place("Wolf", 8, stand - way * 3).SetTargetEntity(Hero);
        Step(2);
        // If he is stopped, the second round sets out again and must take him beyond 20. If he
        // isn't, the first round has already shown it and the loop ends.
        for (var i = 0; i < 2; i++)
        {
            if (isClicked)
                ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).OnPointClickOnGround(Errand.FindGround(stand + way * 38));
            else
                Errand.GoNear(stand + way * 38);
            StepUntil(() => !Errand.IsOnTheWay || Vector3.Distance(Hero.EntityTransform.Position, stand) > 30, "he doesn't go");
            Assert.Equal(isStopped && i == 0, Vector3.Distance(Hero.EntityTransform.Position, stand) < 20); // who sets out again goes on
            if (!isStopped)
                break;
        }
        Assert.Equal(isStopped, read.Exists(words => words.Contains("5 foes", StringComparison.Ordinal)));
    }

    /// <summary>
    /// Two guards of the hero's own level stand at 20 and 24, an archer of level 12 at 28. Two
    /// guards would be enough for a warning that only counts them, so the one line must also show
    /// the 12 of the archer behind them.
    /// </summary>
    [Fact]
    public void WhoStandsBehindThoseWhoAreTooManyIsNamed()
    {
        var (stand, way, read) = StandAlone();
        Hero.Level = 8;
        for (var i = 0; i < 3; i++)
            Place(i < 2 ? "CampGuard" : "CampArcher", i < 2 ? 8 : 12, stand + way * (20 + i * 4) + Vector3.Cross(way, Vector3.UnitY) * 3);
        Errand.GoNear(stand + way * 38);
        StepUntil(() => read.Count > 0, "he is told nothing");
        Assert.Contains("12", Assert.Single(read));
    }

    /// <summary>Also whoever is weaker than he is, and whoever stands farther off but hears a call.</summary>
    [Theory]
    [InlineData(5, "TEXT_PREY_AND_OTHERS_AHEAD")]
    [InlineData(9, "TEXT_STRONGER_AND_OTHERS_AHEAD")]
    public void TheWarningCountsWhoeverComesToHelp(int level, string told)
    {
        var (stand, way, read) = StandAlone();
        Hero.Level = 5;
        // The archer is the beast that he is after. The guards stand 3 and 10 behind it, both
        // weaker than he is, and still the line has to count three. At the hero's own level 5 the
        // archer is announced as prey, at 9 as stronger.
        var archer = Place("CampArcher", level, stand + way * 28);
        Place("CampGuard", 3, stand + way * 31);
        Place("CampGuard", 4, stand + way * 38);
        Errand.GoNear(stand + way * 38, thing => thing == archer);
        StepUntil(() => read.Count > 0, "he is told nothing");
        Assert.StartsWith(TextFormat.Format(LocalizeManager.Instance.GetText(told), archer.Title, level, 3), Assert.Single(read));
    }

    /// <summary>
    /// A deer of level 9 stands at 25, and the way is told that it is the goal. It ends with the
    /// deer selected and without a word, whereas an archer sought in the same way in the test above
    /// is announced.
    /// </summary>
    [Fact]
    public void NobodyIsWarnedOfTheDeerThatHeIsAfter()
    {
        var (stand, way, told) = StandAlone();
        var deer = Place("Deer", 9, stand + way * 25);
        deer.Get<MonsterActivityComponent>()!.Enabled = false;
        Errand.GoNear(stand + way * 38, thing => thing == deer);
        StepUntil(() => BasePlayerCharacterController.Singleton!.SelectedGameEntity == deer, "he doesn't stop");
        Step(10);
        Assert.Empty(told);
    }

    /// <summary>Who sets out again runs, whatever it costs.</summary>
    [Fact]
    public void WhoeverIsAttackedOnHisWayStopsWithAWord()
    {
        var (stand, way, told) = StandAlone();
        // He must be under way before the guard appears behind him, so that it is the attack that
        // ends the way and not a refusal to set out.
        Errand.GoNear(stand + way * 38);
        StepUntil(() => Vector3.Distance(Hero.EntityTransform.Position, stand) > 6, "he doesn't go");
        Place("CampGuard", 1, Hero.EntityTransform.Position - way * 2).SetTargetEntity(Hero);
        StepUntil(() => !Errand.IsOnTheWay, "he goes on");
        Assert.Single(told);
        StepUntil(IsTold, "he doesn't read why");

        Errand.GoNear(stand + way * 38);
        // Setting out again takes the old line off the screen; otherwise it would tell of a stop
        // that is over.
        Step(5);
        Assert.False(IsTold()); // any more
        // The guard is idle, so the blow is made by hand: the health is lowered and the same
        // amount is reported. It is two thirds of his full health, 66 of 100, multiplied first so
        // that whole numbers lose no more than the rest.
        var blow = Hero.MaxHp * 2 / 3;
        Hero.CurrentHp -= blow;
        ClientGenericActions.CombatText(Hero, CombatAmountType.NormalDamage, blow);
        Step(3);
        Assert.True(Errand.IsOnTheWay);

        bool IsTold() => Scenes.FindAll<Label>().Any(label => label.Text == told[0]);
    }

    /// <summary>The way ends because he strikes, not because it leads nowhere.</summary>
    [Fact]
    public void WhoeverStrikesTheAirOnHisWayHearsNothingOfWays()
    {
        var (stand, way, told) = StandAlone();
        Errand.GoNear(stand + way * 38);
        StepUntil(() => Vector3.Distance(Hero.EntityTransform.Position, stand) > 6, "he doesn't go");
        Press(Key.V);
        StepUntil(() => !Errand.IsOnTheWay, "he strikes nothing");
        // The extra steps give a late message time to arrive, as the point is that none comes.
        Step(20);
        Assert.DoesNotContain(LocalizeManager.Instance.GetText("TEXT_NO_WAY_THERE"), told);
    }

    /// <summary>Guards have some on them now and then.</summary>
    [Fact]
    public void WhatIsMadeAtAFireLeadsToWhatItTakes()
    {
        Enter();
        // `IsWanted` belongs to the quest last asked about, so `FindNearest` has to come before it
        // is used.
        var (places, roast) = (new QuestPlaces(), new CharacterQuest { dataId = BaseGameData.MakeDataId("RoastForTheKing") });
        Assert.NotNull(places.FindNearest(roast, Hero));
        // A guard may carry what the roast needs, but only now and then, so he isn't pointed out;
        // a deer is.
        Assert.False(places.IsWanted!(Find("CampGuard")));
        Assert.True(places.IsWanted(Find("Deer")));

        static BaseGameEntity Find(string kind) => Scenes.FindAll<BaseMonsterCharacterEntity>().First(beast => beast.CharacterDatabase.Id == $"{kind}_MonsterCharacter");
    }

    /// <summary>Although the place itself lies behind them, and a sheep may stand before an archer's first shot.</summary>
    [Theory]
    [InlineData("Hunter", 1, 0, 18, 22)]
    [InlineData("Hunter", 1, 15, 12, 17)]
    [InlineData("Guardian", 2, 0, 7, 11)]
    [InlineData("Guardian", 1, 0, 4, 6)] // no match for him
    public void TheWayToBeastsEndsWhereOneCanBegin(string className, int level, float sheepAt, float nearest, float farthest)
    {
        Enter(className);
        EndSafeAreas();
        var (stand, ahead) = Lane.Find(40);
        foreach (var beast in Scenes.FindAll<BaseMonsterCharacterEntity>().ToArray())
            beast.NetworkDestroy();
        // The guard stands at 32, and the limits are distances from him: 18 to 22 away means that
        // the hunter ends between 10 and 14 along the lane. With a sheep at 15 he has to come
        // within 12 to 17, that is to between 15 and 20, where it no longer stands before his
        // shot. The guardian goes closer still.
        var guard = Put("CampGuard", stand + ahead * 32);
        (guard.Level, guard.Get<MonsterActivityComponent>()!.randomWanderDistance) = (level, 0);
        guard.Get<MonsterActivityComponent>()!.Enabled = farthest > 6; // else it comes to meet him
        if (sheepAt > 0)
        {
            MainLoop.HasWindow = true; // else nobody lives there
            Assets.Instantiate("Props/Sheep")!.Transform.Position = stand + ahead * sheepAt;
            Step();
            MainLoop.HasWindow = false;
        }
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        Step(10);
        List<string> told = [];
        ClientGenericActions.onClientReceiveFormattedGameMessage += (_, words) => told.Add(words[0]);
        // The cases with a sheep lead to the guard himself. The others lead to a place 6 behind
        // him, so the hero would walk past if the beast didn't end the way.
        if (sheepAt > 0)
            Errand.GoTo(guard.Transform);
        else
            Errand.GoNear(stand + ahead * 38, thing => thing == guard);
        StepUntil(() => BasePlayerCharacterController.Singleton!.SelectedGameEntity == guard, "he doesn't stop");
        Step(30);
        Assert.InRange(Vector3.Distance(Hero.EntityTransform.Position, guard.EntityTransform.Position), nearest, farthest);
        Assert.Null(guard.GetTargetEntity());
        // Only the cases with a limit above 6 expect a line. A guard of level 1 is no match for
        // the guardian, who walks up to him and reads nothing.
        Assert.Equal(farthest > 6 ? [$"{TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_PREY_AHEAD"), guard.Title, level)} Press <key>V</key> to attack."] : [], told);
    }

    /// <summary>
    /// For each portal, plans a way between points 7 before and 7 behind it, which must keep at
    /// least 1.2 away from it, and one to the portal itself, which must not. Portals without
    /// walkable ground within 3 of both points are passed over.
    /// </summary>
    [Fact]
    public void NoWayLeadsThroughAPortalUnlessThePlayerWantsThere()
    {
        Enter();
        GoToHighlands();
        Step(20);
        EndBeasts();
        var walker = (PlayerCharacterController)BasePlayerCharacterController.Singleton!;
        var ways = ((CharacterControllerEntityMovement)Hero.ActiveMovement!).Functions;
        foreach (var portal in Scenes.FindAll<WarpPortalEntity>().Select(portal => portal.Transform))
        {
            if (!Navigation.NearestPoint(portal.Position + portal.Forward * 7, 3, out var before) || !Navigation.NearestPoint(portal.Position - portal.Forward * 7, 3, out var behind))
                continue;
            Hero.Teleport(before + Vector3.UnitY, Quaternion.Identity, true);
            Step(5);
            foreach (var (place, isMeant) in new[] { (behind, false), (portal.Position, true) })
            {
                walker.MoveTo(place, drawPath: true);
                // Asked right after `MoveTo`, with no step in between, so it judges the planned
                // way and not where he has walked.
                Assert.Equal(isMeant, ways.PassesWithin(portal.Position, 1.2f));
            }
            // The last way led into the portal. It is replaced before the next steps run, else he
            // would be taken to another map in the middle of the loop.
            walker.MoveTo(before, drawPath: true);
        }
    }

    /// <summary>It lies on an island, and only when the bell rings.</summary>
    [Fact]
    public void WhoIsSentForWhatTheClockLosesHearsThatHeHasToSwim()
    {
        Enter();
        EndBeasts();
        var day = GameInstance.Singleton.DayNightTimeUpdater;
        // At 17:30 the thing lies there; the test sets the clock again later to see it gone.
        day.SetTimeOfDay(17.5f);
        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("ClockForNils") }];
        Hero.Teleport(new Vector3(108, 7, 40), Quaternion.Identity, true);
        // Kept for the whole test: its `Place` follows the hour, filled now and empty at noon,
        // without being asked for anew.
        var wheel = QuestPlaces.Of(Hero.Quests[0]);
        StepUntil(() => wheel.Place is not null, "nothing lies there", 60);
        var told = "";
        ClientGenericActions.onClientReceiveFormattedGameMessage += (_, words) => told += words[0];
        Errand.Go(wheel);
        Step(5);
        StepUntil(() => !Errand.IsOnTheWay, "he never arrives");
        Step(40);
        Assert.Equal(LocalizeManager.Instance.GetText("TEXT_SWIM_ON"), told);
        Step(200); // whoever looks away for a moment still reads it
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text == LocalizeManager.Instance.GetText("TEXT_SWIM_ON") && label.Transform.Parent!.GameObject.Name == "Water");
        // He has to swim on by himself, so the camera must show him where: it may look less than
        // about 26 degrees past the island.
        var ahead = MapPlane.Along(wheel.Place!.Value - Hero.EntityTransform.Position).Normalized();
        Assert.True(Vector3.Dot(MapPlane.Along(Camera.Main!.Transform.Forward).Normalized(), ahead) > 0.9f, "he sees no island");
        day.SetTimeOfDay(12);
        // He is moved away from the shore after the clock is set, so that the line about the hour
        // can't be one that he already had from standing there.
        Hero.Teleport(new Vector3(108, 7, 90), Quaternion.Identity, true);
        StepUntil(() => wheel.Place is null, "he is sent there at noon");
        StepUntil(() => Scenes.FindAll<Label>().Any(label => label.Text == "Come at 17:00 (now 12:00)"), "nobody tells him the hour");
    }

    /// <summary>Nobody turns round for a jetty that he has just left.</summary>
    [Theory]
    [InlineData("PLACE_DROWNED_TOWER", 112, 19)]
    [InlineData("PLACE_RED_TREE", 383, 531)]
    public void WhoeverSwimsIsLedOnToWhatStandsInTheLake(string key, float x, float z)
    {
        Enter();
        // Of the two cases only the one at x 383 lies on the other map.
        if (x > 300)
        {
            GoToHighlands();
            Step(20);
        }
        EndBeasts();
        // He starts at the height of the water's surface, or at 5 if none is found there.
        Hero.Teleport(new Vector3(x, First<TerrainView>().Terrain!.FindWater(new(x, 0, z)) ?? 5, z), Quaternion.Identity, true);
        StepUntil(() => Hero.MovementState.Has(MovementState.IsUnderWater), "he doesn't swim");
        var place = BaseGameNetworkManager.CurrentMapInfo!.places.Single(place => place.key == key);
        Press(Key.M);
        Step(10);
        var image = First<CameraMapNavigator>().mapImage!;
        var (area, at) = (image.WorldRect, UIMinimapRenderer.Locate(BaseGameNetworkManager.CurrentMapInfo!, MapPlane.Across(place.at.X, place.at.Y), image.Rect.Size));
        // `at` counts from the middle of the image and in the image's own units, so it is scaled
        // and added to the middle of the area on the screen. With a left edge of 100, a width of
        // 600 and an own width of 300, an `at.X` of 20 gives 100 + 300 + 20 * 2 = 440.
        Mouse.MoveTo(new Vector2(area.X + area.Width / 2, area.Y + area.Height / 2) + new Vector2(at.X, at.Y - BelowDot) * (area.Width / image.Rect.Width));
        Mouse.Set(MouseButton.Left, true);
        Step();
        Mouse.Set(MouseButton.Left, false);
        StepUntil(() => Errand.IsOnTheWay, "he doesn't set out");
        StepUntil(() => !Errand.IsOnTheWay, "he never arrives");
        // The way must end at the place's landing and not at its mark, and out of the water.
        Assert.InRange(MapPlane.Along(Hero.EntityTransform.Position - MapPlane.Across(place.landing.X, place.landing.Y)).Length(), 0, 2);
        Assert.False(Hero.MovementState.Has(MovementState.IsUnderWater));
    }

    /// <summary>From where travellers arrive, with dry feet or swimming, but never by a climb.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AWayLeadsToAllThatTheMapNames(bool isHighlands)
    {
        Enter();
        if (isHighlands)
            GoToHighlands();
        var map = BaseGameNetworkManager.CurrentMapInfo!;
        var terrain = First<TerrainView>().Terrain!;
        var route = new Route();
        List<string> faults = [];
        foreach (var place in map.places)
        {
            var goal = Errand.FindGround(MapPlane.Across(place.Goal.X, place.Goal.Y));
            // The ends are put on the ground first, since the map knows them only on the plane.
            // The one route object is filled anew for each place.
            var isFound = Navigation.FindRoute(Errand.FindGround(map.StartPosition), goal, route);
            // A dry goal needs a complete route. For one in the water it is no fault if no route
            // is found, but a route that is found must not end halfway.
            if (terrain.FindWater(goal) is null ? route.Status != RouteStatus.Complete : isFound && route.Status != RouteStatus.Complete)
                faults.Add($"{place.key}: {route.Status}, up to {route.Corners.LastOrDefault()}");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>To the ground before it, wherever the letters lie, and the pin goes with the way.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APressOnTheNameOfAPlaceLeadsThereAndEnds(bool isHighlands)
    {
        Enter();
        if (isHighlands)
        {
            GoToHighlands();
            Step(20);
        }
        Hero.IsImmune = true;
        EndBeasts();
        var map = BaseGameNetworkManager.CurrentMapInfo!;
        var route = new Route();
        var terrain = First<TerrainView>().Terrain!;
        List<string> faults = [], swims = [];
        var told = "";
        ClientGenericActions.onClientReceiveFormattedGameMessage += (_, words) => told = words[0];
        Press(Key.M);
        Step(10);
        var image = First<CameraMapNavigator>().mapImage!;
        // Presses each name twice. The first press only shows where the pin comes to stand; then
        // the hero is stopped and put at a start from which a way of fair length leads there, and
        // the second press is the one that is judged.
        foreach (var entry in map.places.Where(entry => !entry.isRegion))
        {
            var (area, at) = (image.WorldRect, UIMinimapRenderer.Locate(map, MapPlane.Across(entry.at.X, entry.at.Y), image.Rect.Size));
            Mouse.MoveTo(new Vector2(area.X + area.Width / 2, area.Y + area.Height / 2) + new Vector2(at.X, at.Y - BelowDot) * (area.Width / image.Rect.Width));
            PressThere();
            StepUntil(() => Scenes.FindFirst<NavigatorObject>() is not null, $"no pin at {entry.key}");
            var pin = First<NavigatorObject>();
            Hero.StopMove();
            var start = FindStart(pin.Transform.Position);
            Hero.Teleport(start, Quaternion.Identity, true);
            Step(2);
            // The pin must outlast the move, as the loop below takes its going for the end of the
            // way.
            Assert.True(pin.Exists());
            PressThere();
            // Counted out by hand instead of waiting with `StepUntil`, so that a place that he
            // never reaches becomes an entry in the list and the others are still tried.
            for (var i = 0; i < 400 && (pin.Exists() || Errand.IsOnTheWay); i++)
                Step();
            if (pin.Exists() || Errand.IsOnTheWay)
                faults.Add($"{entry.key}: from {start} to {pin.Transform.Position} he only gets to {Hero.EntityTransform.Position}");
            var end = Hero.EntityTransform.Position;
            // He must end within 4 of the place's arrival. On dry land he must also stand no more
            // than half a unit above the terrain, which catches a way that ends on top of a rock
            // or roof.
            if (MapPlane.Along(end - MapPlane.Across(entry.arrival.X, entry.arrival.Y)).Length() > 4 || terrain.FindWater(end) is null && end.Y > terrain.HeightAt(end.X, end.Z) + 0.5f)
                faults.Add($"{entry.key}: he arrives at {end}");
            if (told == LocalizeManager.Instance.GetText("TEXT_SWIM_ON"))
                swims.Add(entry.key);
            told = "";
            // Clears the pin even if he never arrived, so that the next place begins without it.
            First<CameraMapNavigator>().StopThere();
            Step(2);
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        // Just one place on each map may end with the word to swim on, and it is the one in the
        // lake.
        Assert.Equal([isHighlands ? "PLACE_RED_TREE" : "PLACE_DROWNED_TOWER"], swims);

        static void PressThere()
        {
            Mouse.Set(MouseButton.Left, true);
            Step();
            Mouse.Set(MouseButton.Left, false);
        }

        // A ledge may lie between, and behind the front of a rock nobody stands.
        Vector3 FindStart(Vector3 place)
        {
            // Tries eight directions, 45 degrees apart, at a distance of 16. A start will do if
            // walkable ground lies within 4 of it, no rock is under it and a complete route longer
            // than 7 and shorter than 60 leads to the place. If none of the eight will do, it
            // throws with the place in its message.
            for (var side = 0; side < 8; side++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * side / 8);
                if (Navigation.NearestPoint(Errand.FindGround(place + new Vector3(sin, 0, cos) * 16), 4, out var start) && terrain.RockTopAt(start) is null
                    && Navigation.NearestPoint(place, 5, out var end) && Navigation.FindRoute(start, end, route) && route is { Status: RouteStatus.Complete, Length: > 7 and < 60 })
                    return start;
            }
            throw new InvalidOperationException($"no way leads to {place}");
        }
    }

    /// <summary>Not in the middle of their field, where nothing can be reached.</summary>
    [Fact]
    public void TheWayToThingsEndsBesideTheNearest()
    {
        Enter();
        var (places, honey) = (new QuestPlaces(), new CharacterQuest { dataId = BaseGameData.MakeDataId("HoneyForHanna") });
        var field = Scenes.FindAll<ItemDropSpawnArea>().Single(area => area.Name == "Honey").Transform.Position;
        Hero.Teleport(Errand.FindGround(field + new Vector3(0, 0, -20)), Quaternion.Identity, true);
        // The place must be near the field first: until honey lies there, the nearest could be
        // missing or somewhere else.
        StepUntil(() => places.FindNearest(honey, Hero) is { } place && MapPlane.Along(place - field).Length() < 20, "no honey comes to lie there");
        // The test for what is wanted goes along, so the way can end at a comb before it reaches
        // the given place.
        Errand.GoNear(places.FindNearest(honey, Hero)!.Value, places.IsWanted);
        var controller = BasePlayerCharacterController.Singleton!;
        StepUntil(() => controller.SelectedGameEntity is ItemDropEntity, "he doesn't get there");
        Step(20);
        Assert.True(controller.ShouldShowPickUpButtons());
        var jar = controller.SelectedGameEntity!.Get<ItemDropEntity>()!;
        // At 20 away the selection must go, or the buttons would offer what is out of reach. Then
        // he is put on the same piece again to see that it can really be taken.
        Hero.Teleport(field + new Vector3(0, 0, -20), Quaternion.Identity, true);
        Step(3);
        Assert.Null(controller.SelectedGameEntity);
        Hero.Teleport(jar.EntityTransform.Position, Quaternion.Identity, true);
        Step(3);
        jar.OnPickupActivate();
        StepUntil(() => Hero.CountNonEquipItems(BaseGameData.MakeDataId("Honey")) > 0, "he can't take it");
    }

    /// <summary>People turn round, boxes don't.</summary>
    [Theory]
    [InlineData("WishBox", 0)]
    [InlineData("WishBox", 180)]
    [InlineData("StoneKing", 90)]
    public void WhoeverIsLedToAThingStandsBeforeIt(string name, float side)
    {
        Enter();
        var thing = Scenes.FindAll<NpcEntity>().Single(npc => npc.Name.Contains(name)).EntityTransform;
        // Starts 12 away, turned by the given angle from the thing's front: at 180 he is behind it
        // and has to walk round.
        Hero.Teleport(Errand.FindGround(thing.Position + Vector3.Transform(thing.Forward, Angles.FromEuler(0, side, 0)) * 12), Quaternion.Identity, true);
        Step(5);
        Errand.GoTo(thing);
        Step(5);
        StepUntil(() => !Errand.IsOnTheWay, "he doesn't arrive", 20);
        Step(10);
        var place = MapPlane.Along(Hero.EntityTransform.Position - thing.Position);
        Assert.InRange(place.Length(), 0.5f, 2.6f);
        // Above 0.7 he is within about 45 degrees of the thing's front; below -0.7 on the next
        // line, he faces it nearly as well.
        Assert.True(Vector3.Dot(place.Normalized(), thing.Forward) > 0.7f);
        Assert.True(Vector3.Dot(place.Normalized(), Hero.EntityTransform.Forward) < -0.7f);
    }

    /// <summary>A guest hears of the next map while the last one still stands around him.</summary>
    [Fact]
    public void WhoArrivesSomewhereIsNotLedToWhereThingsWereBefore()
    {
        Enter();
        var (places, honey) = (new QuestPlaces(), new CharacterQuest { dataId = BaseGameData.MakeDataId("HoneyForHanna") });
        var field = Scenes.FindAll<ItemDropSpawnArea>().Single(area => area.Name == "Honey").Transform;
        StepUntil(() => places.FindNearest(honey, Hero) == field.Position, "no honey comes to lie there");
        // The field is moved after the first answer, and the same `QuestPlaces` is asked again for
        // another player. An answer kept from the hero would still give the old position.
        field.Position += Vector3.UnitX * 5;
        Assert.Equal(field.Position, places.FindNearest(honey, Bring("Bob")));
    }

    /// <summary>The toll takers are of the same kind, and much nearer.</summary>
    [Fact]
    public void WhoeverIsSentSomewhereIsLedPastOthersOfTheirKind()
    {
        Enter();
        Hero.Level = 4;
        var homes = Scenes.FindAll<MonsterSpawnArea>().ToDictionary(area => area.Name!, area => area.Transform.Position);
        // About 21.5 away from the toll takers, so a search by kind and distance alone would
        // choose them.
        Hero.Teleport(Errand.FindGround(homes["TollTakers"] + new Vector3(20, 0, 8)), Quaternion.Identity, true);
        Step(20);
        // The place must be more than 40 from them, and the guards within 20 of them must not be
        // wanted either; otherwise the way would end at the first one that he passes.
        var goal = QuestPlaces.Of(new() { dataId = BaseGameData.MakeDataId("BridgeForRhea") });
        Assert.True(MapPlane.Along(goal.Place!.Value - homes["TollTakers"]).Length() > 40);
        Assert.DoesNotContain(
            Scenes.FindAll<MonsterCharacterEntity>(),
            guard => goal.IsWanted!(guard) && MapPlane.Along(guard.EntityTransform.Position - homes["TollTakers"]).Length() < 20);
    }

    [Fact]
    public void WhoseFriendFindsItFirstStaysWhereHeIsThen()
    {
        Enter();
        var quest = new CharacterQuest { dataId = BaseGameData.MakeDataId("FindForRhea") };
        Hero.Quests = [quest];
        var start = Hero.EntityTransform.Position;
        Errand.Go(QuestPlaces.Of(quest));
        StepUntil(() => Vector3.Distance(Hero.EntityTransform.Position, start) > 8, "he doesn't go");
        // Puts the thing that he is looking for among his items while he walks, as if somebody
        // else had found it. The way has lost its reason and must end soon.
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("VillageDrawing")]));
        StepUntil(() => !Errand.IsOnTheWay, "he goes on", 2);
        // The same quest now leads to whoever takes it back, but only because he sets out himself.
        Errand.Go(QuestPlaces.Of(quest)); // and hands it in when he wants to
        Step(20);
        Assert.True(Errand.IsOnTheWay);
    }

    /// <summary>Whether it stands above a bear, who harms nobody who leaves him alone, or where a wolf lives that nobody sees yet.</summary>
    [Theory]
    [InlineData("BearsForMira", "Bears", 30, 16)]
    [InlineData("StrayForRhea", "Stray", -17, 35)]
    public void TheSignOfAQuestLeadsToBeastsAsItsButtonDoes(string quest, string home, float x, float z)
    {
        Enter();
        var place = Scenes.FindAll<MonsterSpawnArea>().Single(area => area.Name == home).Transform.Position;
        // Starts between 34 and 39 from the beasts' home, far enough that the way has to find them
        // and stop by itself.
        Hero.Teleport(Errand.FindGround(place + new Vector3(x, 0, z)), Quaternion.Identity, true);
        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId(quest) }];
        StepUntil(() => Scenes.FindFirst<NavigatorIconUI>() is not null, "nothing shows where they are");
        // Uses what the sign over the quest points at, not the quest's own place, as a click on it
        // would.
        Errand.GoTo(First<QuestDistance>().Sign!);
        StepUntil(() => BasePlayerCharacterController.Singleton!.SelectedGameEntity is MonsterCharacterEntity, "he doesn't stop before them");
        Step(20);
        // Both names belong to one pattern, so the dead are left out for bears and wolves alike.
        // He must have stopped more than 6 from each living one.
        Assert.All(
            Scenes.FindAll<MonsterCharacterEntity>().Where(beast => beast.Title is "Bear" or "Wolf" && !beast.IsDead()),
            beast => Assert.True(Vector3.Distance(beast.EntityTransform.Position, Hero.EntityTransform.Position) > 6));
    }

    /// <summary>
    /// The same find is asked twice, and between that only the hero's items change. What he already
    /// has can't be picked up by him again, though it still lies there.
    /// </summary>
    [Fact]
    public void WhatOneHasLiesThereForOthersOnly()
    {
        Enter();
        var drawing = GameInstance.Items[BaseGameData.MakeDataId("VillageDrawing")];
        var find = Scenes.FindAll<ItemDropEntity>().First(drop => drop.Identity.IsSpawned && drop.itemDropManager.MayGive(drawing));
        Step(20);
        Assert.True(find.CanPickupActivate());
        Hero.IncreaseItems([CharacterItem.Create(drawing)]);
        Step(20);
        Assert.False(find.CanPickupActivate());
    }

    /// <summary>
    /// Without an axe the work still has a place, but the oak isn't wanted; with one, it is.
    /// </summary>
    [Fact]
    public void NobodyIsSentToATreeWithoutAnAxe()
    {
        Enter();
        var (places, work) = (new QuestPlaces(), new CharacterQuest { dataId = BaseGameData.MakeDataId("HandsThatGather") });
        var tree = Scenes.FindAll<HarvestableEntity>().First(plant => plant.Harvestable!.Id == "OakTree");
        Assert.NotNull(places.FindNearest(work, Hero));
        Assert.False(places.IsWanted!(tree));
        Hero.IncreaseItems([CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("WoodAxe")])]);
        // What is wanted is worked out by `FindNearest` from what he carries, so it has to be
        // asked again after the axe is his; `IsWanted` is read only then.
        places.FindNearest(work, Hero);
        Assert.True(places.IsWanted(tree));
    }

    // On a long free way without any beast; whatever he is told is noted.
    private (Vector3 Stand, Vector3 Way, List<string> Told) StandAlone()
    {
        Enter();
        EndSafeAreas();
        EndBeasts();
        // The lane is 40 long, which is why the goals at 38 and the foes before them stay on free
        // ground.
        var (stand, way) = Lane.Find(40);
        Hero.Teleport(stand, Angles.LookRotation(way), false);
        Step(10);
        List<string> told = [];
        // Added last, so that nothing told while he was being set up counts.
        ClientGenericActions.onClientReceiveFormattedGameMessage += (_, words) => told.Add(words[0]);
        return (stand, way, told);
    }

    /// <summary>
    /// Puts a beast of the given level somewhere and switches its activity off, so that it stays
    /// there and doesn't begin a fight. Tests give it a target with `SetTargetEntity` where an
    /// attack is needed, or switch the activity on again.
    /// </summary>
    private BaseMonsterCharacterEntity Place(string kind, int level, Vector3 place)
    {
        var beast = Put(kind, place);
        (beast.Level, beast.Get<MonsterActivityComponent>()!.Enabled) = (level, false);
        return beast;
    }
}
