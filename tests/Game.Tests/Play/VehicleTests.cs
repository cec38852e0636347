/*
 * Rides, drives, clicks and wrecks vehicles in a running game with one player character, and
 * checks where rider and vehicle end up. The constructor starts that game; the tests then look a
 * vehicle up with Stabled and mostly mount it through GetOn, which returns when the hero is
 * seated. From there the hero gets the movement orders, and the vehicle's transform shows whether
 * it carried them out. Step and StepUntil let frames of 0.05 s pass between an order and its
 * check. OnlyWhatCanBeAttackedIsHurt spawns vehicles of its own through Enter instead.
 */
using Engine.Devices;
using Engine.Pictures;

namespace Play;

/// <summary>The horses and the wagon behind the village.</summary>
public sealed class VehicleTests : PlayTest
{
    public VehicleTests()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        Step(5);
    }

    /// <summary>
    /// First throws if no vehicle has that name, so a missing vehicle fails here and not later as a
    /// null.
    /// </summary>
    private static VehicleEntity Stabled(string name) => Scenes.FindAll<VehicleEntity>().First(vehicle => vehicle.Name == name);

    [Fact]
    public void AHorseCarriesItsRiderFastAndStaysWhereItIsLeft()
    {
        var horse = Stabled("Bay");
        // Read while he is still on foot, since the ride is measured against his own pace.
        var walking = Hero.GetMoveSpeed();
        horse.OnActivate();
        Step(5);
        Assert.Null(Hero.PassengingVehicleEntity); // from the other end of the village
        GetOn(horse);

        var start = horse.Transform.Position;
        Hero.KeyMovement(Vector3.UnitX, MovementState.Forward); // away from the rails
        // Forty frames of 0.05 s are the two seconds that the message speaks of.
        Step(40);
        Hero.KeyMovement(Vector3.Zero, MovementState.None);
        Step(2);
        var way = Vector3.Distance(start, horse.Transform.Position);
        Assert.True(way > 1.5f * walking, $"{way} m in two seconds");
        Assert.InRange(Vector3.Distance(Hero.EntityTransform.Position, horse.Transform.Position), 0, 1.5f);
        Assert.False(Hero.CanAttack());

        horse.CallServerEnterVehicle(Stabled("Wagon").ObjectId, 0); // two that drive each other would have no end
        Step(2);
        Assert.Null(horse.PassengingVehicleEntity);

        Hero.CallServerExitVehicle();
        Step(5);
        Assert.Null(Hero.PassengingVehicleEntity);
        Assert.True(horse.IsOwnedByServer && horse.IsSeatAvailable(0));
        var left = horse.Transform.Position;
        Assert.InRange(Vector3.Distance(Hero.EntityTransform.Position, left), 0.5f, 2.5f);
        var beside = Hero.EntityTransform.Position;
        // The horse has no rider now, so this order must move the hero alone. The horse is
        // compared without tolerance below, while he has to get more than 1 m away from where he
        // got off.
        Hero.PointClickMovement(horse.SpawnPosition);
        Step(30);
        Assert.Equal(left, horse.Transform.Position);
        Assert.True(Vector3.Distance(Hero.EntityTransform.Position, beside) > 1, "he is stuck beside the house");
    }

    [Fact]
    public void AWagonStandsUntilItIsDriven()
    {
        var wagon = Stabled("Wagon");
        GetOn(wagon);
        Step(5);
        // Taken after five frames in the seat, so that settling doesn't count. In the two seconds
        // after it nobody gives an order, and 1 cm is allowed for drift.
        var place = wagon.Transform.Position;
        Step(40);
        Assert.InRange(Vector3.Distance(place, wagon.Transform.Position), 0, 0.01f);
    }

    [Fact]
    public void AWagonFindsItsWayPastWhatPeoplePass()
    {
        var wagon = Stabled("Wagon");
        GetOn(wagon);
        // The last one lies on top of something, before which it stops.
        foreach (var (place, off) in new[] { (new Vector3(115, 6, 75), 1), (new Vector3(130, 6, 121), 1), (new Vector3(79, 7.9f, 128.4f), 5) })
        {
            // The hero gets the order, but the wagon's distance decides. Each leg starts where the
            // last one ended, so the order of the places is part of the test.
            Hero.PointClickMovement(place);
            StepUntil(() => Vector3.Distance(wagon.Transform.Position, place) < off, $"it got stuck at {wagon.Transform.Position} on its way to {place}", 30);
        }
    }

    [Fact]
    public void AClickOnItsTailMeansTheWagon()
    {
        var wagon = Stabled("Wagon").Transform;
        // The ray starts 1.9 m behind the wagon's middle, 1 m up and 4 m to its right. It runs 5 m
        // to the left, so it crosses the middle line after 4 m and ends 1 m beyond.
        var beside = wagon.Position + Vector3.UnitY - wagon.Forward * 1.9f + wagon.Right * 4;
        Assert.True(Engine.Space.Physics.Raycast(beside, -wagon.Right, 5, out var hit, GameInstance.Singleton.GetTargetLayerMask()));
        Assert.Equal("Wagon", hit.GameObject.Get<IGameEntity>()?.Entity.Name);
    }

    /// <summary>The box around a horse is as wide as it is long.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(90)]
    [InlineData(210)]
    public void AClickBesideAHorseMeansWhatIsSeenThere(float turn)
    {
        var (sack, horse) = (Scenes.FindAll<ItemDropEntity>().First(thing => thing.EntityTitle == "Odo's sack"), Stabled("Bay"));
        // Buildings, the hero and the two under test stay; other entities could stand before them
        // in the picture. ToArray finishes the search before the first one is destroyed.
        foreach (var other in Scenes.FindAll<BaseGameEntity>().Where(one => one != sack && one != horse && one != Hero && one is not BuildingEntity).ToArray())
            other.GameObject.Destroy();
        GoToTheSquare();
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        controller.FollowCamera!.yRotation = 205;
        // The same 205 degrees as the camera, so that the places below are laid out along the view
        // and across it.
        var ahead = Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(0, 205, 0));
        var right = Vector3.Cross(ahead, Vector3.UnitY);
        sack.EntityTransform.SetPose(Hero.EntityTransform.Position + ahead * 4 + right * 1.5f, Quaternion.Identity);
        // The horse stands 0.8 m to the left of the sack and 0.5 m nearer to the hero. Only its
        // turn differs between the cases.
        horse.Teleport(sack.EntityTransform.Position - right * 0.8f - ahead * 0.5f, Angles.FromEuler(0, 205 + turn, 0), true);
        Step(40);
        var camera = Camera.Main!;
        var middle = camera.WorldToScreen(sack.EntityTransform.Position + new Vector3(0, 0.3f, 0));
        var (sacks, horses) = (0, 0);
        // Thirteen pixels in a row, from 80 left of the sack to 40 right of it; it reaches farther
        // to the left because the horse stands there.
        for (var x = -80; x <= 40; x += 10)
        {
            var pixel = new Vector2(middle.X + x, middle.Y);
            // The model views say what ought to be meant. The horse is asked first because it
            // stands in front, and a pixel that meets neither is passed over.
            var meant = IsSeen(horse, pixel) ? horse : IsSeen(sack, pixel) ? (BaseGameEntity)sack : null;
            Mouse.MoveTo(pixel);
            // One frame lets the game take in the new pointer position, and a millisecond is too
            // short for anything to move noticeably.
            Step(1, 0.001);
            if (meant is null)
                continue;
            Assert.Same(meant, (controller.FindPointed(out _) as IGameEntity)?.Entity);
            _ = meant == sack ? sacks++ : horses++;
        }
        // Without this the test would pass even if the row of pixels had missed one of the two.
        Assert.True(sacks > 2 && horses > 0, $"{sacks} {horses}");

        bool IsSeen(BaseGameEntity thing, Vector2 pixel)
        {
            camera.ScreenToRay(pixel, out var origin, out var direction);
            return thing.GameObject.GetAllInChildren<ModelView>().Any(view => view.IsMetBy(origin, direction));
        }
    }

    [Fact]
    public void PeopleWalkAroundAWagonThatWasLeft()
    {
        var wagon = Stabled("Wagon");
        GetOn(wagon);
        wagon.Teleport(new Vector3(115, 6, 75), Quaternion.Identity, false);
        Step(20);
        Hero.CallServerExitVehicle();
        Step(5);
        var middle = wagon.Transform.Position;
        // Seen from the wagon's middle, the wall reaches from x -6.6 to -0.6, and the hero has to
        // get from z -4 to z 4 at x -2. The straight line is closed, and the wagon stands at the
        // nearer end of the wall, so a route that ignored it would run into it.
        var wall = new GameObject("Wall");
        wall.Transform.Position = middle + new Vector3(-3.6f, 1, 0);
        wall.Add<Engine.Space.BoxCollider>().Size = new Vector3(6, 3, 0.3f);
        wall.Add<Engine.Space.RouteObstacle>();
        Hero.Teleport(middle - new Vector3(2, 0, 4), Quaternion.Identity, false);
        Step(3);
        Hero.PointClickMovement(middle + new Vector3(-2, 0, 4));
        StepUntil(() => Hero.EntityTransform.Position.Z > middle.Z + 3.5f, "he stands before it", 5);
    }

    [Fact]
    public void AHorseThatWasCalledGoesWithItsRiderAndComesAlongInTheSave()
    {
        // The saddle is the only thing in the bag, so index 0 below means it.
        Hero.NonEquipItems = [CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Saddle")])];
        var ground = Engine.Space.Navigation.Version;
        Hero.CallServerUseItem(0);
        StepUntil(() => Hero.PassengingVehicleEntity is MountEntity, "no horse comes");
        var horse = Hero.PassengingVehicleEntity!.Entity;
        // The character keeps the horse's asset id, by which the horse can be made again after
        // loading.
        Assert.Equal(horse.HashAssetId, Hero.MountDataId);
        Assert.Equal(ground, Engine.Space.Navigation.Version); // nobody has to look for his way again
        Manager.StopHost();
        Step(5);

        // Single also demands that exactly one character was saved. The horse of the first game
        // ended with its host, so it has to be looked up anew.
        PlayAlone(GameInstance.Singleton.SaveSystem.LoadCharacters().Single());
        StepUntil(() => Hero.PassengingVehicleEntity is MountEntity, "the horse has stayed behind");
        horse = Hero.PassengingVehicleEntity!.Entity;
        Hero.CallServerExitVehicle();
        Step(5);
        // Unlike a stabled horse, which stays where it is left, a called one is gone once its
        // rider gets off.
        Assert.False(horse.Exists());
        Assert.Null(Hero.PassengingVehicleEntity);
    }

    [Fact]
    public void WhatIsDestroyedPutsEverybodyOutAndStandsThereAgain()
    {
        var wagon = Stabled("Wagon");
        var place = wagon.SpawnPosition;
        GetOn(wagon);
        // The hero sits on seat 0, so the next free one is 1.
        Assert.True(wagon.GetAvailableSeat(out var seat) && seat == 1);
        // A second of driving takes the wagon away from its place, so that its return there can be
        // seen.
        Hero.KeyMovement(wagon.Transform.Forward, MovementState.Forward);
        Step(20);
        var wrecks = 0;
        wagon.onVehicleDestroy.Add(() => wrecks++);
        wagon.Destroy();
        // Called twice on purpose: the second call must not raise the event again.
        wagon.Destroy();
        Assert.Equal(1, wrecks);
        Assert.False(wagon.GetAvailableSeat(out _));
        Assert.Null(Hero.PassengingVehicleEntity);
        // The same object is switched off and on again, so the reference stays good, and the hero
        // can mount it once more at the end.
        StepUntil(() => !wagon.GameObject.ActiveSelf, "the wreck lies there for ever");
        StepUntil(() => wagon.GameObject.ActiveSelf, "it doesn't come back");
        Assert.InRange(Vector3.Distance(place, wagon.Transform.Position), 0, 0.5f);
        Assert.False(wagon.IsDead());
        GetOn(wagon);
    }

    [Fact]
    public void OnlyWhatCanBeAttackedIsHurt()
    {
        var (cart, ram) = (Enter<VehicleEntity>(), Enter<Ram>());
        Hit(cart, 10);
        Hit(ram, 10);
        Assert.InRange(ram.CurrentHp, 1, ram.MaxHp - 1);
        Hit(cart, 10000);
        Hit(ram, 10000);
        Assert.True(ram.IsDead());
        // After 10010 points of damage the cart still has its 1 point, as it is immune.
        Assert.Equal((1, true), (cart.CurrentHp, cart.IsImmune));

        static void Hit(VehicleEntity vehicle, float damage) => vehicle.ApplyDamage(
            default, default, Hero.GetInfo(), new() { [GameInstance.Singleton.DefaultDamageElement] = new(damage, damage) }, null, null, 0, 1);
    }

    /// <summary>
    /// OnActivate has no effect from far away, so the hero is first put 1.5 m to the vehicle's
    /// right and given three frames to arrive.
    /// </summary>
    private void GetOn(VehicleEntity vehicle)
    {
        Hero.Teleport(vehicle.Transform.Position + vehicle.Transform.Right * 1.5f, Quaternion.Identity, false);
        Step(3);
        vehicle.OnActivate();
        StepUntil(() => Hero.PassengingVehicleEntity == vehicle, $"he doesn't get on: {vehicle.Name}", 3);
    }

    private T Enter<T>() where T : VehicleEntity, new()
    {
        var vehicle = new GameObject("vehicle").Add<T>();
        Manager.Assets.NetworkSpawn(vehicle.Identity);
        return vehicle;
    }

    private sealed class Ram : VehicleEntity
    {
        /// <summary>
        /// Set in the constructor, so both values are there before Enter spawns the vehicle.
        /// </summary>
        public Ram() => (canBeAttacked, hp) = (true, new(100));
    }
}
