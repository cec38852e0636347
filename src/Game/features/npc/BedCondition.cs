namespace Torvane;

/// <summary>Offers a bed only to who doesn't have it yet.</summary>
public sealed class BedCondition : BaseCustomNpcDialogCondition
{
    private const float SameBed = 0.5f;

    public NpcDialog bed = null!;

    public override Task<bool> IsPass(IPlayerCharacterData character) =>
        Task.FromResult(character.RespawnMapName != bed.saveRespawnMap?.Id
            || Vector3.Distance(character.RespawnPosition, bed.saveRespawnPosition) > SameBed);
}
