/*
 * Checks what a camera leaves out or thins so that its focus, a foe, or people who talk or fight
 * stay in sight. Nearly all tests go the same way: Make or a Scatter puts a thing at a place on
 * the ground, Clear of a new Sightline judges it for the camera, and the test reads Absence, or
 * Effects.W for one instance of a Scatter, where 0 is fully there and 1 is gone. The camera from
 * the constructor is the shared state, and tests change its fields before they call Clear. A
 * single Clear gives the final value; only where MarkSeen and MarkDrawn were called before does
 * the change take time.
 */
using System.Numerics;
using Engine;
using Engine.Pictures;
using Engine.Space;

/// <summary>The camera looks at a person's head, five metres away along z.</summary>
public sealed class SightlineTests : EngineTest
{
    /// <summary>
    /// Its fields are the input of the cases: Focus, Foe, Fought, Talk and the layer masks say who
    /// must be seen and what may yield.
    /// </summary>
    private readonly Camera camera = new GameObject("Camera").Add<Camera>();

    /// <summary>
    /// Only layer 3 yields by default, so a plain thing on layer 0 stays wherever it stands.
    /// </summary>
    public SightlineTests()
    {
        (camera.YieldingLayers, camera.Focus) = (1 << 3, new Vector3(0, 1.6f, 5));
        camera.Transform.Position = new Vector3(0, 2.4f, 0);
        // A positive pitch looks down. The lens is 0.8 above the focus and 5 before it, so the
        // line of sight is at 2.4 - 0.16 z: 2 at z 2.5, and 1.76 at z 4.
        camera.Transform.Rotation = Quaternion.CreateFromYawPitchRoll(0, MathF.Atan(0.8f / 5), 0);
    }

    /// <summary>
    /// Being on the line of sight isn't the only measure. The cart at z 4 is 1.25 high and stays
    /// below the line, which is at 1.76 there, but hides him to the waist and must go. The post at
    /// x 1.2 leaves the line free and still goes, while the same post at x 2.2 stays.
    /// </summary>
    [Theory]
    [InlineData("a post between them", 0, 2.5f, 0.2f, 2.5f, 3, true)]
    [InlineData("a stake at the side", 0.8f, 2.5f, 0.2f, 1.6f, 3, false)]
    [InlineData("a post beside the lens", 1.2f, 0.5f, 0.2f, 2.5f, 3, true)]
    [InlineData("a post that parts the picture", 1.2f, 2.5f, 0.2f, 2.5f, 3, true)]
    [InlineData("a post at the picture's edge", 2.2f, 2.5f, 0.2f, 2.5f, 3, false)]
    [InlineData("a low post beside the way", 1.2f, 2.5f, 0.2f, 1, 3, false)]
    [InlineData("a mast before him", 0, 2.5f, 0.3f, 9, 3, true)]
    [InlineData("a crate that one looks over", 0, 3, 0.8f, 0.8f, 3, false)]
    [InlineData("a wide stone beside the lens", 2.8f, 1.5f, 1.6f, 3, 3, true)]
    [InlineData("a cart beside the lens", 2.8f, 1.5f, 1.6f, 1.2f, 3, false)]
    [InlineData("a mushroom of which only the cap would show", 1, 2.3f, 0.5f, 0.4f, 3, true)]
    [InlineData("one that is seen whole", 1, 3.2f, 0.5f, 0.4f, 3, false)]
    [InlineData("a slab that lies there", 1, 2.3f, 0.8f, 0.1f, 3, false)]
    [InlineData("a cart behind which he stands to his waist", 0, 4, 1.4f, 1.25f, 3, true)]
    [InlineData("a post that he leans on", 0, 5.1f, 0.2f, 2.5f, 3, false)]
    [InlineData("a house, before which the camera stops", 0, 2.5f, 4, 4, 3, false)]
    [InlineData("a post of another kind", 0, 2.5f, 0.2f, 2.5f, 0, false)]
    public void What_hides_the_focus_vanishes(string what, float x, float z, float width, float height, int layer, bool vanishes)
    {
        var thing = Make(x, z, width, height, layer);
        // The thing was never marked as seen, so Clear sets the final value at once and no time
        // has to pass.
        new Sightline(camera).Clear(thing, thing.Mesh!);
        Assert.True(thing.Absence == (vanishes ? 1 : 0), what);
    }

    /// <summary>
    /// The crate is 1.4 wide. At x 0 it spans -0.7 to 0.7 and carries the focus; at x 1 it begins
    /// at 0.3, so he isn't on it and it vanishes.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    public void What_he_stands_on_never_vanishes(float x, float absence)
    {
        camera.Transform.Position = new Vector3(0, 1, 3.2f);
        var crate = Make(x, 5, 1.4f, 0.8f, 3);
        // Sinks the crate by its height, so that its top is level with his feet at y 0.
        crate.Transform.Position -= new Vector3(0, 0.8f, 0);
        new Sightline(camera).Clear(crate, crate.Mesh!);
        Assert.Equal(absence, crate.Absence);
    }

    /// <summary>
    /// The three have the same size and differ by place. Lifted by 2.5, the underside is just above
    /// the lens at 2.4, and the thing may go although it is 4 wide; standing on the ground at the
    /// same x, it counts as a hut and stays.
    /// </summary>
    [Theory]
    [InlineData("a parasol beside the lens", 2.5f, 3, 1)]
    [InlineData("one at the side", 2.5f, 6, 0)]
    [InlineData("a hut", 0, 3, 0)]
    public void What_hangs_over_heads_may_be_larger(string what, float y, float x, float absence)
    {
        var thing = Make(x, 1, 4, 1.6f, 0);
        thing.Transform.Position += new Vector3(0, y, 0);
        // The mask holds bits, not layer numbers: 1 is the bit of layer 0, on which this thing was
        // made.
        camera.YieldingLayers = 1;
        new Sightline(camera).Clear(thing, thing.Mesh!);
        Assert.True(thing.Absence == absence, what);
    }

    /// <summary>What is low shrinks: a bush before a foe stays a bush, and stops arrows.</summary>
    [Theory]
    [InlineData("a reed at the lens", 0.5f, 0.8f, 0.6f, true, 0)]
    [InlineData("a tuft before the focus", 0, 4.2f, 0.69f, true, 0)]
    [InlineData("a flower that one looks over", 0, 3.5f, 0.2f, true, 1)]
    [InlineData("a bush at the side", 3, 4, 1.2f, true, 1)]
    [InlineData("a bush around the foe", 0, 9.2f, 1.2f, true, 0.35f)]
    [InlineData("a bush behind him", 0, 12, 1.2f, true, 1)]
    [InlineData("a stone at the lens", 0.8f, 0.5f, 0.8f, false, 0)]
    [InlineData("a boulder there, which vanishes as a whole", 0.8f, 0.5f, 1.5f, false, 1)]
    [InlineData("a tree there, which does so, too", 0.8f, 0.5f, 3, true, 1)]
    public void What_is_low_shrinks_before_the_lens_and_before_who_must_be_seen(string what, float x, float z, float reach, bool isLeafy, float left)
    {
        // The first three numbers of Foe are his place, the fourth is how much there is of a
        // fight: 1 is a full one.
        camera.Foe = new Vector4(0, 0.9f, 9, 1);
        var plants = new SmallPlantsInTheWay(camera);
        var root = new Vector3(x, 0, z);
        // FindSize gives the share of its size that a plant keeps: 0 is nothing, 1 all of it. A
        // result of 1 for the boulder and the tree means only that shrinking isn't for them, not
        // that they stay in the picture.
        Assert.True(Math.Abs(plants.FindSize(root, reach, isLeafy) - left) < 0.01f, $"{what}: {plants.FindSize(root, reach, isLeafy)}");
        // IsNear has to agree with FindSize: whatever shrinks must count as near even with a reach
        // of 0, or a caller that asks IsNear first would pass over it.
        Assert.True(left == 1 || plants.IsNear(root, 0));
    }

    /// <summary>
    /// The house spans -3 to 3 around the lens, its neighbour 4 to 10. Both are on the yielding
    /// layer and equally large, so only Passed makes the difference.
    /// </summary>
    [Fact]
    public void What_the_camera_has_no_room_before_vanishes_however_large()
    {
        var house = Make(0, 0, 6, 6, 3);
        var next = Make(7, 0, 6, 6, 3);
        camera.Passed = house.GameObject;
        var line = new Sightline(camera);
        line.Clear(house, house.Mesh!);
        line.Clear(next, next.Mesh!);
        Assert.Equal((1, 0), (house.Absence, next.Absence));
    }

    /// <summary>
    /// The house is 6 wide, so at x 3.6 it begins 0.6 beside the lens. At z -1.2 it ends at 1.8,
    /// and only a short piece lies ahead of the lens; at z 2 it reaches to 5 and stays. With a
    /// height of 2 it is below the lens at 2.4 and stays, too.
    /// </summary>
    [Theory]
    [InlineData("a house beside the way", 3.6f, 2, 5, 0)]
    [InlineData("one of which only the eaves reach into the picture", 3.6f, -1.2f, 5, 1)]
    [InlineData("a wall lower than the lens", 3.6f, -1.2f, 2, 0)]
    public void Eaves_without_their_walls_are_no_shape_in_the_sky(string what, float x, float z, float height, float absence)
    {
        var house = Make(x, z, 6, height, 3);
        house.GameObject.Add<BoxCollider>();
        new Sightline(camera).Clear(house, house.Mesh!);
        Assert.True(house.Absence == absence, what);
    }

    /// <summary>
    /// The layer makes no difference for somebody with bones. At 0.49 he is thin but still drawn,
    /// which is the most that is allowed right before the focus; near the lens he goes fully. At z
    /// 5 he stands where the focus is and must stay.
    /// </summary>
    [Theory]
    [InlineData(0, 1.5f, 0, 1)]
    [InlineData(0, 1.5f, 3, 1)]
    [InlineData(1.5f, 1.5f, 0, 1)]
    [InlineData(2.5f, 1.5f, 0, 0)]
    [InlineData(0, 4, 0, 0.49f)] // he may be fighting with the focus
    [InlineData(0, 4, 3, 0.49f)]
    [InlineData(0.35f, 4, 0, 0.49f)] // half of him
    [InlineData(0.7f, 4, 0, 0)]
    [InlineData(0, 5, 0, 0)]
    [InlineData(0, 6, 0, 0)]
    public void Who_stands_before_the_lens_vanishes_with_all_he_carries(float x, float z, int layer, float absence)
    {
        var person = Make(x, z, 0.5f, 1.8f, layer, new ModelBone { name = "Root" },
            new ModelBone { name = "Arm", @in = "Root", at = new Vector3(0.3f, 1.3f, 0) });
        var sword = Make(0, 0, 0.1f, 1, layer);
        // Without keepWorld the sword keeps its local place of zero and so lands at the arm, not
        // at the world's origin.
        sword.Transform.SetParent(person.Bones[1], keepWorld: false);
        // The sword is judged on its own, but must get the same value as its holder; otherwise it
        // would hang in the air without him.
        foreach (var part in (ModelView[])[person, sword])
        {
            new Sightline(camera).Clear(part, part.Mesh!);
            Assert.Equal(absence, part.Absence);
        }
    }

    /// <summary>A spear is longer than the room that he keeps.</summary>
    [Theory]
    [InlineData(2, 1)]
    [InlineData(0.5f, 0)]
    public void What_somebody_holds_to_the_lens_vanishes_alone(float reach, float absence)
    {
        var person = Make(2.8f, 0.3f, 0.5f, 1.8f, 0, new ModelBone { name = "Root" }, new ModelBone { name = "Arm", @in = "Root", at = new Vector3(0, 1.6f, 0) });
        var spear = Make(0, 0, 0.1f, reach, 0);
        spear.Transform.SetParent(person.Bones[1], keepWorld: false);
        // A quarter turn lays the spear level, towards the lens. With a reach of 2 its tip comes
        // from x 2.8 to 0.8, with 0.5 only to 2.3.
        spear.Transform.Euler = new Vector3(0, 0, 90);
        // The person is expected to stay in both cases: what he holds may vanish without him,
        // though not the other way round.
        foreach (var (part, expected) in new[] { (person, 0), (spear, absence) })
        {
            new Sightline(camera).Clear(part, part.Mesh!);
            Assert.Equal(expected, part.Absence);
        }
    }

    /// <summary>Whoever is bitten sees by whom, and himself.</summary>
    [Theory]
    [InlineData(0.7f, 0.25f, 0.49f)]
    [InlineData(2.5f, 0.25f, 0.49f)]
    [InlineData(2.8f, 0.25f, 0.25f)]
    [InlineData(6, 0, 0)]
    public void Who_is_fought_stays_in_sight_however_near_the_lens(float z, float ofTarget, float ofOther)
    {
        var person = Make(0, z, 0.5f, 1.8f, 0, new ModelBone { name = "Root" }, new ModelBone { name = "Arm", @in = "Root", at = new Vector3(0.3f, 1.3f, 0) });
        var wolf = new GameObject("Wolf").Transform;
        // Fought names the wolf, while the mesh belongs to its child, so Clear has to look up
        // through the parents.
        person.Transform.SetParent(wolf);
        // The order in Fought counts. Whoever is first is the target and may turn thin by 0.49
        // near the lens; as the second he gets 0.25 at most in these cases.
        foreach (var (fought, absence) in new[] { (new[] { wolf }, ofTarget), ([new GameObject("Bear").Transform, wolf], ofOther) })
        {
            camera.Fought = fought;
            // Starts the second round from the same state as the first.
            person.Absence = 0;
            new Sightline(camera).Clear(person, person.Mesh!);
            Assert.Equal((absence, false), (person.Absence, person.IsGone));
        }
    }

    /// <summary>Whoever fights a friend beside him, or isn't the first whom he fights, takes none of the picture.</summary>
    [Theory]
    [InlineData(1.8f, 3, 0.49f, 0.25f)]
    [InlineData(1.8f, 4.9f, 0, 0)]
    [InlineData(3, 3, 0, 0)]
    public void In_a_fight_others_turn_thin_sooner(float x, float z, float ofFriend, float ofFoe)
    {
        var person = Make(x, z, 0.5f, 1.8f, 0, new ModelBone { name = "Root" }, new ModelBone { name = "Arm", @in = "Root", at = new Vector3(0.3f, 1.3f, 0) });
        // Outside a fight he hides nothing at these places; this first Clear shows that the later
        // values come from Fought alone.
        new Sightline(camera).Clear(person, person.Mesh!);
        Assert.Equal(0, person.Absence);
        var wolf = new GameObject("Wolf").Transform;
        // The same person is in turn a stranger to the fight, its second foe and its first. Only
        // as the first does he stay at 0 in all rows.
        foreach (var (fought, expected) in new[] { (new[] { wolf }, ofFriend), ([wolf, person.Transform], ofFoe), ([person.Transform, wolf], 0) })
        {
            camera.Fought = fought;
            new Sightline(camera).Clear(person, person.Mesh!);
            Assert.Equal(expected, person.Absence);
        }
    }

    /// <summary>The ground there may be marked. Over the one whom he strikes he sees enough.</summary>
    [Fact]
    public void In_a_fight_nobody_else_hides_his_legs()
    {
        // At z 4.1 the line of sight is at about 1.74, well above his 1.25, so he covers only the
        // lower part of the focus.
        var guard = Make(0, 4.1f, 0.5f, 1.25f, 0, new ModelBone { name = "Root" }, new ModelBone { name = "Arm", @in = "Root", at = new Vector3(0.3f, 0.9f, 0) });
        foreach (var (fought, absence) in new[] { (new[] { guard.Transform }, 0f), ([new GameObject("Wolf").Transform, guard.Transform], 0.25f) })
        {
            camera.Fought = fought;
            new Sightline(camera).Clear(guard, guard.Mesh!);
            Assert.Equal(absence, guard.Absence);
        }
    }

    /// <summary>They stand 1.6 metres apart, five before the camera.</summary>
    [Theory]
    [InlineData("between both", 0, 5, 1.8f, true)]
    [InlineData("before the right one", 0.7f, 4, 1.8f, true)]
    [InlineData("before both", 0, 3.4f, 1.8f, true)]
    [InlineData("at the picture's edge, near the lens", 2.4f, 2.9f, 1.8f, true)]
    [InlineData("at the right one's elbow", 1.7f, 5, 1.8f, true)]
    [InlineData("beside the right one", 2, 5, 1.8f, false)]
    [InlineData("behind them in the middle", 0, 12, 1.8f, true)]
    [InlineData("far behind them", 0, 18, 1.8f, false)]
    [InlineData("behind the right one's back", 2.4f, 8, 1.8f, false)]
    [InlineData("a hen at their feet", 0, 4.5f, 0.4f, false)]
    [InlineData("the right one himself", 0.8f, 5, 1.8f, false)]
    public void Nobody_stands_before_those_who_talk(string who, float x, float z, float height, bool vanishes)
    {
        var (left, right) = (new GameObject("Left").Transform, new GameObject("Right").Transform);
        (left.Position, right.Position) = (new Vector3(-0.8f, 0, 5), new Vector3(0.8f, 0, 5));
        // With Talk set, the two places count together: somebody between them or close behind
        // their middle vanishes, though he is nowhere near hiding either.
        camera.Talk = (left, right);
        // The row of the right one himself puts this person exactly where Right stands. It isn't
        // the Transform in Talk, so he is known by his place.
        var person = Make(x, z, 0.5f, height, 0, new ModelBone { name = "Root" }, new ModelBone { name = "Head", @in = "Root", at = new Vector3(0, height * 0.9f, 0) });
        new Sightline(camera).Clear(person, person.Mesh!);
        Assert.True(person.Absence == (vanishes ? 1 : 0), who);
        // A fight goes before a talk: the same person at the same place may be thin now, but not
        // gone.
        camera.Fought = [person.Transform];
        new Sightline(camera).Clear(person, person.Mesh!);
        Assert.False(person.IsGone, $"nobody sees who bites {who}");
    }

    [Fact]
    public void Who_rides_with_one_of_them_stays()
    {
        var (wagon, right) = (new GameObject("Wagon").Transform, new GameObject("Right").Transform);
        (wagon.Position, right.Position) = (new Vector3(-0.8f, 0, 5), new Vector3(1.2f, 0, 5));
        (camera.Talk, camera.Saddle) = ((wagon, right), 1.4f);
        // He is about 0.95 from the wagon, less than the Saddle of 1.4. Without a Saddle, the row
        // at 0.7 and 4 in the test above vanishes at a distance of about 1.
        var driver = Make(-0.5f, 4.1f, 0.5f, 1.8f, 0, new ModelBone { name = "Root" }, new ModelBone { name = "Head", @in = "Root", at = new Vector3(0, 1.6f, 0) });
        new Sightline(camera).Clear(driver, driver.Mesh!);
        Assert.Equal(0, driver.Absence);
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 1)]
    public void A_thing_that_one_talks_to_stays(bool isPartner, float absence)
    {
        var box = Make(0.8f, 3.5f, 0.3f, 1.6f, 3);
        // The foe is put at the box itself, and the box is on the yielding layer. In both rows
        // only being one of the two in Talk differs, so that alone must keep it.
        camera.Foe = new Vector4(0.8f, 1.5f, 3.5f, 1);
        camera.Talk = (new GameObject("Hero").Transform, isPartner ? box.Transform : new GameObject("Rhea").Transform);
        new Sightline(camera).Clear(box, box.Mesh!);
        Assert.Equal(absence, box.Absence);
    }

    /// <summary>The camera has come near because of a wall.</summary>
    [Theory]
    [InlineData(3, 1)]
    [InlineData(4.6f, 0)]
    public void Beside_a_near_focus_only_those_at_the_lens_vanish(float z, float absence)
    {
        // The focus is now 3.5 away in z instead of 5. At z 3 the person is 1.5 from the lens and
        // goes; at 4.6 he is nearly level with the focus and stays.
        camera.Transform.Position = new Vector3(0, 2, 1.5f);
        var person = Make(1.2f, z, 0.5f, 1.8f, 0, new ModelBone { name = "Root" }, new ModelBone { name = "Arm", @in = "Root" });
        new Sightline(camera).Clear(person, person.Mesh!);
        Assert.Equal(absence, person.Absence);
    }

    /// <summary>Its middle is hardly nearer to the lens than he is, but its body lies before him.</summary>
    [Theory]
    [InlineData("a bear across", 0.6f, 4.5f, 90, 1.4f, 0.49f)]
    [InlineData("a bear aslant", 0.4f, 4.4f, 50, 1.4f, 0.49f)]
    [InlineData("a wolf across", 0.6f, 4.5f, 90, 0.9f, 0)]
    [InlineData("a bear beside him", 1.2f, 4.9f, 0, 1.4f, 0)]
    [InlineData("a bear behind him", 0.6f, 5.6f, 90, 1.4f, 0)]
    [InlineData("the horse under him", 0.1f, 4.9f, 20, 1.4f, 0)]
    public void A_beast_right_beside_him_doesnt_hide_him(string what, float x, float z, float turn, float height, float absence)
    {
        // Hips and head lie apart along z, so the body is long, and its turn decides how much of
        // the view it covers: at 90 degrees it lies across. The drawn shape is only 0.7 wide and
        // doesn't show that length.
        var beast = Make(x, z, 0.7f, height, 0, new ModelBone { name = "Hips", at = new Vector3(0, 0.8f, -1) }, new ModelBone { name = "Head", @in = "Hips", at = new Vector3(0, 0.8f, 1) });
        beast.Transform.Euler = new Vector3(0, turn, 0);
        new Sightline(camera).Clear(beast, beast.Mesh!);
        Assert.True(beast.Absence == absence, $"{what}: {beast.Absence}");
    }

    /// <summary>Of his own body hardly anything is drawn.</summary>
    [Fact]
    public void Whoever_is_dressed_hides_the_focus_with_his_clothes()
    {
        // The shape is 0.1 high, but the head bone is at 1.7. Only a measure taken from the bones
        // finds that he stands before the focus.
        var person = Make(0, 4, 0.5f, 0.1f, 0, new ModelBone { name = "Root" }, new ModelBone { name = "Head", @in = "Root", at = new Vector3(0, 1.7f, 0) });
        new Sightline(camera).Clear(person, person.Mesh!);
        Assert.Equal(0.49f, person.Absence);
    }

    /// <summary>
    /// The hearth is at z 2.5, one metre beyond its parent, who vanishes at the lens. What is
    /// carried goes with him, but at a height of 0.5 it counts as lying on the ground and stays.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0)]
    [InlineData(1.5f, 1)]
    public void Only_what_lies_at_his_feet_stays_when_he_vanishes(float height, float absence)
    {
        var person = Make(0, 1.5f, 0.5f, 1.8f, 0, new ModelBone { name = "Root" }, new ModelBone { name = "Arm", @in = "Root" });
        var hearth = Make(0, 1, 1, height, 0);
        hearth.Transform.SetParent(person.Transform, keepWorld: false);
        new Sightline(camera).Clear(hearth, hearth.Mesh!);
        Assert.Equal(absence, hearth.Absence);
    }

    /// <summary>
    /// At x 0 and z 4 somebody on layer 3 only turns thin, to 0.49, while BystanderLayers is unset;
    /// as a bystander he goes fully. The last two rows differ only in the head: one metre before
    /// the root makes a beast, which needs more room to the side.
    /// </summary>
    [Theory]
    [InlineData(1, 3, 3, 0, true)]
    [InlineData(1, 3, 0, 0, false)] // a foe
    [InlineData(0, 4, 3, 0, true)] // before the focus
    [InlineData(2.5f, 3, 3, 0, false)]
    [InlineData(2.5f, 3, 3, 1, true)] // a beast
    public void Bystanders_make_more_room(float x, float z, int layer, float neck, bool vanishes)
    {
        camera.BystanderLayers = 1 << 3;
        var person = Make(x, z, 0.5f, 1.8f, layer, new ModelBone { name = "Root" }, new ModelBone { name = "Head", @in = "Root", at = new Vector3(0, 0, neck) });
        new Sightline(camera).Clear(person, person.Mesh!);
        Assert.Equal(vanishes ? 1 : 0, person.Absence);
    }

    /// <summary>Though he stands beside the focus: sheep, a horse, or a friend who only looks on.</summary>
    [Theory]
    [InlineData(2.6f, 5, 3, 1)]
    [InlineData(2.6f, 5, 0, 0.75f)]
    [InlineData(4.2f, 5, 3, 0)]
    [InlineData(4.4f, 9, 3, 0)] // behind him
    [InlineData(4, 7.7f, 3, 0)] // he has just fallen
    public void Nobody_stands_before_who_is_fought(float x, float z, int layer, float absence)
    {
        (camera.BystanderLayers, camera.Foe) = (1 << 3, new Vector4(4, 1, 8, 1));
        // The way from the lens to the foe passes x 2.5 at z 5, so the sheep at 2.6 is on it,
        // while the one at 4.2 leaves it free.
        var sheep = Make(x, z, 0.7f, 1.8f, layer, new ModelBone { name = "Root" }, new ModelBone { name = "Head", @in = "Root", at = new Vector3(0, 1.5f, 0) });
        camera.Fought = [new GameObject("Wolf").Transform];
        new Sightline(camera).Clear(sheep, sheep.Mesh!);
        Assert.Equal(absence, sheep.Absence);
        // Now the sheep itself is the one who is fought, and must stay in the picture from the
        // very same place.
        camera.Fought = [sheep.Transform];
        new Sightline(camera).Clear(sheep, sheep.Mesh!);
        Assert.False(sheep.IsGone);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(2.2f, false)]
    public void A_lantern_and_a_flame_vanish_with_their_post(float x, bool vanish)
    {
        var post = Make(x, 2.5f, 0.2f, 2.5f, 3);
        var lantern = Make(x + 1.2f, 2.5f, 0.2f, 0.3f, 0);
        var flame = new GameObject("Flame").Add<Particles>();
        // The lantern is on layer 0 and 1.2 beside the post, so it has no reason of its own to
        // vanish; it can only follow its parent.
        lantern.Transform.SetParent(post.Transform);
        flame.Transform.SetParent(lantern.Transform, keepWorld: false);
        // HasWindow is static and outlives the test, so it is on only while the particles run and
        // off again before anything is checked.
        MainLoop.HasWindow = true;
        flame.Play();
        Step(10, 0.1);
        MainLoop.HasWindow = false;
        // The order is parent before child, and both before the flame's Prepare, which drops the
        // flame's Mesh when the lantern is gone.
        foreach (var part in (ModelView[])[post, lantern])
        {
            new Sightline(camera).Clear(part, part.Mesh!);
            part.MarkSeen();
        }
        flame.Prepare(camera);
        Assert.Equal((vanish ? 1 : 0, vanish), (lantern.Absence, flame.Mesh is null));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1.2f, 0)]
    public void A_signpost_vanishes_as_a_whole_when_only_an_arm_is_in_the_way(float arm, float absence)
    {
        var post = Make(-0.9f, 4, 0.1f, 2.5f, 3);
        var board = Make(arm, 4, 1.1f, 0.3f, 3);
        board.Transform.SetParent(post.Transform);
        // Lifted by 1.5 the board spans 1.5 to 1.8, and the line of sight is at 1.76 there. With
        // arm 0 it lies across the focus, with 1.2 it begins at 0.65 beside it.
        board.Transform.Position += Vector3.UnitY * 1.5f;
        // The post comes first, though only its child is in the way, so Clear has to look down at
        // the children as well.
        foreach (var part in (ModelView[])[post, board])
        {
            new Sightline(camera).Clear(part, part.Mesh!);
            part.MarkSeen();
        }
        Assert.Equal((absence, absence), (post.Absence, board.Absence));
    }

    [Theory]
    [InlineData(2.5f, true)]
    [InlineData(6, false)]
    public void Flames_that_hide_him_vanish_with_their_bowl(float z, bool vanish)
    {
        var bowl = Make(0, z, 0.6f, 0.6f, 3);
        var flames = new GameObject("Flames").Add<Particles>();
        flames.Transform.SetParent(bowl.Transform, keepWorld: false);
        // The bowl ends at 0.6, far below the line of sight, which is at 2 for z 2.5. The flames
        // above it are what hides him.
        flames.Transform.LocalPosition = new Vector3(0, 0.8f, 0);
        MainLoop.HasWindow = true;
        flames.Play();
        Step(10, 0.1);
        MainLoop.HasWindow = false;
        new Sightline(camera).Clear(bowl, bowl.Mesh!);
        Assert.Equal(vanish ? 1 : 0, bowl.Absence);
    }

    /// <summary>Only their tips would be seen.</summary>
    [Theory]
    [InlineData(1.2f, 1)]
    [InlineData(3.2f, 0)]
    public void Flames_of_a_fire_below_the_picture_vanish(float z, float absence)
    {
        var flames = new GameObject("Flames").Add<Particles>();
        flames.Transform.Position = new Vector3(0, 0, z);
        // The flames were never played and the mesh is empty, so the place alone must decide.
        new Sightline(camera).Clear(flames, new Mesh());
        Assert.Equal(absence, flames.Absence);
    }

    [Theory]
    [InlineData(0.1f, false)]
    [InlineData(4, true)]
    public void A_spark_before_the_lens_is_no_boulder(float z, bool isSeen)
    {
        var sparks = new GameObject("Sparks").Add<Particles>();
        sparks.Transform.Position = camera.Transform.Position + new Vector3(0, 0, z);
        MainLoop.HasWindow = true;
        sparks.Play();
        sparks.Prepare(camera);
        Step(2, 0.1);
        MainLoop.HasWindow = false;
        // Without a spark the loop below would check nothing and pass.
        Assert.NotEqual(0, sparks.Count);
        // A hidden spark stays in Instances but is scaled to nothing, so its first row has no
        // length.
        foreach (var spark in sparks.Instances)
            Assert.Equal(isSeen, spark.Row0.AsVector3().Length() > 0);
    }

    [Fact]
    public void It_fades_while_somebody_looks()
    {
        var thing = Make(0, 2.5f, 0.2f, 2.5f, 3);
        // The first look sets 1 at once, as nobody has seen the thing before; from then on changes
        // need time.
        Look();
        Assert.Equal(1, thing.Absence);
        thing.Transform.Position += Vector3.UnitX * 2;
        Look();
        Assert.InRange(thing.Absence, 0.1f, 0.9f);
        for (var i = 0; i < 5; i++)
            Look();
        Assert.Equal(0, thing.Absence);

        thing.Transform.Position -= Vector3.UnitX * 2;
        Look();
        Assert.NotEqual(0, thing.Absence);
        camera.YieldingLayers = 0;
        // With no yielding layer left, a single look is enough to bring it back fully.
        Look();
        Assert.Equal(0, thing.Absence);

        void Look()
        {
            // Time has to pass before Clear, and the marks come after it: they are what the next
            // look measures its step from.
            Step();
            new Sightline(camera).Clear(thing, thing.Mesh!);
            thing.MarkSeen();
            camera.MarkDrawn();
        }
    }

    /// <summary>
    /// IsLeftOut answers without a Clear before it, from the tree's place and the camera alone. The
    /// way to the foe passes x 2.25 at z 6, which is inside the tree at 2.5, as it is 2 wide.
    /// </summary>
    [Theory]
    [InlineData(0, 2, true)]
    [InlineData(6, 2, false)]
    [InlineData(0, 9, false)]
    [InlineData(2.5f, 6, true)] // before a foe
    public void A_tree_that_is_left_out_cannot_be_meant(float x, float z, bool isLeftOut)
    {
        camera.Foe = new Vector4(3, 1, 8, 1);
        var thing = new GameObject("Tree").Add<ModelView>();
        (thing.Model, thing.Transform.Position) = (MakeTree(), new Vector3(x, 0, z));
        Assert.Equal(isLeftOut, Sightline.IsLeftOut(thing, camera));
    }

    /// <summary>Far beyond the focus there is a foe, and a friend beside him.</summary>
    [Theory]
    [InlineData("before the foe", 0, 14, true)]
    [InlineData("before the friend", 6, 14, true)]
    [InlineData("behind both", 3, 32, false)]
    [InlineData("behind the lens", 0, -12, false)]
    public void No_tree_hides_those_who_fight_far_away(string where, float x, float z, bool isThin)
    {
        (camera.Foe, camera.Shown[2]) = (new Vector4(0, 1, 16, 1), new Vector4(7, 1, 16, 1));
        var wood = new GameObject("Wood").Add<Scatter>();
        wood.Clear(MakeTree().Mesh);
        wood.Add(new Vector3(x, 0, z), 0, 1, Colour.White);
        var line = new Sightline(camera);
        line.Clear(wood, wood.Mesh!);
        // MayBeHiddenBy is the rough test for the wood as a whole. It must say yes whenever a
        // single tree would turn thin, or that tree would never be looked at.
        Assert.True((isThin, isThin) == (line.MayBeHiddenBy(wood.Centre, wood.Radius), wood.Instances[0].Effects.W > 0.4f), where);
    }

    [Fact]
    public void A_tree_of_a_wood_thins_out_and_comes_back()
    {
        var wood = new GameObject("Wood").Add<Scatter>();
        wood.Clear(MakeTree().Mesh);
        wood.Add(new Vector3(0, 0, 3), 0, 1, Colour.White);
        wood.Add(new Vector3(6, 0, 3), 0, 1, Colour.White);
        // Starts with the camera 6 to the side, where neither tree is in the way, and marks both
        // sides as drawn, so that the first change already fades.
        camera.Transform.Position -= Vector3.UnitX * 6;
        camera.Focus -= Vector3.UnitX * 6;
        wood.MarkSeen();
        camera.MarkDrawn();
        Look();
        Assert.Equal(0, wood.Instances[0].Effects.W);
        foreach (var (way, isLeftOut) in ((float, bool)[])[(6, true), (-6, false)])
        {
            camera.Transform.Position += Vector3.UnitX * way;
            camera.Focus += Vector3.UnitX * way;
            Look();
            Assert.InRange(wood.Instances[0].Effects.W, 0.1f, 0.9f);
            for (var i = 0; i < 5; i++)
                Look();
            // The second tree stays at 0 throughout: absence is kept for each instance, not for
            // the wood.
            Assert.Equal((isLeftOut ? 1 : 0, 0), (wood.Instances[0].Effects.W, wood.Instances[1].Effects.W));
        }

        void Look()
        {
            Step(1, 0.06);
            new Sightline(camera).Clear(wood, wood.Mesh!);
            wood.MarkSeen();
            camera.MarkDrawn();
        }
    }

    [Fact]
    public void Between_two_pictures_it_goes_on_vanishing()
    {
        var wood = new GameObject("Wood").Add<Scatter>();
        wood.Clear(MakeTree().Mesh);
        wood.Add(new Vector3(0, 0, 4), 0, 1, Colour.White);
        camera.MarkDrawn();
        Step(10, 0.1);
        // The wood was seen just now, but this camera last drew a second ago. The tree has to use
        // up that whole second, or it would appear once more and then fade.
        wood.MarkSeen(); // by another camera
        new Sightline(camera).Clear(wood, wood.Mesh!);
        Assert.Equal(1, wood.Instances[0].Effects.W);
    }

    /// <summary>
    /// Two steps of a fifteenth make 0.13 seconds. At z 4 the tree is half gone by then; at z 1 it
    /// would fill the picture and has to be gone fully.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(4, 0.5f)]
    public void A_tree_at_the_lens_is_gone_at_once(float z, float least)
    {
        var wood = new GameObject("Wood").Add<Scatter>();
        wood.Clear(MakeTree().Mesh);
        wood.Add(new Vector3(0, 0, z), 0, 1, Colour.White);
        wood.MarkSeen();
        camera.MarkDrawn();
        for (var i = 0; i < 2; i++)
        {
            Step(1, 1 / 15.0);
            new Sightline(camera).Clear(wood, wood.Mesh!);
            wood.MarkSeen();
            camera.MarkDrawn();
        }
        Assert.Equal(least, wood.Instances[0].Effects.W, 0.05f);
    }

    /// <summary>
    /// The boulder is 2 wide and differs from the trees in that it doesn't sway. At z 2.3 the lower
    /// edge of the picture cuts it; at 3.6 all of it is inside.
    /// </summary>
    [Theory]
    [InlineData("of which only the top would show", 1.5f, 2.3f, 0.9f, 1)]
    [InlineData("that is seen whole", 1.5f, 3.6f, 0.9f, 0)]
    [InlineData("as flat as the ground", 1.5f, 2.3f, 0.2f, 0)]
    [InlineData("behind the lens", 1.5f, -0.5f, 0.9f, 0)]
    public void A_boulder_at_the_lower_edge_vanishes(string which, float x, float z, float height, float absence)
    {
        var boulder = Definition.Make<Model>("Boulder");
        boulder.shapes.Add(new ModelShape { at = new Vector3(0, height / 2, 0), size = new Vector3(2, height, 2) });
        var field = new GameObject("Boulders").Add<Scatter>();
        field.Clear(boulder.Mesh);
        field.Add(new Vector3(x, 0, z), 0, 1, Colour.White);
        new Sightline(camera).Clear(field, field.Mesh!);
        Assert.True(field.Instances[0].Effects.W == absence, which);
    }

    /// <summary>The string of a kite would be a beam across the picture. In a fight one looks through more.</summary>
    [Theory]
    [InlineData(0, 0.4f, 1)]
    [InlineData(1, 2.5f, 4)]
    public void One_looks_through_what_touches_the_lens(float fight, float least, float most)
    {
        // The fourth number moves the limit: 0 is peace, 1 a full fight.
        camera.Foe = new Vector4(3, 1, 9, fight);
        Assert.InRange(camera.GlassUpTo, least, most);
    }

    /// <summary>Trees with a trunk keep him farther away than that.</summary>
    [Theory]
    [InlineData("a young tree in which he stands", 0.2f, 5.3f, 1)]
    [InlineData("one in which his foe does", 3.3f, 9, 1)]
    [InlineData("a tree behind him", 0, 5.9f, 0)]
    public void Nobody_stands_in_a_tree(string what, float x, float z, float absence)
    {
        // The first tree is 0.36 from the focus, the second 0.3 from the foe, and both go. The
        // third is 0.9 behind the focus and stays, although its shape, 2 deep, begins at 4.9.
        camera.Foe = new Vector4(3, 1, 9, 1);
        var wood = new GameObject("Wood").Add<Scatter>();
        wood.Clear(MakeTree().Mesh);
        wood.Add(new Vector3(x, 0, z), 0, 1, Colour.White);
        new Sightline(camera).Clear(wood, wood.Mesh!);
        Assert.True(wood.Instances[0].Effects.W == absence, what);
    }

    private static Model MakeTree()
    {
        var tree = Definition.Make<Model>("Tree");
        // The sway is what sets a tree apart from the boulder, whose model leaves it unset.
        tree.sway = 1;
        tree.shapes.Add(new ModelShape { at = new Vector3(0, 3, 0), size = new Vector3(2, 6, 2) });
        return tree;
    }

    /// <summary>
    /// The shape's centre is at half its height, so the thing stands on y 0, and the width counts
    /// for x and z alike. Bones make it a person or a beast, who may vanish on any layer these
    /// tests use; without them only a yielding layer lets it go by itself.
    /// </summary>
    private static ModelView Make(float x, float z, float width, float height, int layer, params ModelBone[] bones)
    {
        var model = Definition.Make<Model>("Thing");
        model.bones.AddRange(bones);
        model.shapes.Add(new ModelShape { at = new Vector3(0, height / 2, 0), size = new Vector3(width, height, width) });
        var thing = new GameObject("Thing") { Layer = layer }.Add<ModelView>();
        thing.Model = model;
        thing.Transform.Position = new Vector3(x, 0, z);
        return thing;
    }
}
