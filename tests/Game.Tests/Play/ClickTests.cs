/*
 * Plays the game through a simulated mouse and keyboard and checks what the player's controller
 * makes of it: whom it targets, where its mark stands, what he is told and what ends in his bag. A
 * test starts with PlayAlone, itself or through a helper, clears away what could catch the click,
 * places Hero and turns the camera. Step then lets the game run until both have settled, for
 * ClickOn projects a place through the camera as it stands at that moment. ClickAt turns the pixel
 * into a press and a release, and StepUntil waits for what should follow.
 */
using Engine.Devices;
using Engine.Pictures;
using Engine.Space;

namespace Play;

public class ClickTests : PlayTest
{
    /// <summary>
    /// A place is accepted for a click if its screen Y is greater than this share of the height:
    /// above 100.8 in a picture of 720 rows.
    /// </summary>
    private const float AboveHotkeys = 0.14f; // of the picture's height

    [Fact]
    public void AClickOnADeerIsTheEndOfIt()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        foreach (var tree in Scenes.FindAll<HarvestableEntity>())
            tree.NetworkDestroy(); // it could stand before the deer
        Hero.Teleport(new Vector3(85, 5.5f, 97), Quaternion.Identity, false);
        Step(60);
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        var deer = controller.FindNearestAliveMonster<MonsterCharacterEntity>(50, 0)!;
        deer.Get<MonsterActivityComponent>()!.Enabled = false; // or it may walk behind something meanwhile
        foreach (var other in Scenes.FindAll<BaseMonsterCharacterEntity>().Where(one => one != deer).ToArray())
            other.NetworkDestroy(); // one more could hop before it
        // From where neither a hill nor a trunk stands between the camera and it.
        var aside = Enumerable.Range(0, 12).Select(hour => Vector3.Transform(new Vector3(0, 0.15f, 1), Angles.FromEuler(0, hour * 30, 0)))
            .First(way => !Physics.Raycast(deer.OpponentAimTransform.Position, way, 15, out _, 1 | 1 << 3 | 1 << 13, Triggers.Ignore));
        // The way taken is the first of twelve, 30 degrees apart, on which a ray of 15 from the
        // deer's aim point meets nothing on layers 0, 3 and 13. If all twelve were blocked, First
        // would throw. At 7 along it he stands well within the free stretch, about a metre above
        // the deer's ground, as 7 times 0.15 is 1.05.
        Hero.Teleport(deer.EntityTransform.Position + aside * 7, Quaternion.Identity, false);
        Step(20);
        var way = deer.EntityTransform.Position - Hero.EntityTransform.Position;
        // Atan2 takes X before Z because a yaw of 0 looks along +Z and 90 along +X: a way of (7,
        // 0, 0) gives 90 degrees.
        controller.FollowCamera!.yRotation = MathF.Atan2(way.X, way.Z) * 180 / MathF.PI;
        Step(20);
        // Clicking ends as soon as the deer is the target, so that no further click disturbs the
        // choice. After five attempts the assertion below decides.
        for (var i = 0; i < 5 && controller.TargetGameEntity != deer; i++)
            ClickOn(deer.OpponentAimTransform.Position);
        Assert.Same(deer, controller.TargetGameEntity);
        // It was held still for aiming alone; the fight itself is against a deer that may act.
        deer.Get<MonsterActivityComponent>()!.Enabled = true;
        // One click has to be enough for the whole fight: nothing is pressed in these steps, and
        // 1200 of them are the limit.
        for (var i = 0; i < 1200 && !deer.IsDead(); i++)
            Step();
        Assert.True(deer.IsDead(), $"{deer.CurrentHp} {deer.EntityTransform.Position} {Hero.EntityTransform.Position} {controller.TargetGameEntity}");
    }

    /// <summary>Although the nearer one takes more room for physics than is seen of her.</summary>
    [Fact]
    public void WhoIsSeenBehindSomebodyIsMeant()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        // Filtering for a Graph here is what allows its name to be read without a check in the
        // next line.
        var people = Scenes.FindAll<NpcEntity>().Where(person => person.Identity.IsSpawned && person.Graph is not null).ToArray();
        var (rhea, hanna) = (people.First(person => person.Graph!.Name == "Rhea"), people.First(person => person.Graph!.Name == "Hanna"));
        foreach (var other in people.Where(person => person != rhea && person != hanna))
            other.GameObject.Destroy();
        Hero.Teleport(rhea.EntityTransform.Position + new Vector3(2, 0, -4), Quaternion.Identity, true);
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        controller.FollowCamera!.yRotation = 0;
        Step(60);
        // The direction from the camera to Rhea along the ground, of length 1, so that the offsets
        // below are plain distances behind and beside her.
        var sight = MapPlane.Along(rhea.EntityTransform.Position - Eye).Normalized();
        // One behind Rhea as the camera sees her, and 0.4 to the right: for a sight along +Z the
        // cross product is +X. Hanna is thus partly covered and partly in view.
        hanna.EntityTransform.Position = rhea.EntityTransform.Position + sight + Vector3.Cross(Vector3.UnitY, sight) * 0.4f;
        Step(20);
        // Searches a grid of 20 by 20 points on Hanna: i / 20 is the row, from 0.5 to 1.45 high,
        // and i % 20 the column, from 0.3 left to 0.27 right. For i = 45 that is row 2 and column
        // 5, so 0.6 high and 0.15 left. The point wanted shows Hanna's model and not Rhea's, while
        // the ray still hits Rhea's collider; there the two ways of choosing disagree.
        var seen = Enumerable.Range(0, 400)
            .Select(i => hanna.EntityTransform.Position + new Vector3(0, 0.5f + i / 20 * 0.05f, 0) + Vector3.Cross(Vector3.UnitY, sight) * (i % 20 * 0.03f - 0.3f))
            .First(place => IsMet(hanna, place) && !IsMet(rhea, place) && rhea.Get<Collider>()!.Raycast(Eye, (place - Eye).Normalized(), 20, out _));
        ClickOn(seen);
        Assert.Same(hanna, controller.TargetGameEntity);

        // Asks the drawn models and not the colliders, as the test is about what is seen.
        static bool IsMet(NpcEntity person, Vector3 place) => person.GameObject.GetAllInChildren<ModelView>().Any(body => body.IsMetBy(Eye, place - Eye));
    }

    /// <summary>
    /// The room left beside a beast shrinks in pixels as it gets farther away: a wolf at 5 metres
    /// is meant at 30 pixels but not at 90, one at 24 metres at 15 but not at 50. Size counts too,
    /// for 30 pixels are too many beside a chicken at 5 metres.
    /// </summary>
    [Theory]
    [InlineData("Chicken", 5, 8, true)]
    [InlineData("Chicken", 5, 30, false)]
    [InlineData("Wolf", 5, 30, true)]
    [InlineData("Wolf", 5, 90, false)]
    [InlineData("Wolf", 24, 15, true)]
    [InlineData("Wolf", 24, 50, false)]
    [InlineData("Bear", 12, 25, true)]
    public void AClickCloseBesideABeastMeansIt(string name, float metres, float pixels, bool isMeant)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        EndSafeAreas(); // nothing can be hurt there, so nothing is chosen
        var beast = Scenes.FindAll<MonsterCharacterEntity>().First(one => one.Identity.IsSpawned && one.GameObject.Name.StartsWith(name));
        // Whatever else could be chosen goes, so that a miss can end only on the ground. Hero is
        // spared, as are buildings.
        foreach (var other in Scenes.FindAll<BaseGameEntity>().Where(one => one != beast && one != Hero && one is not BuildingEntity).ToArray())
            other.GameObject.Destroy();
        beast.Get<MonsterActivityComponent>()!.Enabled = false;
        // The lane has to be longer than the farthest case, which puts the beast 24 ahead.
        var (stand, ahead) = Lane.Find(26);
        Hero.Teleport(stand, Quaternion.Identity, false);
        Step(20);
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        controller.FollowCamera!.yRotation = MathF.Atan2(ahead.X, ahead.Z) * 180 / MathF.PI;
        // It stands 1.5 to the left of the line of view, as the cross product is -X for a way
        // along +Z; straight ahead the hero himself could cover it. Turned along the lane, it
        // shows the camera its back.
        beast.Teleport(stand + ahead * metres + Vector3.Cross(ahead, Vector3.UnitY) * 1.5f, Angles.LookRotation(ahead), true);
        Step(40);
        var camera = Camera.Main!;
        // Counting starts 0.3 to the right of its middle and 0.25 above its feet, so the pixels of
        // a case are measured from about its flank and not from its centre.
        var side = camera.WorldToScreen(beast.EntityTransform.Position + new Vector3(0, 0.25f, 0) + camera.Transform.Right * 0.3f);
        // Cases are given for a picture of 720 rows and scaled to the actual one: 30 pixels become
        // 45 at 1080 rows.
        ClickAt(new Vector2(side.X + pixels * Screen.Height / 720, side.Y));
        // Exactly one of the two has to happen: either the beast is the target and no mark is
        // shown, or the click goes to the ground and the mark appears.
        Assert.Equal((isMeant, !isMeant), (controller.TargetGameEntity == beast, controller.CacheTargetObject!.ActiveSelf));
    }

    [Fact]
    public void ARidersClickIsForTheHenBehindHisHorse()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        EndSafeAreas();
        var hen = Scenes.FindAll<MonsterCharacterEntity>().First(one => one.Identity.IsSpawned && one.GameObject.Name.StartsWith("Chicken"));
        foreach (var other in Scenes.FindAll<BaseGameEntity>().Where(one => one != hen && one != Hero && one is not BuildingEntity).ToArray())
            other.GameObject.Destroy();
        hen.Get<MonsterActivityComponent>()!.Enabled = false;
        GoToTheSquare();
        // The bag is replaced as a whole, so the saddle is sure to lie at index 0, which the next
        // call uses.
        Hero.NonEquipItems = [CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Saddle")])];
        Hero.CallServerUseItem(0);
        StepUntil(() => Hero.PassengingVehicleEntity is MountEntity, "no horse comes");
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        controller.FollowCamera!.yRotation = 205;
        // Read after the wait, since before it there is no horse to measure from.
        var horse = Hero.PassengingVehicleEntity!.Entity;
        // The hen goes 2.5 from the horse in the direction in which the camera looks, turned by
        // the same 205 degrees: about -1.06 in X and -2.27 in Z. Horse and rider are then between
        // her and the camera.
        hen.Teleport(horse.EntityTransform.Position + Vector3.Transform(new(0, 0, 2.5f), Angles.FromEuler(0, 205, 0)), Quaternion.Identity, true);
        Step(40);
        ClickOn(hen.OpponentAimTransform.Position);
        Assert.Same(hen, controller.TargetGameEntity);
    }

    /// <summary>
    /// The same point 0.2 above the root is clicked both times, once moved 0.3 to the camera's
    /// right. Loose grass has no room beside it as a beast has, so the second click must become a
    /// walk.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(0.3f, false)]
    public void OnlyAClickOnGrassPicksIt(float metresBeside, bool isPicked)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        var grass = Scenes.FindAll<ItemDropEntity>().First(thing => thing.EntityTitle == "Long grass");
        foreach (var other in Scenes.FindAll<BaseGameEntity>().Where(one => one != grass && one != Hero && one is not BuildingEntity).ToArray())
            other.GameObject.Destroy();
        GoToTheSquare();
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        controller.FollowCamera!.yRotation = 205;
        // Placed 1.5 to the right and 5 ahead as seen by a camera with yaw 205, so that the hero
        // doesn't stand before it.
        grass.EntityTransform.SetPose(Hero.EntityTransform.Position + Vector3.Transform(new(1.5f, 0, 5), Angles.FromEuler(0, 205, 0)), Quaternion.Identity);
        Step(60);
        ClickOn(grass.EntityTransform.Position + new Vector3(0, 0.2f, 0) + Camera.Main!.Transform.Right * metresBeside);
        Assert.Equal((isPicked, !isPicked), (controller.TargetGameEntity == grass, controller.CacheTargetObject!.ActiveSelf));
    }

    [Fact]
    public void WhatIsLeftOutBeforeTheCameraTakesNoClick()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        foreach (var other in Scenes.FindAll<BaseGameEntity>().Where(one => one != Hero && one is not BuildingEntity).ToArray())
            other.GameObject.Destroy();
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        var ground = Assets.Load<Terrain>("Terrain/Countryside")!;
        // Wherever stones and trunks stand now, one is between him and the camera.
        var hidden = Scenes.FindAll<PlantedThing>()
            .OrderBy(thing => Vector3.Distance(thing.Transform.Position, new(138, 5, 110))).Take(20)
            .Select(thing => FindHidden(thing.Transform.Position)).First(place => place != default);
        // The query above is lazy: each candidate moves Hero and camera only when First asks for
        // it, and the search ends with the first place found. The camera therefore still stands
        // where this place was found hidden. Collecting all results before choosing would leave it
        // at the last candidate, and the click would go astray.
        ClickOn(hidden);
        // The mark has to lie on the ground behind the thing, within half a metre of the place,
        // and not on the thing that the ray meets first.
        Assert.InRange(Vector3.Distance(controller.CacheTargetObject!.Transform.Position, hidden), 0, 0.5f);

        // Puts Hero 2.2 beyond the thing with the camera looking along +Z, so that the thing comes
        // between them, and looks for a spot of ground near him that it hides. Gives default if
        // there is none, which the caller skips.
        Vector3 FindHidden(Vector3 stack)
        {
            Hero.Teleport(stack + new Vector3(0, 0.5f, 2.2f), Quaternion.Identity, false);
            controller.FollowCamera!.yRotation = 0;
            Step(60);
            var eye = Camera.Main!.Transform.Position;
            // Twenty spots, 0.6 beside him and from 2 before to 2.75 behind him, are set on the
            // terrain. One fits if it is above the hotkeys, if something stops the ray at least 1
            // short of it, and if that something is left out of this camera's picture. The 1 keeps
            // the ground at the spot itself from counting as the obstacle.
            return Enumerable.Range(-8, 20)
                .Select(i => Hero.EntityTransform.Position + new Vector3(0.6f, 0, i * 0.25f))
                .Select(place => place with { Y = ground.HeightAt(place.X, place.Z) })
                .FirstOrDefault(place => Camera.Main!.WorldToScreen(place).Y > Screen.Height * AboveHotkeys
                    && Physics.Raycast(eye, (place - eye).Normalized(), Vector3.Distance(place, eye) - 1, out var hit, -1, Triggers.Ignore)
                    && Scenery.IsLeftOut(hit.GameObject, Camera.Main!));
        }
    }

    [Fact]
    public void AClickOnTheSkyLeadsNowhere()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        Hero.Teleport(new Vector3(150, 5.5f, 125), Quaternion.Identity, false);
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        controller.FollowCamera!.yRotation = 90;
        Step(40);
        // Seen from X 150 this is 47 ahead and some 34 above him, so a ray through it rises.
        ClickOn(new Vector3(197, 40, 125)); // where nobody gets any farther
        Assert.False(controller.CacheTargetObject!.ActiveSelf);
    }

    [Fact]
    public void WhatIsSeenUnderThePointerIsMeantAlsoCloseBesideSomebody()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        // Holds her transform and not the entity, which is why the next lines compare transforms
        // and the end compares game objects.
        var rhea = Scenes.FindAll<NpcEntity>().First(person => person.Identity.IsSpawned && person.Graph!.Name == "Rhea").EntityTransform;
        foreach (var other in Scenes.FindAll<NpcEntity>().Where(person => person.EntityTransform != rhea).ToArray())
            other.GameObject.Destroy(); // nobody else is in the way
        var branch = Scenes.FindAll<ItemDropEntity>().First(thing => thing.EntityTitle == "Branches");
        Hero.Teleport(rhea.Position + new Vector3(2, 0, -4), Quaternion.Identity, true);
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        controller.FollowCamera!.yRotation = 0;
        Step(60);
        // At her heel, where the ray has to pass through her collider.
        var sight = (rhea.Position - Camera.Main!.Transform.Position) with { Y = 0 };
        // Half a metre behind her as the camera sees it and 0.28 to the right, so part of the
        // branch shows beside her body while her collider is still in the way.
        branch.EntityTransform.Position = rhea.Position + sight.Normalized() * 0.5f + Vector3.Cross(Vector3.UnitY, sight.Normalized()) * 0.28f;
        Step(5);
        ClickOn(FindSeen(branch, rhea.GameObject));
        Assert.Same(branch, controller.TargetGameEntity);
        // The counterpart: on her body, 1.2 up, she is meant, although the branch was chosen a
        // moment ago.
        ClickOn(rhea.Position + new Vector3(0, 1.2f, 0));
        Assert.Same(rhea.GameObject, controller.TargetGameEntity?.GameObject);
    }

    [Theory]
    [InlineData(2, 132, true)]
    [InlineData(1.8f, 125, true)] // near the end of it
    [InlineData(5, 132, false)]
    public void LootRightBehindAFenceIsTakenOverIt(float metresBehind, float along, bool isInReach)
    {
        // LeaveLoot has already clicked on the loot when it returns, so he is on his way from X
        // 128. The first two cases begin 6.2 and 6 away from it.
        var (drop, controller) = LeaveLoot(new Vector3(132.2f + metresBehind, 0, along), new Vector3(128, 0, along));
        var farthest = 0f;
        // The condition is evaluated while the game runs and so also serves to record the greatest
        // distance on the way; afterwards the loot may be gone and couldn't be measured.
        StepUntil(() =>
        {
            farthest = MathF.Max(farthest, Vector3.Distance(Hero.EntityTransform.Position, drop.EntityTransform.Position));
            return !drop.Exists() || !drop.Identity.IsSpawned;
        }, $"it still lies there {controller.TargetGameEntity}", 60);
        // The comparison with 7 is made first and its result compared with isInReach. Loot taken
        // over the fence never lets him get that far from it, while the way round does.
        Assert.True(isInReach == farthest < 7, $"{farthest}");
        Assert.Equal(1, Hero.CountNonEquipItems("Branch"));
    }

    /// <summary>Half of what one sees beyond a fence stands behind its rails.</summary>
    [Fact]
    public void AClickThroughAFenceLeadsRoundIt()
    {
        var (_, controller) = LeaveLoot(new Vector3(150, 0, 125), new Vector3(129, 0, 125));
        controller.FollowCamera!.xRotation = 20;
        // The helper's click has sent him off towards the loot. That walk has to end first, or he
        // would get past the fence without the click that is tested.
        controller.EndWay();
        Step(30);
        // Goes down a line at X 133 from 1.4 to 0.23 above his feet, in steps of 0.03, until the
        // ray from the camera hits something tagged as a fence. The lower camera angle set above
        // lets such a ray go on to the ground beyond.
        var rail = Enumerable.Range(0, 40)
            .Select(i => Hero.EntityTransform.Position with { X = 133 } + new Vector3(0, 1.4f - i * 0.03f, 0))
            .First(place => Physics.Raycast(Eye, (place - Eye).Normalized(), 40, out var hit, triggers: Triggers.Ignore) && hit.GameObject.Tag == "Fence");
        ClickOn(rail);
        // He started at X 129, so passing 135 shows that the rail wasn't taken for the end of the
        // way.
        StepUntil(() => Hero.EntityTransform.Position.X > 135, "he stops before it", 60);
    }

    /// <summary>
    /// He looks along +X here, so Z is sideways in the picture: both clicks are 1.3 above the loot,
    /// the second 0.7 beside it.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(0.7f, false)]
    public void TheLightAboveLootMeansIt(float metresBeside, bool isMeant)
    {
        var (drop, controller) = LeaveLoot(new Vector3(86, 0, 97), new Vector3(79, 0, 97), clicked: new Vector3(0, 1.3f, metresBeside));
        Assert.Equal(isMeant, controller.TargetGameEntity == drop);
    }

    [Fact]
    public void LootAtTheFeetOfAFoeIsMeantByAClickOnIt()
    {
        var (place, wolf) = (new Vector3(86, 0, 97), (BaseMonsterCharacterEntity?)null);
        // The wolf is released in the preparation, as the click that LeaveLoot makes at its end
        // must already find it there, one behind the loot.
        var (drop, controller) = LeaveLoot(place, new Vector3(79, 0, 97), () =>
        {
            EndSafeAreas();
            wolf = Release("Wolf", place with { X = 87, Y = Hero.EntityTransform.Position.Y });
            wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        });
        Assert.Same(drop, controller.TargetGameEntity);
        // Half a metre to the side is enough to miss the loot, and the wolf behind it is meant
        // instead.
        ClickOn(drop.EntityTransform.Position + new Vector3(0, 0, 0.5f));
        Assert.Same(wolf, controller.TargetGameEntity);
    }

    [Fact]
    public void WhereNoWayLeadsNobodyRunsOff()
    {
        var told = new List<string>();
        void Hear(UIFormatKeys format, string[] words) => told.AddRange(words);
        // Here place is where the hero stands, and middle is where the loot lies.
        var (place, middle) = (new Vector3(78, 0, 97), new Vector3(86.5f, 0, 97));
        var (drop, controller) = LeaveLoot(middle, place, () =>
        {
            // Heard from within the preparation because the refusal may come during LeaveLoot's
            // own click, before it returns.
            ClientGenericActions.onClientReceiveFormattedGameMessage += Hear;
            // Four walls, 9 long and 1 thick, are centred 4 from the loot and close a pen around
            // it. Their inner faces are 3.5 away, and the hero stands 8.5 away, outside.
            foreach (var (x, z, width, depth) in new[] { (0f, 4f, 9f, 1f), (0, -4, 9, 1), (4, 0, 1, 9), (-4, 0, 1, 9) })
            {
                var rail = new GameObject("rail") { Layer = 2 }.Add<BoxCollider>(); // clicks pass it
                (rail.Size, rail.Transform.Position) = (new Vector3(width, 6, depth), middle + new Vector3(x, Hero.EntityTransform.Position.Y, z));
                rail.Add<RouteObstacle>();
            }
        });
        Step(60);
        ClientGenericActions.onClientReceiveFormattedGameMessage -= Hear;
        // Single also proves that the refusal isn't repeated in the steps after the click.
        Assert.Equal("You can't get there on foot", Assert.Single(told));
        // His height is left out, as place was given with Y 0 and the ground is higher.
        Assert.InRange(Vector3.Distance(Hero.EntityTransform.Position with { Y = 0 }, place), 0, 1);
        Assert.True(drop.Exists() && controller.TargetGameEntity is null);
    }

    /// <summary>
    /// Clears the scene, sets the hero on the ground, runs prepare, drops a branch, turns the
    /// camera from hero to place and clicks, in this order. What prepare builds is therefore not
    /// cleared away and is there before the click. The Y of place and hero is ignored, for the
    /// terrain gives it. With clicked the click goes to that offset from the loot, without it to a
    /// visible spot of it. On return the click is done, but its walk may still go on.
    /// </summary>
    private (ItemDropEntity Drop, BrevantCharacterController Controller) LeaveLoot(Vector3 place, Vector3 hero, Action? prepare = null, Vector3? clicked = null)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        foreach (var other in Scenes.FindAll<BaseGameEntity>().Where(one => one != Hero && one is not BuildingEntity).ToArray())
            other.GameObject.Destroy();
        var ground = Assets.Load<Terrain>("Terrain/Countryside")!;
        Vector3 OnGround(Vector3 at) => at with { Y = ground.HeightAt(at.X, at.Z) };
        Hero.Teleport(OnGround(hero), Quaternion.Identity, false);
        prepare?.Invoke();
        var item = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Branch")], 1, 1);
        var drop = ItemDropEntity.Drop(
            GameInstance.Singleton.itemDropEntityPrefab, OnGround(place), Quaternion.Identity, RewardGivenType.None, item, null, 600)!;
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        var way = place - hero;
        (controller.FollowCamera!.yRotation, controller.FollowCamera.xRotation) = (MathF.Atan2(way.X, way.Z) * 180 / MathF.PI, 40);
        // The point to click is looked for only after these steps, since FindSeen and ClickOn both
        // go by where the camera is now.
        Step(40);
        ClickOn(clicked is { } beside ? drop.EntityTransform.Position + beside : FindSeen(drop, Hero.GameObject));
        return (drop, controller);
    }

    [Fact]
    public void TheStonesBehindAPortalMeanIt()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        var portal = Scenes.FindAll<WarpPortalEntity>().Single();
        var place = portal.EntityTransform;
        // Eight from the portal on the side away from its Forward, so he looks roughly along that
        // direction.
        Hero.Teleport(place.Position - place.Forward * 8, Quaternion.Identity, false);
        Step(20);
        ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).FollowCamera!.yRotation = 5;
        Step(40);
        // Given in the portal's own axes, so the spot turns with it: 1.6 beside its middle and 2.5
        // up, clear of the centre.
        ClickOn(place.ToWorld(new Vector3(1.6f, 2.5f, -0.9f)));
        // A character may be missing while the map changes, so its existence is asked for first;
        // only then does the map's name for where he is count.
        StepUntil(() => GameInstance.PlayingCharacterEntity.Exists() && BaseGameNetworkManager.CurrentMapInfo == portal.warpToMapInfo, "he isn't led through");
    }

    [Fact]
    public void WhatLiesAboutCanBeClickedWhereverItIsSeen()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        // One of each name is enough, as its likes share the same measures.
        foreach (var thing in Scenes.FindAll<ItemDropEntity>().Where(thing => thing.Identity.IsSpawned).DistinctBy(thing => thing.Name))
        {
            var box = thing.Get<Engine.Space.BoxCollider>()!;
            var view = thing.GameObject.GetInChildren<ModelView>()!;
            Assert.True(Matrix4x4.Invert(thing.EntityTransform.ToMatrix(), out var back));
            // Vectors stand on the left of matrices here, so the view's matrix acts first: from
            // the mesh into the world, then by the inverse into the thing's own axes, in which the
            // collider is given.
            var toThing = view.Transform.ToMatrix() * back;
            var mesh = view.Mesh!;
            for (var i = 0; i < mesh.IndexCount; i++)
            {
                var beside = Vector3.Transform(mesh.Vertices[mesh.Indices[i]].Position, toThing) - box.Centre;
                // Taking X and Z without their sign folds both sides into one, and less half the
                // size they tell how far a corner sticks out. With a box 1 wide, a corner at 0.6
                // is 0.1 outside and passes, one at 0.7 fails. Y keeps its sign, so only what
                // rises above the top counts, not what lies below the bottom.
                beside = new Vector3(MathF.Abs(beside.X), beside.Y, MathF.Abs(beside.Z)) - box.Size / 2;
                Assert.True(Math.Max(beside.X, Math.Max(beside.Y, beside.Z)) < 0.15f, $"{thing.Name} is larger than its collider: {beside}");
            }
        }
    }

    [Fact]
    public void WhoeverClicksATreeWithoutARibbonIsToldOfRibbonsOnce()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        Hero.Teleport(new Vector3(85, 5.5f, 97), Quaternion.Identity, false);
        Step(20);
        var place = Hero.EntityTransform.Position;
        // Colliders are searched and not harvestable entities: this is about trunks that are mere
        // scenery with the tag. The nearest to him is taken.
        var trunk = Scenes.FindAll<Engine.Space.CapsuleCollider>().Where(found => found.GameObject.Tag == "Tree")
            .MinBy(found => Vector3.Distance(found.Transform.Position, place))!;
        var told = new List<string>();
        void Hear(UIFormatKeys format, string[] words) => told.AddRange(words);
        ClientGenericActions.onClientReceiveFormattedGameMessage += Hear;
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        Hero.Teleport(trunk.Transform.Position + new Vector3(0, 0, -4), Quaternion.Identity, false);
        controller.FollowCamera!.yRotation = 0;
        // What is for felling or lies about may do so before this trunk, too, and beasts stand there.
        EndBeasts();
        foreach (var thing in Scenes.FindAll<BaseGameEntity>().Where(thing => thing is HarvestableEntity or ItemDropEntity).ToArray())
            thing.Identity.NetworkDestroy();
        Step(30);
        // Three clicks and a single message at the end: the hint must not come again with each
        // click.
        for (var i = 0; i < 3; i++)
            ClickOn(trunk.Transform.Position + new Vector3(0, 1, 0));
        // The event is static and would otherwise keep calling this handler in later tests.
        ClientGenericActions.onClientReceiveFormattedGameMessage -= Hear;
        Assert.Equal("You can only fell trees with a red ribbon", Assert.Single(told));
    }

    [Fact]
    public void ATrunkThatNobodyFellsHidesNoFoeFromClicks()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        EndSafeAreas(); // nothing can be hurt there, so nothing is chosen
        var chicken = Scenes.FindAll<MonsterCharacterEntity>().First(beast => beast.Identity.IsSpawned && beast.GameObject.Name.StartsWith("Chicken"));
        foreach (var other in Scenes.FindAll<BaseGameEntity>().Where(one => one != chicken && one != Hero && one is not BuildingEntity).ToArray())
            other.GameObject.Destroy();
        chicken.Get<MonsterActivityComponent>()!.Enabled = false;
        GoToTheSquare();
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        controller.FollowCamera!.yRotation = 205;
        chicken.Teleport(Hero.EntityTransform.Position + Vector3.Transform(new(1.5f, 0, 5), Angles.FromEuler(0, 205, 0)), Quaternion.Identity, true);
        Step(40);
        var trunk = new GameObject("trunk") { Tag = "Tree" }.Add<CapsuleCollider>();
        (trunk.Radius, trunk.Height, trunk.Transform.Position) =
            (0.4f, 6, Vector3.Lerp(chicken.EntityTransform.Position, Camera.Main!.Transform.Position with { Y = chicken.EntityTransform.Position.Y }, 0.2f));
        // The trunk was set a fifth of the way from the chicken to the camera, at the chicken's
        // height and 6 tall: with the camera 10 away it stands 2 before the bird. It has the tag
        // of a tree but no entity that could be harvested.
        Step(5);
        ClickOn(chicken.OpponentAimTransform.Position);
        Assert.Same(chicken, controller.TargetGameEntity);
    }

    /// <summary>
    /// The directions, in degrees of yaw, from which a plant is tried.
    /// </summary>
    private static readonly float[] sides = [0, 45, 90, 135, 180, 225, 270, 315];

    /// <summary>
    /// A yaw of 0 gives +Z and 90 gives +X, as with the camera, so a side can serve for both the
    /// place and the view.
    /// </summary>
    private static Vector3 Towards(float side) => Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(0, side, 0));

    /// <summary>
    /// Tells whether one can walk straight to the plant from far away, looking towards side. The
    /// start must lie within 0.35 of walkable ground, measured without height, and the route to 2
    /// before the plant must be complete with just its two ends as corners. FindRoute fills way, so
    /// it has to come before the test of it.
    /// </summary>
    private static bool IsOpenTo(HarvestableEntity plant, float far, float side)
    {
        var (place, way) = (plant.EntityTransform.Position, new Engine.Space.Route());
        var start = place - Towards(side) * far;
        return Engine.Space.Navigation.NearestPoint(start, 3, out var free) && new Vector2(free.X - start.X, free.Z - start.Z).Length() < 0.35f // nobody stands in a trunk
            && Engine.Space.Navigation.FindRoute(start, place - Towards(side) * 2, way)
            && way is { Status: Engine.Space.RouteStatus.Complete, Corners.Count: 2 };
    }

    [Theory]
    [InlineData("OakTree", "Equip this first: Woodcutter's axe")]
    [InlineData("BerryBushes", null)]
    public void AClickOnWhatNoArrowHarvestsLeadsThere(string kind, string? advice)
    {
        PlayAlone(NewCharacter("Hunter", "Ada"));
        var (tree, side) = ((HarvestableEntity?)null, 0f);
        // The search is repeated as the game runs, since a fitting plant may not be there at
        // first. It assigns tree and side itself; if nothing fits, FirstOrDefault gives a pair
        // with a null plant, and the wait goes on.
        StepUntil(
            () =>
            {
                (tree, side) = Scenes.FindAll<HarvestableEntity>().Where(found => found.harvestable!.Name == kind)
                    .SelectMany(found => sides.Select(side => (found, side))).FirstOrDefault(each => IsOpenTo(each.found, 6, each.side));
                return tree is not null;
            },
            "nothing grows on open ground", 60);
        foreach (var beast in Scenes.FindAll<MonsterCharacterEntity>())
            beast.NetworkDestroy(); // it could stand before the tree
        Hero.Teleport(tree!.EntityTransform.Position - Towards(side) * 6, Quaternion.Identity, false);
        Step(20);
        var told = new List<string>();
        void Hear(UIFormatKeys format, string[] words) => told.AddRange(words);
        ClientGenericActions.onClientReceiveFormattedGameMessage += Hear;
        // Counted beforehand, to show at the end that the hunter hasn't shot at the plant.
        var arrows = Hero.CountNonEquipItems("Arrow");
        ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).FollowCamera!.yRotation = side;
        Step(20);
        ClickOn(tree.OpponentAimTransform.Position);
        Step(400);
        ClientGenericActions.onClientReceiveFormattedGameMessage -= Hear;
        // SingleOrDefault gives null when nothing was said, as the bushes expect, and throws if a
        // message came twice.
        Assert.Equal((arrows, advice), (Hero.CountNonEquipItems("Arrow"), told.SingleOrDefault()));
        Assert.Equal(kind == "BerryBushes", Hero.CountNonEquipItems("Berries") > 0);
        // He began 6 away, so this range means that he walked up to the plant and stopped before
        // it.
        Assert.InRange(Vector3.Distance(Hero.EntityTransform.Position, tree.EntityTransform.Position), 0.5f, 3);
    }

    /// <summary>
    /// With a mere branch in the bag he gets the general advice; with a stone axe there, not in his
    /// hand, the advice names it.
    /// </summary>
    [Theory]
    [InlineData("Branch", "Hold an axe or a pickaxe to gather more")]
    [InlineData("StoneAxe", "Equip this to gather more: Stone axe")]
    public void WhoGathersWithoutAToolHearsOfTheOneInHisBag(string carried, string advice)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        HarvestableEntity? tree = null;
        StepUntil(() => (tree = Scenes.FindAll<HarvestableEntity>().FirstOrDefault(found => found.harvestable!.Name == "OakTree")) is not null,
            "nothing to fell grows", 60);
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(carried)], 1, 1));
        Hero.Teleport(tree!.EntityTransform.Position + new Vector3(0, 0, -4), Quaternion.Identity, false);
        Step(20);
        var told = new List<string>();
        void Hear(UIFormatKeys format, string[] words) => told.AddRange(words);
        // The handler is there for just the one call that follows, with no step in between, so the
        // advice has to be given during the call.
        ClientGenericActions.onClientReceiveFormattedGameMessage += Hear;
        ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).FindNearestHervestable<HarvestableEntity>(8, 0);
        ClientGenericActions.onClientReceiveFormattedGameMessage -= Hear;
        Assert.Equal(advice, Assert.Single(told));
    }

    [Theory]
    [InlineData("OakTree", "Equip this first: Woodcutter's axe")]
    [InlineData("BerryBushes", "Berries and herbs are picked by hand")]
    public void ABlowThatGathersNothingIsExplainedOnce(string kind, string advice)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        HarvestableEntity? plant = null;
        StepUntil(() => (plant = Scenes.FindAll<HarvestableEntity>()
            .FirstOrDefault(found => found.harvestable!.Name == kind)) is not null, "nothing grows", 60);
        // The pattern with "or" is matched as a whole before the plant is excepted, so monsters
        // and other plants go and this one stays.
        foreach (var other in Scenes.FindAll<BaseGameEntity>().Where(found => found is MonsterCharacterEntity or HarvestableEntity && found != plant).ToArray())
            other.NetworkDestroy();
        // Near enough for a blow without a step: 1.3 before it, facing it along +Z.
        Hero.Teleport(plant!.EntityTransform.Position + new Vector3(0, 0, -1.3f), Quaternion.Identity, false);
        Step(20);
        var told = new List<string>();
        void Hear(UIFormatKeys format, string[] words) => told.AddRange(words);
        ClientGenericActions.onClientReceiveFormattedGameMessage += Hear;
        // Three separate blows, each a press of one step and 40 steps to finish the swing. The
        // advice may still come only once.
        for (var i = 0; i < 3; i++)
        {
            Keyboard.Set(Key.V, true);
            Step();
            Keyboard.Set(Key.V, false);
            Step(40);
        }
        ClientGenericActions.onClientReceiveFormattedGameMessage -= Hear;
        Assert.Equal(advice, Assert.Single(told));
    }

    [Fact]
    public void AClickOnAWallLeadsToItsFoot()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        Hero.Teleport(new Vector3(85, 5.5f, 97), Quaternion.Identity, false);
        Step(20);
        var place = Hero.EntityTransform.Position;
        foreach (var trunk in Scenes.FindAll<Engine.Space.CapsuleCollider>().Where(found => found.GameObject.Tag == "Tree").ToArray())
            trunk.GameObject.Destroy(); // one could stand before the wall
        // The wall is 1 thick with its middle 8 ahead, so its near face is at 7.5, where the click
        // below meets it 4 above his feet.
        var wall = new GameObject("wall").Add<Engine.Space.BoxCollider>();
        (wall.Size, wall.Transform.Position) = (new Vector3(6, 20, 1), place + new Vector3(0, 0, 8));
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        controller.FollowCamera!.yRotation = 0;
        Step(20);
        ClickOn(place + new Vector3(0, 4, 7.5f));
        var mark = controller.CacheTargetObject!;
        Assert.True(mark.ActiveSelf);
        // The mark belongs on the ground before the wall, within 1 of his own height, and not at
        // the 4 that was clicked.
        Assert.InRange(mark.Transform.Position.Y, place.Y - 1, place.Y + 1);
        Step(200);
        Assert.False(mark.ActiveSelf);
        // He set out and came close: at least 5 of the 7.5 to the wall's face.
        Assert.InRange(Vector3.Distance(Hero.EntityTransform.Position, place), 5, 8);
    }

    [Fact]
    public void ASwingIsInNobodysWay()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        var ground = Assets.Load<Terrain>("Terrain/Countryside")!;
        Vector3 OnGround(float x, float z) => new(x, ground.HeightAt(x, z), z);
        Hero.Teleport(OnGround(34, 151), Quaternion.Identity, false);
        Step(40);
        var seat = OnGround(30.8f, 148.4f) + Vector3.UnitY;
        // The order to walk is given directly and not by a click, so only the way is tested. The
        // seat is about 4.1 from where he stands, from 3.2 in X and 2.6 in Z.
        Hero.PointClickMovement(seat);
        Step(50);
        // Height is left out, since the goal was set 1 above the ground. If the swing stopped him,
        // he would end farther than half a metre from it.
        Assert.InRange(MapPlane.Along(Hero.EntityTransform.Position - seat).Length(), 0, 0.5f);
    }

    [Theory]
    [InlineData(null)]
    [InlineData(Key.X)]
    public void ItsKeyRollsAheadOfTheCamera(Key? chosen)
    {
        PlayAlone(NewCharacter("Guardian", "Ada")); // an archer would leave whatever game he sees
        TakeControls();
        // Without a chosen key the setting stays as it is and Space is tried; with one, the jump
        // moves to it.
        if (chosen is { } other)
            InputSettingManager.Singleton!.SetKeySetting("Jump", 0, KeyConvertUtils.KeyToKeyCode(other));
        Hero.Teleport(new Vector3(85, 5.5f, 97), Quaternion.Identity, false);
        Step(20);
        ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).FollowCamera!.yRotation = 90;
        Step(5);
        // Once the roll has another key, Space must no longer move him. This comes first, so that
        // no roll is still going on.
        if (chosen is not null)
            Assert.Equal(0, Press(Key.Space).Length(), 0.1f);
        var way = Press(chosen ?? Key.Space);
        // The camera looks along +X, so a roll ahead shows in X and hardly in Z.
        Assert.True(way.X > 3 && MathF.Abs(way.Z) < 1, $"{way} {Hero.EntityTransform.Euler}");

        // Holds the key for one step, lets 40 more pass for the roll to end, and gives how far he
        // has got from where he was.
        Vector3 Press(Key key)
        {
            var from = Hero.EntityTransform.Position;
            Keyboard.Set(key, true);
            Step();
            Keyboard.Set(key, false);
            Step(40);
            return Hero.EntityTransform.Position - from;
        }
    }

    /// <summary>Its name and its life would stay on the screen like a foe's.</summary>
    [Fact]
    public void WhatHasBeenUsedIsChosenNoMore()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        var fire = Scenes.FindAll<Brevant.CampfireEntity>().First(fire => fire.isAlwaysOn);
        Hero.Teleport(fire.EntityTransform.Position + new Vector3(0, 0.3f, -5), Quaternion.Identity, false);
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        controller.FollowCamera!.yRotation = 0;
        Step(20);
        ClickOn(fire.EntityTransform.Position + new Vector3(0, 0.4f, 0));
        Assert.Same(fire, controller.SelectedGameEntity);
        // No second click is made: the choice has to end by itself once he has walked up and used
        // the fire. He began 5 away, and the check below wants him within 3.
        StepUntil(() => controller.SelectedGameEntity is null, "he still has it in mind");
        Assert.InRange(Vector3.Distance(fire.EntityTransform.Position, Hero.EntityTransform.Position), 0, 3);
    }

    [Fact]
    public void LootIsTakenOnceItIsSeenAlsoByWhoPressedBefore()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        TakeControls();
        var bread = GameInstance.Items.Values.Single(item => item.Id == "Bread");
        var drop = ItemDropEntity.Drop(Hero, RewardGivenType.KillMonster, CharacterItem.Create(bread), [Hero.Id])!;
        Step(10);
        // After ten steps the bread exists but isn't offered yet, so the press that follows comes
        // too early on purpose.
        Assert.False(BasePlayerCharacterController.Singleton!.ShouldShowPickUpButtons());
        Keyboard.Set(Key.G, true);
        Step();
        Keyboard.Set(Key.G, false);
        Step(5);
        // It still lies there, so the press hasn't taken it at once; only its being remembered can
        // take it in the wait below, where no key is pressed.
        Assert.True(drop.Exists());
        StepUntil(() => !drop.Exists(), "the press is lost", 2);
    }

    /// <summary>Though the second thing lies out of reach of the first place.</summary>
    [Fact]
    public void OnePressIsForAllThatABeastHasLeft()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        var (stand, ahead) = Lane.Find(12);
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        Drop("RawMeat", stand + ahead * 1.2f);
        // The hide is 3.6 away and the meat 1.2, so he has to go on after the first, without a
        // second press. Only the hide is waited for.
        var hide = Drop("Hide", stand + ahead * 3.6f);
        Step(30);
        Keyboard.Set(Key.G, true);
        Step();
        Keyboard.Set(Key.G, false);
        StepUntil(() => !hide.Exists(), "it's left there", 4);
    }

    [Fact]
    public void WhatAQuestWantsIsTakenInAFight()
    {
        var (wanted, horn) = StandAtHornOfCamp();
        var place = horn.EntityTransform.Position;
        // A bear that has him as its target puts him in a fight, though the horn lies half a metre
        // away.
        Put("Bear", place + new Vector3(3, 0.2f, 0)).SetTargetEntity(Hero);
        Step(20);
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        Assert.Null(controller.FindNextToTake()); // he has better things to do
        // Nothing but the quest changes between the two answers, so it alone makes the horn worth
        // taking.
        Hero.Quests.Add(CharacterQuest.Create(GameInstance.Quests[BaseGameData.MakeDataId("SignalForRhea")]));
        Assert.Same(horn, controller.FindNextToTake());
        Keyboard.Set(Key.G, true);
        Step();
        Keyboard.Set(Key.G, false);
        StepUntil(() => Hero.CountNonEquipItems(wanted.DataId) == 1, "it's left there", 2);
    }

    [Fact]
    public void WhatAQuestWantsIsTakenFromSomeStepsAway()
    {
        var (wanted, horn) = StandAtHornOfCamp();
        // Moved from 0.5 to 3.2 away, where the horn isn't offered without the quest.
        Hero.Teleport(horn.EntityTransform.Position + new Vector3(3.2f, 0.2f, 0), Quaternion.Identity, false);
        Step(20);
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        Assert.Null(controller.FindNextToTake());
        Hero.Quests.Add(CharacterQuest.Create(GameInstance.Quests[BaseGameData.MakeDataId("SignalForRhea")]));
        Assert.Same(horn, controller.FindNextToTake());
        Keyboard.Set(Key.G, true);
        Step();
        Keyboard.Set(Key.G, false);
        StepUntil(() => Hero.CountNonEquipItems(wanted.DataId) == 1, "it's left there", 4);
    }

    /// <summary>
    /// The guard minds only if he both sees the place and still has heart; each of the other two
    /// cases takes away one of these.
    /// </summary>
    [Theory]
    [InlineData(true, true, true)]
    [InlineData(false, true, false)]
    [InlineData(true, false, false)]
    public void WhatLiesInTheCampIsTakenOnlyIfTheyLookAwayOrHaveGivenUp(bool isInSight, bool hasHeart, bool minds)
    {
        var (wanted, horn) = StandAtHornOfCamp();
        var place = horn.EntityTransform.Position;
        Step(20);
        var guard = Put("CampGuard", place);
        guard.Get<MonsterActivityComponent>()!.Enabled = false; // or he would stroll about
        // Places him at least once, then tries up to 16 directions, 22.5 degrees apart, until
        // nothing stands between him and the hero. Otherwise cover could explain why he doesn't
        // mind.
        for (var turn = 0; turn == 0 || turn < 16 && Shelter.IsBetween(guard, Hero); turn++)
        {
            var way = Vector3.Transform(Vector3.UnitX, Angles.FromEuler(0, turn * 22.5f, 0));
            // He stands 10 from the horn; way leads from it to him, so -way makes him face it and
            // way turns his back.
            guard.Teleport(place + way * 10 + new Vector3(0, 0.2f, 0), Angles.LookRotation(isInSight ? -way : way), false);
        }
        Step(2);
        if (!hasHeart)
            guard.Get<MonsterActivityComponent>()!.LoseHeart(place);
        // The server is asked directly, without key or walk, so its own rule about the guard
        // decides.
        Hero.CallServerPickup(horn.ObjectId);
        Step(2);
        Assert.Equal(minds ? 0 : 1, Hero.CountNonEquipItems(wanted.DataId));
        // Taking it must not rouse him in the cases where it is allowed, and being refused must
        // make the hero his target.
        Assert.Same(minds ? Hero : null, guard.GetTargetEntity());
    }

    /// <summary>
    /// Leaves the hero half a metre from the horn, with safe areas and beasts gone, and gives the
    /// item to count in the bag along with the thing that lies there.
    /// </summary>
    private (BaseItem Wanted, ItemDropEntity Horn) StandAtHornOfCamp()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        var wanted = GameInstance.Items[BaseGameData.MakeDataId("SignalHorn")];
        // Found by what it may give and not by its title.
        var horn = Scenes.FindAll<ItemDropEntity>().First(thing => thing.itemDropManager.MayGive(wanted));
        Hero.Teleport(horn.EntityTransform.Position + new Vector3(0.5f, 0.2f, 0), Quaternion.Identity, false);
        return (wanted, horn);
    }

    /// <summary>Although a branch lies right at his feet. Whoever clicks on the body means what it has left.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatAFoeHasLeftIsTakenFirst(bool isClicked)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        var (stand, ahead) = Lane.Find(12);
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        controller.FollowCamera!.yRotation = Hero.EntityTransform.Euler.Y;
        // An empty list of looters, not null: the branch belongs to nobody in particular, while
        // what the wolf leaves is the hero's.
        var branch = Drop("Branch", stand, []);
        Step(20);
        Assert.Same(branch, controller.FindNextToTake());
        // For a click the wolf is 6 away, so that he has to walk to it; for the key it is 3.
        var wolf = Put("Wolf", stand + ahead * (isClicked ? 6 : 3));
        wolf.SetTargetEntity(Hero);
        Step(5);
        Assert.Null(controller.FindNextToTake()); // in a fight
        wolf.Killed(default); // by nobody, so that it leaves nothing else
        wolf.CurrentHp = 0;
        // Both lie behind the body, the bread 1.3 farther than the hide, so one press or click has
        // to be good for two things.
        var hide = Drop("Hide", wolf.EntityTransform.Position + ahead * 0.1f, [Hero.Id]);
        var bread = Drop("Bread", wolf.EntityTransform.Position + ahead * 1.4f, [Hero.Id]);
        Step(25);
        if (isClicked)
        {
            // Aimed at the body and not at the loot, which has to be fetched all the same.
            ClickOn(wolf.EntityTransform.Position + new Vector3(0, 0.2f, 0));
        }
        else
        {
            // The branch at his feet was the answer before the fight; now the hide 3 away comes
            // before it.
            Assert.Same(hide, controller.FindNextToTake());
            Keyboard.Set(Key.G, true);
            Step();
            Keyboard.Set(Key.G, false);
        }
        StepUntil(() => !hide.Exists() && !bread.Exists(), "it's left there", 5);
        // What the foe left is fetched, but the same order doesn't take the branch as well.
        Assert.True(branch.Exists());
    }

    /// <summary>Whatever grazes beside it, and although the picture shows only what lies ahead.</summary>
    [Theory]
    [InlineData(20, 0)]
    [InlineData(12, -3.5f)]
    public void WhatShinesIsFetchedFromNearToFar(float ahead, float behind)
    {
        PlayAlone(NewCharacter("Hunter", "Ada"));
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        var (stand, way) = Lane.Find(30);
        Hero.Teleport(stand, Angles.LookRotation(way), false);
        ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).FollowCamera!.yRotation = Hero.EntityTransform.Euler.Y;
        var deer = Put("Deer", stand + way * (ahead + 5));
        deer.Get<MonsterActivityComponent>()!.Enabled = false;
        var far = Lay(ahead);
        // Without a thing behind him near and far are the same one, and the last check then
        // expects it to be gone. With both, the far one at 12 must still lie there when the near
        // one at 3.5 behind him is taken.
        var near = behind < 0 ? Lay(behind) : far;
        Step(40);
        Keyboard.Set(Key.G, true);
        Step();
        Keyboard.Set(Key.G, false);
        StepUntil(() => !near.Exists(), "it's left there", 10);
        Assert.Equal(near != far, far.Exists());

        ItemDropEntity Lay(float at) => Drop("Bread", stand + way * at);
    }

    /// <summary>
    /// Without looters the thing is the hero's. An empty array is kept as it is, since only null is
    /// replaced.
    /// </summary>
    private static ItemDropEntity Drop(string item, Vector3 place, string[]? looters = null) => ItemDropEntity.Drop(
        GameInstance.Singleton.itemDropEntityPrefab, place, Quaternion.Identity, RewardGivenType.KillMonster,
        CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(item)]), looters ?? [Hero.Id], 60)!;

    // As near to its middle as somebody who stands before it lets one see.
    private static Vector3 FindSeen(ItemDropEntity thing, GameObject before)
    {
        var view = thing.GameObject.GetInChildren<ModelView>()!;
        var (mesh, place) = (view.Mesh!, view.Transform.ToMatrix());
        // Three indices make a triangle; the mean of its corners is a point on its surface, moved
        // into the world by the view's matrix. Points covered by a model of before are dropped,
        // and the one nearest to the thing's root is taken. If nothing of it is seen, MinBy
        // throws, and the test ends there.
        return Enumerable.Range(0, mesh.IndexCount / 3)
            .Select(i => Vector3.Transform((Corner(i * 3) + Corner(i * 3 + 1) + Corner(i * 3 + 2)) / 3, place))
            .Where(seen => !before.GetAllInChildren<ModelView>().Any(body => body.IsMetBy(Eye, seen - Eye)))
            .MinBy(seen => Vector3.Distance(seen, thing.EntityTransform.Position));

        Vector3 Corner(int index) => mesh.Vertices[mesh.Indices[index]].Position;
    }

    /// <summary>
    /// Read anew at each use, so a direction from it holds only as long as the camera stays.
    /// </summary>
    private static Vector3 Eye => Camera.Main!.Transform.Position;

    /// <summary>
    /// The place has to be before the camera and in the picture. Whatever is drawn at that pixel
    /// gets the click, not necessarily what stands at the place.
    /// </summary>
    private static void ClickOn(Vector3 place)
    {
        var pixel = Camera.Main!.WorldToScreen(place);
        ClickAt(new Vector2(pixel.X, pixel.Y));
    }

    /// <summary>
    /// The pointer is moved first, so that the press already finds it there. Button down and button
    /// up get a step each; set within one step, the press would be undone before the game could run
    /// with it.
    /// </summary>
    private static void ClickAt(Vector2 pixel)
    {
        Mouse.MoveTo(pixel);
        Mouse.Set(MouseButton.Left, true);
        Step(1, 0.02);
        Mouse.Set(MouseButton.Left, false);
        Step(1, 0.02);
    }
}
