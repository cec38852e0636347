using Engine.Space;

namespace Play;

/// <summary>Whoever fights stands before the other, where the blows are seen, and not within him.</summary>
public sealed class ReachTests : PlayTest
{
    private const float BodyOfPlayer = 0.3f;
    private const int Pack = 3;

    [Theory]
    [InlineData("Deer")]
    [InlineData("Wolf")]
    [InlineData("Bear")]
    [InlineData("CampGuard")]
    public void APackKeepsRoomBeforeWhomItBites(string kind)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        EndSafeAreas();
        EndBeasts();
        GoToTheSquare();
        Step(20);
        var place = Hero.EntityTransform.Position + new Vector3(-6, 0, -3);
        var pack = Enumerable.Range(0, Pack).Select(index => Release(kind, place + new Vector3(index, 0, 1))).ToArray();
        var (least, bites) = (float.MaxValue, 0);
        for (var i = 0; i < 300; i++)
        {
            bites += Hero.CurrentHp < Hero.MaxHp ? 1 : 0;
            Hero.CurrentHp = Hero.MaxHp;
            Step(1, 1 / 30.0);
            least = MathF.Min(least, pack.Min(FindGap));
        }
        Assert.True(least > 0.1f && bites > Pack, $"{least} m, {bites} bites");
    }

    private BaseMonsterCharacterEntity Release(string kind, Vector3 place)
    {
        var template = GameInstance.MonsterCharacterEntities.Values.First(entity => entity.GameObject.Name == kind);
        var identity = Manager.Assets.GetObjectInstance(template.Identity.HashAssetId, place, Quaternion.Identity)!;
        Manager.Assets.NetworkSpawn(identity);
        var beast = identity.Get<BaseMonsterCharacterEntity>()!;
        beast.SetSpawnPosition(place);
        beast.SetAttackTarget(Hero);
        return beast;
    }

    private static float FindGap(BaseMonsterCharacterEntity beast)
    {
        var least = float.MaxValue;
        foreach (var part in beast.GameObject.GetAllInChildren<DamageableHitBox>())
        {
            for (var height = 0.2f; height < 1.6f; height += 0.2f)
            {
                var at = Hero.EntityTransform.Position + new Vector3(0, height, 0);
                least = MathF.Min(least, Vector3.Distance(part.Get<Collider>()!.ClosestPoint(at), at) - BodyOfPlayer);
            }
        }
        return least;
    }
}
