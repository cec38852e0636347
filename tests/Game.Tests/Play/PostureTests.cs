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
        Assert.Equal(0, Angles.Between(chest.LocalRotation, Angles.FromEuler(40, 0, 0)), 0.1f);
    }

    [Fact]
    public void ABeastLeansWithTheSlope()
    {
        var slope = new GameObject("slope");
        slope.Add<BoxCollider>().Size = new Vector3(20, 1, 20);
        slope.Transform.Position = new Vector3(0, 500, 0);
        slope.Transform.Rotation = Angles.FromEuler(20, 0, 0);
        var beast = new GameObject("beast");
        beast.Transform.Position = new Vector3(0, 501, 0);
        var body = new GameObject("body", beast);
        beast.Add<CharacterAlignOnGround>().rootBoneTransform = body.Transform;
        for (var i = 0; i < 60; i++)
            Step();
        Assert.Equal(20, Angles.Between(body.Transform.Up, Vector3.UnitY), 0.5f);
    }

    [Fact]
    public void WhoLandsIsHeardOnce()
    {
        Assert.DoesNotContain(Scenes.FindAll<Engine.Sounds.SoundSource>(), IsOfState);
        Hero.KeyMovement(Vector3.Zero, MovementState.IsJump);
        for (var i = 0; i < 90; i++)
            Step();
        Assert.Single(Scenes.FindAll<Engine.Sounds.SoundSource>(), IsOfState);

        static bool IsOfState(Engine.Sounds.SoundSource source) => source.Name == "audioSource";
    }
}
