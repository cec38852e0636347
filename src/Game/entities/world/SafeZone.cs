using Engine.Space;
using Torvane;

namespace Brevant;

/// <summary>Nobody can be hurt inside. Of two that overlap, the one that is left doesn't count.</summary>
public partial class SafeZone : Component, ITriggerListener
{
    public void OnTriggerEnter(Collider other) => Protect(other);

    public void OnTriggerStay(Collider other) => Protect(other);

    public void OnTriggerLeave(Collider other)
    {
        if (!other.TryGet<IDamageableEntity>(out var entity) || !entity.Exists())
            return;
        entity.IsInSafeArea = false;
        if (entity.Entity is BasePlayerCharacterEntity player && GameInstance.PlayingCharacter is { } playing && player.Id == playing.Id)
            ClientStorageActions.LeaveSafeZone();
    }

    private static void Protect(Collider other)
    {
        if (other.TryGet<IDamageableEntity>(out var entity) && entity.Exists())
            entity.IsInSafeArea = true;
    }
}
