/*
 * Sets a hero to felling an oak and checks which tool he holds and whether he keeps at it when he
 * is attacked, falls or walks off. Each test begins with BeginToFell, which clears the
 * surroundings, stows the axe as Kept says, starts the work by a click or by automatic gathering,
 * and returns after the first damage to the tree. Weapon set 0 holds his weapon and set 1 is for
 * the axe, so EquipWeaponSet tells what he is doing. Progress is read from the tree's CurrentHp.
 */
using Engine.Devices;
using Engine.Pictures;

namespace Play;

public sealed class WorkTests : PlayTest
{
    /// <summary>Sent to a tree, or gathering by himself: he takes his sword, and then his axe again.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoIsAttackedAtHisWorkDefendsHimselfAndGoesBackToIt(bool isAutomatic)
    {
        var (tree, axe) = BeginToFell(isAutomatic);
        var wolf = Release("Wolf", Hero.EntityTransform.Position + new Vector3(2, 0, 0));
        wolf.CurrentHp = 50;
        // His health is refilled at every check, so he can't die and the wait ends only with the
        // wolf's death.
        StepUntil(() => { Hero.CurrentHp = Hero.MaxHp; return wolf.IsDead(); }, "he lets himself be eaten", 60);
        // Read after the fight, so that a lower value can only come from work taken up again.
        var life = tree.CurrentHp;
        StepUntil(() => tree.CurrentHp < life, "he forgets his work");
        Assert.Equal(axe.dataId, Hero.EquipWeapons.rightHand!.dataId);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoGathersByHimselfTakesTheToolThatHeHasAndThenHisWeapon(bool isInBag)
    {
        BeginToFell(isAutomatic: true, isInBag ? Kept.InBag : Kept.Ready);
        // Also holds for an axe from the bag, which has to end up in set 1.
        Assert.Equal(1, Hero.EquipWeaponSet);
        ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).SetAutoHarvest(false);
        StepUntil(() => Hero.EquipWeaponSet == 0, "he keeps the axe in hand");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoIsSentToATreeTakesHisAxe(bool isInBag)
    {
        var (_, axe) = BeginToFell(isAutomatic: false, isInBag ? Kept.InBag : Kept.Ready);
        Assert.Equal(axe.dataId, Hero.EquipWeapons.rightHand!.dataId);
    }

    [Fact]
    public void WhoFallsAtHisWorkStaysWhereHeGetsUp()
    {
        BeginToFell(isAutomatic: false);
        var wolf = Release("Wolf", Hero.EntityTransform.Position + new Vector3(2, 0, 0));
        // The change to set 0 shows that he has turned from the tree to the wolf. Only then is he
        // felled, in the middle of a fight that interrupted his work.
        StepUntil(() => { Hero.CurrentHp = Hero.MaxHp; return Hero.EquipWeaponSet == 0; }, "he lets himself be eaten");
        Hero.CurrentHp = 0;
        Step(5);
        // Removed before he gets up, so that no fight can move him afterwards.
        wolf.NetworkDestroy();
        GameInstance.ClientCharacterHandlers!.RequestRespawn(new(), ClientCharacterActions.ResponseRespawn);
        StepUntil(() => !Hero.IsDead(), "he lies there");
        Step(10);
        var place = Hero.EntityTransform.Position;
        Step(60);
        // In three seconds he may drift by half a metre, but not walk back to the tree.
        Assert.Equal(0, MapPlane.Along(Hero.EntityTransform.Position - place).Length(), 0.5f);
    }

    [Fact]
    public void OnePressFellsATreeUnlessThePlayerWalksOff()
    {
        var (tree, _) = BeginToFell(isAutomatic: false);
        var (place, rotation) = (Hero.EntityTransform.Position, Hero.EntityTransform.Rotation);
        LookAway();
        Hold(Key.V, 1);
        // One press of a single frame has to be enough for three blows.
        for (var blow = 0; blow < 3; blow++)
        {
            var life = tree.CurrentHp;
            StepUntil(() => tree.CurrentHp < life, $"he stops after blow {blow}", 5);
        }
        LookAway();
        Hold(Key.V, 1);
        // The next blow must fell it.
        tree.CurrentHp = 1;
        StepUntil(() => tree.IsHideOrDead(), "he leaves it standing", 5);

        void LookAway()
        {
            Hold(Key.A, 8);
            Step(10);
            // He is put back within reach of the tree, so if it stays whole for the next three
            // seconds, he has given up the work and isn't merely too far away.
            Hero.Teleport(place, rotation, false);
            var life = tree.CurrentHp;
            Step(60);
            Assert.Equal(life, tree.CurrentHp);
        }

        static void Hold(Key key, int frames)
        {
            Keyboard.Set(key, true);
            Step(frames);
            Keyboard.Set(key, false);
        }
    }

    private (HarvestableEntity Tree, CharacterItem Axe) BeginToFell(bool isAutomatic, Kept kept = Kept.InHand)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        HarvestableEntity? tree = null;
        StepUntil(() => (tree = Scenes.FindAll<HarvestableEntity>().FirstOrDefault(found => found.harvestable!.Name == "OakTree")) is not null, "nothing grows", 60);
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        // With one tree left, neither he nor the click can choose another.
        foreach (var other in Scenes.FindAll<HarvestableEntity>().Where(found => found != tree).ToArray())
            other.NetworkDestroy();
        // Enough health to outlast the blows of a test; the tests that want it felled lower it
        // themselves.
        tree!.CurrentHp = 100000;
        var axe = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("StoneAxe")]);
        // Makes sure that set 1 exists before it is written to below.
        Hero.FillWeaponSetsIfNeeded(1);
        if (kept == Kept.InBag)
            Hero.NonEquipItems.Add(axe);
        else
            Hero.SelectableWeaponSets[1] = new() { rightHand = axe };
        Hero.EquipWeaponSet = (byte)(kept == Kept.InHand ? 1 : 0);
        var ahead = MapPlane.Along(Camera.Main!.Transform.Forward).Normalized();
        // He stands 3 m before the tree on the camera's side, so the tree is ahead in the picture
        // and can be clicked.
        Hero.Teleport(Errand.FindGround(tree.EntityTransform.Position - ahead * 3), Quaternion.Identity, false);
        Step(20);
        if (isAutomatic)
        {
            ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).SetAutoHarvest(true);
        }
        else
        {
            var pixel = Camera.Main!.WorldToScreen(tree.EntityTransform.Position + Vector3.UnitY);
            Mouse.MoveTo(new(pixel.X, pixel.Y));
            Mouse.Set(MouseButton.Left, true);
            // Press and release need a frame between them to be seen as a click.
            Step(1, 0.02);
            Mouse.Set(MouseButton.Left, false);
        }
        var whole = tree.CurrentHp;
        StepUntil(() => tree.CurrentHp < whole, "he fells nothing");
        return (tree, axe);
    }

    /// <summary>
    /// Where the axe is at the start: in the chosen set 1, in set 1 while set 0 is chosen, or in
    /// the bag.
    /// </summary>
    private enum Kept
    {
        InHand,
        Ready,
        InBag,
    }
}
