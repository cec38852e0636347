/*
 * Puts bodies through aiming, blows, death, a slope and a landing, then reads where bones and
 * transforms ended up, or which sound sources exist. The constructor runs before each case, so
 * each starts with its own lone Guardian. The tests then arrange the scene, step the game for a
 * set time and measure. Bones move only for a body that is seen, which is why the blow and rock
 * tests call MarkSeen ahead of their steps.
 */
using Engine.Pictures;
using Engine.Space;

namespace Play;

public class PostureTests : PlayTest
{
    public PostureTests()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        Step(5);
    }

    [Fact]
    public void ABodyBendsToWhereItAims()
    {
        var bending = Hero.Add<CharacterPitchIK>();
        (bending.axis, bending.lerpDamping) = (CharacterPitchIK.Axis.X, 0);
        Hero.Pitch = 40;
        Step(2);
        var chest = bending.Animator!.FindBone("Chest")!;
        Assert.Contains(bending.Animator, Hero.CharacterModel!.GameObject.GetAllInChildren<ModelView>(true));
        // The chest alone has to carry the whole pitch: its local rotation may differ from 40
        // degrees about X by 0.1 degree at most.
        Assert.Equal(0, Angles.Between(chest.LocalRotation, Angles.FromEuler(40, 0, 0)), 0.1f);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(0, 1)]
    [InlineData(0, -1)]
    public void ABlowThrowsTheBodyAwayFromWhoStrikes(float right, float ahead)
    {
        EndSafeAreas();
        GoToTheSquare();
        Step(5);
        var wolf = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.CharacterDatabase?.Id == "Wolf_MonsterCharacter");
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        // The wolf stands 1.5 m from him along (right, ahead), so the same vector also points from
        // him through the wolf. Its rotation stays the same in each case, so the blow comes once
        // from a side and twice from opposite ends.
        wolf.Teleport(Hero.EntityTransform.Position + new Vector3(right, 0, ahead) * 1.5f, Quaternion.Identity, false);
        Step(20);
        Strike();
        // Taken after his swing has begun and before the hit is reported, so the difference below
        // is due to the hit.
        var calm = Head();
        wolf.CallAllAppendCombatText(CombatAmountType.NormalDamage, HitEffectsSourceType.DamageElement, 0, 1);
        Live(0.06);
        Assert.InRange(Head() - calm, 0.14f, 0.6f);
        Live(1); // his own blow lands meanwhile, and he looks around
        Assert.InRange(Head() - calm, -0.25f, 0.25f);
        Strike();
        wolf.CallAllAppendCombatText(CombatAmountType.NormalDamage, HitEffectsSourceType.DamageElement, 0, 1);
        // The hit is reported first, while the wolf still has hit points, and only then does it
        // die.
        wolf.CurrentHp = 0;
        Live(1);
        // Nothing calm is subtracted here: the chest itself must lie 0.2 to 1.2 m beyond the
        // wolf's position, on the side away from him.
        Assert.InRange(Away(wolf.CharacterModel!.GameObject.Get<ModelView>()!.FindBone("Chest")!.Position), 0.2f, 1.2f);

        void Strike()
        {
            var isLeftHand = false;
            StepUntil(() => Hero.Attack(ref isLeftHand), "he can't strike");
            Live(0.06); // bones move only for who is seen
        }

        float Head() => Away(wolf.CharacterModel!.GameObject.Get<ModelView>()!.FindBone("Head")!.Position);
        // The vector has length 1, so this is metres along the line of the blow. With right = 1, a
        // shift of 0.2 along X gives 0.2, and a shift along Z gives 0.
        float Away(Vector3 place) => Vector3.Dot(place - wolf.EntityTransform.Position, new Vector3(right, 0, ahead));
        void Live(double seconds)
        {
            for (var passed = 0.0; passed < seconds; passed += 0.02)
            {
                wolf.CharacterModel!.GameObject.Get<ModelView>()!.MarkSeen();
                Step(1, 0.02);
            }
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NobodyFallsIntoARock(bool isCornered)
    {
        EndSafeAreas();
        EndBeasts();
        var (stand, ahead) = Lane.Find(12, isWide: true);
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        Step(20);
        // The box is 2 m deep and its centre is 1.5 m behind him, so its near face is only 0.5 m
        // from his back. At 1.2 m wide he could fall past it, at 9 m he can't.
        var rock = new GameObject("rock").Add<BoxCollider>();
        (rock.Size, rock.Transform.Position, rock.Transform.Rotation) = (new(isCornered ? 9 : 1.2f, 4, 2), stand - ahead * 1.5f, Angles.LookRotation(ahead));
        var wolf = Put("Wolf", stand + ahead * 1.5f);
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        var body = Hero.CharacterModel!.GameObject.Get<ModelView>()!;
        ((PlayableCharacterModel)Hero.CharacterModel).GiveWay(-ahead, 1);
        Hero.CurrentHp = 0;
        // 60 steps of 0.03 s give him 1.8 s to fall and come to rest.
        for (var i = 0; i < 60; i++)
        {
            body.MarkSeen();
            Step(1, 0.03);
        }
        // A point within a collider is its own closest point, so a distance near zero means that
        // the bone is inside.
        Assert.All(body.Bones.ToArray(), bone => Assert.True(Vector3.Distance(rock.ClosestPoint(bone.Position), bone.Position) > 0.01f, $"{bone.GameObject.Name} lies in it"));
    }

    [Fact]
    public void ABeastLeansWithTheSlope()
    {
        var slope = new GameObject("slope");
        slope.Add<BoxCollider>().Size = new Vector3(20, 1, 20);
        slope.Transform.Position = new Vector3(0, 500, 0);
        slope.Transform.Rotation = Angles.FromEuler(20, 0, 0);
        var beast = new GameObject("beast");
        // The tilted top lies 0.5 / cos 20° = 0.53 above the centre of the box, so the beast
        // starts about 0.47 m over it.
        beast.Transform.Position = new Vector3(0, 501, 0);
        var body = new GameObject("body", beast);
        // Only the child is leant. The beast's own transform isn't what the assertion reads.
        beast.Add<CharacterAlignOnGround>().rootBoneTransform = body.Transform;
        for (var i = 0; i < 60; i++)
            Step();
        Assert.Equal(20, Angles.Between(body.Transform.Up, Vector3.UnitY), 0.5f);
    }

    [Fact]
    public void WhoLandsIsHeardOnce()
    {
        // With no such source beforehand, the one found at the end must come from this jump.
        Assert.DoesNotContain(Scenes.FindAll<Engine.Sounds.SoundSource>(), IsOfState);
        Hero.KeyMovement(Vector3.Zero, MovementState.IsJump);
        for (var i = 0; i < 90; i++)
            Step();
        Assert.Single(Scenes.FindAll<Engine.Sounds.SoundSource>(), IsOfState);

        static bool IsOfState(Engine.Sounds.SoundSource source) => source.Name == "audioSource";
    }
}
